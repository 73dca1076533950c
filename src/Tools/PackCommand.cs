/*
 * Packs a content folder into bundles through PatchList, then prints their number and size.
 */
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
        // Without --out, the bundles go to a folder beside the baked content.
        var output = arguments.Option("out") ?? Path.Combine(Path.GetDirectoryName(ContentFolder.Baked)!, "patch");
        arguments.End();

        var bundles = PatchList.Write(new BuiltIn(content, ContentFolder.Baked), output).patchData!;
        // Added up as long, because a sum of int overflows above 2,147,483,647 bytes.
        Console.WriteLine($"{bundles.Count} bundles, {bundles.Sum(static e => (long)e.bytes) / 1e6:f1} MB in {output}");
        return 0;
    }
}
