using System.Runtime.InteropServices;
using Ballclub.Match;

namespace Ballclub.Tools;

/// <summary>A number for all that the camera of a match has shown: two runs with the same pictures have the same one.</summary>
sealed class ViewTrace
{
    public ulong Hash { get; private set; } = 14695981039346656037;

    /// <summary>After each tick.</summary>
    public void Look()
    {
        if (GameCamera.Inst is not { goCamera: { } stand, camera: { } lens, cameraType: var shot }) return;
        Put((stand.Position, stand.Rotation, lens.fieldOfView, (int)shot));
    }

    void Put<T>(T value) where T : unmanaged
    {
        foreach (int part in MemoryMarshal.Cast<T, int>(new ReadOnlySpan<T>(in value))) Hash = (Hash ^ (uint)part) * 1099511628211;
    }
}
