using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

sealed class PackCommand : ICommand
{
    public string Use => "pack [--content DIR] [--out DIR]";
    public string About => "packs the content into bundles and writes their patch.json";

    public int Run(Arguments arguments)
    {
        var content = arguments.ContentFolder();
        var output = arguments.Option("out") ?? Path.Combine(Path.GetDirectoryName(ContentFolder.Baked)!, "patch");
        arguments.End();

        var entries = new List<PatchEntry>();
        foreach (var (entry, data) in PatchList.Pack(new BuiltIn(content, ContentFolder.Baked)))
        {
            Directory.CreateDirectory(Path.Combine(output, entry.dir));
            File.WriteAllBytes(Path.Combine(output, entry.dir, entry.bundleName + Bundle.Ending), data);
            entries.Add(entry);
        }
        // Last, so that a client never reads of bundles that aren't there yet.
        DataFolder.Replace(Path.Combine(output, PatchList.FileName), PatchList.Write(entries));
        Console.WriteLine($"{entries.Count} bundles, {entries.Sum(static e => (long)e.bytes) / 1e6:f1} MB in {output}");
        return 0;
    }
}
