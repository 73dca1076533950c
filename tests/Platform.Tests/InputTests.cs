/*
 * Feeds made-up mouse states to MouseFingers and compares the fingers that appear in the static
 * Touches. A phase depends on the frame before it, so the order of the Frame calls is part of each
 * test. The last test goes through a headless host instead, and looks at the keys from inside the
 * Layout event of its loop.
 */
using System.Numerics;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

public class InputTests
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no button is held from an earlier one.
    /// </summary>
    readonly MouseFingers mouse = new();

    /// <summary>Reads one frame of the mouse, and returns its fingers as "finger phase x".</summary>
    string Frame(float x, bool left = false, bool right = false, bool hold = false, float wheel = 0)
    {
        mouse.Read(new MouseState(new Vector2(x, 0), left, right, hold, new Vector2(0, wheel)), 1 / 60f);
        return string.Join(", ", Touches.All.Select(t => $"{t.Finger} {t.Phase} {t.Position.X:0}"));
    }

    [Fact]
    public void The_left_button_is_one_finger()
    {
        Assert.Equal("", Frame(10));
        Assert.Equal("0 Began 10", Frame(10, left: true));
        Assert.True(Touches.AnyBegan);
        Assert.Equal("0 Stationary 10", Frame(10, left: true));
        Assert.Equal("0 Moved 20", Frame(20, left: true));
        // Ended is reported for one frame at the place of release, and the next frame has no
        // finger.
        Assert.Equal("0 Ended 20", Frame(20));
        Assert.Equal("", Frame(20));
    }

    [Fact]
    public void The_right_button_leaves_the_first_finger_where_it_is()
    {
        Frame(10, left: true);
        Assert.Equal("0 Stationary 10, 1 Began 90", Frame(90, left: true, right: true));
        Assert.Equal("0 Stationary 10, 1 Ended 90", Frame(90, left: true));
        // The first finger goes on by the distance that the mouse moves, not to its place: the
        // mouse goes from 90 to 95, so 10 becomes 15.
        Assert.Equal("0 Moved 15", Frame(95, left: true));
        Assert.Equal("0 Ended 15", Frame(95));
    }

    [Fact]
    public void The_hold_key_keeps_the_first_finger_for_a_second_one()
    {
        Frame(10, left: true);
        Assert.Equal("0 Stationary 10", Frame(10, left: true, hold: true));
        // While the hold key is down, neither letting go of the button nor moving the mouse
        // touches finger 0. The next press is therefore finger 1.
        Assert.Equal("0 Stationary 10", Frame(50, hold: true));
        Assert.Equal("0 Stationary 10, 1 Began 90", Frame(90, left: true, hold: true));
        Assert.Equal("0 Stationary 10, 1 Ended 90", Frame(90, hold: true));
        // Letting go of the key ends finger 0 at 10, although the mouse is at 90.
        Assert.Equal("0 Ended 10", Frame(90));
    }

    [Fact]
    public void The_wheel_is_a_pinch_that_presses_nothing()
    {
        Assert.Equal("100 Began 400, 101 Began 600", Frame(500, wheel: 1));
        Assert.False(Touches.AnyBegan);
        // Both fingers move away from 500, from 100 to 112 units on each side. The mouse is at 510
        // by now, but the middle of the pinch stays.
        Assert.Equal("100 Moved 388, 101 Moved 612", Frame(510));
        // Without further wheel movement the pinch ends by itself, so the last frame that isn't
        // empty must show it cancelled.
        var last = Enumerable.Range(0, 20).Select(_ => Frame(510)).Last(f => f != "");
        Assert.Equal("100 Cancelled 388, 101 Cancelled 612", last);
    }

    [Fact]
    public void A_key_begins_once_and_its_text_is_read_once()
    {
        var host = new HeadlessHost();
        var seen = new List<string>();
        host.Loop.Layout += () => seen.Add($"{Keys.Began(Key.Enter)} {Keys.IsDown(Key.Enter)} {Keys.Strikes(Key.Enter)} '{Keys.Typed}'");
        Keys.Press(Key.Enter);
        Keys.Typed = "한";
        host.Step();
        Keys.Press(Key.Enter);
        Keys.Repeat(Key.Enter);
        host.Step();
        Keys.Release(Key.Enter);
        host.Step();
        // Strikes is also true for a repeat, while Began isn't. The typed text is gone in the
        // second step.
        Assert.Equal(["True True True '한'", "False True True ''", "False False False ''"], seen);
    }
}
