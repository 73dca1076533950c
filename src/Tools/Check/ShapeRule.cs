using Ballclub.Desktop.People;

namespace Ballclub.Tools.Check;

/// <summary>The shapes of everything that people wear can be read.</summary>
sealed class ShapeRule : IRule
{
    public void Check(CheckedContent content)
    {
        if (content.Files("Models", "*.shape").Any()) content.Report(ShapeTexts.Check(content.Folder));
    }
}
