using Ballclub.Platform.Canvas;

namespace Ballclub.Tests;

/// <summary>
/// Compares what the window really draws with stored pictures. These four sheets show everything that screens are made of, but no
/// figures that change with the game's rules. <c>./tool pictures</c> compares all screens.
/// </summary>
public sealed class PicturesTests
{
    [Fact]
    public void The_parts_of_all_screens_look_like_their_stored_pictures()
    {
        Assert.SkipWhen(FontFiles.Locate("NanumSquareB.ttf") == null || FontFiles.Locate("NanumSquareEB.ttf") == null, "the stored pictures use fonts that are missing here");
        var (code, said) = Windowed.Run("Ballclub.Tools", "pictures", "StyleSheet", "PartsSheet", "ItemSheet", "PhotoSheet");
        Assert.True(code == 0, said);
    }
}
