using Ballclub.Desktop.Shapes;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>The texts in a content folder that describe what people can wear.</summary>
public static class ShapeTexts
{
    internal static List<(string File, string Text)> Of(string content) =>
        [.. ContentFolder.Files(Path.Combine(content, "Models"), "*.shape").Select(static f => ($"Models/{Path.GetFileName(f)}", File.ReadAllText(f)))];

    /// <summary>Returns the mistakes in these texts.</summary>
    public static List<Fault> Check(string content)
    {
        var faults = new List<Fault>();
        ModelText.Read(Of(content), new MotionLibrary(content).Skeleton, faults);
        return faults;
    }
}
