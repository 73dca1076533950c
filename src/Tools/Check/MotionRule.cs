using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Tools.Check;

/// <summary>The skeleton, all motions and all animator controllers can be read and fit together.</summary>
sealed class MotionRule : IRule
{
    public void Check(CheckedContent content)
    {
        if (!content.Files("Motions", "*.motion").Any()) return;
        var library = new MotionLibrary(content.Folder);
        // The library writes its faults into the log as well; here they are reported once, in order.
        using (Log.Listen(static (_, _) => { }))
        {
            _ = library.Clips;
            foreach (var file in content.Files("Models/Animator", "*.tree")) library.Controller(file[..^".tree".Length]);
        }
        content.Report(library.Faults);
    }
}
