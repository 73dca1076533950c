using Ballclub.Platform.Base;

namespace Ballclub.Desktop;

/// <summary>
/// One game at a time plays with a data folder: a second one would bring its own servers to the same club. The mark goes
/// with the program, however it ends.
/// </summary>
static class ClubLock
{
    static FileStream? held;

    /// <summary>False while another game has the folder. A folder that can't be written is somebody else's news.</summary>
    public static bool Take()
    {
        try
        {
            held = new FileStream(DataFolder.File("in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (IOException) when (File.Exists(DataFolder.File("in-use"))) { return false; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return true; }
    }
}
