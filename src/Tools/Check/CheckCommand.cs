namespace Ballclub.Tools.Check;

sealed class CheckCommand : ICommand
{
    public string Use => "check [--content DIR]";
    public string About => "reports every mistake in the content with its place";

    public int Run(Arguments arguments)
    {
        var folder = arguments.ContentFolder();
        arguments.End();
        var faults = CheckedContent.Check(folder);
        foreach (var fault in faults) Console.WriteLine(fault);
        Console.WriteLine($"{faults.Count} faults");
        return faults.Count > 0 ? 1 : 0;
    }
}
