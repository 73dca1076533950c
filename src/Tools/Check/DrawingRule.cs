/*
 * Draws the SVG files below Art in parallel, only for the faults this finds, and reports them
 * after the last file.
 */
using Ballclub.Baker;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

/// <summary>Every SVG file can be drawn.</summary>
sealed class DrawingRule : IRule
{
    public void Check(CheckedContent content)
    {
        var faults = new List<Fault>();
        Parallel.ForEach(content.Files("Art", "*.svg"), file => Drawing.Of(content.Folder, file, faults));
        content.Report(faults);
    }
}
