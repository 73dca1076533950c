/*
 * Plays through the life of a match scene: loading, the first pitch, the exit and the back key.
 * The constructor loads the tables, sets up a match between two clubs and enters the scene, so
 * each test begins while the match is loading. The tests then step the host until TheMatch or
 * AppScene reaches the wanted state.
 */
using Ballclub.Match;

namespace Ballclub.Tests;

public sealed class GamePlaySceneTests : GameTest
{
    public GamePlaySceneTests()
    {
        TestTables.Load();
        GameData.SetMatchData(DataLoader.BetweenClubs(3103, 3203));
        AppScene.Load(SceneType.GamePlayScene, force: true);
    }

    [Fact]
    public void A_match_loads_is_played_and_leads_back()
    {
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.StadiumIntro, 30), "the match has not begun");
        Assert.False(TheMatch.isLoading);
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr!.GetGameState() == GameStateType.TurnEnd, 60), "no pitch was thrown");

        // The exit is forced after the first pitch, so the test needn't play the whole match.
        TheMatch.gameMgr!.SetGameState(GameStateType.GameExit, force: true);
        Assert.True(host.StepUntil(static () => AppScene.sceneType == SceneType.CampaignScene && TheMatch.gameMgr == null), "the match has not been left");
    }

    /// <summary>A lost connection during the loading leads to the lobby, where the loading bar used to remain.</summary>
    [Fact]
    public void A_match_that_is_left_while_it_loads_leaves_nothing_on_the_screen()
    {
        // The loading page must have appeared first. Otherwise, its absence at the end would prove
        // nothing.
        Assert.True(host.StepUntil(static () => GameLoadingPageUI.main != null));
        AppScene.Load(SceneType.CampaignScene, force: true);
        Assert.True(host.StepUntil(static () => AppScene.scene is CampaignScene));
        Assert.Null(GameLoadingPageUI.main);
    }

    [Fact]
    public void The_back_key_asks_for_a_pause()
    {
        host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.StadiumIntro, 30);
        bool isAsked = false;
        TheMatch.AttachDelegate("OnGamePause", _ => isAsked = true);
        Assert.True(AppScene.scene!.OnBack());
        Assert.True(isAsked);
    }
}
