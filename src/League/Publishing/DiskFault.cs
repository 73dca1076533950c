namespace Ballclub.Publishing;

/// <summary>
/// Why the data of the clubs on this machine can't be opened or saved. Newer: it was last used by a later version of the game.
/// </summary>
public enum DiskFault { None, Full, ReadOnly, Newer }

public static class FileFaults
{
    // The error codes for a full disk: first on Linux and macOS, then on Windows.
    const int NoSpace = 28, DiskFull = unchecked((int)0x80070070);

    /// <summary>Returns None if the error has nothing to do with the disk.</summary>
    public static DiskFault Of(Exception e) => e switch
    {
        IOException { HResult: NoSpace or DiskFull } => DiskFault.Full,
        IOException or UnauthorizedAccessException => DiskFault.ReadOnly,
        _ => DiskFault.None,
    };
}
