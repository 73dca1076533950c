/*
 * Breaks or delays the connection at a chosen moment and checks that the game carries on correctly
 * once the player is back. EnterLobby brings a signed-in player to the lobby, Walk plays a script
 * of taps and waits on the real scenes, and Speak reads or changes the server's database. The
 * links league.Game and league.Match are disturbed just before the tap whose answer matters. Then
 * the tests check what the player can press, which scene he reaches and what the server has
 * stored.
 */
using Ballclub.Platform.Flow;
using Ballclub.Platform.Settings;
using Ballclub.Platform.Tours;
using Ballclub.Publishing;

namespace Ballclub.Tests;

/// <summary>A player comes back over a new connection, and gets the answer to his last request late.</summary>
public sealed class ComingBackTests : LeagueTest
{
    /// <summary>
    /// The gold is set to a round 1000000, from which the purchase test calculates what was paid.
    /// </summary>
    void EnterLobby()
    {
        SignIn(new AppNetwork());
        Speak(static call => call.Db.Run("UPDATE account SET tutorial = 1000, gold = 1000000 WHERE id = ?1", call.Account));
        UserInfo.Inst.SetTutorialIDX(0);
        AppScene.Load(SceneType.LobbyScene, force: true);
        Walk("wait LobbySceneUI\nseconds 1\nanswer CRMPopupBoxUI.OnClose");
    }

    [Fact]
    public void A_button_whose_request_was_interrupted_stays_disabled_until_the_answer_arrives()
    {
        EnterLobby();
        Walk("""
            tap MainTopUI.OnClickAccount
            wait TeamManagementBoxUI
            seconds 0.5
            tap TeamManagementBoxUI.OnClickTeamUpgrade
            wait TeamUpgradeBoxUI
            seconds 0.5
            tap TeamUpgradeBoxUI.lstItem[55]
            wait TeamUpgradeDevelopBoxUI
            seconds 0.5
            """);
        // Set just before the tap, so that the request for the upgrade still reaches the server
        // but its answer is held up. The count at the end proves that the server carried it out
        // once.
        league.Game.DownLeft = 1;
        Walk("tap TeamUpgradeDevelopBoxUI.OnClickDevelop\nwait NetworkUI");
        // The slow line stretches the catching up over many steps; otherwise the loop below would
        // have nothing to observe.
        league.Game.Weaken(seconds: 60, delay: 0, rate: 5000);
        Walk("tap NetworkUI.OnClickTouch");
        Assert.True(host.StepUntil(static () => Net.IsConnected(SERVER_TYPE.GSERVER) && !Net.IsReconnect(SERVER_TYPE.GSERVER)));
        int late = 0;
        for (; Net.IsCatchingUp(SERVER_TYPE.GSERVER); host.Step(), late++)
        {
            // The connection is back here, but the late answer isn't. Although Break ends the
            // waiting in every round, no control may become usable before the catching up is over.
            Assert.Empty(Sight.Controls(host.World));
            // An earlier request ends at this moment.
            WaitingUI.Break();
        }
        // At least 5 steps show that the loop really checked something; 60 * 25 = 1500 is the most
        // that is accepted.
        Assert.InRange(late, 5, 60 * 25);
        Assert.NotEmpty(Sight.Controls(host.World));
        Speak(static call => Assert.Equal(1, call.Db.Value<long>("SELECT count(*) FROM upgrade WHERE account = ?1 AND ready IS NOT NULL", call.Account)));
    }

    [Fact]
    public void Work_that_ends_while_the_game_is_closed_is_reported_afterwards()
    {
        EnterLobby();
        // The row is written behind the client's back and is ready one minute later (60 / 86400.0
        // of a day), so the client can only learn of it by signing in again.
        Speak(static call => call.Db.Run("INSERT INTO upgrade VALUES (?1, 201000, ?2)", call.Account, call.Now.Date.ToOADate() + 60 / 86400.0));
        // With the consent and the kind of login stored, the login scene goes on to the lobby
        // without a tap, as the script below expects.
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        AppScene.Load(SceneType.LoginScene, force: true);
        Walk("within 60\nscene LobbyScene\nwithin 60\nsee is ready");
    }

    [Fact]
    public void A_stage_that_was_started_when_the_connection_broke_can_be_played()
    {
        EnterLobby();
        Walk("""
            tap LobbySceneUI.OnClickCampaign
            wait CampaignChapterSceneUI
            seconds 1
            tap CampaignChapterSceneUI.goNext
            wait CampaignStageSceneUI
            seconds 2
            tap CampaignStageSceneUI.goNext
            wait CampaignStageBoxUI
            seconds 0.5
            """);
        league.Game.DownLeft = 1;
        Walk("tap CampaignStageBoxUI.OnGameStart\nwait NetworkUI");
        league.Match.Weaken(seconds: 60, delay: 1);
        Walk("tap NetworkUI.OnClickTouch");
        Assert.True(host.StepUntil(static () => Net.SocketNetwork(SERVER_TYPE.ASERVER) != null));
        // Until the match begins, nothing may be pressed, even while the match server answers
        // slowly.
        for (; AppScene.scene is not GamePlayScene; host.Step()) Assert.Empty(Sight.Controls(host.World));
    }

    /// <summary>
    /// The server still receives the client's messages. If it has given up the answer as delivered, the player has to sign in again.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_purchase_whose_answer_was_lost_is_paid_for_once(bool isForgotten)
    {
        EnterLobby();
        Walk("""
            tap MainTopUI.btnShop
            wait ShopBoxUI.uiDailyGroup
            seconds 1
            tap ShopBoxUI.uiDailyGroup.ShopProductUI[2].button_Buy
            wait ShopPurchaseBoxUI
            seconds 45
            """);
        // Only the way down to the client is held, so the purchase itself arrives and is carried
        // out.
        league.Game.Stall(60, isDown: true);
        Walk("tap ShopPurchaseBoxUI.OnClickBuy\nseconds 1");
        // The machine sleeps for a while, and must still read the messages that came meanwhile.
        Time.Start = Time.Start.AddSeconds(30);
        host.Frame(30);
        Walk("wait NetworkUI");
        league.Game.Stall(0);
        // Without the stored answer the server can't deliver it again, so the player ends in the
        // login scene instead of staying in the lobby.
        if (isForgotten) Speak(static call => call.Db.Run("DELETE FROM outbox"));
        Walk($"tap NetworkUI.OnClickTouch\nseconds 5\nscene {(isForgotten ? SceneType.LoginScene : SceneType.LobbyScene)}");
        // One purchase costs 30000, which leaves 970000 of 1000000. If the request were carried
        // out twice, 940000 would be left.
        Speak(static call => Assert.Equal(970000, call.Db.Value<long>("SELECT gold FROM account WHERE id = ?1", call.Account)));
    }
}
