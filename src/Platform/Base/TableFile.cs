using System.Text;

namespace Ballclub.Platform.Base;

/// <summary>
/// A table as it stands on disk. One that is written by hand begins with a remark that names its columns, for whoever
/// edits it; all who read tables get only what follows.
/// </summary>
public static class TableFile
{
    /// <summary>PERF: whole files, since the game reads two hundred at its start, and a stream for each takes longer.</summary>
    public static byte[] Read(string path)
    {
        var all = File.ReadAllBytes(path);
        // The mark that some editors put before all text.
        int first = all.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        if (first == all.Length || all[first] != '#') return all;
        int end = Array.IndexOf(all, (byte)'\n');
        return end < 0 ? [] : all[(end + 1)..];
    }
}
