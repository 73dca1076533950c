using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A hash of everything that the camera of a match has shown. Two runs with the same pictures have the same hash.</summary>
sealed class ViewTrace
{
    Fingerprint views = new();

    public ulong Hash => views.Value;

    /// <summary>Called after each tick.</summary>
    public void Look()
    {
        if (GameCamera.Inst is not { goCamera: { Position: var at, Rotation: var turn }, camera: { } lens, cameraType: var shot }) return;
        views.Add(at.X, at.Y, at.Z, turn.X, turn.Y, turn.Z, turn.W, lens.fieldOfView);
        views.Add((int)shot);
    }
}
