/*
 * Checks where objects end up on the screen, from anchors and margins up to rows, columns, grids
 * and texts. Most tests build a small scene from text below a root with a layer, and compare the
 * area of an object in pixels, counted from the lower left corner. Areas are read again right
 * after a change, often without a step, so the layout has to be up to date when it is asked. The
 * static Screen.Size is shared with other code, which is why the constructor sets it and Dispose
 * puts it back.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>Where objects are placed on a screen.</summary>
public sealed class LayoutTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly SceneObject root;

    public LayoutTests()
    {
        Screen.Size = Screen.Reference;
        root = new SceneObject("root");
        root.Add<CanvasLayer>();
    }

    public void Dispose() => Screen.Size = Screen.Reference;

    SceneObject Build(string text) => Build(root, text);

    /// <summary>
    /// Also used by LayerTests. A fault in the text fails the test here, before any area is
    /// compared. Wake then puts the built object below the given root.
    /// </summary>
    internal static SceneObject Build(SceneObject root, string text)
    {
        var faults = new List<Fault>();
        // Source ignores the name it is asked for and returns the given text, so "Test" needs no
        // file.
        var built = new Library(ContentFolder.Path) { Source = _ => text }.Build("Test", faults);
        Assert.Empty(faults);
        built!.Wake(root);
        return built;
    }

    /// <summary>Left, bottom, width and height on the screen.</summary>
    static string Area(SceneObject o)
    {
        var (low, high) = o.Rect!.Pixels;
        return $"{low.X:0.##},{low.Y:0.##} {high.X - low.X:0.##}x{high.Y - low.Y:0.##}";
    }

    /// <summary>
    /// Four margins are top, right, bottom, left: 10,20,30,40 leaves 1280-20-40 by 720-10-30 at
    /// (40, 30). Two margins are the sides first, then top and bottom. An object at bottomleft
    /// turns around its lower left corner, so a turn of 90 at (60, 10) covers 10 to 60 across and
    /// 10 to 110 upwards.
    /// </summary>
    [Theory]
    [InlineData("at=fill", "0,0 1280x720")]
    [InlineData("at=fill margin=10,20,30,40", "40,30 1220x680")]
    [InlineData("margin=60,90", "60,90 1160x540")]
    [InlineData("at=topright size=48,48 pos=-8,-16", "1224,656 48x48")]
    [InlineData("at=center size=100,50", "590,335 100x50")]
    [InlineData("at=filltop height=60", "0,660 1280x60")]
    [InlineData("at=fillleft width=200 margin=10,0,20,0", "0,20 200x690")]
    [InlineData("at=bottomleft size=100,50 scale=2", "0,0 200x100")]
    [InlineData("at=bottomleft size=100,50 turn=90 pos=60,10", "10,10 50x100")]
    [InlineData("at=center size=100,50 scale=1,1,0", "590,335 100x50")]
    public void An_area_is_placed_by_its_anchors(string keys, string area)
    {
        var o = Build($"A: {keys}");
        Assert.Equal(area, Area(o));
        // A copy must keep the anchors and the rest of its placement.
        Assert.Equal(area, Area(o.Copy(root)));
        var middle = (o.Rect!.Pixels.Low + o.Rect.Pixels.High) / 2;
        // Goes the other way, from pixels to the object's own units, where its middle must come
        // out again.
        Assert.True(o.Rect.TryFromPixels(middle, out var point));
        Assert.True(Vector2.Distance((o.Rect.Low + o.Rect.High) / 2, point) < 0.01f);
    }

    [Fact]
    public void World_places_are_pixels_at_every_size_of_the_window()
    {
        var o = Build("A: at=center size=100,50 pos=10,0");
        Assert.Equal(new Vector3(650, 360, 0), o.Position);
        Screen.Size = new Vector2(1920, 1080);
        host.Step();
        // The window is 1.5 times the reference size, so 650 becomes 975 and 360 becomes 540.
        Assert.Equal(new Vector3(975, 540, 0), o.Position);
        Assert.Equal("900,502.5 150x75", Area(o));
        o.Position = new Vector3(300, 150, 0);
        // Setting a world place is turned back into units: 300 / 1.5 is 200, less the anchor in
        // the middle at 640.
        Assert.Equal(new Vector2(200 - 640, 100 - 360), o.Rect!.Position);
    }

    /// <summary>
    /// In both cases the scale stays 1 and the extra room goes to the longer side, so the corner
    /// moves out to 1720 or up to 800.
    /// </summary>
    [Theory]
    [InlineData(1720, 720, "1620,670 100x50")]
    [InlineData(1280, 800, "1180,750 100x50")]
    public void Screens_reach_the_edges_of_a_picture_of_any_shape(int width, int height, string corner)
    {
        var o = Build("A: at=topright size=100,50");
        Screen.Size = new Vector2(width, height);
        host.Step();
        Assert.Equal(corner, Area(o));
    }

    [Fact]
    public void Rows_columns_and_grids_place_what_is_shown_and_follow_each_change()
    {
        var o = Build("""
            A: Column at=topleft gap=10 padding=5
              head: size=200,40
              line: Row gap=4 align=center
                a: size=20,20
                b: size=30,60
                c: size=50,10 active=false
              cells: Grid cell=50,20 gap=5 rule=Columns count=2
                a: size=1,1
                b: size=1,1
                c: size=1,1
              loose: free=true at=bottomright size=8,8
            """);
        SceneObject head = o.Find("head")!, line = o.Find("line")!, cells = o.Find("cells")!;
        // The height is 5 + 40 + 10 + 60 + 10 + 45 + 5 = 175, where 45 is two rows of cells with
        // their gap. The free object takes no part in it.
        Assert.Equal("0,545 210x175", Area(o));
        Assert.Equal("5,675 200x40", Area(head));
        // The hidden c takes neither room nor a gap: 20 + 4 + 30 = 54.
        Assert.Equal("5,605 54x60", Area(line));
        Assert.Equal("5,625 20x20", Area(line.Children[0]));
        Assert.Equal("29,605 30x60", Area(line.Children[1]));
        Assert.Equal("5,550 50x20", Area(cells.Children[2]));
        Assert.Equal("202,545 8x8", Area(o.Find("loose")!));

        line.Children[2].Active = true;
        line.Children[0].Rect!.Size = new(20, 100);
        // The row is now 100 high and begins at 565, so c with its height of 10 sits in the middle
        // at 610. The cells move down by the same 40.
        Assert.Equal("63,610 50x10", Area(line.Children[2]));
        Assert.Equal("5,510 50x20", Area(cells.Children[2]));
        head.Destroy();
        // The head takes its gap along: 40 + 10 units up.
        Assert.Equal("5,560 50x20", Area(cells.Children[2]));
        cells.Children[2].Index = 0;
        Assert.Equal("5,585 50x20", Area(cells.Children[0]));
    }

    [Fact]
    public void Free_room_goes_to_the_objects_that_grow()
    {
        var o = Build("""
            A: Row at=bottomleft size=400,50 gap=10 stretch=true
              a: size=50,10
              b: size=50,10 grow=1
              c: size=50,10 grow=3
            """);
        // Free room is 400 - 150 - 20 = 230. It is shared 1 to 3, so b gets 57.5 more and c gets
        // 172.5 more.
        Assert.Equal(["0,0 50x50", "60,0 107.5x50", "177.5,0 222.5x50"], o.Children.Select(Area));
        o.Rect!.Width = 100;
        // Without free room nothing shrinks, and the row runs over its width.
        Assert.Equal(["0,0 50x50", "60,0 50x50", "120,0 50x50"], o.Children.Select(Area));
    }

    [Fact]
    public void A_text_is_as_high_as_the_lines_it_needs_and_pushes_what_is_below()
    {
        var o = Build("""
            A: Column at=topleft width=200
              text: Label width=200 fontSize=20 text="One line"
              below: size=10,10
            """);
        var label = o.Find("text")!.Get<Label>()!;
        // A line of this size is 28 high: 720 - 28 - 10 = 682. Three lines give 626, and two give
        // 654.
        Assert.Equal("0,682 10x10", Area(o.Find("below")!));
        label.Text = "This text is far too long for a single line of two hundred units";
        Assert.Equal(3, label.LineCount);
        Assert.Equal("0,626 10x10", Area(o.Find("below")!));
        label.Text = "a\nb";
        Assert.Equal("0,654 10x10", Area(o.Find("below")!));
    }

    [Fact]
    public void A_row_that_collects_its_children_in_reverse_shows_them_in_reverse()
    {
        var o = new SceneObject("a", root);
        o.Add<Backwards>();
        o.MakeRect().Anchor(Vector2.Zero);
        for (int i = 1; i <= 3; i++) new SceneObject($"{i}", o).Rect!.Size = new(i * 10, 10);
        // The third child comes first at 0, then the second at 30 and the first at 50.
        Assert.Equal(["50,0 10x10", "30,0 20x10", "0,0 30x10"], o.Children.Select(Area));
    }

    sealed class Backwards : Row
    {
        /// <summary>
        /// The layout follows the order of this list, while the order of the children themselves
        /// stays the same.
        /// </summary>
        protected override void Collect(List<SceneObject> into)
        {
            base.Collect(into);
            into.Reverse();
        }
    }
}
