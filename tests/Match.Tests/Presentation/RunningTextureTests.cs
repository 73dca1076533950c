using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class RunningTextureTests : MatchTest
{
    static Vector2 Offset(Graphic picture) => new(picture.Material!["_TexScrollX"], picture.Material["_TexScrollY"]);

    [Fact]
    public void The_ribbon_of_a_park_runs_in_real_time_and_stands_in_a_pause()
    {
        var looks = new SceneObject("looks").Add<ParkLooks>();
        looks.Object.Add<UVanimator>().speed = 0.4f;
        host.Step(120);
        Assert.Equal(0.8f, looks.run, 0.01f);
        // A length further is the same place.
        host.Step(60);
        Assert.Equal(0.2f, looks.run, 0.01f);
        Time.Scale = 0;
        host.Step(60);
        Time.Scale = 1;
        Assert.Equal(0.2f, looks.run, 0.01f);
    }

    [Fact]
    public void A_board_rests_on_each_of_its_pages_and_begins_anew()
    {
        var picture = new SceneObject("board").Add<RawImage>();
        var board = picture.Object.Add<ScrollUVAnimator>();
        (board.verticalCount, board.waitTime, board.scrollTime) = (4, 0.5f, 0.25f);
        var pages = new List<float>();
        for (int i = 0; i < 5; i++)
        {
            // In the middle of its rest.
            host.Step(i == 0 ? 15 : 47);
            pages.Add(Offset(picture).Y * 4 % 4);
        }
        Assert.Equal([0, 1, 2, 3, 0], pages);
    }

    [Fact]
    public void A_hidden_picture_goes_back_to_where_its_texture_began()
    {
        var picture = new SceneObject("picture").Add<RawImage>();
        picture.Material = Material.Of("Vell Shader/UIFX/Scroll_Comp");
        picture.Object.Add<ScrollingUV>().uvAnimationRate = new Vector2(0.5f, 0);
        host.Step(60);
        Assert.Equal(0.5f, Offset(picture).X, 0.02f);
        picture.Object.Active = false;
        Assert.Equal(Vector2.Zero, Offset(picture));
    }
}
