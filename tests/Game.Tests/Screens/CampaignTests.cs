using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Tours;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>The ways out of the campaign and out of a stage that was lost. Each of them has to say what has happened.</summary>
public sealed class CampaignTests : LeagueTest
{
    const int Chapter = 3;
    const string IntoTheMatch = """
        wait CampaignChapterSceneUI
        seconds 1
        tap CampaignChapterSceneUI.goNext
        wait CampaignStageSceneUI
        seconds 2
        tap CampaignStageSceneUI.goNext
        seconds 0.5
        tap CampaignStageBoxUI.OnGameStart

        """;
    const string InTheMatch = """
        within 60
        scene GamePlayScene
        within 60
        wait MatchGameScoreBoardUI

        """;
    const string BackAtTheStages = """
        within 30
        scene CampaignScene
        wait CampaignStageSceneUI

        """;

    /// <summary>Opens the campaign with a stage of the third chapter as the next one.</summary>
    void Open(int step)
    {
        Speak(call =>
        {
            for (int chapter = 1; chapter <= Chapter; chapter++)
            {
                int won = chapter < Chapter ? Tables.Chapters[chapter].completeCount : step - 1;
                Stages.Enter(call, chapter);
                call.Db.Run("UPDATE chapter SET cleared = ?3, rewarded = 1 WHERE account = ?1 AND chapter = ?2", call.Account, chapter, won);
                for (int i = 1; i <= won; i++) Stages.Complete(call, chapter * 1000 + i);
            }
            call.Db.Run("UPDATE stage SET clear_rewarded = 1 WHERE account = ?1", call.Account);
        });
        AppScene.Load(SceneType.CampaignScene, force: true);
    }

    [Fact]
    public void A_stage_that_is_not_won_leads_back_to_the_stages()
    {
        SignIn();

        // Unlike this client, the server knows that the stage isn't open.
        Open(step: 1);
        Walk("wait CampaignChapterSceneUI");
        Speak(static call => call.Db.Run("DELETE FROM chapter WHERE account = ?1 AND chapter = ?2", call.Account, Chapter));
        Walk(IntoTheMatch + "wait ToastUI\nsee This isn't open yet.\nwait CampaignStageSceneUI\nwait MainBottomUI");

        // The player leaves in the middle of the match.
        Open(step: 1);
        Walk(IntoTheMatch + InTheMatch + """
            key Escape
            seconds 0.5
            tap MatchPausePopupUI.OnClickExit

            """ + BackAtTheStages + "see Stage failed");

        // The goal is four perfect releases within 90 seconds, and this player never throws. His press for the next pitch comes
        // too late, and must not close the result.
        Open(step: 1);
        Walk(IntoTheMatch + InTheMatch + "within 100\nwait MatchCampaignResultUI.failedObj\nkey Space\nseconds 0.5\nsee Stage failed\ntap MatchCampaignResultUI.OnClickTouch\n" + BackAtTheStages + "see 0 / 8");

        // The count is full, there are two outs, and the club is one run behind. The player swings as soon as
        // the ball has left the pitcher's hand.
        Open(step: 7);
        Walk(IntoTheMatch + InTheMatch);
        while (true)
        {
            Assert.True(host.StepUntil(static () => TheMatch.gameMgr!.GetGameState() is GameStateType.Ready2Hit or GameStateType.GameEnd, 60));
            if (TheMatch.gameMgr!.GetGameState() == GameStateType.GameEnd) break;
            Walk("tap BatterControlUI.button_Objects[2]");
            Assert.True(host.StepUntil(static () => TheMatch.gameMgr!.GetGameState() is GameStateType.Throw, 20));
            Walk("tap BatterControlUI.button_Objects[1]\nseconds 1");
            Assert.NotEqual(GameStateType.Hit, TheMatch.gameMgr!.GetGameState());
        }
        Walk("within 60\nwait MatchCampaignResultUI.failedObj\nsee Stage failed\ntap MatchCampaignResultUI.OnClickTouch\n" + BackAtTheStages + "see 6 / 8");
    }

    /// <summary>A second start would cancel the match that he is about to join.</summary>
    [Fact]
    public void A_stage_is_started_once_however_long_its_match_takes_to_open()
    {
        SignIn(new AppNetwork());
        Open(step: 1);
        Walk(IntoTheMatch);
        Assert.True(host.StepUntil(static () => Net.SocketNetwork(SERVER_TYPE.ASERVER) != null));
        league.Rests = true;
        host.Step(60 * 15);
        Assert.True(WaitingUI.main!.isActive);
        league.Rests = false;
        Walk(InTheMatch);
    }

    [Fact]
    public void A_match_that_the_connection_ends_is_explained_in_the_lobby()
    {
        SignIn(new AppNetwork());
        Open(step: 1);
        Walk(IntoTheMatch + InTheMatch);
        foreach (var peer in league.Servers.Game.Peers) peer.Expel("somebody has cut the line");
        Walk("""
            wait NetworkUI
            tap NetworkUI.OnClickTouch
            within 30
            scene LobbyScene
            see The connection was lost and you had to leave your match.
            seconds 0.5
            tap MessageBoxUI.btnOK
            """);
    }

    /// <summary>The servers on the same machine have slept just as long, so they haven't missed him.</summary>
    [Fact]
    public void A_match_goes_on_when_the_machine_wakes_up()
    {
        SignIn(new AppNetwork());
        Open(step: 7);
        Walk(IntoTheMatch + InTheMatch);
        league.Sleep(3600);
        host.Frame(3600);
        Walk("within 600\nplay match\nwithin 20\nwait MatchCampaignResultUI\nseconds 1\ntap MatchCampaignResultUI.OnClickTouch\n" + BackAtTheStages);
        Assert.Contains(log, static line => line.StartsWith("[MATCH]") && line.EndsWith("played"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("tap CampaignChapterSceneUI.goNext\nwait CampaignStageSceneUI\n")]
    public void A_stage_is_rewarded_once_even_if_the_player_leaves_its_page_at_once(string back)
    {
        SignIn();
        Open(step: 2);
        Speak(static call => call.Db.Run("UPDATE stage SET clear_rewarded = 0 WHERE stage = ?1", Chapter * 1000 + 1));
        Speak(static call => call.Db.Run("UPDATE chapter SET cleared = 0 WHERE chapter = ?1", Chapter));
        Walk("wait CampaignChapterSceneUI\nseconds 1\ntap CampaignChapterSceneUI.goNext\nwait CampaignStageSceneUI\nkey Escape\nwait CampaignChapterSceneUI\n" + back + "seconds 2");
        Assert.DoesNotContain(log, static line => line.Contains("STAGE_CLEARREWARD Error"));
        Speak(static call => Assert.Equal(1, Stages.Cleared(call, Chapter)));
    }

    /// <summary>The player used to be told that his club wasn't good enough until he left the page.</summary>
    [Fact]
    public void A_chapter_opens_as_soon_as_the_club_has_become_good_enough()
    {
        SignIn();
        Speak(static call =>
        {
            Stages.Enter(call, 1);
            call.Db.Run("UPDATE chapter SET cleared = ?2, rewarded = 1 WHERE account = ?1", call.Account, Tables.Chapters[1].completeCount);
        });
        AppScene.Load(SceneType.CampaignScene, force: true);
        Walk("wait CampaignChapterSceneUI\nseconds 3");
        var next = CampaignManager.Inst.FindChapterBase(2)!;
        Assert.False(next.isEnterServer);
        long experience = TeamLevelTBL.GetDataByLevel(10)!.totalExp;
        Speak(call => call.Db.Run("UPDATE account SET experience = ?2 WHERE id = ?1", call.Account, experience));
        UserInfo.Inst.account.accountExp = experience;
        RefreshUI.Action(RefreshType.RefreshRating);
        Walk("seconds 3");
        Assert.True(next.isEnterServer);
    }

    [Fact]
    public void The_roster_that_was_chosen_for_a_stage_remains_after_its_box_closes()
    {
        SignIn();
        Speak(static call => call.Db.Run("INSERT INTO upgrade VALUES (1, 209000, NULL)"));
        GProtocol.OnSend_R_ROSTER_COPY(0, 1);
        Open(step: 1);
        Walk("wait CampaignChapterSceneUI\nseconds 1\ntap CampaignChapterSceneUI.goNext\nwait CampaignStageSceneUI\nseconds 2\ntap CampaignStageSceneUI.goNext\nwait CampaignStageBoxUI\nseconds 0.5");
        Press(Choice(), "OnClickRoster", "1");
        Walk("seconds 0.5\ntap RosterPreviewToolTipUI.OnClickChange\nseconds 3\nkey Escape\nseconds 0.5\ntap CampaignStageSceneUI.goNext\nwait CampaignStageBoxUI\nseconds 0.5");
        Assert.Equal(1, Choice().currRoster);

        RosterButtonsUI Choice() => host.World.FindAll<RosterButtonsUI>().Single(static choice => choice.Object.Shown);
    }

    /// <summary>The reliever keeps his place in the roster, and pitches as well as ever.</summary>
    [Fact]
    public void A_reliever_who_is_to_pitch_a_stage_is_not_called_weak()
    {
        SignIn();
        Open(step: 1);
        Walk("wait CampaignChapterSceneUI\nseconds 1\ntap CampaignChapterSceneUI.goNext\nwait CampaignStageSceneUI\nseconds 2\ntap CampaignStageSceneUI.goNext\nseconds 0.5\ntap StagePlayerUnitUI.change\nwait PlayerChangeBoxUI\nseconds 0.5");
        var reliever = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!.Object.GetAllBelow<PlayerChangeCardUI>(shownOnly: true).Find(static card => card.player?.mainPosition == PlayerPosition.RP)!;
        Press(reliever.Object);
        Walk("seconds 0.5\ntap PlayerChangeBoxUI.OnClickChange\nseconds 0.5");
        Assert.Equal((false, false), (MainUI.IsActiveUI(UI.MessageBox), MainUI.IsActiveUI(UI.PlayerChangeBoxUI)));
        Assert.Contains(reliever.player!.name, Sight.Text(host.World, "StagePlayerUnitUI.go_CardRoot", out _));
    }

    /// <summary>Only the bar at the top of the page used to remain.</summary>
    [Fact]
    public void A_player_who_receives_something_while_a_chapter_opens_can_go_on()
    {
        SignIn();
        AppScene.Load(SceneType.CampaignScene, force: true);
        Walk("wait CampaignChapterSceneUI.obj_Block");
        ((CampaignScene)AppScene.scene!).Adjust();
        Walk("tap CampaignChapterSceneUI.goNext\nwait CampaignStageSceneUI");
    }

    /// <summary>The menu covers the page, and the key closes whatever is on top.</summary>
    [Fact]
    public void Escape_closes_the_menu_before_it_leaves_the_page()
    {
        SignIn();
        Open(step: 1);
        Walk("""
            wait CampaignChapterSceneUI
            seconds 1
            tap MainBottomUI.OnToggleMenuOpen
            seconds 1
            key Escape
            seconds 1
            """);
        Assert.Equal((false, SceneType.CampaignScene), (MainBottomUI.instance!.isOpenMenu, AppScene.sceneType));
        Walk("key Escape\nscene LobbyScene");
    }

    [Fact]
    public void The_reward_of_a_stage_counts_for_its_own_chapter()
    {
        SignIn();
        Open(step: 2);
        Speak(static call =>
        {
            call.Db.Run("UPDATE chapter SET cleared = 0 WHERE account = ?1 AND chapter = ?2", call.Account, Chapter);
            call.Db.Run("UPDATE stage SET clear_rewarded = 0 WHERE account = ?1 AND stage = ?2", call.Account, Chapter * 1000 + 1);
        });
        Walk("wait CampaignChapterSceneUI\nseconds 1");
        GProtocol.OnSend_R_CAMPAIGN_STAGE_CLEARREWARD(Chapter * 1000 + 1);
        // In the meantime, the player is looking at another chapter.
        CampaignManager.Inst.SetCurrChapter(1);
        host.Step(10);
        Assert.Equal(1, CampaignManager.Inst.FindChapterBase(Chapter)!.clearStage);
        Assert.Equal("", Difference());
    }
}
