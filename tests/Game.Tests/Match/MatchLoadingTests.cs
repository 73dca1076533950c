using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class MatchLoadingTests : GameTest, IDisposable
{
    readonly IDisposable listening = Log.Capture(out _);
    readonly GameLoadScene loading;

    public MatchLoadingTests()
    {
        MainUI.SettingUI();
        TestTables.Load();
        GameGlobal.Inst.Initialize();
        new SceneObject("match").Add<MatchScene>();
        loading = new GameLoadScene(new SceneObject("scene").Add<GamePlayScene>());
    }

    public void Dispose()
    {
        GameLoadScene.updateProgress = null;
        GameData.SetMatchData(null);
        GameLoadingPageUI.Close();
        listening.Dispose();
    }

    void Step()
    {
        host.Step();
        loading.Execute();
    }

    [Fact]
    public void The_bar_follows_the_steps_and_the_match_begins_after_the_last()
    {
        List<float> shown = [];
        GameLoadScene.updateProgress = shown.Add;
        GameData.SetMatchData(DataLoader.BetweenClubs(3103, 3203));
        loading.Enter();
        Assert.NotNull(GameLoadingPageUI.main);
        for (int i = 0; i < 2000 && GameLoadingPageUI.main != null; i++) Step();
        Assert.Null(GameLoadingPageUI.main);
        Assert.True(Instance.rescLoader!.isDone);
        Assert.NotNull(Instance.gameMgr!.stadiumMgr.stadiumObject);
        host.Step();
        Assert.Equal(GameStateType.StadiumIntro, Instance.gameMgr.GetGameState());
        Assert.Equal(shown.Order(), shown);
        Assert.True(shown[0] < 0.1f && shown[^1] == 1 && shown.Distinct().Count() > 10, string.Join(' ', shown));
    }

    [Fact]
    public void Without_its_park_no_match_begins()
    {
        var match = DataLoader.BetweenClubs(3103, 3203)!;
        match.setInfo.stadiumTID = 1;
        GameData.SetMatchData(match);
        loading.Enter();
        for (int i = 0; i < 2000 && GameLoadingPageUI.main != null; i++) Step();
        Assert.Null(GameLoadingPageUI.main);
        Assert.False(Instance.gameMgr is { } running && running.GetGameState() == GameStateType.StadiumIntro);
    }
}
