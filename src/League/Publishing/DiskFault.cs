namespace Ballclub.Publishing;

/// <summary>Why the clubs of this machine can't be opened or written down. Newer: a later version of the game has played them.</summary>
public enum DiskFault { None, Full, ReadOnly, Newer }

public static class FileFaults
{
    // What the systems call a full disk: Linux and macOS, then Windows.
    const int NoSpace = 28, DiskFull = unchecked((int)0x80070070);

    /// <summary>None for what isn't the disk's fault.</summary>
    public static DiskFault Of(Exception e) => e switch
    {
        IOException { HResult: NoSpace or DiskFull } => DiskFault.Full,
        IOException or UnauthorizedAccessException => DiskFault.ReadOnly,
        _ => DiskFault.None,
    };
}
