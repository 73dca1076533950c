using Ballclub.Net;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>The game stays open while days pass.</summary>
public sealed class NewDayTests : LeagueTest
{
    [Fact]
    public void Whoever_closes_his_machine_during_the_sign_in_finds_all_times_right()
    {
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        SignIn(new AppNetwork());
        Speak(static call => call.Db.Run("INSERT INTO upgrade (account, upgrade, ready) VALUES (?1, ?2, ?3)", call.Account, Tables.Upgrades.All[0].tID, call.Now.Date.AddHours(5).ToOADate()));
        AppScene.Load(SceneType.LoginScene, force: true);
        Assert.True(host.StepUntil(static () => AppScene.sceneType == SceneType.LoginScene && GServer.loadDataCount is > 0 and < 6, 60));
        Time.Start += TimeSpan.FromHours(1);
        host.Frame(3600);
        Walk("within 60\nscene LobbyScene\nseconds 2");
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
