/*
 * Opens boxes, messages, alarms and tooltips through MainUI or their static methods and checks who
 * gets an answer, a press or the back key. The constructor loads the texts before the interface is
 * set up. Screens are kept and opened again, so several tests go on reading a variable after
 * another call has reopened its screen. Time passes through host.Step, with 60 frames for a
 * second. The last tests cover the colours in texts and the pool of reusable objects.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;

namespace Ballclub.Tests;

public class PopupTests : GameTest
{
    public PopupTests()
    {
        AppString.Initialize();
        MainUI.SettingUI();
    }

    static SceneObject Part(UIBase? screen, string name) => screen!.Object.Find(name)!;

    [Fact]
    public void A_box_answers_once_and_can_be_opened_again_by_its_answer()
    {
        var heard = new List<string>();
        // The second question replaces this one without answering it, so its callback must stay
        // silent.
        MessageBoxUI.Open(MsgType.OkCancel, _ => heard.Add("never"), "first");
        var box = MessageBoxUI.Open(MsgType.OkCancel, id =>
        {
            heard.Add($"second {id}");
            // The box must be closed before it calls its answer. If it closed afterwards, the
            // question opened here would vanish with it.
            MessageBoxUI.Open(MsgType.Ok, next => heard.Add($"third {next}"), "again");
        }, "second");
        Assert.Equal("second", Part(box, "txtMessage").Get<Label>()!.Text);
        Assert.Equal("MessageTitle", Part(box, "text_Title").Get<Label>()!.Text);
        Press(Part(box, "btnOK"));
        Assert.True(box!.isActive);
        Assert.False(Part(box, "btnCancel").Active);
        // Closing with false counts as Cancel, even for a box that offers no such button. The
        // second call below finds the box closed and reports nothing.
        MessageBoxUI.Close(false);
        Assert.False(box.isActive);
        MessageBoxUI.Close(false);
        Assert.Equal(["second Ok", "third Cancel"], heard);

        MessageBoxUI.Open(MsgType.OkCancel, id => heard.Add($"{id}"), 2002017);
        Press(Part(box, "go_CloseButton"));
        Assert.Equal("Cancel", heard[^1]);
    }

    [Fact]
    public void A_message_that_could_not_be_read_is_shown_in_a_box()
    {
        // The exception is really thrown, because it has no stack trace before that, and the name
        // of this method is expected in the text.
        try { throw new InvalidOperationException("bad message"); }
        catch (Exception e) { new AppNetwork().OnException(new ExceptionParser(e).ToString()); }
        Assert.True(MainUI.IsActiveUI(UI.MessageBox));
        Assert.Equal("Exception", Part(MessageBoxUI.main, "text_Title").Get<Label>()!.Text);
        var text = Part(MessageBoxUI.main, "txtMessage").Get<Label>()!.Text;
        Assert.StartsWith("Exception Message : bad message", text);
        Assert.Contains(nameof(A_message_that_could_not_be_read_is_shown_in_a_box), text);
    }

    [Fact]
    public void A_new_message_is_shown_for_its_whole_time()
    {
        int closed = 0;
        // The two callbacks add different amounts, so a sum of 1 proves that the second alone was
        // called.
        ToastUI.Active("first", 2, true, () => closed += 100);
        host.Step(90);
        ToastUI.Active("second", 2, true, () => closed++);
        // Comes right after the start of the message and has no effect. After a second, the same
        // call closes it.
        ToastUI.Break();
        // 150 frames have passed since the first message, whose two seconds would be over by now.
        host.Step(60);
        Assert.True(MainUI.IsActiveUI(UI.ToastUI));
        ToastUI.Break();
        Assert.Equal((1, false), (closed, MainUI.IsActiveUI(UI.ToastUI)));

        // This message is shorter than the time during which presses are ignored.
        MessageUI.Active("short", MessageUI.Type.Finish, 0.2f);
        // The type Finish shows the check mark as well as its own object.
        Assert.True(Part(MessageUI.main, "go_Check").Active && Part(MessageUI.main, "go_Finish").Active);
        host.Step(50);
        Assert.False(MainUI.IsActiveUI(UI.MessageUI));
    }

    [Fact]
    public void Messages_don_t_block_presses_on_what_is_below()
    {
        var box = MessageBoxUI.Open(MsgType.Ok, "question")!;
        MessageUI.Active("locked", MessageUI.Type.Check);
        // The press goes through to the box, but the message is too young to be closed by it.
        Press(Part(box, "btnOK"));
        Assert.Equal((false, true), (box.isActive, MessageUI.main!.isActive));
        // This time, the first moments of the message have passed.
        box = MessageBoxUI.Open(MsgType.Ok, "question")!;
        host.Step(50);
        Press(Part(box, "btnOK"));
        Assert.Equal((false, false), (box.isActive, MessageUI.main.isActive));
        // Some code waits for the end of this message.
        MessageBoxUI.Open(MsgType.Ok, "question");
        // With a callback, the message keeps presses from the box, which therefore stays open.
        MessageUI.Active("broken", MessageUI.Type.Warning, 2, static () => { });
        Press(Part(box, "btnOK"));
        Assert.True(box.isActive);
    }

    [Fact]
    public void The_back_key_closes_neither_a_message_nor_what_is_below()
    {
        var box = MainUI.ActiveUI<Closing>(eUIRootType.Overlay, UI.OptionBoxUI, new UIResc("Common", "BoxFrameSmall"), 940)!;
        ToastUI.Active("text");
        host.Step(50);
        // The key has no effect while the text is new: neither the toast nor the box below may
        // close.
        AppMaster.OnBack();
        Assert.Equal((true, true), (box.isActive, ToastUI.main!.isActive));
        host.Step(80);
        AppMaster.OnBack();
        Assert.Equal((false, false), (box.isActive, ToastUI.main.isActive));
    }

    [Fact]
    public void A_countdown_lets_cancel_after_a_while_and_then_cancels_itself()
    {
        var box = MainUI.ActiveUI<TimerBoxUI>(eUIRootType.Overlay, UI.TimerBox, new UIResc("Common/BoxUI", "TimerBoxUI"), 1000)!;
        // The static Open takes no box as an argument, so the box is stored here before the calls.
        TimerBoxUI.main = box;
        var heard = new List<string>();
        TimerBoxUI.Open(MsgType.OkCancel, id => heard.Add($"first {id}"), "title", "text", null, 100, 3);
        // Unlike a message box, this one answers the question it replaces, with Cancel. The new
        // one counts from 10 and allows Cancel after 3 seconds, that is, from 7 on.
        TimerBoxUI.Open(MsgType.OkCancel, id => heard.Add($"second {id}"), "title", "text", null, 10, 3);
        var seen = new List<string>();
        for (int i = 0; i < 10; i++)
        {
            // An exclamation mark stands for a Cancel button that can be pressed.
            seen.Add(Part(box, "text_RemainSec").Get<Label>()!.Text + (Part(box, "btnCancel").Get<Button>()!.Interactable ? "!" : ""));
            host.Step(60);
        }
        // The loop has used up exactly ten seconds. Two more frames make sure that the end is
        // passed.
        host.Step(2);
        Assert.Equal(["10", "9", "8", "7!", "6!", "5!", "4!", "3!", "2!", "1!"], seen);
        Assert.Equal(["first Cancel", "second Cancel"], heard);
        Assert.False(box.isActive);
    }

    [Fact]
    public void An_alarm_slides_in_stays_and_slides_out()
    {
        var box = MainUI.ActiveUI<AlarmBoxUI>(eUIRootType.Overlay, UI.AlarmBoxUI, new UIResc("Common/BoxUI", "AlarmBoxUI"), 1000)!;
        AlarmBoxUI.instance = box;
        AlarmBoxUI.Open("text", AlarmBox.ButtonType.None, 1);
        host.Step(60);
        // The slides take time of their own, so a stay of one second isn't over after 60 frames.
        Assert.True(box.isActive);
        host.Step(60);
        Assert.False(box.isActive);
        AlarmBoxUI.Open("text", AlarmBox.ButtonType.OkCancel, 3, isCounting: true);
        host.Step(60);
        // isInviting holds while an alarm with buttons counts down, and ends with it.
        Assert.True(box.isInviting);
        host.Step(180);
        Assert.Equal((false, false), (box.isInviting, box.isActive));
    }

    [Fact]
    public void Only_a_long_wait_is_shown()
    {
        // The sign is an object of its own inside the screen, which can be active without showing
        // it.
        static bool Seen() => Part(WaitingUI.main, "go_Waiting").Shown;
        WaitingUI.Active(true);
        host.Step(50);
        Assert.False(Seen());
        // Frames at scale 0 don't count for the delay. Otherwise the sign would be there after 50
        // + 20 frames. It appears once 20 more have passed at full scale.
        Time.Scale = 0;
        host.Step(20);
        Assert.False(Seen());
        Time.Scale = 1;
        host.Step(20);
        Assert.True(Seen());
        // When one of the two ends, the sign disappears, though the other goes on.
        WaitingUI.Active(true);
        WaitingUI.Active(false);
        Assert.Equal((1, false), (WaitingUI.main!.activeCount, WaitingUI.main.isActive));
        WaitingUI.Active(false);
        // One call too many must not bring the count below 0, or the next wait would be swallowed.
        WaitingUI.Active(false);
        Assert.Equal(0, WaitingUI.main.activeCount);
        WaitingUI.Active(true);
        // Ends every open wait at once, whatever the count.
        WaitingUI.Break();
        Assert.Equal((0, false), (WaitingUI.main.activeCount, WaitingUI.main.isActive));

        // During a change of scene, the sign stays while several requests come and go, but not forever.
        WaitingUI.UntilScene(2);
        WaitingUI.Active(true);
        WaitingUI.Active(false);
        Assert.Equal((false, true), (Seen(), WaitingUI.main.isActive));
        // 100 frames are within the two seconds given to UntilScene, though no request is open.
        // With the next 30 the time is over and the sign goes.
        host.Step(100);
        Assert.True(Seen());
        host.Step(30);
        Assert.Equal((false, false), (Seen(), WaitingUI.main.isActive));
    }

    /// <summary>
    /// The pivot is the corner of the balloon next to the anchor. At (0.1, 0.1), low on the left,
    /// it opens up and to the right, so the pivot is (0, 0).
    /// </summary>
    [Theory]
    [InlineData(0.1f, 0.1f, ToolTipUI.AlignType.UpRight, 0, 0)]
    [InlineData(0.9f, 0.1f, ToolTipUI.AlignType.UpLeft, 1, 0)]
    [InlineData(0.1f, 0.9f, ToolTipUI.AlignType.DownRight, 0, 1)]
    [InlineData(0.9f, 0.9f, ToolTipUI.AlignType.DownLeft, 1, 1)]
    public void A_tooltip_opens_towards_the_middle_and_the_next_press_closes_it(float x, float y, ToolTipUI.AlignType side, float pivotX, float pivotY)
    {
        var anchor = new SceneObject("anchor", MainUI.rootScene);
        // Equal low and high anchors hold the object at one point, given as a share of the screen.
        anchor.MakeRect().AnchorLow = anchor.MakeRect().AnchorHigh = new Vector2(x, y);
        // Forty words are too long for one line, so the width has to stay within its limit and the
        // text has to wrap.
        var tip = ToolTipUI.Active(anchor, string.Join(' ', Enumerable.Repeat("words", 40)))!;
        var balloon = tip.Object.Find("sprite_BG")!.Rect!;
        Assert.Equal((side, new Vector2(pivotX, pivotY)), (tip.align, balloon.Pivot));
        // The balloon is measured after a frame, in which its size can follow the text.
        host.Step();
        var (low, high) = balloon.Pixels;
        Assert.True(low.X >= 0 && low.Y >= 0 && high.X <= Screen.Size.X && high.Y <= Screen.Size.Y);
        Assert.InRange(high.X - low.X, 200, 330);
        Press(anchor);
        Assert.False(tip.Object.Shown);

        // The tooltip also closes when the object that it points at disappears.
        tip = ToolTipUI.Active(anchor, "words")!;
        host.Step();
        Assert.True(tip.Object.Shown);
        anchor.Destroy();
        host.Step();
        Assert.False(tip.Object.Shown);
    }

    /// <summary>The button may start a match or pay for something.</summary>
    [Fact]
    public void A_press_on_a_tooltip_closes_it_without_pressing_the_button_below()
    {
        int pressed = 0;
        var button = new SceneObject("button", MainUI.rootScene).Add<Image>().Object.Add<Button>();
        // The button fills the root, so it is below the balloon wherever that opens.
        button.Rect.Fill();
        button.Click.Add(() => pressed++);
        var tip = ToolTipUI.Active(button.Object, "words")!;
        Press(tip.Object.Find("sprite_BG")!);
        Assert.Equal((false, 0), (tip.Object.Shown, pressed));
        // Now that the tooltip is gone, the next press has to reach the button.
        Press(button.Object);
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void The_back_key_closes_boxes_by_their_slots_and_their_depth_decides_what_is_on_top()
    {
        AppMaster.appMgr.Object.Name = "[App]";
        var high = MainUI.ActiveUI<Closing>(eUIRootType.Overlay, UI.OptionBoxUI, new UIResc("Common", "BoxFrameSmall"), 1000)!;
        var low = MainUI.ActiveUI<Closing>(eUIRootType.Overlay, UI.MailBoxUI, new UIResc("Common", "BoxFrameSmall"), 930)!;
        var scene = MainUI.ActiveUI<Closing>(eUIRootType.Camera, UI.LobbyScene, new UIResc("Common", "BoxFrameSmall"))!;
        host.Step();
        Assert.Equal("Depth0930", low.Object.Parent!.Name);
        var order = new List<string>();
        foreach (var layer in Canvases.Of(host.World).Layers) order.Add(layer.Object.Name);
        // Later layers are drawn above earlier ones, so a greater depth comes later.
        Assert.True(order.IndexOf("Root_Camera") < order.IndexOf("Depth0930") && order.IndexOf("Depth0930") < order.IndexOf("Depth1000"));
        Assert.True(Canvases.Of(host.World).Hit(Screen.Size / 2)!.IsBelow(high.Object));

        // Presses within half a second after one that counted are ignored, as if the finger had trembled.
        var open = new List<bool[]>();
        foreach (float pause in (float[])[0.3f, 0.3f, 0.3f, 0.3f])
        {
            // The press takes a frame of its own, so the pause is one frame shorter.
            host.Step((int)MathF.Round(pause * 60) - 1);
            Keys.Press(Key.Escape);
            host.Step();
            Keys.Release(Key.Escape);
            open.Add([high.isActive, low.isActive, scene.isActive]);
        }
        // The presses come after about 0.3, 0.6, 0.9 and 1.2 seconds. The second and the fourth
        // count and close one box each. The third is too close to the second.
        Assert.Equal([[true, true, true], [false, true, true], [false, true, true], [false, false, true]], open);
        // A slot keeps its first object and place: neither the other root nor the missing depth
        // moves it.
        Assert.Same(high, MainUI.ActiveUI<Closing>(eUIRootType.Camera, UI.OptionBoxUI, new UIResc("Common", "BoxFrameSmall")));
        Assert.Equal("Depth1000", high.Object.Parent!.Name);
        MainUI.CleanUIs();
        Assert.Null(MainUI.GetUI<Closing>(UI.OptionBoxUI));
        // Cleaning up removes the boxes but leaves the toast.
        Assert.NotNull(MainUI.GetUI<ToastUI>(UI.ToastUI));
    }

    /// <summary>
    /// The smallest screen that can be shut. Its isActive tells the tests whether the back key has
    /// reached it.
    /// </summary>
    sealed class Closing : UIBase
    {
        public override bool Shuts()
        {
            SetActive(false);
            return true;
        }
    }

    [Fact]
    public void Texts_break_lines_and_take_colours_by_number()
    {
        // The table is shared, and Add throws on a number that is already in it, so it is emptied
        // first. ColorRegister is set up after the entry has been added, so that it can find it.
        ContentsColorTBL.Inst.Destroy();
        ContentsColorTBL.Inst.dicData.Add(7, new ContentsColorData { TID = 7, color = new Colour(1, 0, 0) });
        ColorRegister.Initialize();
        var label = new SceneObject("label", MainUI.rootScene).Add<UILabel>();
        // The text contains a backslash and an n, not a line break. Colour 7 is known and replaced
        // together with its closing tag, while the unknown 8 leaves both tags as they are.
        UIUtil.SetText(label, "A\\n<colorid=#7>x</colorid><colorid=#8>y</colorid>");
        Assert.Equal("A\n<color=#FF0000>x</color><colorid=#8>y</color>", label.Text);
        // Names of two to four letters are spread to seven characters, and a single letter stays
        // alone.
        Assert.Equal(["A", "A     B", "A  B  C", "A B C D"], new[] { "A", "AB", "ABC", "ABCD" }.Select(UIUtil.ConvertName));
        ContentsColorTBL.Inst.Destroy();
        ColorRegister.Destroy();
    }

    [Fact]
    public void A_pool_grows_in_steps_and_reuses_the_oldest_object()
    {
        var template = SceneObject.Sleeping("row");
        template.MakeRect();
        var list = new SceneObject("list", MainUI.rootScene);
        // Begins with two objects and adds three when none is free, so two are left after the
        // third was taken.
        var pool = GameObjectPool.MakeComponent(new SceneObject("pool", list), template, 2, 3);
        var first = pool.AddChild(list)!;
        var second = pool.AddChild(list)!;
        Assert.Equal(0, pool.Free);
        pool.AddChild(list);
        Assert.Equal(2, pool.Free);
        pool.Push(second);
        pool.Push(first);
        Assert.False(first.Shown);
        // These two calls take the objects that were free before. After them the returned ones
        // come in the order of their return, second before first.
        pool.New();
        pool.New();
        Assert.Same(second, pool.New());
        Assert.Same(first, pool.New());
    }
}
