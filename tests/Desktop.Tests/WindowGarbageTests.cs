/*
 * Measures when a game with a real window allocates and collects memory. The two explicit tests
 * hold the measurements and stay out of an ordinary run; the plain facts at the end start them by
 * name through Windowed.RunTest. Each builds its own host and window and runs frames before it
 * measures, so that the start doesn't count.
 */
using Ballclub.Desktop;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class WindowGarbageTests
{
    [Fact(Explicit = true)]
    public void Looks_at_a_screen_at_rest_in_a_window()
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new(640, 360));
        Screen.FrameRate = 0;
        window.Painters.Add(new CanvasPainter(host.World));
        var sheet = new SceneObject("sheet");
        sheet.Add<CanvasLayer>();
        new SceneObject("label", sheet).Add<Label>().Text = "Saltmarch";
        // One-time allocations of the first frames happen here, before the measured 200.
        for (int i = 0; i < 100; i++) host.Frame(1 / 60.0);
        Assert.Equal(0, NewMemory.Of(() =>
        {
            for (int i = 0; i < 200; i++) host.Frame(1 / 60.0);
        }));
    }

    [Fact(Explicit = true)]
    public void Leaves_a_ballpark_in_a_window()
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new(640, 360));
        window.Painters.Add(new CanvasPainter(host.World));
        new SceneObject("camera").Add<Camera>();
        // Makes 100 MB of garbage in arrays of 1 MB. Collections that this causes itself fall
        // before the count is taken.
        for (int i = 0; i < 100; i++) GC.KeepAlive(new byte[1 << 20]);
        host.Frame(0.1);
        int before = GC.CollectionCount(GC.MaxGeneration);
        host.World.SceneMaker = static _ => true;
        host.World.Load("lobby");
        host.Frame(0.1);
        // The frame right after loading must not collect yet; the next one must, exactly once.
        Assert.Equal(before, GC.CollectionCount(GC.MaxGeneration));
        host.Frame(0.1);
        Assert.Equal(before + 1, GC.CollectionCount(GC.MaxGeneration));
    }

    /// <summary>If the garbage were only collected later, in the lobby, the music would drop out for a moment.</summary>
    [Fact(DisableParallelization = true)]
    public void Garbage_of_a_match_is_collected_before_the_next_scene_is_visible() => Windowed.RunTest(typeof(WindowGarbageTests), nameof(Leaves_a_ballpark_in_a_window));

    /// <summary>Only a window runs the code that reads the mouse and the keys and draws the picture.</summary>
    [Fact(DisableParallelization = true)]
    public void A_window_in_which_nothing_happens_makes_no_garbage() => Windowed.RunTest(typeof(WindowGarbageTests), nameof(Looks_at_a_screen_at_rest_in_a_window));
}
