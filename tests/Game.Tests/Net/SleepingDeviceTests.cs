/*
 * Lets a minute pass in one single frame, in the lobby or during a match, while a second device
 * signs in to the same account. The server's peer for account 1 shows who holds the connection. It
 * has to remain the other device's until the player taps the notice and signs in again.
 */
using Ballclub.Platform.Settings;
using Ballclub.Publishing;

namespace Ballclub.Tests;

/// <summary>A machine goes to sleep, and its player signs in on another one.</summary>
public sealed class SleepingDeviceTests : LeagueTest
{
    [Theory, InlineData(false), InlineData(true)]
    public void After_a_machine_wakes_up_nothing_changes_until_it_is_used(bool isInMatch)
    {
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        SignIn(new AppNetwork());
        AppScene.Load(isInMatch ? SceneType.PvpMatchScene : SceneType.LobbyScene, force: true);
        if (isInMatch) Walk($"{ToRankedMatch}\nseconds 8\ntap PlaySimulationUI.OnEnterAction\nwithin 60\nscene GamePlayScene\nseconds 20");
        else Walk("wait LobbySceneUI\nseconds 2");

        using var other = new OtherDevice(league, new Platform.Base.Chance(1));
        void SignInThere()
        {
            // Removes itself first, so the other device comes only once, within the long frame.
            host.Loop.ReadInput -= SignInThere;
            other.Come();
        }
        host.Loop.ReadInput += SignInThere;
        host.Frame(60);
        var there = league.Servers.Game.PeerOf(1);
        Assert.NotNull(there);
        host.Step(60 * 20);
        Assert.Same(there, league.Servers.Game.PeerOf(1));
        Walk("tap NetworkUI.OnClickTouch\nscene LoginScene\nwithin 60\nscene LobbyScene");
        Assert.NotSame(there, league.Servers.Game.PeerOf(1));
    }
}
