/*
 * Scrolls a list of 500 cards and measures its frames and memory. Make builds the list and the
 * template for its places. Show then gets a callback that creates the card for a place, and
 * ScrolledFrames scrolls the list and provides the numbers, which are read only after Scroll.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;
using Ballclub.Unit;

namespace Ballclub.Tools.Bench;

/// <summary>500 player cards in the plainest list of tiles.</summary>
sealed class Lists : IMeasurement
{
    const int Cards = 500;

    public IEnumerable<Figure> Measure()
    {
        var host = new GameHost(DateTime.Now);
        GameStart.Into(host, new StartOptions());
        using (Log.Capture(out _)) AppData.Initialize();
        using var frames = new ScrolledFrames(host);
        var list = Make();
        var cards = PlayerTBL.GetPlayerDataList().Values.Take(Cards).Select(static row => new PlayerBase(row)).ToArray();
        list.Show<SceneObject>(cards.Length, (place, i) => Card.CardObjects.CreatePlayerCard(place, cards[i]));
        // Read before the scrolling, as the limit for lists-places: the figure fails if
        // frames.Rows is above this count.
        int places = list.count;

        frames.Scroll(list.scrollRect!);
        yield return new("lists-places", frames.Rows, "places", Most: places);
        yield return new("lists-frame", frames.Usual, "ms", Most: 3);
        yield return new("lists-slow-frame", frames.Slow, "ms");
        yield return new("lists-memory", frames.Bytes, "bytes", Most: 0);
    }

    static UnitScrollRectUI Make()
    {
        var screen = new SceneObject("screen");
        screen.Add<CanvasLayer>();
        var o = new Library(ContentFolder.Path).Build("Screens/Common/TileList")!;
        o.Wake(screen);
        // The height of 600 holds two whole cells of 290.
        o.MakeRect().Size = new Vector2(1000, 600);
        var list = o.Get<UnitScrollRectUI>()!;
        var grid = list.content!.Object.Get<Grid>()!;
        (grid.Cell, grid.Count) = (new Vector2(210, 290), 4);
        // The template has the size of a cell and is in place before Measure calls Show.
        var place = SceneObject.Sleeping("place", o, template: true);
        place.MakeRect().Size = grid.Cell;
        list.itemObject = place;
        return list;
    }
}
