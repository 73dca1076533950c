using Ballclub.Mission;
using Ballclub.Platform.Flow;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>The game stays open while days pass.</summary>
public sealed class NewDayTests : LeagueTest
{
    [Fact]
    public void New_events_are_there_although_the_missions_have_reported_the_day()
    {
        SignIn();
        AppScene.Load(SceneType.LobbyScene, force: true);
        Walk("scene LobbyScene\nseconds 1");
        AppScene.Load(SceneType.EventScene);
        Walk("wait EventLobbySceneUI\nseconds 1");
        Time.Start += TimeSpan.FromDays(20);
        MissionBoxUI.Open(MissionTab.Daily);
        host.Step(5 * 60);
        Assert.Equal("", Difference());
    }

    [Fact]
    public void What_a_stalled_line_has_held_up_ends_no_later_for_that()
    {
        SignIn();
        league.Game.Stall(20);
        Speak(AccountData.Recount);
        Assert.True(host.StepUntil(() => league.IsQuiet, 21));
        host.Step(5);
        Assert.NotEqual("", Difference());
        Assert.True(host.StepUntil(() => Difference() == "", 11), Difference());
    }
}
