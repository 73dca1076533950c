using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;

namespace Ballclub.Tools.Check;

/// <summary>Settings that come with the content (a server's, a test's) can be read.</summary>
sealed class SettingsRule : IRule
{
    public void Check(CheckedContent content)
    {
        var faults = new List<Fault>();
        foreach (var file in content.Files("", "settings*.txt")) SettingsText.Read(file, content.Read(file), faults);
        content.Report(faults);
    }
}
