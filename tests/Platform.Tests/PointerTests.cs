/*
 * Tests the controls without a window: a test builds objects under root, puts fingers, wheel or
 * keys into Touches and Keys, and lets host.Step carry them to the controls. Probe buttons write
 * what they hear into the shared list heard, whose order is then compared. Touches is static, so
 * the constructor clears it for each test. Touch runs a step itself, but a key that is pressed or
 * released is noticed only at the next step. Y grows upwards, so a list's first row is its
 * highest.
 */
using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>Fingers and keys, passed to the program in the same way as by a window.</summary>
public sealed class PointerTests
{
    readonly HeadlessHost host = new();
    readonly SceneObject root;
    readonly List<string> heard = [];

    public PointerTests()
    {
        Touches.Set();
        Touches.Pointer = new(-10000);
        root = new SceneObject("root");
        root.Add<CanvasLayer>();
    }

    /// <summary>
    /// Replaces the whole set of touches and runs one step, so a test that keeps a finger down
    /// lists it again, as Stationary or Moved.
    /// </summary>
    void Touch(params (int Finger, TouchPhase Phase, float X, float Y)[] touches)
    {
        Touches.Set([.. touches.Select(t => new Touch(t.Finger, t.Phase, new Vector2(t.X, t.Y)))]);
        host.Step();
    }

    /// <summary>
    /// Position counts from the parent's lower left corner, as the anchor is zero. Inside a Column
    /// the layout places the button, so callers there pass default.
    /// </summary>
    Probe Add(string name, Vector2 place, Vector2 size, SceneObject? parent = null)
    {
        var o = new SceneObject(name, parent ?? root);
        o.Rect!.Anchor(Vector2.Zero);
        (o.Rect.Position, o.Rect.Size) = (place, size);
        o.Add<Image>();
        var probe = new Probe { Heard = heard };
        o.Add(probe);
        probe.Click.Add(() => heard.Add($"{name} click"));
        return probe;
    }

    /// <summary>
    /// Notes a press or release only after Button has handled it. The tests expect the click after
    /// "up", so Button has to raise it once PointerUp has returned, not from within.
    /// </summary>
    sealed class Probe : Button
    {
        public List<string> Heard = [];
        public override void PointerDown(Pointer pointer) { base.PointerDown(pointer); Heard.Add($"{Object.Name} down"); }
        public override void PointerUp(Pointer pointer) { base.PointerUp(pointer); Heard.Add($"{Object.Name} up"); }
    }

    [Fact]
    public void A_bar_that_only_shows_a_value_doesnt_keep_fingers_from_the_button_below()
    {
        var button = Add("button", new(0, 0), new(100, 100));
        // The bar fills the button and lies on top of it. It has no image, so it is the slider
        // itself that catches the touch.
        var bar = new SceneObject("bar", button.Object).Add<Slider>();
        bar.Rect.Fill();
        foreach (bool readOnly in (bool[])[false, true])
        {
            bar.ReadOnly = readOnly;
            Assert.Equal(readOnly ? "button" : "bar", Canvases.Of(host.World).Hit(new(50, 50))!.Name);
        }
    }

    [Fact]
    public void Each_finger_holds_its_own_button()
    {
        Add("left", new(0, 0), new(100, 100));
        Add("right", new(200, 0), new(100, 100));
        Touch((0, TouchPhase.Began, 50, 50));
        Touch((0, TouchPhase.Stationary, 50, 50), (1, TouchPhase.Began, 250, 50));
        // Finger 0 leaves the left button, which ends at x 100, and finger 1 lets go inside the
        // right one. The left button still hears its finger's release at 150, but without a click.
        Touch((0, TouchPhase.Moved, 150, 50), (1, TouchPhase.Ended, 250, 50));
        Touch((0, TouchPhase.Ended, 150, 50));
        Assert.Equal(["left down", "right down", "right up", "right click", "left up"], heard);
    }

    [Fact]
    public void A_button_that_was_hidden_while_it_was_held_gets_no_release()
    {
        var button = Add("a", default, new(100, 100));
        Touch((0, TouchPhase.Began, 50, 50));
        button.Object.Active = false;
        Touch((0, TouchPhase.Ended, 50, 50));
        Assert.Equal(["a down"], heard);
        button.Object.Active = true;
        // Hiding ends the press, so the button mustn't look pressed when it returns.
        Assert.Equal(ControlState.Normal, button.State);
    }

    [Fact]
    public void The_second_press_of_a_double_click_doesnt_reach_a_button_that_the_first_has_opened()
    {
        var first = Add("first", default, new(100, 100));
        first.Click.Add(() =>
        {
            first.Object.Active = false;
            Add("next", default, new(100, 100));
        });
        // Both presses hit the same place with no pause between them, so the second mustn't reach
        // "next". After the thirty steps below, a press counts again.
        for (int i = 0; i < 2; i++)
        {
            Touch((0, TouchPhase.Began, 50, 50));
            Touch((0, TouchPhase.Ended, 50, 50));
        }
        Assert.Equal(["first down", "first up", "first click"], heard);

        host.Step(30);
        Touch((0, TouchPhase.Began, 50, 50));
        Touch((0, TouchPhase.Ended, 50, 50));
        Assert.Equal(["next down", "next up", "next click"], heard[3..]);
    }

    [Fact]
    public void A_quick_finger_presses_two_small_buttons_beside_each_other()
    {
        Add("one", new(10, 10), new(20, 20));
        Add("other", new(30, 10), new(20, 20));
        // x 30 is the right edge of "one" and the left edge of "other", and "other" gets the
        // press. It was there before the first press, so nothing holds the second back.
        foreach (int place in (int[])[10, 30])
        {
            Touch((0, TouchPhase.Began, place, 10));
            Touch((0, TouchPhase.Ended, place, 10));
        }
        Assert.Equal(["one down", "one up", "one click", "other down", "other up", "other click"], heard);
    }

    [Fact]
    public void A_key_presses_its_button_like_a_finger_but_not_through_a_popup()
    {
        Add("swing", default, new(100, 100)).Key = Key.Space;
        Add("other", new(200, 0), new(100, 100));
        Keys.Press(Key.Space);
        Touch((0, TouchPhase.Began, 250, 50));
        Keys.Release(Key.Space);
        Touch((0, TouchPhase.Ended, 250, 50));
        // Finger and key go down in one step and up in another; each time the finger's events come
        // before the key's.
        Assert.Equal(["other down", "swing down", "other up", "other click", "swing up", "swing click"], heard);

        heard.Clear();
        var popup = new SceneObject("popup", root);
        // The popup is a later sibling and its image covers both buttons. A key works only if its
        // button isn't covered, so Space now does nothing.
        popup.Add<Image>().Rect.Fill();
        Keys.Press(Key.Space);
        host.Step();
        Keys.Release(Key.Space);
        host.Step();
        Assert.Empty(heard);
    }

    [Fact]
    public void A_key_that_was_released_while_no_button_used_it_presses_the_next_button_at_once()
    {
        var first = Add("first", default, new(100, 100));
        first.Key = Key.Space;
        Keys.Press(Key.Space);
        host.Step();
        // The hidden button can't hear the release that follows. If the key still counted as held
        // afterwards, the second button would miss its press.
        first.Object.Active = false;
        Keys.Release(Key.Space);
        host.Step();
        Add("second", default, new(100, 100)).Key = Key.Space;
        Keys.Press(Key.Space);
        host.Step();
        Keys.Release(Key.Space);
        Assert.Equal(["first down", "second down"], heard);
    }

    [Fact]
    public void A_drag_beyond_the_threshold_passes_from_a_row_to_its_list()
    {
        var list = LayoutTests.Build(root, """
            list: ScrollView at=bottomleft size=200,100 movement=Clamped
              content: Column at=filltop
            """);
        var content = list.Children[0];
        for (int i = 0; i < 10; i++) Add($"{i}", default, new(200, 50), content);
        host.Step();
        var view = list.Get<ScrollView>()!;
        // Ten rows of 50 make 500 in a view of 100, so the content can move by 400. 1 is the top
        // end and 0 the bottom.
        Assert.Equal(1, view.NormalizedPosition.Y);

        Touch((0, TouchPhase.Began, 100, 75));
        Touch((0, TouchPhase.Moved, 100, 95));
        Assert.Equal(0, content.Rect!.Position.Y);
        Touch((0, TouchPhase.Moved, 100, 125));
        Touch((0, TouchPhase.Moved, 100, 165));
        // A move of 20 left the list where it was; at 50 the list takes over, and the row hears a
        // release without a click. Movement counts from there: 165 - 125 = 40.
        Assert.Equal(["0 down", "0 up"], heard);
        Assert.Equal(40, content.Rect.Position.Y);
        Touch((0, TouchPhase.Ended, 100, 165));
        host.Step(240);
        Assert.Equal(["0 down", "0 up"], heard);
        Assert.InRange(content.Rect.Position.Y, 60, 400);

        view.SetNormalizedPosition(0, 1);
        Assert.Equal(400, content.Rect.Position.Y, 0.01f);
        // Rows outside the visible part of the list can't be touched.
        Assert.Equal("9", Canvases.Of(host.World).Hit(new(50, 25))!.Name);
        // Row 7 now lies at y 100 to 150, just above the view.
        Assert.Null(Canvases.Of(host.World).Hit(new(50, 125)));
    }

    [Fact]
    public void A_press_on_a_list_that_still_moves_only_stops_it()
    {
        var list = LayoutTests.Build(root, """
            list: ScrollView at=bottomleft size=200,100
              content: Column at=filltop
            """);
        for (int i = 0; i < 100; i++) Add($"{i}", default, new(200, 50), list.Children[0]);
        host.Step();
        Touch((0, TouchPhase.Began, 100, 10));
        for (int y = 20; y <= 100; y += 10) Touch((0, TouchPhase.Moved, 100, y));
        Touch((0, TouchPhase.Ended, 100, 100));
        host.Step(10);
        heard.Clear();

        Touch((0, TouchPhase.Began, 100, 75));
        // Touch has already run a step, so the press has stopped the list by now and the five
        // steps below mustn't move it.
        float place = list.Children[0].Rect!.Position.Y;
        host.Step(5);
        Touch((0, TouchPhase.Ended, 100, 75));
        Assert.Equal(place, list.Children[0].Rect!.Position.Y);
        Assert.Empty(heard);

        // A quick second press is meant for what has stopped there.
        Touch((0, TouchPhase.Began, 100, 75));
        Touch((0, TouchPhase.Ended, 100, 75));
        // Down, up and click are only counted, as the row below the finger depends on how far the
        // list glided.
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void A_list_that_was_thrown_against_its_end_takes_presses_at_once()
    {
        var list = LayoutTests.Build(root, """
            list: ScrollView at=bottomleft size=200,100 movement=Clamped
              content: Column at=filltop
            """);
        for (int i = 0; i < 10; i++) Add($"{i}", default, new(200, 50), list.Children[0]);
        // This leaves 40 of the 400 to go, less than the swipe covers, so the list meets its end
        // while still being thrown.
        list.Get<ScrollView>()!.SetNormalizedPosition(0.1f, 1);
        Touch((0, TouchPhase.Began, 100, 10));
        for (int y = 20; y <= 100; y += 10) Touch((0, TouchPhase.Moved, 100, y));
        Touch((0, TouchPhase.Ended, 100, 100));
        host.Step(5);
        Assert.Equal(0, list.Get<ScrollView>()!.NormalizedPosition.Y, 0.001f);
        heard.Clear();

        Touch((0, TouchPhase.Began, 100, 75));
        Touch((0, TouchPhase.Ended, 100, 75));
        // At the end, row 9 lies at y 0 to 50 and row 8 above it. If the list still counted as
        // moving, this press would only stop it.
        Assert.Equal(["8 down", "8 up", "8 click"], heard);
    }

    /// <summary>Touchpads can turn the wheel sideways, too.</summary>
    [Theory]
    [InlineData(true, 0, -1, true)]
    [InlineData(true, -1, 0, false)]
    [InlineData(false, 0, -1, true)]
    [InlineData(false, -1, 0, true)]
    public void A_vertical_list_follows_only_vertical_turns_of_the_wheel_and_a_horizontal_one_follows_both(bool isUpright, int x, int y, bool moves)
    {
        var list = LayoutTests.Build(root, $"""
            list: ScrollView at=bottomleft size=200,100 vertical={isUpright} horizontal={!isUpright}
              content: at=topleft size=800,800
            """);
        (Touches.Pointer, Touches.Wheel) = (new Vector2(50, 50), new Vector2(x, y));
        host.Step(60);
        var place = list.Children[0].Rect!.Position;
        // A turn of -1 goes forward: upright content moves up, and horizontal content moves left,
        // so their signs differ.
        Assert.Equal(moves, isUpright ? place.Y > 0 : place.X < 0);
    }

    /// <summary>An endless list: when the first of its five rows leaves the view, it becomes the last one.</summary>
    sealed class Carousel : ScrollView
    {
        public int First;

        public Carousel()
        {
            Movement = Movement.Free;
            Changed.Add(_ =>
            {
                UpdateBounds();
                // Five rows of 50 in a view of 100 leave 150 to scroll before the content's lower
                // edge rises above the view's and a gap shows.
                if (ContentBounds.Min.Y <= ViewBounds.Min.Y) return;
                // With the first row at the end, the other rows move up by 50 in the column; Shift
                // takes the content down by as much, so they seem to stand still. One row per call
                // is enough while a step scrolls less than 50.
                Content!.Object.Children[0].Index = 4;
                First++;
                Shift(new Vector2(0, -50));
            });
        }
    }

    [Fact]
    public void An_endless_list_stays_below_the_finger_and_keeps_its_speed()
    {
        var list = LayoutTests.Build(root, "list: at=bottomleft size=200,100");
        var content = new SceneObject("content", list);
        content.Add<Column>();
        content.Rect!.Anchor(new Vector2(0, 1));
        var view = new Carousel { Content = content.Rect };
        list.Add(view);
        for (int i = 0; i < 5; i++) Add($"{i}", default, new(200, 50), content);
        // How far the list has been scrolled, including the rows that have moved to its other end.
        float Way() => content.Rect.Position.Y + view.First * 50;

        Touch((0, TouchPhase.Began, 100, 10));
        for (int y = 40; y <= 1000; y += 30) Touch((0, TouchPhase.Moved, 100, y));
        // The first move, from 10 to 40, only starts the drag, so the list follows from 40 on. The
        // rows counted in First make up for the shifts.
        Assert.Equal(1000 - 40, Way(), 0.01f);
        Assert.InRange(view.First, 14, 18);
        Touch((0, TouchPhase.Ended, 100, 1000));
        float before = Way();
        host.Step();
        // The finger moved 30 per step, and the list goes on at about that speed; the shifts of 50
        // mustn't count as movement.
        Assert.InRange(Way() - before, 20, 31);
    }

    [Fact]
    public void The_higher_layer_and_the_later_sibling_lie_on_top_and_groups_decide_what_can_be_touched()
    {
        SceneObject Layer(string name, int order)
        {
            var o = new SceneObject(name, root);
            o.Rect!.Fill();
            o.Add(new CanvasLayer { OwnOrder = true, Order = order });
            Add(name + "1", default, new(100, 100), o);
            Add(name + "2", default, new(100, 100), o);
            return o;
        }
        string? Top() => Canvases.Of(host.World).Hit(new(50, 50))?.Name;
        var high = Layer("high", 930);
        Layer("low", 920);
        Assert.Equal("high2", Top());
        high.Children[0].Index = 1;
        Assert.Equal("high1", Top());
        var group = high.Add<CanvasGroup>();
        // Being invisible doesn't let touches through; turning off BlocksTouches below does.
        group.Alpha = 0;
        Assert.Equal("high1", Top());
        group.Interactable = false;
        Assert.Equal(ControlState.Disabled, high.GetBelow<Button>()!.State);
        group.BlocksTouches = false;
        Assert.Equal("low2", Top());
        high.Get<CanvasLayer>()!.Order = 1;
        group.BlocksTouches = true;
        Assert.Equal("low2", Top());
        // With equal orders the place among the siblings decides: "low" comes later, until Index
        // puts "high" last.
        high.Get<CanvasLayer>()!.Order = 920;
        Assert.Equal("low2", Top());
        high.Index = 1;
        Assert.Equal("high1", Top());
    }

    [Fact]
    public void Values_change_alike_by_finger_and_by_code_and_each_change_is_reported_once()
    {
        var o = LayoutTests.Build(root, """
            bar: Slider at=bottomleft size=200,20 max=10 whole=true
              fill: Image
            """);
        var slider = o.Get<Slider>()!;
        slider.Changed.Add(v => heard.Add($"{v}"));
        // On a width of 200 with max 10, x 101 gives 5.05 and x 106 gives 5.3. Both round to 5,
        // which is reported once; x 900 is held at 10.
        Touch((0, TouchPhase.Began, 101, 10));
        Touch((0, TouchPhase.Moved, 106, 10));
        Touch((0, TouchPhase.Ended, 900, 10));
        slider.Value = 10;
        slider.Max = 4;
        slider.Max = 0;
        Assert.Equal(["5", "10", "4", "0"], heard);
        // With Max at 0 there is no range to divide by, and Part still has to be a number.
        Assert.Equal(0, slider.Part);

        // A slider that only shows its value lets presses through to whatever is below it.
        Assert.Equal(o, Canvases.Of(host.World).Hit(new(100, 10)));
        slider.ReadOnly = true;
        o.Find("fill")!.Get<Image>()!.Touchable = false;
        Assert.Null(Canvases.Of(host.World).Hit(new(100, 10)));
    }

    [Fact]
    public void A_field_takes_what_is_typed_while_it_is_selected()
    {
        var o = LayoutTests.Build(root, """
            name: InputField at=bottomleft size=200,40 most=5
              hint: Label text="Name"
              text: Label at=fill align=left
            """);
        var field = o.Get<InputField>()!;
        field.Ended.Add(text => heard.Add(text));
        // Runs one step with this text and these keys, and releases the keys only afterwards, so
        // that the step sees them held.
        void Type(string text, params Key[] keys)
        {
            Keys.Typed = text;
            foreach (var key in keys) Keys.Press(key);
            host.Step();
            foreach (var key in keys) Keys.Release(key);
        }
        Type("lost");
        Touch((0, TouchPhase.Began, 50, 20));
        Touch((0, TouchPhase.Ended, 50, 20));
        Type("한글ab");
        Type("", Key.Left);
        Type("", Key.Backspace);
        Type("[-]x");
        // Left and Backspace removed the "a", which leaves three characters and the caret before
        // "b". Of the four typed, only "[" and "-" fit within most=5.
        Assert.Equal("한글[-b", field.Text.Replace("]", ""));
        Assert.False(o.Find("hint")!.Active);
        // Enter reports the text and ends the selection, so what is typed next is dropped until
        // Focus is called.
        Type("", Key.Enter);
        Assert.Equal([field.Text], heard);
        Type("lost");
        Assert.Equal(5, field.Text.Length);
        field.Focus();
        Type("", Key.Control, Key.A);
        Type("all");
        Assert.Equal("all", field.Text);
        // A Mac copies the names of files in single letters.
        Clipboard.Text = "\u1112\u1161\u11AB\u1100\u1173\u11AF\u1103\u1161b";
        Type("", Key.Control, Key.A);
        Type("", Key.Control, Key.V);
        // The nine characters pasted join into four. Counted before joining, they would exceed the
        // limit of five.
        Assert.Equal("한글다b", field.Text);
    }
}
