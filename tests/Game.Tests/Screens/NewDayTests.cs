/*
 * Checks that the client's times still agree with the server's after the clock has jumped or a
 * message was delayed. Each test signs in, disturbs time or the connection, and then waits until
 * Difference() returns an empty string.
 */
using Ballclub.Net;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>The game stays open while several days pass.</summary>
public sealed class NewDayTests : LeagueTest
{
    [Fact]
    public void All_times_are_correct_if_the_machine_slept_during_the_sign_in()
    {
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        SignIn(new AppNetwork());
        Speak(static call => call.Db.Run("INSERT INTO upgrade (account, upgrade, ready) VALUES (?1, ?2, ?3)", call.Account, Tables.Upgrades.All[0].tID, call.Now.Date.AddHours(5).ToOADate()));
        AppScene.Load(SceneType.LoginScene, force: true);
        Assert.True(host.StepUntil(static () => AppScene.sceneType == SceneType.LoginScene && GServer.loadDataCount is > 0 and < 6, 60));
        // The clock jumps while loadDataCount is between 1 and 5, so it happens in the middle of
        // the sign-in.
        Time.Start += TimeSpan.FromHours(1);
        host.Frame(3600);
        Walk("within 60\nscene LobbyScene\nseconds 2");
        Assert.Equal("", Difference());
    }

    [Fact]
    public void A_delayed_message_doesn_t_extend_the_time_that_it_contains()
    {
        SignIn();
        league.Game.Stall(20);
        Speak(AccountData.Recount);
        Assert.True(host.StepUntil(() => league.IsQuiet, 21));
        host.Step(5);
        // The difference has to exist first. Otherwise, the wait below would succeed at once and
        // prove nothing.
        Assert.NotEqual("", Difference());
        Assert.True(host.StepUntil(() => Difference() == "", 11), Difference());
    }
}
