using System.Text;

namespace Ballclub.Platform.Base;

/// <summary>The folder with what the player owns: settings, the local account, downloaded bundles, the log of crashes.</summary>
public static class DataFolder
{
    static string? path;

    /// <summary>Made when first asked for. The start of the program may name another one.</summary>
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
    /// True for a name from outside that may become a file name: letters, digits, "_", "-" and ".", not first. So it
    /// can't lead into another folder.
    /// </summary>
    public static bool IsPlainName(string? name)
    {
        if (string.IsNullOrEmpty(name) || name.Length > 128 || name[0] == '.') return false;
        foreach (char c in name)
            if (!(char.IsAsciiLetterOrDigit(c) || c is '_' or '-' or '.')) return false;
        return true;
    }

    /// <summary>Below a checkout, so that developers find it and "--fresh" touches nobody's own data; else where the system keeps such things.</summary>
    static string Usual()
    {
        var root = System.IO.Path.GetDirectoryName(System.IO.Path.GetFullPath(ContentFolder.Path))!;
        return System.IO.File.Exists(System.IO.Path.Combine(root, "Ballclub.slnx"))
            ? System.IO.Path.Combine(root, "data")
            : System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ballclub");
    }

    /// <summary>
    /// Replaces a whole file. Whenever the program or the machine stops, the old or the new one is there, never a part:
    /// it is written beside, brought to the disk, then takes the place of the old one. Others may do the same at this
    /// moment, so each has a name of its own beside; the last one counts.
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
    /// On Windows nobody takes the place of a file that is open. Another program that saves has it open for a moment, or
    /// one that looks for viruses.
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
