using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class MatchLoadingTests : GameTest, IDisposable
{
    readonly IDisposable listening = Log.Capture(out _);

    public MatchLoadingTests()
    {
        MainUI.SettingUI();
        TestTables.Load();
    }

    public void Dispose()
    {
        GameLoadScene.updateProgress = null;
        GameData.SetMatchData(null);
        GameLoadingPageUI.Close();
        listening.Dispose();
    }

    /// <summary>Opens the scene with this match, and waits until the loading page has closed.</summary>
    GamePlayScene Load(DataManager match)
    {
        var scene = Begin(match);
        for (int i = 0; i < 2000 && GameLoadingPageUI.main != null; i++) host.Step();
        Assert.Null(GameLoadingPageUI.main);
        return scene;
    }

    GamePlayScene Begin(DataManager match)
    {
        GameData.SetMatchData(match);
        var scene = new SceneObject("scene").Add<GamePlayScene>();
        host.Step();
        Assert.NotNull(GameLoadingPageUI.main);
        return scene;
    }

    /// <summary>After a broken connection, the loading page used to stay over the lobby forever.</summary>
    [Fact]
    public void The_loading_page_closes_if_the_match_is_cancelled()
    {
        Begin(DataLoader.BetweenClubs(3103, 3203)!).Object.Destroy();
        host.Step();
        Assert.Null(GameLoadingPageUI.main);
    }

    [Fact]
    public void The_bar_follows_the_steps_and_the_match_begins_after_the_last()
    {
        List<float> shown = [];
        GameLoadScene.updateProgress = shown.Add;
        Assert.Null(Load(DataLoader.BetweenClubs(3103, 3203)!).loadScene);
        Assert.NotNull(TheMatch.gameMgr!.stadiumMgr.stadiumObject);
        // The page stays until the camera of the intro is on. Before, one frame showed another view.
        Assert.Equal(GameStateType.StadiumIntro, TheMatch.gameMgr.GetGameState());
        Assert.Equal(shown.Order(), shown);
        Assert.True(shown[0] < 0.1f && shown[^1] == 1 && shown.Distinct().Count() > 6, string.Join(' ', shown));
    }

    [Fact]
    public void No_match_begins_without_its_ballpark()
    {
        var match = DataLoader.BetweenClubs(3103, 3203)!;
        match.setInfo.stadiumTID = 1;
        Load(match);
        Assert.Equal(SceneType.CampaignScene, AppScene.sceneType);
    }
}
