using Ballclub.Platform.Base;

namespace Ballclub.Desktop;

/// <summary>
/// Makes sure that only one game uses a data folder, since a second one would start its own servers for the same club. The system
/// releases the lock when the program ends, in whatever way.
/// </summary>
sealed class ClubLock : IDisposable
{
    readonly FileStream? mark;

    /// <summary>True if another game uses the folder. Other problems with writing are reported elsewhere.</summary>
    public bool IsOpenElsewhere { get; }

    public ClubLock()
    {
        string file = DataFolder.File("in-use");
        try { mark = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { IsOpenElsewhere = e is IOException && File.Exists(file); }
    }

    public void Dispose() => mark?.Dispose();
}
