/*
 * Checks tours, which are short scripts that use a screen as a player would. The constructor
 * builds a small Counter screen from layout text on a host without a window, and some tests add
 * another screen below the same root. Tour.Play then runs the steps against that host and returns
 * null when all succeed, or a text that names the failure. Presses end up in Counter.Add, whose
 * sum appears in a label, so the number of runs tells which buttons were pressed.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

[Authored]
public sealed class Counter : Component
{
    public int Sum;
    /// <summary>
    /// Filled from the objects of the same name in the layout; the three objects named plus become
    /// the array.
    /// </summary>
    [Authored] public Label total = null!;
    [Authored] public Button[] plus = [];
    /// <summary>
    /// Adds first and then shows the new sum. The colour tags are in the text, yet a tour finds it
    /// as "6 runs" without them.
    /// </summary>
    [Authored] public void Add(int n) => total.Text = $"<color=#FF0000>{Sum += n}</color> runs";
}

/// <summary>A frame around a box, whose button calls an operation of the box.</summary>
[Authored]
public sealed class Framed : Component
{
    /// <summary>
    /// The layout ties this to an operation of the surrounding box, as in onClose=Add(3), so a
    /// press on close goes through OnClose to the box.
    /// </summary>
    [Authored] public readonly Signal onClose = new();
    [Authored] public void OnClose() => onClose.Invoke();
}

/// <summary>A tour can press whatever a player can press, and otherwise says why it can't.</summary>
public sealed class TourTests
{
    readonly HeadlessHost host = new();
    readonly SceneObject root;

    public TourTests()
    {
        // Has to come before the layout is built, which names Counter as a component.
        Kinds.Register(typeof(Counter).Assembly);
        Touches.Set();
        root = new SceneObject("root");
        root.Add<CanvasLayer>();
        LayoutTests.Build(root, """
            counter: Counter at=fill
              total: Label at=top
              line: Row at=center
                plus: Button size=100,50 click=Add(1)
                plus: Button size=100,50 click=Add(5)
                plus: Button size=100,50 click=Add(7) interactable=false
              late: Label text=late active=false
              away: Label text="pulled away" at=bottom pos=0,-900
            """);
    }

    [Fact]
    public void Steps_find_screens_fields_operations_and_texts()
    {
        // Indexes in a tour count from 1: plus[2] is the button that adds 5, and Add 1 finds a
        // button by its operation and argument, which makes 6. The time shows that the presses
        // take less than half a second besides the wait.
        Assert.Null(Tour.Play(host, """
            # Two ways to press a button
            wait Counter.total
            tap Counter.plus[2]
            tap Counter.Add 1
            seconds 0.5
            see 6 runs
            """));
        Assert.InRange(Time.RealNow, 0.5, 1);
    }

    /// <summary>
    /// A step is tried for 10 s unless within sets another time, but an unknown step fails at once.
    /// In the last case keep notes "5 runs", the first same agrees, and the second fails because
    /// one more run was added.
    /// </summary>
    [Theory]
    [InlineData("wait Nowhere", "Nowhere isn't open after 10 s")]
    [InlineData("wait Counter.lien", "Counter has no 'lien'; valid: line, late, away, plus, total after 10 s")]
    [InlineData("within 0.5\nwait Counter.late", "Counter.late can't be seen after 0.5 s")]
    [InlineData("see pulled away", "root/counter/away has it, but lies outside the picture after 10 s")]
    [InlineData("tap Counter.Add 7", "Counter.Add can't be used after 10 s")]
    [InlineData("jump", "no step 'jump'; valid: keep, same, tap, drag, hold, key, ...")]
    [InlineData("tap Counter.Add 5\nkeep Counter\nsame Counter\ntap Counter.Add 1\nsame Counter", "it reads otherwise: '6 runs' instead of '5 runs' after 10 s")]
    public void A_step_that_fails_says_why(string tour, string why) => Assert.EndsWith(why, Tour.Play(host, tour));

    [Fact]
    public void A_tour_presses_the_button_of_a_frame_and_not_the_middle_of_the_frame()
    {
        // The board fills the frame and adds 100, so a press in the middle would show 100 runs.
        // Add 3 leads to the frame's onClose, and the tour has to find the button that calls
        // OnClose.
        LayoutTests.Build(root, """
            box: Counter at=center size=400,300
              frame: Framed at=fill onClose=Add(3)
                board: Button at=fill click=Add(100)
                close: Button at=topright size=40,40 click=OnClose
              total: Label at=top
            """);
        Assert.Null(Tour.Play(host, "tap box.Add 3\nsee 3 runs"));
    }

    [Fact]
    public void A_button_that_slides_in_is_pressed_when_it_has_arrived()
    {
        // The button starts 900 units to the left and arrives after 0.4 s, so the tour has to wait
        // before it presses.
        LayoutTests.Build(root, """
            sheet: Counter at=fill ClipPlayer
              .keys target=@push what=Position to=-900,0
              .keys at=0.4 target=@push what=Position to=0,0
              push: Button at=center size=60,60 click=Add(3)
              total: Label at=top
            """);
        Assert.Null(Tour.Play(host, "tap sheet.push\nsee 3 runs"));
    }

    /// <summary>
    /// The usable buttons add 1 and 5. A second press of either would give more than 6, and the
    /// disabled one that adds 7 is left out.
    /// </summary>
    [Fact]
    public void Everything_on_a_screen_is_pressed_once() => Assert.Null(Tour.Play(host, "try Counter\nsee 6 runs"));

    [Fact]
    public void A_covered_button_is_not_pressed()
    {
        // Added last below the root and stretched over it, so the image lies above the buttons.
        new SceneObject("popup", root).Add<Image>().Rect.Fill();
        Assert.Equal("line 1, tap Counter.plus: root/popup covers Counter.plus after 10 s", Tour.Play(host, "tap Counter.plus"));
    }
}
