using Ballclub.Platform.Canvas;

namespace Ballclub.Tests;

/// <summary>
/// What the window really draws. These sheets show each part of the look, and no figure that a change of the rules would move;
/// <c>./tool pictures</c> compares all screens.
/// </summary>
public sealed class PicturesTests
{
    [Fact]
    public void The_parts_of_all_screens_look_as_they_did()
    {
        Assert.SkipWhen(FontFiles.Locate("NanumSquareB.ttf") == null || FontFiles.Locate("NanumSquareEB.ttf") == null, "the stored pictures use fonts that are missing here");
        var (code, said) = Windowed.Run("Ballclub.Tools", "pictures", "StyleSheet", "PartsSheet", "ItemSheet", "PhotoSheet");
        Assert.True(code == 0, said);
    }
}
