namespace Ballclub.Tools.Check;

/// <summary>Styles name parts and values that exist.</summary>
sealed class StyleRule : IRule
{
    public void Check(CheckedContent content)
    {
        content.Report(content.Library.StyleFaults);
        content.Report(content.Library.CheckStyles());
    }
}
