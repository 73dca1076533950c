using Ballclub.Platform.Flow;
using Ballclub.Platform.Settings;
using Ballclub.Platform.Tours;
using Ballclub.Publishing;

namespace Ballclub.Tests;

/// <summary>A player comes back over a new line, and what he did last is told him late.</summary>
public sealed class ComingBackTests : LeagueTest
{
    void EnterLobby()
    {
        SignIn(new AppNetwork());
        Speak(static call => call.Db.Run("UPDATE account SET tutorial = 1000, gold = 1000000 WHERE id = ?1", call.Account));
        UserInfo.Inst.SetTutorialIDX(0);
        AppScene.Load(SceneType.LobbyScene, force: true);
        Walk("wait LobbySceneUI\nseconds 1\nanswer CRMPopupBoxUI.OnClose");
    }

    [Fact]
    public void What_was_done_when_the_line_broke_cant_be_pressed_again_before_its_answer_is_there()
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
        league.Game.DownLeft = 1;
        Walk("tap TeamUpgradeDevelopBoxUI.OnClickDevelop\nwait NetworkUI");
        league.Game.Weaken(seconds: 60, delay: 0, rate: 5000);
        Walk("tap NetworkUI.OnClickTouch");
        Assert.True(host.StepUntil(static () => Net.IsConnected(SERVER_TYPE.GSERVER) && !Net.IsReconnect(SERVER_TYPE.GSERVER)));
        int late = 0;
        for (; Net.IsCatchingUp(SERVER_TYPE.GSERVER); host.Step(), late++)
        {
            Assert.Empty(Sight.Controls(host.World));
            // Something else has come to its end.
            WaitingUI.Break();
        }
        Assert.InRange(late, 5, 60 * 25);
        Assert.NotEmpty(Sight.Controls(host.World));
        Speak(static call => Assert.Equal(1, call.Db.Value<long>("SELECT count(*) FROM upgrade WHERE account = ?1 AND ready IS NOT NULL", call.Account)));
    }

    [Fact]
    public void What_was_being_developed_when_the_game_was_closed_is_told_once_it_is_ready()
    {
        EnterLobby();
        Speak(static call => call.Db.Run("INSERT INTO upgrade VALUES (?1, 201000, ?2)", call.Account, call.Now.Date.ToOADate() + 60 / 86400.0));
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        AppScene.Load(SceneType.LoginScene, force: true);
        Walk("within 60\nscene LobbyScene\nwithin 60\nsee is ready");
    }

    [Fact]
    public void A_stage_that_was_started_as_the_line_broke_is_his_match()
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
        for (; AppScene.scene is not GamePlayScene; host.Step()) Assert.Empty(Sight.Controls(host.World));
    }

    /// <summary>The server goes on hearing him. Should it take its answer for received, he signs in anew.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_was_bought_over_a_line_that_brought_no_answer_costs_once(bool isForgotten)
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
        league.Game.Stall(60, isDown: true);
        Walk("tap ShopPurchaseBoxUI.OnClickBuy\nseconds 1");
        // The machine sleeps for a while; what it says then is heard, too.
        Time.Start = Time.Start.AddSeconds(30);
        host.Frame(30);
        Walk("wait NetworkUI");
        league.Game.Stall(0);
        if (isForgotten) Speak(static call => call.Db.Run("DELETE FROM outbox"));
        Walk($"tap NetworkUI.OnClickTouch\nseconds 5\nscene {(isForgotten ? SceneType.LoginScene : SceneType.LobbyScene)}");
        Speak(static call => Assert.Equal(970000, call.Db.Value<long>("SELECT gold FROM account WHERE id = ?1", call.Account)));
    }
}
