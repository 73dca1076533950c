/*
 * Checks the window size that is chosen for a screen, its density and a desired 1280 x 720.
 */
using System.Numerics;
using Ballclub.Desktop;

namespace Ballclub.Tests;

public class WindowSizeTests
{
    [Theory]
    [InlineData(1920, 1080, 1, 1280)]
    [InlineData(1366, 768, 1, 1228)]
    [InlineData(1024, 600, 1, 921)]
    [InlineData(3840, 2160, 2, 2560)]
    [InlineData(2560, 1440, 2, 2304)]
    [InlineData(0, 0, 1, 1280)]
    public void A_window_is_neither_tiny_on_a_dense_screen_nor_larger_than_a_small_one(int width, int height, float dense, int expected)
    {
        var size = GameWindow.SizeOn(new Vector2(width, height), dense, new Vector2(1280, 720));
        // The cast drops fractions: nine tenths of 1024 are 921.6, so 921 is expected.
        Assert.Equal(expected, (int)size.X);
        Assert.Equal(16 / 9f, size.X / size.Y, 3);
    }
}
