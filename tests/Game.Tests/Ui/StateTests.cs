/*
 * Builds small screens from template text and checks how the colours of their elements follow a
 * state, whether it comes from a handler, a button, a touch or code. The last test covers a bar
 * and its whole-number label instead. The constructor fills the shared colour register with the
 * ids 1 to 3 that the templates refer to, and Dispose destroys it again. Each test gets its screen
 * from Show, changes a state or value and then reads the elements.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;

namespace Ballclub.Tests;

public sealed class StateTests : GameTest, IDisposable
{
    static readonly Colour Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    public StateTests()
    {
        ContentsColorTBL.Inst.Destroy();
        ColorRegister.Initialize();
        foreach (var (id, colour) in new[] { (1, Red), (2, Green), (3, Blue) }) ColorRegister.SetColor(id, colour);
    }

    public void Dispose() => ColorRegister.Destroy();

    SceneObject Show(string template)
    {
        // The source ignores the name it is asked for, so the build gets this template.
        var root = new Library(ContentFolder.Path) { Source = _ => template }.Build("Test")!;
        // The button test touches the centre of this area, so the root needs a real size.
        root.MakeRect().Size = new(100, 100);
        MainUI.SettingUI();
        root.SetParent(MainUI.rootScene, false);
        root.Active = true;
        host.Step();
        return root;
    }

    /// <summary>
    /// Two looks have no state and compete for the usual one; the third belongs to custom state 4.
    /// An alpha of 51 means 51 / 255 = 0.2.
    /// </summary>
    const string Twice = """
            .mColors mID=1 mAlpha=51
            .mColors mID=2
            .mColors mID=3 mCustom=true mCustomState=4 mGrayScale=true
        """;

    [Theory]
    [InlineData("UILabel", false)]
    [InlineData("UITexture", false)]
    [InlineData("UISprite", true)]
    public void A_picture_uses_the_first_look_of_a_state_and_a_text_the_last(string kind, bool first)
    {
        var shown = Show($"root:\n  part: {kind}\n{Twice}").Find("part")!;
        var element = shown.Get<Graphic>()!;
        var usual = first ? Red with { A = 0.2f } : Green;
        Assert.Equal(usual, element.Colour);
        var handler = shown.Get<IStateHandler>()!;
        // No look is given for state 9, so the usual colour stays and nothing turns grey.
        handler.UpdateState(9, true);
        Assert.Equal((usual, 0), (element.Colour, element.Grey));
        handler.UpdateState(4, true);
        // The text takes the blue of state 4 but not its grey scale; both kinds of picture take
        // both.
        Assert.Equal((Blue, kind == "UILabel" ? 0 : 1), (element.Colour, element.Grey));
    }

    [Fact]
    public void A_button_restyles_its_elements_while_it_can_be_used()
    {
        var root = Show("""
            root: UISprite UIButton
              .mColorOptions mTarget=@caption
              caption: UILabel
                .mColors mID=1
                .mColors mID=2 mState=Pressed
                .mColors mID=3 mState=Disabled
            """);
        var (button, caption) = (root.Get<UIButton>()!, root.Find("caption")!.Get<UILabel>()!);
        var seen = new List<Colour>();
        void Touch(TouchPhase phase)
        {
            var (low, high) = root.Rect!.Pixels;
            // The middle of the root's two pixel corners is sure to lie on the button.
            Touches.Set(new Touch(0, phase, (low + high) / 2));
            host.Step();
            seen.Add(caption.Colour);
        }
        Touch(TouchPhase.Began);
        Touch(TouchPhase.Ended);
        button.Interactable = false;
        Touch(TouchPhase.Began);
        Touch(TouchPhase.Ended);
        // Pressed is green and released is red. Once the button is disabled it stays blue,
        // whatever the finger does.
        Assert.Equal([Green, Red, Blue, Blue], seen);
    }

    [Fact]
    public void A_setter_follows_its_button_and_shows_states_by_code()
    {
        var root = Show("""
            root: Button ColorSetter mIsInteractable=true
              .mList mTarget=@caption mIsRegColor=true mID=1 mAlpha=51
              .mList mTarget=@caption mIsRegColor=true mID=3 mState=Disable
              .mList mTarget=@caption mColor=#00FF00 mState=Custom2 mEffect=Shadow mEffectDistance=2,-2
              .mList mTarget=@group mColor=#00000080 mState=Custom2
              caption: Label
              group: CanvasGroup
            """);
        var caption = root.Find("caption")!.Get<Label>()!;
        Assert.Equal(Red with { A = 0.2f }, caption.Colour);
        root.Get<Button>()!.Interactable = false;
        host.Step();
        Assert.Equal(Blue, caption.Colour);
        // Custom3 has no entry in the list, so the blue of the disabled state remains. Unlike the
        // change of the button, these calls show without another frame.
        ColorSetterUtil.SetColorSetter(root, ColorSetter.State.Custom3);
        Assert.Equal(Blue, caption.Colour);
        ColorSetterUtil.SetColorSetter(root, ColorSetter.State.Custom2);
        // The group takes only its alpha from the colour: hexadecimal 80 is 128 / 255, which
        // rounds to 0.5.
        Assert.Equal((Green, 0.5f), (caption.Colour, MathF.Round(root.Find("group")!.Get<CanvasGroup>()!.Alpha, 2)));
    }

    [Fact]
    public void A_bar_shows_its_value_in_whole_numbers()
    {
        var root = Show("root: BarGraphEx\n  label_Value: UILabel\n  slider: Slider");
        root.Get<BarGraphEx>()!.SetValue(0, 100, 42.6f);
        Assert.Equal("43", root.Find("label_Value")!.Get<UILabel>()!.Text);
    }
}
