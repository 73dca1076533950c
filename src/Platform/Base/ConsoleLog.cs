using System.Collections.Concurrent;
using System.Text;

namespace Ballclub.Platform.Base;

/// <summary>
/// The file "ConsoleLog.txt" in the data folder, with everything that was logged lately. Players send it when something has gone
/// wrong. So it leaves out the path of the home folder, which usually contains a person's name.
/// </summary>
public static class ConsoleLog
{
    /// <summary>
    /// In bytes; a match needs 200,000. If the file is longer than the first value when the program starts, it is put aside
    /// and replaces the one that was put aside before. A single run adds no more than the second value: if something fails
    /// all the time, the first lines are the ones that explain it.
    /// </summary>
    const long LongestAtStart = 4 << 20, LongestRun = 16 << 20;

    static readonly string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile).TrimEnd('/', '\\');
    /// <summary>How long the end of the program waits for a slow disk.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);
    /// <summary>Lines for the thread that writes the file. A busy disk may take seconds for one, and the picture must not stop for that.</summary>
    static readonly BlockingCollection<byte[]> lines = [];
    static int unwritten;
    static long left;

    public static string Path => DataFolder.File("ConsoleLog.txt");

    /// <summary>True if everything that is logged also goes into the file.</summary>
    public static bool IsKept { get; private set; }

    /// <summary>Writes everything that is logged from now on into the file too. The file stays open until the program ends.</summary>
    public static void Keep()
    {
        try
        {
            // This fails while another game is writing the file. A second start must leave it alone: it would move it away, and the
            // lines of both would overwrite each other.
            File.Open(Path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None).Dispose();
            if (new FileInfo(Path).Length > LongestAtStart) File.Move(Path, DataFolder.File("ConsoleLog.old.txt"), overwrite: true);
            // Without a buffer, every line is in the file at once, even if the program crashes.
            var file = new FileStream(Path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
            (left, IsKept) = (LongestRun, true);
            new Thread(() => Write(file)) { IsBackground = true }.Start();
            AppDomain.CurrentDomain.ProcessExit += static (_, _) => Flush();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"{Path} can't be written: {e.Message}"); }
    }

    /// <param name="isLast">Whether the program ends with this line. It is written even if the run has already logged too much.</param>
    public static void Add(LogLevel level, string text, bool isLast = false)
    {
        if (!IsKept || left <= 0 && !isLast) return;
        var line = Encoding.UTF8.GetBytes(LineOf(level == LogLevel.Error ? $"ERROR {text}" : text));
        Interlocked.Add(ref left, -line.Length);
        Interlocked.Increment(ref unwritten);
        lines.Add(line);
        if (isLast) Flush();
    }

    static void Write(FileStream file)
    {
        foreach (var line in lines.GetConsumingEnumerable())
        {
            // The disk may be full. The game goes on without its log then.
            try { file.Write(line); }
            catch (IOException) { }
            Interlocked.Decrement(ref unwritten);
        }
    }

    static void Flush() => SpinWait.SpinUntil(static () => Volatile.Read(ref unwritten) == 0, patience);

    static string LineOf(string text) =>
        $"{DateTime.Now:yyyy-MM-dd HH:mm:ss}, {(home.Length > 1 ? text.Replace(home, "~", StringComparison.OrdinalIgnoreCase) : text)}{Environment.NewLine}";
}
