/*
 * Checks how command lines become options, what a wrong one is told, and where the picture lies in
 * windows of different shapes.
 */
using System.Numerics;
using Ballclub.Desktop;

namespace Ballclub.Tests;

public class OptionsTests
{
    [Fact]
    public void Options_are_read()
    {
        // No number follows --demo, so it counts as 0, and --headless is still read as an option
        // of its own.
        var o = Options.Read("--data", "here", "--seed", "12", "--size", "1920x1080", "--lang", "kor", "--demo", "--headless");
        Assert.Equal(("here", 12UL, "kor"), (o.Start.Data, o.Start.Seed, o.Start.Language));
        Assert.Equal((new Vector2(1920, 1080), 0, true), (o.Size, o.Demo, o.Headless));
    }

    [Theory]
    [InlineData("--sed", "no option '--sed'")]
    [InlineData("--data", "needs a value")]
    [InlineData("--seed -1", "whole number, not '-1'")]
    [InlineData("--size 1280", "1280x720")]
    [InlineData("--lang eng", "kor or int, not 'eng'")]
    [InlineData("--headless --date yesterday", "2026-12-24, not 'yesterday'")]
    [InlineData("--date 2026-12-24", "needs --headless")]
    [InlineData("--fresh --data here", "leave out --data")]
    [InlineData("--headless --shot a.png", "leave out --headless")]
    public void A_wrong_option_says_what_is_valid(string line, string says) =>
        Assert.Contains(says, Assert.Throws<FormatException>(() => Options.Read(line.Split(' '))).Message);

    /// <summary>
    /// Shapes from 1.6 to 2.4 fill the window. 900x900 is too tall: 900 / 1.6 gives a height of
    /// 562, and half of the rest, 169, stays free above. 3840x1080 is too wide: 1080 * 2.4 gives
    /// 2592, which leaves 624 on each side.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 0, 0, 1280, 720)]
    [InlineData(1920, 1200, 0, 0, 1920, 1200)]
    [InlineData(3440, 1440, 0, 0, 3440, 1440)]
    [InlineData(900, 900, 0, 169, 900, 562)]
    [InlineData(3840, 1080, 624, 0, 2592, 1080)]
    public void The_picture_fills_the_window_unless_that_has_an_extreme_shape(int width, int height, int x, int y, int w, int h) =>
        Assert.Equal(new Picture(x, y, w, h), Picture.In(width, height));
}
