using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub.Tests;

/// <summary>Lists that turn their rows, scrolled by a finger as a player would.</summary>
public class ListTests : GameTest
{
    const int Entries = 500, Pitch = 64;
    static readonly string[] names = [.. Enumerable.Range(0, Entries).Select(static i => $"{i}")];

    readonly SceneObject screen;

    public ListTests()
    {
        screen = new SceneObject("screen");
        screen.Add<CanvasLayer>();
    }

    /// <summary>A part of the common screens with a plain row in it.</summary>
    UnitScrollRectUI MakeList(string template = "RowList")
    {
        var o = new Library(Platform.Base.ContentFolder.Path).Build($"Screens/Common/{template}")!;
        o.Wake(screen);
        o.MakeRect().Size = new Vector2(500, 600);
        var row = SceneObject.Sleeping("row", o, template: true);
        row.Add<UILabel>();
        row.MakeRect().Size = new Vector2(400, 60);
        var list = o.Get<UnitScrollRectUI>()!;
        list.itemObject = row;
        host.Step();
        return list;
    }

    static void Fill(UILabel row, int index) => row.Text = names[index];

    /// <summary>Where each entry stands that can be seen.</summary>
    static Dictionary<string, float> Seen(UnitScrollRectUI list)
    {
        var (low, high) = list.scrollRect!.View.Pixels;
        var seen = new Dictionary<string, float>();
        foreach (var row in list.content!.Object.Children)
        {
            var (from, to) = row.Rect!.Pixels;
            if (to.Y > low.Y && from.Y < high.Y) seen.Add(row.Get<Label>()!.Text, from.Y);
        }
        return seen;
    }

    void Finger(TouchPhase phase, Vector2 place)
    {
        Touches.Set(new Touch(0, phase, place));
        host.Step();
    }

    [Fact]
    public void A_few_rows_show_any_number_of_entries_without_a_jump()
    {
        var list = MakeList();
        list.Show<UILabel>(Entries, Fill);
        host.Step();
        int rows = list.count;
        Assert.InRange(rows, 10, 12);
        var middle = Screen.Size / 2;
        foreach (int step in (int[])[-3, 7, 31, -19, 150, 700, -700])
        {
            // Back and forth within what is there: the ends give way like rubber.
            Finger(TouchPhase.Began, middle);
            Finger(TouchPhase.Moved, middle + new Vector2(0, 60 * Math.Sign(step)));
            var before = Seen(list);
            if (step < 0 && before.ContainsKey("0")) continue;
            for (int i = 1; i < 15; i++)
            {
                Finger(TouchPhase.Moved, middle + new Vector2(0, 60 * Math.Sign(step) + step * i));
                var now = Seen(list);
                foreach (var (name, place) in now)
                    if (before.TryGetValue(name, out float was)) Assert.Equal(was + step, place, 0.01);
                var (low, high) = list.scrollRect!.View.Pixels;
                var shown = now.Keys.Select(int.Parse).Order().ToArray();
                Assert.Equal(Enumerable.Range(shown[0], shown.Length), shown);
                Assert.True(now[names[shown[0]]] + Pitch >= high.Y && now[names[shown[^1]]] <= low.Y + 4, $"open between {shown[0]} and {shown[^1]}");
                Assert.Equal((rows, rows), (list.count, list.content!.Object.Children.Count));
                before = now;
            }
            Finger(TouchPhase.Ended, middle);
            list.scrollRect!.StopMovement();
        }
    }

    [Fact]
    public void Ten_entries_with_five_rows_move_five_times_and_tell_their_end_once()
    {
        var list = MakeList();
        var turning = (InfiniteScrollRect)list.scrollRect!;
        list.Object.Rect!.Size = new Vector2(500, 236);
        for (int i = 0; i < 5; i++) list.AddItem<UILabel>();
        var told = new List<int>();
        int ends = 0;
        turning.OnStart(5, 10);
        turning.onItemUpdated += (_, index) => told.Add(index);
        turning.onEndScroll.Add(() => ends++);
        for (int i = 0; i < 60; i++) turning.SetContentPosition(turning.Content!.Position + new Vector2(0, 16));
        Assert.Equal([5, 6, 7, 8, 9], told);
        Assert.Equal((5, 10, 1), (turning.mFirstIndex, turning.mLastIndex, ends));
        Assert.False(turning.UpdateItem());
        told.Clear();
        turning.ResetPosition();
        Assert.Equal([0, 1, 2, 3, 4], told);
        Assert.Equal((0, 5), (turning.mFirstIndex, turning.mLastIndex));
        turning.NormalizedPosition = default;
        Assert.Equal((5, 10), (turning.mFirstIndex, turning.mLastIndex));
    }

    [Fact]
    public void A_grid_turns_whole_lines_and_leaves_out_cells_without_an_entry()
    {
        var list = MakeList("TileList");
        list.Show<UILabel>(100, Fill);
        var turning = (InfiniteScrollRect)list.scrollRect!;
        Assert.Equal(0, list.count % 4);
        turning.NormalizedPosition = default;
        host.Step(30);
        var shown = list.content!.Object.Children.Where(static c => c.Active).Select(static c => c.Get<Label>()!.Text).ToArray();
        Assert.Equal(Enumerable.Range(100 - shown.Length, shown.Length).Select(static i => $"{i}"), shown);
        Assert.Equal(0, turning.NormalizedPosition.Y, 0.001);
        list.Show<UILabel>(50, Fill, stay: true);
        Assert.Contains("49", Seen(list).Keys);
        list.Show<UILabel>(3, Fill);
        Assert.Equal(["0", "1", "2"], Seen(list).Keys.Order());
        list.RemoveAll();
        Assert.Equal((0, 0), (list.count, list.content.Object.Children.Count));
        Assert.Null(list.FindItem(0));
    }
}
