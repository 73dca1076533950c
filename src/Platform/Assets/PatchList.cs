using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Ballclub.Platform.Assets;

/// <summary>Packs the content into bundles, one a folder, and writes the list "patch.json" that clients compare with their own.</summary>
public static class PatchList
{
    public const string FileName = "patch.json";

    /// <summary>
    /// Folders that are never packed into bundles. Sounds, the shapes and clothes of people, their motions and the publisher's
    /// pages are only read from the program's own files; styles, drawings and the sources of tables aren't assets.
    /// </summary>
    static readonly string[] left = ["Sound", "Player", "Motions", "Pages", "Styles", "Art", "TBL/Source", "TBL/Texts"];
    const string Templates = "Player/Model";

    static bool IsLeft(string folder) => folder != Templates && Array.Exists(left, of => folder == of || folder.StartsWith(of + "/", StringComparison.Ordinal));

    /// <summary>All bundles with their entries in the list. The same content always gives the same bytes.</summary>
    public static IEnumerable<(PatchData Entry, byte[] Data)> Pack(AssetSource content)
    {
        var folders = content.Files.Where(static f => f.Path.Contains('/'))
            .GroupBy(static f => f.Path[..f.Path.LastIndexOf('/')], StringComparer.OrdinalIgnoreCase)
            .Where(static f => !IsLeft(f.Key))
            .OrderBy(static f => f.Key, StringComparer.OrdinalIgnoreCase);
        var names = new Dictionary<string, string>();
        foreach (var folder in folders)
        {
            var name = folder.Key.ToLowerInvariant().Replace('/', '_');
            if (!names.TryAdd(name, folder.Key)) throw new FormatException($"the folders {names[name]} and {folder.Key} would both be the bundle {name}: rename one");
            if (!DataFolder.IsPlainName(name)) throw new FormatException($"the folder {folder.Key} can't name a bundle: letters, digits, '_', '-' and '.' are valid");
            var files = folder.Select(static f => (f.Name + f.Ending, f.Read())).OrderBy(static f => f.Item1, StringComparer.Ordinal).ToList();
            using var inside = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
            foreach (var (file, data) in files)
            {
                if (!DataFolder.IsPlainName(file)) throw new FormatException($"{folder.Key}/{file} can't go into a bundle: letters, digits, '_', '-' and '.' are valid");
                inside.AppendData(Encoding.UTF8.GetBytes(file));
                inside.AppendData(data);
            }
            var packed = Bundle.Pack(files);
            yield return (new PatchData(folder.Key.Split('/')[0].ToLowerInvariant(), name, Hash(packed), Convert.ToHexStringLower(inside.GetHashAndReset()), packed.Length), packed);
        }
    }

    public static string Hash(byte[] data) => Convert.ToHexStringLower(MD5.HashData(data));

    public static string HashOfFile(string path)
    {
        using var file = File.OpenRead(path);
        return Convert.ToHexStringLower(MD5.HashData(file));
    }

    /// <summary>Writes the bundles and their list into a folder for a patch server.</summary>
    public static PatchJson Write(AssetSource content, string folder, CancellationToken ending = default)
    {
        var list = new PatchJson();
        foreach (var (entry, data) in Pack(content))
        {
            ending.ThrowIfCancellationRequested();
            Directory.CreateDirectory(Path.Combine(folder, entry.dir));
            File.WriteAllBytes(Path.Combine(folder, entry.dir, entry.bundleName + Bundle.Ending), data);
            list.Add(entry);
        }
        // The list is written last, so that it never names bundles that aren't there yet.
        DataFolder.Replace(Path.Combine(folder, FileName), list.Write());
        return list;
    }

    /// <summary>Reports every difference between a list and the bundles beside it.</summary>
    public static List<Fault> Check(string root, string file)
    {
        var faults = new List<Fault>();
        List<PatchData> entries;
        try { entries = PatchJson.Parse(File.ReadAllText(Path.Combine(root, file)))?.patchData ?? []; }
        catch (JsonException e)
        {
            faults.Add(new Fault(file, (int)(e.LineNumber ?? 0) + 1, (int)(e.BytePositionInLine ?? 0) + 1, e.Message.Split(" Path:")[0]));
            return faults;
        }
        var lines = File.ReadAllLines(Path.Combine(root, file));
        foreach (var entry in entries)
        {
            if (entry == null)
            {
                faults.Add(new Fault(file, 1, 1, "'null' should be a bundle"));
                continue;
            }
            void Fault(string text)
            {
                int line = Array.FindIndex(lines, l => l.Contains($"\"{entry.bundleName}\""));
                faults.Add(new Fault(file, Math.Max(0, line) + 1, line < 0 ? 1 : lines[line].IndexOf($"\"{entry.bundleName}\"", StringComparison.Ordinal) + 1, text));
            }
            if (!DataFolder.IsPlainName(entry.bundleName) || entry.bundleName != entry.bundleName.ToLowerInvariant())
            {
                Fault($"'{entry.bundleName}' names no bundle: lower-case letters, digits, '_', '-' and '.' are valid");
                continue;
            }
            var bundle = Path.Combine(root, Path.GetDirectoryName(file)!, entry.dir ?? "", entry.bundleName + Bundle.Ending);
            if (!File.Exists(bundle)) Fault($"no bundle {entry.dir}/{entry.bundleName}{Bundle.Ending}");
            else if (HashOfFile(bundle) is var hash && hash != entry.hash1) Fault($"hash1 of {entry.bundleName} is {entry.hash1}; the file has {hash}");
        }
        return faults;
    }
}
