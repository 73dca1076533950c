/*
 * Drives the animated widgets frame by frame and checks both what they show and what they report
 * to their listeners. Use builds a ready template below the shared screen object; other tests add
 * the components to new objects there. Listeners write into lists or counters, so a missing,
 * repeated or misplaced call makes the comparison fail. Times are given in seconds but tested in
 * steps, about 60 to the second, which makes the step counts part of each check.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Unit;

namespace Ballclub.Tests;

/// <summary>The smaller animated widgets, as they are used in the common screens.</summary>
public class WidgetTests : GameTest
{
    /// <summary>
    /// Everything the tests show hangs below this object, whose canvas layer lets it be drawn and
    /// touched.
    /// </summary>
    readonly SceneObject screen;

    public WidgetTests()
    {
        screen = new SceneObject("screen");
        screen.Add<CanvasLayer>();
    }

    SceneObject Use(string template)
    {
        var o = new Library(ContentFolder.Path).Build($"Screens/Common/{template}")!;
        o.Wake(screen);
        // One frame passes before the caller gets the object, so that its components have started.
        host.Step();
        return o;
    }

    [Fact]
    public void A_held_button_does_one_thing_only()
    {
        var button = new SceneObject("button", screen).Add<ButtonEx>();
        button.Rect.Size = new Vector2(200, 80);
        var heard = new List<string>();
        button.Click.Add(() => heard.Add("click"));
        button.onLongPress.Add(() => heard.Add("held"));
        host.Step();
        Press(button.Object, 0.4f);
        // The pause is longer than a long press, so a hold still being timed after the first press
        // would add its own entry here.
        host.Step(90);
        // 0.4 seconds is a click and 1.2 seconds a hold. The release after the hold must not add a
        // click.
        Press(button.Object, 1.2f);
        Assert.Equal(["click", "held"], heard);
    }

    [Fact]
    public void A_wheel_selects_the_option_in_its_selected_place()
    {
        var wheel = Use("PickWheel").Get<UnitFluidScrollUI>()!;
        var heard = new List<int>();
        // The values run from 1, and defaultIndex is compared with them: 1 chooses the first
        // option, not the second.
        UnitFluidScrollUI.SetInfo Options(int count, int chosen) => new()
        {
            defaultIndex = chosen, onChanged = item => heard.Add(item.value),
            lstDetailItem = [.. Enumerable.Range(1, count).Select(static i => new UnitFluidScrollUI.DetailItem($"{i}", i))],
        };
        // Single also checks that setting up the wheel again leaves just one visible snap.
        PageSnap Snap() => wheel.Object.GetAllBelow<PageSnap>(shownOnly: true).Single();
        int Selected() => wheel.selectedItemUI!.value;

        // The wheel shows the six options twice. It is on page 4, with the second copy of the first option in the selected place.
        var six = Options(6, 1);
        wheel.Apply(six);
        Assert.Equal((4, 6, 1), (Snap().StartPage, wheel.selectedItemUI!.scrollIndex, Selected()));
        // The wheel repeats the options for display only: the caller's list still has 6 after the
        // second call, and 12 items are shown, not 24.
        wheel.Apply(six);
        Assert.Equal((6, 12), (six.lstDetailItem.Count, wheel.Object.GetAllBelow<UnitFluidScrollItemUI>(shownOnly: true).Count));
        wheel.Apply(Options(5, 3));
        // The selected place is two items after the page, so page 0 selects index 2, the third
        // option. For the six options above, page 4 selects index 6.
        Assert.Equal((0, 2), (Snap().StartPage, wheel.selectedItemUI!.scrollIndex));
        // Setting up the wheel is not a change by the player and reports nothing.
        Assert.Empty(heard);
        // The next page is 1, which brings index 3 with the value 4 into the selected place.
        Snap().NextScreen();
        host.Step(60);
        Assert.Equal(4, Selected());

        // Up to four options form a column, with the last one on top. Each change is reported once, even if
        // the wheel was set up several times.
        heard.Clear();
        wheel.Apply(Options(4, 1));
        wheel.Apply(Options(4, 1));
        // In a column of four the order is reversed: page 3 holds the value 1, and page 1 holds 3.
        Assert.Equal((3, 1), (Snap().Page, Selected()));
        Snap().ChangePage(1);
        host.Step(60);
        Assert.Equal([3], heard);
        Assert.Equal(3, Selected());
    }

    [Fact]
    public void Frames_flip_and_slide()
    {
        var side = Use("SelectFrame").Get<SelectButtonFrameRC>()!;
        var sides = new List<bool>();
        side.onButtonAction.Add(sides.Add);
        // The start state is set without a report, so the list begins with the first press, which
        // turns true into false.
        side.SetStartState(true);
        Press(side.Object, 0.1f);
        Press(side.Object, 0.1f);
        Assert.Equal([false, true], sides);
        side.Object.Destroy();

        var frame = Use("SlideFrame").Get<RightSlideFrameRC>()!;
        var cover = frame.Object.Find("go_BackBG")!;
        var heard = new List<string>();
        frame.onOpenComplete.Add(() => heard.Add("open"));
        frame.onCloseComplete.Add(() => heard.Add("closed"));
        // A press on the cover only reports onClose; this listener turns it into the closing.
        frame.onClose.Add(frame.Close);
        Assert.False(cover.Active);
        frame.Open();
        Assert.True(cover.Active);
        host.Step(30);
        Press(cover, 0.1f);
        // The cover stays while the frame slides out and goes when the closing is complete.
        Assert.True(cover.Active);
        host.Step(30);
        Assert.Equal(["open", "closed"], heard);
        Assert.False(cover.Active);
    }

    [Fact]
    public void Timers_call_once_and_never_while_they_are_hidden()
    {
        var clock = new SceneObject("clock", screen).Add<UITimer>();
        int calls = 0;
        // A time of 0 starts no call, and each new Active replaces the one before. Wrong callbacks
        // add 100, so they can't be mistaken for the right one.
        clock.Active(0, () => calls += 100);
        clock.Active(3, () => calls += 100);
        clock.Active(3, () => calls++);
        // 3 seconds are about 180 steps: 170 are too few, and 20 more are enough.
        host.Step(170);
        Assert.Equal((0, true), (calls, clock.isStart));
        host.Step(20);
        Assert.Equal((1, false), (calls, clock.isStart));
        clock.Active(1, () => calls++);
        // Hiding the object cancels the timer, and showing it again does not bring it back.
        clock.Object.Active = false;
        clock.Object.Active = true;
        host.Step(90);
        Assert.Equal((1, false), (calls, clock.isStart));

        var note = new SceneObject("note", screen);
        // Break tells whether there was a timer to stop; a new object has none.
        Assert.False(InactiveTimer.Break(note));
        Assert.True(InactiveTimer.Active(note, 2, () => calls++));
        host.Step(60);
        // Here hiding starts the wait of 2 seconds anew. After 60 + 90 steps the old wait would be
        // over, but the note is still active; 40 steps later it has gone.
        note.Active = false;
        note.Active = true;
        host.Step(90);
        Assert.True(note.Active);
        host.Step(40);
        Assert.Equal((2, false), (calls, note.Active));
    }

    [Fact]
    public void Clips_play_one_after_another_and_report_their_marks()
    {
        var o = new SceneObject("stamp", screen);
        o.MakeRect();
        ClipKey Key(string clip, float at, string to) => new() { clip = clip, at = at, target = o, what = "Scale", to = to, ease = Platform.Flow.Ease.Linear };
        // The player does not start by itself, so the effect can start it after its own delay.
        var player = new ClipPlayer { PlayOnStart = false };
        // Clip "a" takes the scale from 1 to 2 and clip "b" from 3 to 5, each in half a second.
        // The gap between 2 and 3 shows which clip is playing.
        Set(player, "keys", new List<ClipKey> { Key("a", 0, "1"), Key("a", 0.5f, "2"), Key("b", 0, "3"), Key("b", 0.5f, "5") });
        o.Add(player);
        var effect = new AnimationEffect { DelayTime = 0.3f };
        Set(effect, "cliplist", new List<string> { "a", "b" });
        o.Add(effect);
        int told = 0;
        for (int i = 0; i < 2; i++)
        {
            var handler = new AnimationEventHandler();
            Set(handler, "eventTime", 1f);
            Set(handler, "groupNo", 1);
            handler.aniEvent.Add(() => told++);
            o.Add(handler);
        }
        var sizes = new List<float>();
        // At 0.2 seconds the delay of 0.3 still holds the scale at 1. At 0.6, "a" has played for
        // 0.3 seconds: 1 + 0.6 = 1.6. At 1.1, "b" has played for 0.3: 3 + 2 * 0.6 = 4.2. At 1.6
        // both are done.
        foreach (int frames in (int[])[12, 24, 30, 30])
        {
            host.Step(frames);
            sizes.Add(MathF.Round(o.LocalScale.X, 1));
        }
        Assert.Equal([1, 1.6f, 4.2f, 5], sizes);
        // Both listeners hear the same mark.
        Assert.Equal(2, told);
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void Sprites_take_turns_and_fade_into_each_other()
    {
        var atlas = UIUtil.GetAtlas("TeamEmblem")!;
        List<Sprite> sprites = [atlas["emblem_kites"]!, atlas["emblem_anvils"]!, atlas["emblem_moths"]!, atlas["emblem_herons"]!];
        var picture = new SceneObject("picture", screen).Add<Image>();
        var turns = new SpriteAnimation { frames = sprites };
        picture.Object.Add(turns);
        var seen = new List<int>();
        for (int i = 0; i < 6; i++)
        {
            // The first step already leads to the second sprite; after that each one lasts three
            // steps, and the last is followed by the first.
            host.Step(i == 0 ? 1 : 3);
            seen.Add(sprites.IndexOf(picture.Sprite!));
        }
        Assert.Equal([1, 2, 3, 0, 1, 2], seen);

        var blend = new SceneObject("blend", screen).Add<Image>().Object.Add<UnitTextureBlend>();
        foreach (var sprite in sprites) blend.AddSprite(sprite);
        host.Step();
        blend.PlayTo(0, 3, 2);
        // The last argument acts as a rate: at two changes a second, the three changes from 0 to 3
        // take about 90 steps. So 80 steps are still in the last change and 92 are past it.
        host.Step(80);
        Assert.Equal((2, true), (blend.index, blend.isPlaying));
        host.Step(12);
        Assert.Equal((3, false), (blend.index, blend.isPlaying));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_point_between_two_fingers_stays_there_while_they_zoom(bool followsBoth)
    {
        var o = new SceneObject("view", screen);
        o.MakeRect().Size = new Vector2(400, 300);
        var content = new SceneObject("content", o).MakeRect();
        content.Size = new Vector2(400, 300);
        ScrollView view = followsBoth ? o.Add<UIMoveRect>() : o.Add<ScrollView>();
        view.Content = content;
        // Zooming is disabled during the tutorial, and an earlier test may have left the player in it.
        UserInfo.Inst.SetTutorialIDX(-1);
        var zoom = o.Add<UIZoomInOut>();
        host.Step();
        var middle = Screen.Size / 2 + new Vector2(60, 30);
        // Measures from the content's low corner in its own units, so the result stays the same
        // only if the same spot of the content remains under the middle.
        Vector2 Below() => content.TryFromPixels(middle, out var point) ? point - content.Low : default;
        var before = Below();
        for (int i = 0; i < 20; i++)
        {
            // Both fingers move away from the middle by the same distance, from 50 pixels to 50 +
            // 5 * 19 = 145. The zoom is the ratio, 145 / 50 = 2.9.
            var (way, phase) = (new Vector2(50 + 5 * i, 0), i == 0 ? TouchPhase.Began : TouchPhase.Moved);
            Touches.Set(new Touch(0, phase, middle - way), new Touch(1, phase, middle + way));
            host.Step();
        }
        Assert.Equal(2.9f, zoom.currentZoom, 0.01f);
        Assert.True(Vector2.Distance(before, Below()) < 0.5f, $"{before} has become {Below()}");
        // The fingers are lifted first, so that the step after the reset can't zoom again.
        Touches.Set();
        zoom.ResetZoom(1);
        host.Step();
        Assert.Equal((1, new Vector2(0.5f)), (zoom.currentZoom, content.Pivot));
    }

    [Fact]
    public void A_zoom_is_elastic_at_its_limits_and_a_control_can_be_hidden_by_a_state()
    {
        // Beyond the limit of 3, an excess of 0.5 gives only 0.1, and even an excess of 17 gives
        // no more than 2. A value within the limits stays as it is.
        Assert.Equal([3.1f, 5, 1], new[] { 3.5f, 20, 1 }.Select(static value => MathF.Round(UIZoomInOut.ElasticClamp(value, 1, 3, 2, 0.1f), 2)));

        var panel = new CommonControlUI();
        CommonControlItemUI Item() => new SceneObject("item", screen).Add<CommonControlItemUI>();
        Set(panel, "button_Objects", new[] { Item(), Item() });
        new SceneObject("panel", screen).Add(panel);
        var entered = new List<int>();
        for (int i = 0; i < 2; i++)
        {
            // Each callback needs its own copy, since the loop variable is shared and would be 2
            // by the time they run.
            int number = i;
            panel.Item(i)!.onActive = (item, state) => item.SetActive(number == 0 || state == GameStateType.Throw);
            panel.Item(i)!.onEnter = _ => entered.Add(number);
        }
        // onActive decides first, and onEnter follows only for items that are then active. Hit
        // enters item 0 alone, Throw enters 0 and 1.
        panel.OnEnter(GameStateType.Hit);
        panel.OnEnter(GameStateType.Throw);
        Assert.Equal([0, 0, 1], entered);
        // A number without an item gives null instead of an exception.
        Assert.Null(panel.Item(7));
    }
}
