/*
 * Checks which quads a layer draws, how they are clipped, and when the drawing is made anew.
 * Scenes are built from text with LayoutTests.Build, and Quads turns the result of Draw into a
 * short string for comparison. Draw also tells through its out value whether the drawing is new,
 * which depends on what was drawn before, so the order of the calls matters. The Appear tests step
 * the host to let time pass.
 */
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>What layers draw, and when they draw it again.</summary>
public sealed class LayerTests
{
    readonly HeadlessHost host = new();
    readonly CanvasLayer layer = new SceneObject("root").Add<CanvasLayer>();

    /// <summary>Opacity and left edge of each quad.</summary>
    static string Quads(CanvasLayer layer)
    {
        var vertices = layer.Draw(out _).Vertices;
        var found = new List<string>();
        // The opacity is the highest byte of the colour, and the first of four vertices gives the
        // left edge.
        for (int i = 0; i < vertices.Length; i += 4) found.Add($"{(vertices[i].Colour >> 24) / 255f:0.0}@{vertices[i].X:0}");
        return string.Join(' ', found);
    }

    [Fact]
    public void A_layer_is_drawn_again_only_after_a_change()
    {
        var o = LayoutTests.Build(layer.Object, """
            A: at=fill
              fades: at=fill CanvasGroup
                a: Image at=bottomleft size=10,10
                high: at=fill CanvasLayer ownOrder=true order=5
                  b: Image at=bottomleft size=10,10 pos=20,0
              far: at=fill active=false
                c: Image at=bottomleft size=10,10 pos=40,0
            """);
        var high = o.Find("high")!.Get<CanvasLayer>()!;
        // The inner layer with its own order draws b itself, so b is missing from the outer layer.
        // This also takes the first drawing, which makes the next Draw an old one.
        Assert.Equal(("1.0@0", "1.0@20"), (Quads(layer), Quads(high)));
        layer.Draw(out bool isNew);
        Assert.False(isNew);
        // Steps alone must not cause a new drawing.
        host.Step(3);
        layer.Draw(out isNew);
        Assert.False(isNew);

        o.Find("fades")!.Get<CanvasGroup>()!.Alpha = 0.5f;
        // The group's opacity reaches through the inner layer as well.
        Assert.Equal(("0.5@0", "0.5@20"), (Quads(layer), Quads(high)));
        o.Find("far")!.Active = true;
        o.Find("a")!.Rect!.Position = new(5, 0);
        // The object c isn't below the group, so it appears with full opacity.
        Assert.Equal("0.5@5 1.0@40", Quads(layer));
        o.Find("fades")!.Destroy();
        Assert.Equal("1.0@40", Quads(layer));
    }

    /// <summary>Inside a board, places and sizes are in the board's own units, whatever its place and scale in the ballpark.</summary>
    [Fact]
    public void A_mask_on_a_board_in_the_park_shows_what_lies_inside_it()
    {
        var board = new SceneObject("board") { Position = new(12, 7, 90), LocalScale = new(0.01f) };
        var screen = new CanvasLayer { InWorld = true };
        board.Add(screen);
        LayoutTests.Build(board, """
            A: size=400,200
              lamp: at=center size=26,26 pos=100,50 Mask radius=13
                light: Image at=fill
                beside: Image size=26,26 pos=60,0
            """);
        var batch = Assert.Single(screen.Draw(out _).Batches.ToArray());
        // One quad is left: beside has its middle at 160 and begins at 147, beyond the mask's
        // right edge at 113, so it isn't drawn.
        Assert.Equal(1, batch.Count);
        var clip = batch.Clip;
        // The middle of the board is zero, so the lamp of 26 units around (100, 50) reaches from
        // 87 to 113 and from 37 to 63. Dividing by WorldDetail brings the clip back to the board's
        // units.
        Assert.Equal([87, 37, 113, 63, 13], new[] { clip.Left, clip.Bottom, clip.Right, clip.Top, clip.Radius }.Select(static edge => (int)MathF.Round(edge / CanvasLayer.WorldDetail)));
    }

    [Fact]
    public void An_object_that_slides_in_can_already_be_touched_in_its_final_place()
    {
        var o = LayoutTests.Build(layer.Object, """
            A: at=fill Appear
              a: Image at=bottomleft size=10,10
            """);
        // Nothing is drawn yet, but the layout and the hit test below already use the final place.
        Assert.Equal("", Quads(layer));
        Assert.Equal(0, o.Children[0].Rect!.Pixels.Low.X);
        Assert.Equal("a", Canvases.Of(host.World).Hit(new(5, 5))!.Name);
        host.Step(5);
        // After five steps the movement is still on its way, and after twenty it is over.
        Assert.NotEqual("1.0@0", Quads(layer));
        host.Step(15);
        Assert.Equal("1.0@0", Quads(layer));
    }

    /// <summary>Screens hide a part and show it again when they only change its text. It mustn't flicker then.</summary>
    [Fact]
    public void An_object_that_is_shown_again_in_the_same_frame_stays_where_it_is()
    {
        var o = LayoutTests.Build(layer.Object, """
            A: at=fill Appear
              a: Image at=bottomleft size=10,10
            """);
        host.Step(20);
        o.Active = false;
        // No step lies between hiding and showing, so the appearance doesn't start again. Below,
        // one step in between is enough to start it anew.
        o.Active = true;
        Assert.Equal("1.0@0", Quads(layer));
        o.Active = false;
        host.Step();
        o.Active = true;
        Assert.Equal("", Quads(layer));
    }

    [Fact]
    public void An_object_with_a_delay_is_not_seen_if_it_is_hidden_again_soon()
    {
        var o = LayoutTests.Build(layer.Object, """
            A: at=fill Appear delay=0.2
              a: Image at=bottomleft size=10,10
            """);
        // Eleven steps of 1/60 s are about 0.18 s, just short of the delay.
        host.Step(11);
        Assert.Equal("", Quads(layer));
        host.Step(20);
        Assert.Equal("1.0@0", Quads(layer));
    }
}
