/*
 * Checks the animators that shift a texture over time, for ribbons, paged boards and plain
 * scrolling pictures. Time advances through host.Step, 60 steps to a second, and the result is
 * read from ParkLooks.run or from the scroll values of the material.
 */
using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class RunningTextureTests : MatchTest
{
    /// <summary>
    /// The material must exist by the time this is called, because a null one throws.
    /// </summary>
    static Vector2 Offset(Graphic picture) => new(picture.Material!["_TexScrollX"], picture.Material["_TexScrollY"]);

    [Fact]
    public void The_ribbon_of_a_ballpark_moves_with_the_time_and_stops_during_a_pause()
    {
        var looks = new SceneObject("looks").Add<ParkLooks>();
        looks.Object.Add<UVanimator>().speed = 0.4f;
        host.Step(120);
        // 120 steps are 2 seconds, and 2 × 0.4 = 0.8. After 60 more the sum is 1.2, which wraps to
        // 0.2.
        Assert.Equal(0.8f, looks.run, 0.01f);
        // The picture repeats, so a ribbon that has moved by its whole length looks the same.
        host.Step(60);
        Assert.Equal(0.2f, looks.run, 0.01f);
        Time.Scale = 0;
        host.Step(60);
        // The scale is static, so it is restored before the assertion, which might throw.
        Time.Scale = 1;
        Assert.Equal(0.2f, looks.run, 0.01f);
    }

    [Fact]
    public void A_board_pauses_on_each_of_its_pages_and_then_begins_again()
    {
        var picture = new SceneObject("board").Add<RawImage>();
        var board = picture.Object.Add<ScrollUVAnimator>();
        (board.verticalCount, board.waitTime, board.scrollTime) = (4, 0.5f, 0.25f);
        var pages = new List<float>();
        for (int i = 0; i < 5; i++)
        {
            // Looks at the board in the middle of its pause.
            host.Step(i == 0 ? 15 : 47);
            // One page is a quarter of the texture, so an offset of 0.5 is page 2, and a full 1
            // wraps to page 0.
            pages.Add(Offset(picture).Y * 4 % 4);
        }
        Assert.Equal([0, 1, 2, 3, 0], pages);
    }

    [Fact]
    public void A_hidden_picture_starts_again_at_the_beginning_of_its_texture()
    {
        var picture = new SceneObject("picture").Add<RawImage>();
        picture.Material = Material.Of("Vell Shader/UIFX/Scroll_Comp");
        picture.Object.Add<ScrollingUV>().uvAnimationRate = new Vector2(0.5f, 0);
        host.Step(60);
        Assert.Equal(0.5f, Offset(picture).X, 0.02f);
        picture.Object.Active = false;
        // No step is made in between: hiding the picture must reset the offset at once.
        Assert.Equal(Vector2.Zero, Offset(picture));
    }
}
