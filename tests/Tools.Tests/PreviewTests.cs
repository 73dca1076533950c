using Ballclub.Platform.Base;
using Ballclub.Tools;

namespace Ballclub.Tests;

public sealed class PreviewTests
{
    [Fact]
    public void The_controls_of_the_style_sheet_can_be_used()
    {
        var tour = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "tests/tours/style-sheet.tour");
        Assert.Equal(0, new PreviewCommand().Run(new Arguments(["StyleSheet", "--headless", "--tour", tour])));
    }
}
