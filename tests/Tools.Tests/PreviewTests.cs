using Ballclub.Platform.Base;
using Ballclub.Tools;

namespace Ballclub.Tests;

public sealed class PreviewTests
{
    [Theory]
    [InlineData("StyleSheet", "style-sheet")]
    [InlineData("WidgetGallery", "widgets")]
    public void All_controls_and_widgets_can_be_used(string screen, string tour)
    {
        var file = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, $"tests/tours/{tour}.tour");
        Assert.Equal(0, new PreviewCommand().Run(new Arguments([screen, "--headless", "--tour", file])));
    }
}
