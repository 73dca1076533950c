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
}
