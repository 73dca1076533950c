/*
 * Runs a season from its creation to the post-season, with client and servers in one process. Open
 * creates the season through the pages and then sets its progress in the database, Begin goes on
 * to the box for ordering games, and Finish moves the servers' clock to the end of a game. The
 * tests combine these with scripts for Walk, with commands to the servers through Speak, and with
 * faults of the two connections. The order counts: data changed in the database only reaches the
 * screen after the scene is loaded again or an answer arrives.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Tours;
using Ballclub.Season;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>A player watches the games of his season, each of them to its end.</summary>
public sealed class WatchedSeasonTests : LeagueTest
{
    /// <summary>Opens the page of the season after so many rounds.</summary>
    void Open(int rounds, int team)
    {
        // The season has to be created by the pages first, because the statement below only
        // updates an existing row.
        SignIn();
        AppScene.Load(SceneType.SeasonScene, force: true);
        Walk("""
            wait SeasonTeamSceneUI
            seconds 1
            tap SeasonTeamSceneUI.OnClickNext
            wait SeasonLevelSceneUI
            seconds 0.5
            tap SeasonDifficultItemUI.OnClickItem
            wait SeasonDifficultBoxUI
            seconds 0.5
            tap SeasonDifficultBoxUI.OnClickCreate
            wait SeasonLobbySceneUI.btn_GameStart
            """);
        // The number of rounds counts those already played, so 1 leads to round 2. The club
        // decides whether that round is a game or a rest: 202101 plays in it, 202103 has its day
        // off.
        Speak(call => call.Db.Run("UPDATE season SET rounds = ?1, team = ?2", rounds, team));
        // The client still holds the season as it was created, so the page is loaded again to
        // fetch the changed row.
        AppScene.Load(SceneType.SeasonScene, force: true);
    }

    /// <summary>Opens the box in which games are ordered.</summary>
    void Begin(int rounds, int team)
    {
        Open(rounds, team);
        // The pauses let a page settle before it is pressed.
        Walk("wait SeasonLobbySceneUI\nseconds 1\ntap SeasonLobbySceneUI.OnClickPlayStart\nwait SeasonPlayCountBoxUI\nseconds 0.5");
    }

    /// <summary>Lets the clock play the rest of the game on the screen.</summary>
    void Finish()
    {
        // Eight seconds outlast the countdown, which the tests see from 4, so the game is under
        // way when the clock jumps.
        Walk("wait SeasonPlaySceneUI\nseconds 8");
        // An hour is more than a game needs, so all its remaining events are due at once.
        league.Passed += TimeSpan.FromHours(1);
    }

    [Fact]
    public void Nobody_can_join_a_game_that_is_over()
    {
        Begin(rounds: 1, team: 202101);
        Walk("tap SeasonPlayCountBoxUI.OnGameStart");
        Finish();
        // This is the last moment of the game.
        Walk("tap PlaySimulationUI.OnEnterAction\nwait MatchEndUI\nseconds 1.5");
        // The press came too late: neither the sign of joining nor the button may be there while
        // the result is shown.
        Assert.Null(Sight.Find(host.World, "SeasonPlaySceneUI.joining", out _));
        Assert.Null(Sight.Find(host.World, "PlaySimulationUI.btn_EnterAction", out _));
        // The order holds six games, so a second one follows, and that one can be joined again.
        Walk("see 2 of 6 in a row\nseconds 9\ntap PlaySimulationUI.OnEnterAction\nscene GamePlayScene");
    }

    [Fact]
    public void A_player_who_joins_before_the_game_begins_plays_its_first_pitch()
    {
        Begin(rounds: 1, team: 202101);
        // The player joins during the countdown, so the match opens only when it has run out.
        // Until then nothing may be marked as being played.
        Walk("tap SeasonPlayCountBoxUI.OnGameStart\nwait SeasonPlaySceneUI\nseconds 1\ntap PlaySimulationUI.OnEnterAction\nseconds 4.5");
        Assert.Null(Sight.Find(host.World, "PlaySimulationUI.go_Playing", out _));
        Walk("scene GamePlayScene");
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == Match.GameStateType.Ready2Hit, 60));
        var game = TheMatch.gameMgr!;
        // All counters still stand at their beginning: first inning, first half, no outs, the
        // first batter, and no batter faced by the pitcher.
        Assert.Equal((1, 0, 0, 0, 0), (game.gameInfo.inning, (int)game.gameInfo.inningType, game.gameInfo.outCount, game.awayTeam.curBattingOrder, game.awayTeam.pitcher!.recorder!.GetRecord(PitcherRecord.Type.OpponentBat)));
    }

    /// <summary>The player returns to a countdown that is already running, and plays the game himself.</summary>
    [Fact]
    public void Each_game_has_its_whole_countdown_however_the_last_one_began()
    {
        Begin(rounds: 1, team: 202101);
        Walk("tap SeasonPlayCountBoxUI.OnGameStart\nsee Starts in 4\nsee Starts in 2");
        // Loading the scene in the middle of the countdown imitates the return. It has to go on at
        // 1 and not start over at 4.
        AppScene.Load(SceneType.SeasonScene, force: true);
        // The limits for waiting differ because a whole match takes far longer than a change of
        // scenes. The last line checks that the next game starts from 4 again.
        Walk("wait SeasonPlaySceneUI\nsee Starts in 1\ntap PlaySimulationUI.OnEnterAction\nwithin 60\nscene GamePlayScene\nwithin 60\nwait MatchGameScoreBoardUI\nwithin 6000\nplay match\nwithin 60\nscene SeasonScene\nwithin 60\nsee 2 of 6 in a row\nsee Starts in 4");
    }

    /// <summary>His club either plays or rests in this round.</summary>
    [Theory]
    [InlineData(202101, "tap SeasonLobbySceneUI.OnClickPlayStart\nwait SeasonPlayCountBoxUI\nseconds 0.5\ntap SeasonPlayCountBoxUI.OnGameStart\nsee can't be reached\nwait SeasonPlaySceneUI")]
    [InlineData(202103, "see can't be reached\nsee Round 3")]
    public void When_the_match_server_is_back_the_player_gets_to_his_season(int team, string way)
    {
        Open(rounds: 1, team);
        // The refusal begins before the page connects to the match, so the first attempt has to
        // fail. After 5 seconds it succeeds without any press.
        league.Match.Refuse(5);
        Walk($"wait SeasonLobbySceneUI\nseconds 1\n{way}");
    }

    /// <summary>Each attempt only concerns the connection to the match.</summary>
    [Fact]
    public void A_missing_match_server_is_reported_once_and_other_answers_are_still_waited_for()
    {
        Open(rounds: 1, team: 202103);
        // 30 seconds outlast the whole test, so no attempt to reach the match succeeds while the
        // other answer is awaited.
        league.Match.Refuse(30);
        // The three seconds let the first toast disappear, so one seen later would be a second
        // report.
        Walk("see can't be reached\nseconds 3");
        // The answer is held back for 7 seconds, and the loop looks for 6, so the sign of waiting
        // has to stay up throughout.
        league.Game.Stall(7);
        GProtocol.OnSend_R_SEASON_LOAD();
        for (int i = 0; i < 60 * 6; i++)
        {
            host.Step();
            Assert.Equal((true, false), (WaitingUI.main!.isActive, ToastUI.main!.isActive));
        }
    }

    [Fact]
    public void A_day_off_is_shown_while_the_other_clubs_play()
    {
        Open(rounds: 1, team: 202103);
        // The other clubs' games end the round without the player, and the button for the next
        // game comes back by itself.
        Walk("see Day off\nsee Round 2\nwait SeasonLobbySceneUI.btn_GameStart\nsee Round 3");
        Assert.Null(Sight.Find(host.World, "SeasonLobbySceneUI.go_DayOff", out _));
    }

    /// <summary>The day off lasts a second, and reaching the match server may take longer.</summary>
    [Fact]
    public void A_day_off_that_ends_before_the_player_arrives_leads_to_the_next_round()
    {
        Open(rounds: 1, team: 202103);
        // Waits only until the connection to the match exists, so that the round can end before
        // the client learns of it.
        Assert.True(host.StepUntil(static () => Net.SocketNetwork(SERVER_TYPE.ASERVER) != null));
        league.Rests = true;
        // Two seconds are longer than the day off. The round is then settled by hand while the
        // servers rest, so the client hears nothing of it until they go on.
        host.Step(60 * 2);
        Speak(static call => Servers.Games.Matches.Settle(call, Match.GameMode.Season));
        league.Rests = false;
        Walk("wait SeasonLobbySceneUI.btn_GameStart\nsee Round 3");
    }

    /// <summary>The club rests in the last round, so the others finish the season without it.</summary>
    [Fact]
    public void The_last_result_is_shown_before_the_season_goes_on_by_itself()
    {
        Begin(rounds: 8, team: 202104);
        // With 8 rounds played, round 9 is the club's last game. The slider is drawn to the left
        // to order just that one.
        Walk("drag SeasonPlayCountBoxUI.slider -300 0\nsee Rounds: 1\ntap SeasonPlayCountBoxUI.OnGameStart");
        Finish();
        Walk("wait MatchEndUI\nseconds 1.8");
        // The result has to be on the screen before the awards come, and its mark must be gone
        // once they are there.
        Assert.True(MatchEndUI.isOver);
        Walk("wait SeasonAwardSceneUI");
        Assert.False(MatchEndUI.isOver);
    }

    /// <summary>
    /// The player has skipped the other trophies, which come by mail. Their pages used to request them
    /// without success and then led nowhere.
    /// </summary>
    [Fact]
    public void The_last_trophy_ends_the_awards()
    {
        Begin(rounds: 8, team: 202104);
        Walk("drag SeasonPlayCountBoxUI.slider -300 0\ntap SeasonPlayCountBoxUI.OnGameStart");
        Finish();
        Walk("wait SeasonAwardSceneUI\nseconds 1\ntap SeasonAwardSceneUI.OnClickNext\nseconds 0.5");
        // Requests one trophy directly, which takes the season past this phase while the award
        // pages are still open. The pages after it then have nothing left to request.
        GProtocol.OnSend_R_SEASON_PANNENTRACE_TROPHY_REWARD(SeasonTrophyReward.TrophyType.SLUGGER);
        // The comparison relies on the order of the phases in SeriesType, where later ones have
        // higher values.
        Assert.True(host.StepUntil(static () => SeasonManager.Inst.seriesType > SeriesType.PENNANT_RACE_TROPHY));
        Walk("answer ItemReceiveBoxUI.btnOK\nseconds 0.5");
        // The remaining pages must each lead on by their button alone, up to the last trophy
        // before Max.
        for (var type = SeasonTrophyReward.TrophyType.ERA; type < SeasonTrophyReward.TrophyType.Max; type++) Walk("answer AwardPlayerRankGroupUI.btn_Next\nseconds 0.5");
        Assert.Null(Sight.Find(host.World, "SeasonAwardSceneUI", out _));
    }

    [Fact]
    public void Boxes_about_the_season_close_when_a_game_changes_their_data()
    {
        Begin(rounds: 1, team: 202101);
        Walk("tap SeasonPlayCountBoxUI.OnGameStart\nwait SeasonPlaySceneUI\nseconds 8\ntap SeasonTeamScoreUI.OnClickTeamRank\nwait SeasonRankViewBoxUI\nseconds 0.5");
        // The place of the bottom menu is noted before the shop opens, to compare it after the
        // ranking box has closed.
        int menu = MainBottomUI.instance!.Object.Index;
        MainUI.ActiveUI<ShopBoxUI>(eUIRootType.Camera, UI.ShopBoxUI, new UIResc("Shop", "ShopBoxUI"), 8500);
        // The end of the game changes the standings, so the ranking box would show old data if it
        // stayed open.
        league.Passed += TimeSpan.FromHours(1);
        Assert.True(host.StepUntil(static () => !MainUI.IsActiveUI(UI.SeasonRankViewBoxUI)));
        // Closing a box beneath the shop must not move the menu to another layer.
        Assert.Equal(menu, MainBottomUI.instance.Object.Index);
        Assert.True(host.StepUntil(static () => !MatchEndUI.isOver, 15));
    }

    [Fact]
    public void After_choosing_another_roster_during_a_game_the_first_one_can_be_chosen_again()
    {
        Begin(rounds: 1, team: 202101);
        Speak(static call => call.Db.Run("INSERT INTO upgrade VALUES (1, 209000, NULL)"));
        // Copies roster 0 to roster 1, so that there is a second one with players to choose.
        GProtocol.OnSend_R_ROSTER_COPY(0, 1);
        Walk("seconds 0.5\ntap SeasonPlayCountBoxUI.OnGameStart\nwait SeasonPlaySceneUI\nseconds 8\ntap SeasonMenuUI.OnClickRosterOpen\nseconds 0.5");
        // Choosing 1 and then 0 covers the way back, since the season began with roster 0.
        foreach (int roster in (int[])[1, 0])
        {
            Press(MainUI.GetUI<SeasonSceneUI>(UI.SeasonScene)!.Object.GetAllBelow<RosterButtonsUI>(shownOnly: true).Single(), "OnClickRoster", $"{roster}");
            Walk("seconds 0.5\ntap RosterPreviewToolTipUI.OnClickChange\nseconds 0.5");
            Assert.Equal(roster, SeasonManager.Inst.seasonInfo.playRosterNo);
        }
    }

    [Fact]
    public void Copying_another_roster_over_the_present_one_shows_its_pitcher()
    {
        Open(rounds: 1, team: 202101);
        Speak(static call => call.Db.Run("INSERT INTO upgrade VALUES (1, 209000, NULL)"));
        Walk("wait SeasonLobbySceneUI\nseconds 1");
        GProtocol.OnSend_R_ROSTER_COPY(0, 1);
        Walk("seconds 0.5");
        var pitchers = UserTeamManager.Inst.FindRoster(0)!.GetLineupPitchers();
        // Finds which of the roster's pitchers the page names at present. If it named none, the
        // index would be -1 and the next use would throw.
        int turn = pitchers.FindIndex(card => Starters().Contains(card.name));
        // Any other pitcher will do, so the first is taken, or the second if the first is the one
        // shown.
        var other = pitchers[turn == 0 ? 1 : 0];
        GProtocol.OnSend_R_LINEUP_SWAP_PLAYER(1, pitchers[turn].uniqueID, other.uniqueID);
        Walk("seconds 0.5");
        // The exchange was made in roster 1, so the page, which shows roster 0, must not change
        // yet. This also proves that the name found at the end comes from the copy.
        Assert.DoesNotContain(other.name, Starters());
        GProtocol.OnSend_R_ROSTER_COPY(1, 0);
        Walk("seconds 0.5");
        Assert.Contains(other.name, Starters());

        // Only visible cards count, as hidden ones could still carry the names of earlier players.
        string Starters() => string.Join('\n', host.World.FindAll<SeasonCardItemUI>().Where(static place => place.Object.Shown).SelectMany(static place => place.Object.GetAllBelow<Ballclub.Platform.Canvas.Label>(shownOnly: true)).Select(static label => label.PlainText));
    }

    [Fact]
    public void The_balloon_about_a_batter_closes_when_he_is_replaced()
    {
        Begin(rounds: 1, team: 202101);
        Walk("tap SeasonPlayCountBoxUI.OnGameStart\nwait SeasonPlaySceneUI\nseconds 8\ntap PlaySimulCardUI.batter\nwait SeasonBatterRecordToolTipUI");
        // The name is remembered because the balloon belongs to this batter. The wait ends as soon
        // as the card shows another one.
        string? name = Sight.Text(host.World, "PlaySimulCardUI.batter", out _);
        Assert.True(host.StepUntil(() => Sight.Text(host.World, "PlaySimulCardUI.batter", out _) != name, 60));
        Assert.Null(Sight.Find(host.World, "SeasonBatterRecordToolTipUI", out _));
    }

    [Fact]
    public void A_season_that_was_cleared_before_promises_no_first_reward()
    {
        Open(rounds: 1, team: 202101);
        // One clear is recorded after the season was created, and loading the scene again brings
        // it to the client.
        Speak(static call => call.Db.Run("UPDATE difficulty SET clears = 1"));
        AppScene.Load(SceneType.SeasonScene, force: true);
        Walk("wait SeasonLobbySceneUI\nseconds 1\ntap SeasonMenuUI.OnOpenClearBox\nwait SeasonClearBoxUI\nseconds 0.5");
        Assert.Equal(Manage.Utility.GetString(TextId.ClearReward), Sight.Text(host.World, "SeasonClearBoxUI.label_Reward", out _));
    }

    [Fact]
    public void A_card_that_reaches_a_level_through_a_game_is_marked_when_the_reward_is_taken()
    {
        Begin(rounds: 1, team: 202101);
        // Each card is set one point below its next level, so that even a small reward takes it
        // over. For a level that needs 100 points, it would stand at 99.
        foreach (var card in CardManager.Inst.cards.cards) card.SetExp(card.expData!.nextExp - 1);
        // No such notice may exist beforehand, or the one found at the end would prove nothing.
        Assert.Null(NoticeManager.Inst.Find(NType.nPLAYER_UP));
        Walk("drag SeasonPlayCountBoxUI.slider -300 0\nsee Rounds: 1\ntap SeasonPlayCountBoxUI.OnGameStart");
        Finish();
        Walk("""
            wait SeasonLobbySceneUI.btn_GameStart
            seconds 1
            tap SeasonMenuUI.btn_Pennant
            wait SeasonRoundBoxUI
            seconds 0.6
            tap SeasonRoundItemUI.OnClickReward
            wait SeasonRoundRewardBoxUI
            seconds 1
            """);
        // A missing notice fails here as well, since a comparison with null is false.
        Assert.True(NoticeManager.Inst.Find(NType.nPLAYER_UP)?.lstData.Count >= 10);
    }

    [Fact]
    public void Rewards_of_several_games_can_be_taken_from_their_rows()
    {
        Begin(rounds: 1, team: 202101);
        Walk("tap SeasonPlayCountBoxUI.OnGameStart");
        Finish();
        Walk("see 2 of 6 in a row");
        // The second game follows by itself within the same order, so nothing has to be pressed
        // between the two.
        Finish();
        Walk("see 3 of 6 in a row\nseconds 1\ntap SeasonMenuUI.btn_Pennant\nwait SeasonRoundBoxUI");
        // The box with the rows stays open, and each reward is taken and confirmed before the next
        // row is pressed.
        for (int i = 0; i < 2; i++)
        {
            Walk("seconds 0.6\ntap SeasonRoundItemUI.OnClickReward\nwait SeasonRoundRewardBoxUI\nseconds 0.6\ntap SeasonRoundRewardBoxUI.btnOK\nseconds 0.6");
            Assert.False(MainUI.IsActiveUI(UI.SeasonRoundRewardBoxUI));
        }
        // With both rewards taken, the count of the notice is 0 and the search for another reward
        // finds nothing.
        Assert.Equal((0, null), (NoticeManager.Inst.Find(NType.nSEASON_PENNANTRACE)!.getCount, SeasonMenuUI.FindReward(Season.SeriesType.PENNANT_RACE)));
    }

    [Fact]
    public void Rounds_with_a_reward_stay_marked_while_the_next_one_is_played()
    {
        Begin(rounds: 1, team: 202101);
        Walk("tap SeasonPlayCountBoxUI.OnGameStart");
        Finish();
        Walk("see 2 of 6 in a row");
        // Leaving and returning makes the client build its marks from freshly loaded data while
        // the second game is running.
        AppScene.Load(SceneType.LobbyScene, force: true);
        Walk("wait LobbySceneUI\nseconds 1");
        AppScene.Load(SceneType.SeasonScene, force: true);
        Walk("wait SeasonPlaySceneUI\nseconds 1");
        Assert.NotNull(Sight.Find(host.World, "SeasonMenuUI.go_RewardDot", out _));
    }

    void OpenPlayOff()
    {
        // Ten rounds are the whole pennant race, so closing it opens the play-off.
        Open(rounds: 10, team: 202101);
        Speak(call =>
        {
            // The awards are closed on the season in memory, and Save then writes it back. The
            // scene is loaded only afterwards, so the client starts in the new phase.
            var season = ClubSeason.Of(call);
            Awards.Close(call, season);
            season.Save(call);
            // Equipment that is good enough to win the play-off.
            call.Db.Run("INSERT INTO stuff (account, stuff, wearer, bonuses) SELECT DISTINCT account, 611, card, x'0028012802280328042805280628072808280928' FROM lineup WHERE card > 0");
        });
        AppScene.Load(SceneType.SeasonScene, force: true);
    }

    /// <summary>The connection to the game server is slow, but the one to the match server isn't.</summary>
    [Fact]
    public void A_play_off_game_that_arrives_before_its_bracket_is_shown_with_it_and_stays()
    {
        OpenPlayOff();
        // A game has to be running before the scene is left, so that the match server has
        // something to send on the return.
        Walk("wait SeasonLobbySceneUI\nseconds 1\ntap SeasonLobbySceneUI.OnClickPlayStart\nwait SeasonPlayCountBoxUI\nseconds 0.5\ntap SeasonPlayCountBoxUI.OnGameStart\nwait SeasonPlaySceneUI\nseconds 1");
        AppScene.Load(SceneType.LobbyScene, force: true);
        Walk("wait LobbySceneUI\nseconds 1");
        // Only the answers of the game server are delayed, so the match arrives about a second
        // before the bracket it belongs to.
        league.Game.Weaken(seconds: 60, delay: 1);
        AppScene.Load(SceneType.SeasonScene, force: true);
        // The page is awaited twice, four seconds apart, because the late bracket must not replace
        // the running game.
        Walk("wait SeasonPlaySceneUI\nseconds 4\nwait SeasonPlaySceneUI");
        // A club number of 0 in the log would mean that teams were looked up before the bracket
        // was there.
        Assert.DoesNotContain(log, static line => line.Contains("team.id(0)"));
    }

    [Fact]
    public void Watched_games_of_the_post_season_match_the_data_of_the_servers()
    {
        OpenPlayOff();
        // First a single game. The other play-off must also have gone on.
        Order("drag SeasonPlayCountBoxUI.slider -300 0\n");
        Watch();
        Compare();
        // The record that a match shows before its first pitch.
        Assert.True(MatchNews.Of(GameMode.Season).StandingOf(new TeamInfo { teamTID = SeasonManager.Inst.myTeamID }) is { draw: 0 } standing && standing.win + standing.lose == 1);
        Order("");
        // The first game was watched on its own, so at most two more follow. The loop ends early
        // if two wins already decide the series, and the next line requires that the club has
        // reached the final.
        for (int game = 1; game < 3 && SeasonManager.Inst.seriesType == SeriesType.POSTSEASON_PLAYOFF; game++) Watch();
        Assert.Equal(SeriesType.POSTSEASON_FINAL, SeasonManager.Inst.seriesType);
        Compare();

        // The club's places in the bracket lead to the games of the present series.
        Walk("tap SeasonLobbySceneUI.OnOpenTournamentBox\nwait SeasonTournamentBoxUI\nseconds 0.5");
        // The list is completed before the first press, because each press opens and closes boxes
        // while the loop runs.
        foreach (var place in MainUI.GetUI<SeasonTournamentBoxUI>(UI.SeasonTournamentBoxUI)!.Object.GetAllBelow<SeedTeamItemUI>(shownOnly: true).Where(static place => place.teamID == SeasonManager.Inst.myTeamID).ToList())
        {
            Press(place, "OnClickRound");
            Walk("wait SeasonPostRoundBoxUI\nsee Final games\nseconds 0.5\ntap SeasonPostRoundBoxUI.OnClickOk\nseconds 0.5");
        }

        // The text is put in front of the last tap: a drag orders a single game, and an empty text
        // keeps the number that the box suggests.
        void Order(string count) => Walk($"wait SeasonLobbySceneUI\nseconds 1\ntap SeasonLobbySceneUI.OnClickPlayStart\nwait SeasonPlayCountBoxUI\nseconds 0.5\n{count}tap SeasonPlayCountBoxUI.OnGameStart");

        void Watch()
        {
            Finish();
            Assert.True(host.StepUntil(static () => MatchEndUI.isOver, 60));
            // Leaves time for the result to disappear and for the next game or the lobby to
            // appear.
            Walk("seconds 9");
        }

        void Compare()
        {
            Walk("wait SeasonLobbySceneUI.btn_GameStart");
            // The first bracket has grown through the news of watched games. The second comes from
            // loading everything again, so a difference shows news that was lost or applied
            // wrongly.
            string seen = Bracket();
            AppScene.Load(SceneType.SeasonScene, force: true);
            Walk("wait SeasonLobbySceneUI.btn_GameStart\nseconds 1");
            Assert.Equal(Bracket(), seen);
        }

        // Puts clubs, records, end and winner of each pairing into one text, so that a failed
        // comparison shows where they differ.
        static string Bracket() => string.Join('\n', SeasonManager.Inst.postSeason.dicSeed.Values.Select(static seed =>
            $"{string.Join(" - ", seed.lstTeam.Select(static team => $"{team.teamID} {team.winCount}/{team.loseCount}/{team.drawCount}"))}, {seed.isEnd}, {seed.victoryTeam}"));
    }
}
