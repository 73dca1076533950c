using Ballclub.Baker;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

/// <summary>The margins in "slices.json" belong to drawings in the same folder.</summary>
sealed class SlicesRule : IRule
{
    public void Check(CheckedContent content)
    {
        var faults = new List<Fault>();
        foreach (var file in content.Files("Art", Slices.FileName)) Slices.Read(content.Folder, file[..file.LastIndexOf('/')], faults);
        content.Report(faults);
    }
}
