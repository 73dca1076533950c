/*
 * Bakes the content folder into the folder of baked files, prints the faults that the oven
 * collected and the number of files made, and returns 1 if there was any fault, even when files
 * were made.
 */
using Ballclub.Baker;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

sealed class BakeCommand : ICommand
{
    public string Use => "bake [--content DIR]";
    public string About => "makes the pictures, tables and sounds that come from the content, as the build does too";

    public int Run(Arguments arguments)
    {
        var content = arguments.ContentFolder();
        arguments.End();
        var faults = new List<Fault>();
        int made = new Oven(content, ContentFolder.Baked).Run(faults);
        foreach (var fault in faults) Console.WriteLine(fault);
        Console.WriteLine($"{made} files made again in {ContentFolder.Baked}");
        return faults.Count > 0 ? 1 : 0;
    }
}
