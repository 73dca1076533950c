using Ballclub.Desktop.Shapes;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>What people can wear, as written in a content folder.</summary>
public static class ShapeTexts
{
    internal static List<(string File, string Text)> Of(string content) =>
        [.. Directory.GetFiles(Path.Combine(content, "Models"), "*.shape").Order(StringComparer.Ordinal).Select(static f => ($"Models/{Path.GetFileName(f)}", File.ReadAllText(f)))];

    /// <summary>The mistakes in them.</summary>
    public static List<Fault> Check(string content)
    {
        var faults = new List<Fault>();
        ModelText.Read(Of(content), new MotionLibrary(content).Skeleton, faults);
        return faults;
    }
}
