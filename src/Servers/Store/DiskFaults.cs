using Ballclub.Publishing;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Store;

static class DiskFaults
{
    // SQLite's codes.
    // Another program can also keep the file locked, such as an editor with changes that aren't saved yet.
    const int Locked = 5, ReadOnly = 8, Failed = 10, Full = 13, CantOpen = 14, NoRoomToShare = 4874;

    /// <summary>Returns None if the error has nothing to do with the disk.</summary>
    public static DiskFault Of(Exception e) => e switch
    {
        SqliteException { SqliteErrorCode: Full } or SqliteException { SqliteExtendedErrorCode: NoRoomToShare } => DiskFault.Full,
        SqliteException { SqliteErrorCode: Locked or ReadOnly or Failed or CantOpen } => DiskFault.ReadOnly,
        NewerFileException => DiskFault.Newer,
        _ => FileFaults.Of(e),
    };
}
