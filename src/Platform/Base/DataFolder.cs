using System.Text;

namespace Ballclub.Platform.Base;

/// <summary>The folder with what the player owns: settings, the local account, downloaded bundles, the log.</summary>
public static class DataFolder
{
    static string? path;

    /// <summary>Created at its first use. The program may set another folder when it starts.</summary>
    public static string Path
    {
        get
        {
            if (path == null) Path = Usual();
            return path!;
        }
        set
        {
            try { path = Directory.CreateDirectory(value).FullName; }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                throw new FormatException($"No folder can be made at '{value}'. Choose another one for your club with --data DIR.");
            }
        }
    }

    public static string File(params ReadOnlySpan<string> parts) => System.IO.Path.Combine([Path, .. parts]);

    /// <summary>
    /// True if a name from outside is safe as a file name. It may only contain letters, digits, "_", "-" and ".", and not begin
    /// with ".", so it can't lead into another folder.
    /// </summary>
    public static bool IsPlainName(string? name)
    {
        if (string.IsNullOrEmpty(name) || name.Length > 128 || name[0] == '.') return false;
        foreach (char c in name)
            if (!(char.IsAsciiLetterOrDigit(c) || c is '_' or '-' or '.')) return false;
        return true;
    }

    /// <summary>
    /// In a checkout this is its folder "data", so that developers find it and their runs don't touch the data of an installed
    /// game. Otherwise it is where the system keeps such things.
    /// </summary>
    static string Usual()
    {
        var root = System.IO.Path.GetDirectoryName(System.IO.Path.GetFullPath(ContentFolder.Path))!;
        return System.IO.File.Exists(System.IO.Path.Combine(root, "Ballclub.slnx"))
            ? System.IO.Path.Combine(root, "data")
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ballclub");
    }

    /// <summary>
    /// Replaces a whole file. Even if the program or the machine stops in the middle of it, the file has either the old or the
    /// new content, never a part. The data is written to a temporary file beside it, flushed to the disk and then renamed.
    /// Several callers may do so at once, so each uses its own temporary file; the last one wins.
    /// </summary>
    public static void Replace(string file, ReadOnlySpan<byte> data)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        var beside = $"{file}.{Environment.ProcessId}-{Interlocked.Increment(ref replaced)}.new";
        try
        {
            using (var stream = new FileStream(beside, FileMode.CreateNew, FileAccess.Write))
            {
                stream.Write(data);
                stream.Flush(flushToDisk: true);
            }
            TakePlace(beside, file);
        }
        catch
        {
            System.IO.File.Delete(beside);
            throw;
        }
    }

    static int replaced;

    /// <summary>
    /// On Windows, a file can't be replaced while it is open. Another process that saves it, or a virus scanner, may have it
    /// open for a moment, so this tries again.
    /// </summary>
    static void TakePlace(string beside, string file)
    {
        for (int tries = 0; ; tries++)
            try
            {
                System.IO.File.Move(beside, file, overwrite: true);
                return;
            }
            catch (Exception e) when (OperatingSystem.IsWindows() && tries < 100 && e is IOException or UnauthorizedAccessException) { Thread.Sleep(10); }
    }

    public static void Replace(string file, string text) => Replace(file, Encoding.UTF8.GetBytes(text));
}
