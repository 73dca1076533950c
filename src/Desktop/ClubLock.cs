using Ballclub.Platform.Base;

namespace Ballclub.Desktop;

/// <summary>
/// One game at a time plays with a data folder: a second one would bring its own servers to the same club. The mark goes
/// with the program, however it ends; a folder that goes with the game waits for it on Windows.
/// </summary>
sealed class ClubLock : IDisposable
{
    readonly FileStream? mark;

    /// <summary>Another game has the folder. One that can't be written is somebody else's news.</summary>
    public bool IsOpenElsewhere { get; }

    public ClubLock()
    {
        string file = DataFolder.File("in-use");
        try { mark = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { IsOpenElsewhere = e is IOException && File.Exists(file); }
    }

    public void Dispose() => mark?.Dispose();
}
