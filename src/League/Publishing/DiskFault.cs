namespace Ballclub.Publishing;

/// <summary>Why nothing can be written down on this machine.</summary>
public enum DiskFault { None, Full, ReadOnly }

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
