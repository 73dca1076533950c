using System.Numerics;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

/// <summary>A window that isn't 16:9 has more room at the sides, or above and below.</summary>
public sealed class WindowShapeTests : ScreenTest
{
    public override void Dispose()
    {
        Screen.Size = Screen.Reference;
        base.Dispose();
    }

    [Theory]
    [InlineData("TeamCreate", "TeamCreateLineupSceneUI", "tabs", "panel")]
    [InlineData("Season", "SeasonAwardSceneUI", "tabs", "board")]
    [InlineData("PlayerCombineUI", "PlayerCombineBoxUI", "slot0", "medal0")]
    [InlineData("StuffManagerBoxUI", "ResultStuffMakingBoxUI", "podium", "uiStuffView")]
    public void Parts_that_belong_together_stay_together(string folder, string screen, string part, string other)
    {
        var shown = new UIResc(folder, screen).GetObject()!.Copy(MainUI.rootScene);
        var usual = Distance(new(1280, 720));
        foreach (var size in (Vector2[])[new(1280, 800), new(1680, 720)])
            Assert.InRange(Vector2.Distance(usual, Distance(size)), 0, 0.1f);

        Vector2 Distance(Vector2 size)
        {
            Screen.Size = size;
            host.Step();
            return shown.Find(part)!.Rect!.Pixels.Low - shown.Find(other)!.Rect!.Pixels.Low;
        }
    }

    /// <summary>It comes in when the word of the last call has gone. Parts of it used to be visible at both edges before.</summary>
    [Fact]
    public void The_new_score_waits_outside_the_widest_window()
    {
        Screen.Size = new(1728, 720);
        var shown = new UIResc("GamePlay", "GameScoreUI").GetObject()!.Copy(MainUI.rootScene);
        host.Step(30);
        Assert.True(shown.Find("texture_AwayBg")!.Rect!.Pixels.High.X < 0);
        Assert.True(shown.Find("texture_HomeBg")!.Rect!.Pixels.Low.X > Screen.Size.X);
        host.Step(60);
        Assert.True(shown.Find("texture_AwayBg")!.Rect!.Pixels.Low.X > 0);
    }
}
