/*
 * Bakes the content, runs the rules over it and prints each fault on a line, then their number.
 * Faults from baking go into the same collection as those of the rules, so all are sorted
 * together.
 */
using Ballclub.Baker;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

sealed class CheckCommand : ICommand
{
    public string Use => "check [--content DIR]";
    public string About => "finds every mistake in the content and reports its place";

    public int Run(Arguments arguments)
    {
        var folder = arguments.ContentFolder();
        arguments.End();
        // Screens name sprites, and tables name rows of other tables. So everything is baked first.
        var unbaked = new List<Fault>();
        new Oven(folder, ContentFolder.Baked).Run(unbaked);
        var faults = CheckedContent.Check(folder, unbaked);
        foreach (var fault in faults) Console.WriteLine(fault);
        Console.WriteLine(faults.Count == 1 ? "1 fault" : $"{faults.Count} faults");
        // A caller can tell from 1 or 0 whether there were faults, without reading the text.
        return faults.Count > 0 ? 1 : 0;
    }
}
