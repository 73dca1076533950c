/*
 * Checks scroll views that are built below a canvas made anew for every test. MakeList takes a
 * list from the content folder, MakeRow builds a horizontal strip of pages for rings and snapping,
 * and MakeRecycling builds a list with a row prefab of its own. The tests then move the content by
 * touches, by setting its position or through the snap components. Drags and animated moves need
 * host.Step, which lets frames pass, before the tests compare pixels, indexes or the calls that
 * were reported.
 */
using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub.Tests;

/// <summary>Lists that reuse their rows, scrolled with a finger as a player would.</summary>
public class ListTests : GameTest
{
    /// <summary>
    /// A row is 60 high, so a Pitch of 64 leaves a gap of 4 between two rows. The search for open
    /// space below uses both numbers.
    /// </summary>
    const int Entries = 500, Pitch = 64;
    /// <summary>
    /// The texts serve as keys in Seen and are parsed back into indexes, so each has to be the
    /// plain number of its entry.
    /// </summary>
    static readonly string[] names = [.. Enumerable.Range(0, Entries).Select(static i => $"{i}")];

    readonly SceneObject screen;

    public ListTests()
    {
        screen = new SceneObject("screen");
        screen.Add<CanvasLayer>();
    }

    /// <summary>A list from the common screens, with a simple row in it.</summary>
    UnitScrollRectUI MakeList(string template = "RowList")
    {
        var o = new Library(Platform.Base.ContentFolder.Path).Build($"Screens/Common/{template}")!;
        o.Wake(screen);
        o.MakeRect().Size = new Vector2(500, 600);
        // The template sleeps below the list and not below its content, so it isn't counted among
        // the rows.
        var row = SceneObject.Sleeping("row", o, template: true);
        row.Add<UILabel>();
        row.MakeRect().Size = new Vector2(400, 60);
        var list = o.Get<UnitScrollRectUI>()!;
        list.itemObject = row;
        // One frame passes with the new sizes before a test fills the list.
        host.Step();
        return list;
    }

    static void Fill(UILabel row, int index) => row.Text = names[index];

    /// <summary>The places of all visible entries.</summary>
    static Dictionary<string, float> Seen(UnitScrollRectUI list)
    {
        // The pixels of a rectangle are its low and high corners, with Y growing upwards. A row
        // that merely touches the edge of the view is not visible. Add throws on a text that is
        // already there, so an entry shown twice fails the test.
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
        // The number of the touch stays 0, so that successive phases belong to the same finger.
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
        // 600 / 64 is about 9.4, so ten rows are the least that fill the height, and two more are
        // allowed as a reserve.
        Assert.InRange(rows, 10, 12);
        var middle = Screen.Size / 2;
        // The steps range from a slow drag to 700, which is more than the height of the list, so
        // that all rows have to take new entries within one frame.
        foreach (int step in (int[])[-3, 7, 31, -19, 150, 700, -700])
        {
            // Scrolls back and forth. At both ends, the list gives way like rubber.
            Finger(TouchPhase.Began, middle);
            // This move gets the drag going. Places are noted after it, so a distance that the
            // view ignores at first doesn't disturb the comparison.
            Finger(TouchPhase.Moved, middle + new Vector2(0, 60 * Math.Sign(step)));
            var before = Seen(list);
            // Near the beginning, a pull downwards is damped and rows move less than the finger,
            // so this step is left out.
            if (step < 0 && before.ContainsKey("0")) continue;
            for (int i = 1; i < 15; i++)
            {
                Finger(TouchPhase.Moved, middle + new Vector2(0, 60 * Math.Sign(step) + step * i));
                var now = Seen(list);
                // Entries visible in both frames must have moved by exactly one step. With steps
                // of 700 there are none, as a row leaves the view after at most 660, and the
                // checks below do the work.
                foreach (var (name, place) in now)
                    if (before.TryGetValue(name, out float was)) Assert.Equal(was + step, place, 0.01);
                var (low, high) = list.scrollRect!.View.Pixels;
                var shown = now.Keys.Select(int.Parse).Order().ToArray();
                // Consecutive numbers mean that no entry is missing between the first and the
                // last.
                Assert.Equal(Enumerable.Range(shown[0], shown.Length), shown);
                // Entry 0 is at the top. The first visible row plus its gap has to reach the upper
                // edge, and the last may begin at most one gap of 4 above the lower edge.
                Assert.True(now[names[shown[0]]] + Pitch >= high.Y && now[names[shown[^1]]] <= low.Y + 4, $"open between {shown[0]} and {shown[^1]}");
                // Rows are neither added nor removed while scrolling.
                Assert.Equal((rows, rows), (list.count, list.content!.Object.Children.Count));
                before = now;
            }
            Finger(TouchPhase.Ended, middle + new Vector2(0, 60 * Math.Sign(step) + step * 14));
            // Without this, the momentum of the swipe would run on into the next round.
            list.scrollRect!.StopMovement();
        }
    }

    [Fact]
    public void Ten_entries_with_five_rows_move_five_times_and_report_the_end_once()
    {
        var list = MakeList();
        var turning = (InfiniteScrollRect)list.scrollRect!;
        // With a height of 236, four or five rows of 60 with gaps of 4 are in view, so five rows
        // are just enough.
        list.Object.Rect!.Size = new Vector2(500, 236);
        for (int i = 0; i < 5; i++) list.AddItem<UILabel>();
        var told = new List<int>();
        int ends = 0;
        turning.OnStart(5, 10);
        // The handlers are added after OnStart, so the first filling of the rows isn't recorded.
        turning.onItemUpdated += (_, index) => told.Add(index);
        turning.onEndScroll.Add(() => ends++);
        // 60 moves of 16 make 960, while ten entries take 640. The content is thus pushed on
        // against its end, which must still be reported once.
        for (int i = 0; i < 60; i++) turning.SetContentPosition(turning.Content!.Position + new Vector2(0, 16));
        Assert.Equal([5, 6, 7, 8, 9], told);
        // mLastIndex is one past the last entry: rows with the entries 5 to 9 give 5 and 10.
        Assert.Equal((5, 10, 1), (turning.mFirstIndex, turning.mLastIndex, ends));
        // No entry is left to turn to, so nothing is updated.
        Assert.False(turning.UpdateItem());
        told.Clear();
        turning.ResetPosition();
        // A reset fills all five rows again, not just those whose entry changed.
        Assert.Equal([0, 1, 2, 3, 4], told);
        Assert.Equal((0, 5), (turning.mFirstIndex, turning.mLastIndex));
        // A height of 0 is the lower end. The jump has to arrive at the same indexes as the small
        // moves.
        turning.NormalizedPosition = default;
        Assert.Equal((5, 10), (turning.mFirstIndex, turning.mLastIndex));
    }

    [Fact]
    public void Returning_to_its_beginning_a_view_only_moves_in_its_own_direction()
    {
        var view = screen.Add<UIScrollRect>();
        var row = new SceneObject("row", screen).MakeRect();
        (view.Horizontal, view.Vertical, view.Content, row.Size, row.Position) = (true, false, row, new Vector2(5000, 100), new Vector2(-70, -26));
        view.ResetPosition();
        // Axis 0 is the horizontal one and goes back to its beginning. The -26 belongs to the
        // layout and would be lost if the reset touched both axes.
        Assert.Equal((0f, -26f), (view.NormalizedAt(0), row.Position.Y));
    }

    [Fact]
    public void A_grid_reuses_whole_lines_and_hides_cells_without_an_entry()
    {
        var list = MakeList("TileList");
        list.Show<UILabel>(100, Fill);
        var turning = (InfiniteScrollRect)list.scrollRect!;
        // A line has four cells. Any other count would leave a line partly filled while it is
        // reused.
        Assert.Equal(0, list.count % 4);
        turning.NormalizedPosition = default;
        // Half a second passes, so that a view which drifts away from its end would be noticed.
        host.Step(30);
        var shown = list.content!.Object.Children.Where(static c => c.Active).Select(static c => c.Get<Label>()!.Text).ToArray();
        Assert.Equal(Enumerable.Range(100 - shown.Length, shown.Length).Select(static i => $"{i}"), shown);
        Assert.Equal(0, turning.NormalizedPosition.Y, 0.001);
        // The view stood at the end of 100 entries. With `stay` it has to move back to where entry
        // 49, now the last, is visible.
        list.Show<UILabel>(50, Fill, stay: true);
        Assert.Contains("49", Seen(list).Keys);
        list.Show<UILabel>(3, Fill);
        Assert.Equal(["0", "1", "2"], Seen(list).Keys.Order());
        list.RemoveAll();
        Assert.Equal((0, 0), (list.count, list.content.Object.Children.Count));
        Assert.Null(list.FindItem(0));
    }

    [Fact]
    public void Scrolling_through_five_hundred_cards_allocates_no_memory()
    {
        AppData.Initialize();
        // The callback below reads cards[i] for every entry, so the table needs at least 500 rows.
        var cards = PlayerTBL.GetPlayerDataList().Values.Take(Entries).Select(static row => new PlayerBase(row)).ToArray();
        var list = MakeList("TileList");
        var (view, grid) = (list.scrollRect!, list.content!.Object.Get<Grid>()!);
        (grid.Cell, grid.Count) = (new Vector2(210, 290), 2);
        // A place keeps its card objects by kind and reuses them, which is why scrolling can do
        // without new ones.
        list.Show<UILabel>(Entries, (place, i) => Card.CardObjects.CreatePlayerCard(place.Object, cards[i]));
        int places = list.count;
        // Moves one step per frame while more than a step is left in its direction. A positive
        // step goes towards the end, a negative one back to the beginning, and the content stops
        // short of the edge by at most one step.
        void Scroll(float step)
        {
            while ((step > 0 ? view.Beyond(1).Behind : view.Beyond(1).Before) > Math.Abs(step))
            {
                view.SetContentPosition(view.Content!.Position + new Vector2(0, step));
                host.Step();
            }
        }

        // Before the measurement, each place has to show all kinds of cards once, and all names and numbers have to be created.
        for (int i = 0; i < 3; i++)
        {
            Scroll(280);
            Scroll(-280);
        }
        // The last round ended at the beginning, so the first call has little or nothing to do and
        // the measured way leads through the whole list in steps of 90.
        Assert.Equal(0, NewMemory.Of(() =>
        {
            Scroll(-280);
            Scroll(90);
        }));
        Assert.Equal((places, places), (list.count, list.content.Object.Children.Count));
        int first = ((InfiniteScrollRect)view).mFirstIndex;
        // At most 90 are left before the end, so the places must hold the last entries.
        Assert.Equal(Entries - places, first);
        // A place may also contain hidden cards of other kinds. Exactly one may be visible, and
        // its name must fit the entry.
        Assert.Equal(cards[first..].Select(static c => c.name), list.content.Object.Children.Select(static place => place.GetAllBelow<PlayerCard>(shownOnly: true).Single().playerBase!.name));
    }

    /// <summary>A ring or a row of coloured areas. By default, each is as wide as the window.</summary>
    T MakeRow<T>(int count, float width, Action<T>? set = null) where T : ScrollView, new()
    {
        var o = new SceneObject("view", screen);
        o.MakeRect().Size = new Vector2(400, 200);
        var content = new SceneObject("content", o);
        content.MakeRect().Anchor(new Vector2(0, 0.5f));
        content.Add<Row>();
        // The pages exist before the view gets its content, so that Initialize and the snap
        // components find them all.
        for (int i = 0; i < count; i++)
        {
            var page = new SceneObject($"{i}", content);
            page.MakeRect().Size = new Vector2(width, 200);
            page.Add<UnitLoopScrollItem>().Apply(i);
        }
        var view = new T { Horizontal = true, Vertical = false };
        o.Add(view);
        view.Content = content.Rect;
        set?.Invoke(view);
        return view;
    }

    [Fact]
    public void A_ring_turns_without_end_and_stops_at_whole_pages()
    {
        var ring = MakeRow<LoopScrollRect>(4, 400);
        ring.Initialize();
        var snap = ring.Object.Add<PageSnap>();
        var told = new List<string>();
        // Looks up the name at the moment of the report, so the expected texts name pages whatever
        // their place among the children.
        string Name(int page) => ring.Content!.Object.Children[page].Name;
        snap.Changed.Add(page => told.Add(Name(page)));
        host.Step();
        // Nine turns over four pages pass from 3 to 0 twice. Each gets 60 frames to come to rest.
        for (int i = 0; i < 9; i++)
        {
            snap.NextScreen();
            host.Step(60);
        }
        Assert.Equal("123012301", string.Concat(told));

        // A short and quick swipe turns the page. After a slow one, the page returns.
        told.Clear();
        var middle = Screen.Size / 2;
        // The ring begins at page 1. 100 within 6 frames, a tenth of a second, turns to 0. The
        // same way in 60 frames falls back to 0, which is reported again. -300 is more than half
        // of a page and leads to 1.
        foreach (var (frames, way) in ((int, int)[])[(6, 100), (60, 100), (60, -300)])
        {
            Finger(TouchPhase.Began, middle);
            for (int i = 1; i <= frames; i++) Finger(TouchPhase.Moved, middle + new Vector2(way * i / (float)frames, 0));
            Finger(TouchPhase.Ended, middle + new Vector2(way, 0));
            host.Step(60);
        }
        Assert.Equal("001", string.Concat(told));

        ring.ChangeIndex(2);
        Assert.Equal(2, ring.GetFirstItemIndex());
        ring.dragLock = true;
        var place = ring.Content!.Position;
        Finger(TouchPhase.Began, middle);
        Finger(TouchPhase.Moved, middle + new Vector2(200, 0));
        Finger(TouchPhase.Ended, middle);
        // A locked ring must ignore the whole swipe, not just return after it.
        Assert.Equal(place, ring.Content.Position);
    }

    /// <summary>
    /// The speeds are 1000, 300, 5000 and 500 per second. The third case is the fastest, but its
    /// way is too long, so speed alone doesn't decide.
    /// </summary>
    [Theory]
    [InlineData(100, 0.1f, true)]
    [InlineData(30, 0.1f, false)]
    [InlineData(500, 0.1f, false)]
    [InlineData(100, 0.2f, false)]
    public void Quick_swipes_are_short_and_fast(float way, float seconds, bool isQuick) => Assert.Equal(isQuick, InfiniteScrollSnap.IsQuick(way, seconds, 0.05f, 1080));

    [Fact]
    public void An_endless_row_of_pages_continues_from_the_last_to_the_first()
    {
        // The operator % alone would give -1 for the first case. Here, pages before the first
        // count from the end.
        Assert.Equal([3, 0, 0], new[] { -1, 4, -4 }.Select(static page => InfiniteScrollSnap.Relative(page, 4)));
        var view = MakeRow<ScrollView>(4, 400);
        var snap = view.Object.Add<InfiniteScrollSnap>();
        host.Step();
        var pages = new List<int>();
        snap.OnCompleteEvent.Add(pages.Add);
        for (int i = 0; i < 6; i++)
        {
            snap.MoveLeft();
            host.Step(90);
            // A page is as wide as the window, so exactly one may lie at its start, give or take
            // 4.
            Assert.True(view.Content!.Object.Children.Count(c => Math.Abs(view.DistanceOf(c.Rect!, 0)) < 4) == 1, "no page rests in the window");
        }
        Assert.Equal([3, 2, 1, 0, 3, 2], pages);
        // A single page stays in its place.
        MakeRow<ScrollView>(1, 400).Object.Add<InfiniteScrollSnap>().MoveRight();
    }

    [Fact]
    public void A_row_stops_with_an_object_in_its_middle()
    {
        var view = MakeRow<ScrollView>(5, 200);
        var snap = view.Object.Add<UnitScrollSnap>();
        host.Step();
        var rests = new List<int>();
        snap.onCenter.Add(rests.Add);
        // From page 0, Prev goes round to 4 and Next back to 0.
        snap.Prev();
        host.Step(120);
        snap.Next();
        host.Step(120);
        snap.Move(2);
        host.Step(120);
        Assert.Equal([4, 0, 2], rests);
        // The window is 400 wide and the page 200, so a page in the middle begins at (400 - 200) /
        // 2 = 100.
        Assert.Equal(100, view.DistanceOf(view.Content!.Object.Children[2].Rect!, 0), 1.0);
    }

    [Theory]
    [InlineData(500, 8)]
    [InlineData(550, 8)]
    [InlineData(600, 8)]
    [InlineData(700, 10)]
    public void A_list_keeps_the_rows_around_its_visible_part_from_either_end(float height, int rows)
    {
        var list = MakeRecycling(height);
        list.Count = 100;
        Assert.Equal(rows, list.Object.Find("content")!.Children.Count);
        // The positions below depend on the height, so they are checked for a single one.
        if (height != 500) return;
        // The values fit rows 100 apart and a content of 9985, which leaves 9485 to scroll. The
        // middle of row 3 is at 350. To bring it to the middle of the view, the list scrolls by
        // 350 - 250 = 100, and 1 - 100 / 9485 is 0.989457. Rows 0 and 99 can't reach the middle
        // and are held at 1 and 0.
        Assert.Equal([1, 0.989457f, 0.493938f, 0], new[] { 0, 3, 50, 99 }.Select(i => MathF.Round(list.GetScrollNormalizedPosition(i), 6)));
        list.ScrollToIndex(50);
        Assert.Equal(50, list.Find<RecyclingListViewItem>(50)!.CurrentIndex);
        list.ScrollToIndex(99);
        Assert.Equal(0, list.VerticalNormalizedPosition, 0.001);
        // When nothing matches, the result is null and not an empty list, so callers have to check
        // it.
        Assert.Null(list.FindAll<RecyclingListViewItem>(static _ => false));
        list.Count = 3;
        Assert.Equal(3, list.Object.Find("content")!.Children.Count(static c => c.Active));
    }

    RecyclingListView MakeRecycling(float height)
    {
        var o = new SceneObject("list", screen);
        o.MakeRect().Size = new Vector2(300, height);
        var content = new SceneObject("content", o);
        content.MakeRect().Anchor(new Vector2(0.5f, 1));
        o.Add<ScrollView>().Content = content.Rect;
        var row = SceneObject.Sleeping("row", o, template: true);
        row.MakeRect().Size = new Vector2(300, 85);
        // The row and the callback are set before the list is added to the object, which has its
        // scroll view by then.
        var list = new RecyclingListView { ChildPrefab = row.Add<RecyclingListViewItem>(), ItemCallback = static (_, _) => { } };
        o.Add(list);
        return list;
    }

    [Fact]
    public void A_reversed_row_begins_with_its_last_child()
    {
        var row = new SceneObject("row", screen);
        row.Add<ReverseHorizontalLayoutGroup>();
        for (int i = 0; i < 4; i++) new SceneObject($"{i}", row).MakeRect().Size = new Vector2(10);
        string InPlace() => string.Concat(row.Children.OrderBy(static c => c.Rect!.Pixels.Low.X).Select(static c => c.Name));
        Assert.Equal("3210", InPlace());
        row.Get<ReverseHorizontalLayoutGroup>()!.ReverseChildren();
        // Turning the children round cancels the reversal of the layout, so they stand in their
        // first order on the screen.
        Assert.Equal(("0123", "3210"), (InPlace(), string.Concat(row.Children.Select(static c => c.Name))));
    }

    [Fact]
    public void Arrows_show_where_a_list_goes_on()
    {
        var view = MakeRow<ScrollView>(10, 100);
        var arrows = new SceneObject("arrows", screen).Add<UnitScrollArrowUI>();
        arrows.targetScroll = view;
        var seen = new List<(bool, bool)>();
        // Ten areas of 100 in a window of 400 leave 600 to scroll. At -560 there are still 40
        // left, but so little no longer counts as more.
        foreach (float x in (float[])[0, -300, -560])
        {
            view.Content!.Position = new Vector2(x, 0);
            seen.Add((arrows.IsMoreMin(), arrows.IsMoreMax()));
        }
        Assert.Equal([(false, true), (true, true), (true, false)], seen);
    }
}
