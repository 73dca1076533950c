/*
 * Checks that nothing keeps a destroyed board alive. The explicit test needs a window, so the
 * ordinary test starts it by name through Windowed.RunTest. It draws a board, destroys it and
 * expects a weak reference to be dead after a collection.
 */
using System.Runtime.CompilerServices;
using Ballclub.Desktop;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>Screens in the ballpark, such as its scoreboard.</summary>
public sealed class BoardTests
{
    [Fact(Explicit = true)]
    public void Shows_and_destroys_a_board_in_a_window()
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new(640, 360));
        new SceneObject("camera").Add<Camera>();
        window.Painters.Add(new SpacePainter(() => [new BoardsPart(host.World)]));
        var board = Show(host);
        host.Frame(0.1);
        // The second collection frees what was only held until the finalizers had run.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(board.IsAlive);
    }

    /// <summary>
    /// If this were inlined, the caller's stack frame could still hold the board during the
    /// collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Show(GameHost host)
    {
        var board = new SceneObject("board");
        board.Add(new CanvasLayer { InWorld = true });
        new SceneObject("face", board).Add<Image>();
        for (int i = 0; i < 3; i++) host.Frame(0.1);
        board.Destroy();
        host.Frame(0.1);
        return new WeakReference(board);
    }

    /// <summary>Otherwise, everything that the scoreboards of past matches refer to would stay in memory.</summary>
    [Fact(DisableParallelization = true)]
    public void A_destroyed_board_leaves_the_memory() => Windowed.RunTest(typeof(BoardTests), nameof(Shows_and_destroys_a_board_in_a_window));
}
