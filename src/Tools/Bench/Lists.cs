using System.Diagnostics;
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Unit;

namespace Ballclub.Tools.Bench;

/// <summary>
/// 500 player cards in a list, scrolled from end to end by a finger: what the main thread does before the picture is shown, and
/// what it allocates once every card has been seen.
/// </summary>
sealed class Lists : IMeasurement
{
    const int Cards = 500, Way = 60, Warm = 280, Frames = 300;

    public IEnumerable<Figure> Measure()
    {
        var host = new GameHost(DateTime.Now);
        GameStart.Into(host, new StartOptions());
        using (Log.Capture(out _)) AppData.Initialize();
        long drawing = 0;
        host.Loop.Draw += () => drawing = Stopwatch.GetTimestamp();
        using var window = new GameWindow(host, Screen.Reference, "bench");
        window.Painters.Add(new CanvasPainter(host.World));
        var list = Make();
        var cards = PlayerTBL.GetPlayerDataList().Values.Take(Cards).Select(static row => new PlayerBase(row)).ToArray();
        list.Show<SceneObject>(cards.Length, (place, i) => Card.CardObjects.CreatePlayerCard(place, cards[i]));
        int places = list.count;

        var view = list.scrollRect!;
        var times = new List<double>(Frames);
        int most = 0;
        void Move(float step)
        {
            long start = Stopwatch.GetTimestamp();
            view.SetContentPosition(view.Content!.Position + new Vector2(0, step));
            host.Frame(1 / 60.0);
            // The rest of the frame is the graphics card's, or here the processor in its place.
            if (times.Count < Frames) times.Add((Stopwatch.GetElapsedTime(start, drawing) + window.PaintTime).TotalMilliseconds);
            most = Math.Max(most, view.Content!.Object.Children.Count);
        }

        // There and back: photos are painted, letters drawn, and each place has had all four kinds.
        while (view.Beyond(1).Behind > Warm) Move(Warm);
        while (view.Beyond(1).Before > Warm) Move(-Warm);
        times.Clear();
        long bytes = Clock.Bytes(() => { for (int i = 0; i < Frames; i++) Move(Way); });
        times.Sort();
        yield return new("lists-places", most, "places", Most: places);
        yield return new("lists-frame", times[times.Count / 2], "ms", Most: 3);
        yield return new("lists-slow-frame", times[times.Count * 95 / 100], "ms");
        yield return new("lists-memory", bytes, "bytes", Most: 0);
    }

    static UnitScrollRectUI Make()
    {
        var screen = new SceneObject("screen");
        screen.Add<CanvasLayer>();
        var o = new Library(ContentFolder.Path).Build("Screens/Common/TileList")!;
        o.Wake(screen);
        o.MakeRect().Size = new Vector2(1000, 600);
        var list = o.Get<UnitScrollRectUI>()!;
        var grid = list.content!.Object.Get<Grid>()!;
        (grid.Cell, grid.Count) = (new Vector2(210, 290), 4);
        var place = SceneObject.Sleeping("place", o, template: true);
        place.MakeRect().Size = grid.Cell;
        list.itemObject = place;
        return list;
    }
}
