/*
 * Plays through ranked matches from the first page to the result, against a league of servers that
 * runs inside the test. A test usually signs in, calls Open, changes rows of the database through
 * Speak, and controls the game with the scripts of Walk. It then compares the screen and the
 * client's managers with the database. Tests that break the game connection sign in with an
 * AppNetwork. Open has to be called again when the client should load rows that were changed
 * behind its back.
 */
using System.Numerics;
using Ballclub.Net;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Unit;

namespace Ballclub.Tests;

/// <summary>The first page of ranked matches, and the requests that it sends by itself.</summary>
public sealed class RankedTests : LeagueTest
{
    static List<Ranker> Ranking => PvpMatchManager.Inst.rankingList.lstRanker;

    void Open()
    {
        // Loading is forced, so this also works as a reload if the page is already open. It
        // returns only when the page is visible and the ranking has arrived; otherwise, the test
        // fails with the last lines of the log.
        AppScene.Load(SceneType.PvpMatchScene, force: true);
        Assert.True(host.StepUntil(() => host.World.FindAll<PvpMatchLobbySceneUI>().Any(static page => page.Object.Shown) && Ranking.Count > 0), string.Join('\n', log.TakeLast(5)));
    }

    [Fact]
    public void The_ranking_scrolls_to_its_end_and_requests_each_page_once()
    {
        SignIn();
        Open();
        int pages = 0, managers = 0;
        Speak(call => managers = (int)call.Db.Value<long>("SELECT count(*) FROM ranking"));
        // Counts the answers from here on. The first page has already arrived in Open, so it isn't
        // included. The same key is used below to remove the notice.
        PacketHandler.PacketNotice(PROTOCOL_TYPE.A_PVP_RANKING, UI.LobbyScene, () => pages++);
        int first = Ranking.Count;
        var view = host.World.FindAll<PvpMatchRankerGroupUI>().Single().Object.Find("uiScrollRect")!.Get<UnitScrollRectUI>()!.scrollRect!;
        for (int i = 0; i < 3000; i++)
        {
            view.SetContentPosition(view.Content!.Position + new Vector2(0, 60));
            host.Step();
        }
        PacketHandler.PacketDelete(PROTOCOL_TYPE.A_PVP_RANKING, UI.LobbyScene);
        // If the first page contained everybody, scrolling would request nothing and the test
        // would prove little.
        Assert.True(managers > first);
        // Ranks from 1 without gaps or repetitions show that no page was skipped or added twice.
        Assert.Equal(Enumerable.Range(1, managers), Ranking.Select(static ranker => ranker.rank));
        Assert.Equal(managers, ((InfiniteScrollRect)view).mLastIndex);
        // The last page is empty, which is the only sign that there are no more.
        Assert.Equal(managers / first + (managers % first > 0 ? 1 : 0), pages);
    }

    [Fact]
    public void Free_matches_that_are_due_are_requested_once()
    {
        SignIn();
        Open();
        // This also has to work if the page has stayed open since the last time.
        for (int time = 0; time < 2; time++)
        {
            // The server and the client are both told that there are no tickets and that new ones
            // are due in 5 seconds. The client's timer and the server's date have to agree, or the
            // request would come too early to bring any.
            Speak(static call => call.Db.Run("UPDATE ranked SET tickets = 0, tickets_due = ?2 WHERE account = ?1", call.Account, call.Now.Date.AddSeconds(5).ToOADate()));
            PvpMatchManager.Inst.info.SetTicker(0);
            PvpMatchManager.Inst.info.ticketTime.Active(5);
            double begin = Time.RealNow;
            List<double> asked = [];
            for (bool waits = false; Time.RealNow < begin + 12;)
            {
                host.Step();
                bool isAsked = Packet.IsLock(PROTOCOL_TYPE.R_PVP_REFILL_COUNT);
                // The lock stays set for as long as an answer is awaited, so only the change from
                // free to locked counts as a new request.
                if (isAsked && !waits) asked.Add(Time.RealNow - begin);
                waits = isAsked;
            }
            // There has to be exactly one request in 12 seconds, and it must not come before the
            // tickets are due.
            Assert.InRange(Assert.Single(asked), 5, 6.1);
            Assert.True(PvpMatchManager.Inst.ticketCount > 0);
        }
    }

    /// <summary>Everything that raises the rating can be reached from these pages.</summary>
    [Fact]
    public void A_stronger_club_is_shown_on_every_ranked_page()
    {
        SignIn();
        Open();
        Speak(static call => call.Db.Run("UPDATE ranked SET score = 90000, win = 1"));
        Open();
        Walk("seconds 1");
        Grow();
        var mine = host.World.FindAll<PvpMatchRankerItemUI>().Single(static row => row.Object.Shown && row.uID == UserInfo.Inst.accountID);
        // The label separates thousands with commas, which the calculated rating doesn't have.
        Assert.Equal(Rating(), mine.Object.GetAllBelow<Label>(shownOnly: true).Single(static label => label.Object.Name == "label_Rating").PlainText.Replace(",", ""));
        Walk("seconds 1\ntap PvpMatchLobbySceneUI.OnClickMating\nwait PvpMatchingSceneUI\nseconds 1");
        Grow();
        Assert.Equal(Rating(), Sight.Text(host.World, "PvpMatchInfoGroupUI.label_Rating", out _)?.Replace(",", ""));
        // The same applies to the second roster.
        Assert.Equal(2, Missing());
        // The row opens a place for the second roster, and the copy of roster 0 fills it. One
        // image fewer is then left on the buttons.
        Speak(static call => call.Db.Run("INSERT INTO upgrade VALUES (1, 209000, NULL)"));
        GProtocol.OnSend_R_ROSTER_COPY(0, 1);
        Walk("seconds 0.5");
        Assert.Equal(1, Missing());

        // Counts the images that are visible on the buttons of the rosters. Each stands for a
        // roster that the player doesn't have.
        int Missing() => Enumerable.Range(1, 3).Count(i => Sight.Find(host.World, $"RosterButtonsUI.img_Rosters[{i}]", out _) != null);
        static string Rating() => $"{Manage.Rating.Utility.GetRatingByTeamManage()}";

        // Raises the club by one level on the client alone. The check in the middle ensures that
        // the rating really changes, and the refresh tells the open pages about it.
        static void Grow()
        {
            string before = Rating();
            UserInfo.Inst.account.accountExp = TeamLevelTBL.GetDataByLevel(UserInfo.Inst.accountLevel + 1)!.totalExp;
            Assert.NotEqual(before, Rating());
            RefreshUI.Action(RefreshType.RefreshRating);
        }
    }

    [Fact]
    public void A_ticket_that_comes_by_mail_opens_the_way_to_the_opponents()
    {
        SignIn();
        Open();
        // Dates are stored as numbers of days, and 99999 lies in the year 2173. So no free ticket
        // can arrive during the test and hide the one from the mail.
        Speak(static call => call.Db.Run("UPDATE ranked SET tickets = 0, tickets_due = 99999"));
        Open();
        // The image covers the button while there is no match left. It has to be visible here so
        // that its absence at the end means something.
        Walk("seconds 1\ntap PvpMatchLobbySceneUI.OnClickMating\nwait PvpMatchMatchingItemUI.img_BtnBG\nseconds 1");
        Speak(static call => call.Db.Run("INSERT INTO mail VALUES (101, ?1, 10, 44000, NULL, '', 0); INSERT INTO enclosure SELECT 101, ?2, 1301, 1 FROM account WHERE id = ?1", call.Account, (int)PackageContentType.Item));
        GProtocol.OnSend_R_MAIL_LIST(1);
        Walk("seconds 0.5");
        // The ticket only counts once the mail has been received. The list alone doesn't add it.
        GProtocol.OnSend_R_MAIL_RECV([101]);
        Walk("seconds 0.5");
        Assert.Equal(1, PvpMatchManager.Inst.challengeCount);
        Assert.Null(Sight.Find(host.World, "PvpMatchMatchingItemUI.img_BtnBG", out _));
    }

    /// <summary>The match is about to open. A second press would only lead to a message that he has no match left.</summary>
    [Fact]
    public void A_double_press_starts_the_last_match_without_a_message()
    {
        SignIn();
        Open();
        Speak(static call => call.Db.Run("UPDATE ranked SET tickets = 1 WHERE account = ?1", call.Account));
        // Gives the client the same single ticket as the row above, since the page was loaded
        // before the change.
        PvpMatchManager.Inst.info.SetTicker(1);
        Walk("wait PvpMatchLobbySceneUI\nseconds 1\ntap PvpMatchLobbySceneUI.OnClickMating\nwait PvpMatchingSceneUI\nseconds 1");
        // Presses the button again and again until the page of the match appears, so at least one
        // press may come after the last ticket was used.
        for (int i = 0; i < 600 && Sight.Find(host.World, "PvpMatchPlaySceneUI", out _) == null; i++)
        {
            // A result of null means that the button can be touched at this place. While it is
            // covered or gone, the loop only lets time pass.
            if (Sight.Touch(host.World, "PvpMatchMatchingItemUI.OnClickPlay", out var place) == null)
            {
                Touches.Set(new Touch(0, TouchPhase.Began, place));
                host.Step();
                Touches.Set(new Touch(0, TouchPhase.Ended, place));
            }
            host.Step();
            // Checked after each round, because a toast could disappear again before the match
            // opens.
            Assert.False(MessageBoxUI.main is { isActive: true } || ToastUI.main is { isActive: true });
        }
        Walk("wait PvpMatchPlaySceneUI\nseconds 1\ntap PlaySimulationUI.OnEnterAction");
    }

    /// <summary>
    /// A season ended while he was choosing an opponent. It brings new opponents, but he is already on his way to a match.
    /// </summary>
    [Fact]
    public void New_opponents_that_arrive_late_do_not_close_a_match()
    {
        SignIn();
        Open();
        Walk(ToRankedMatch);
        // Requests opponents although the match is already open. The answer arrives within the
        // next two seconds, after which the page of the match must still be there.
        PvpMatchingScene.OnSendMatchTeamList();
        Walk("seconds 2\nwait PvpMatchPlaySceneUI");
    }

    [Fact]
    public void The_new_rank_is_shown_even_if_the_player_leaves_the_final_score()
    {
        SignIn();
        Open();
        WatchMatch();
        // Leaves the final score before the new rank was shown. The popup has to follow him to the
        // ranked page.
        Open();
        Walk("wait EffectPvpFluctuateBoxUI\nseconds 3\ntap EffectPvpFluctuateBoxUI.OnClose\nseconds 1");
        Assert.False(EventActionManager.Inst.isPlaying);
    }

    [Fact]
    public void After_watching_a_match_to_its_end_the_player_can_start_the_next_one()
    {
        SignIn();
        Open();
        WatchMatch();
        Walk("wait EffectPvpFluctuateBoxUI\nseconds 3\ntap EffectPvpFluctuateBoxUI.OnClose");
        Walk(ToRankedMatch);
        // Exactly one match is running: the new one. The watched match must have been removed, or
        // there would be two.
        Assert.Equal(1, Number("SELECT count(*) FROM running"));
    }

    /// <summary>The match may be over when he arrives.</summary>
    [Theory]
    [InlineData(0, "wait PvpMatchPlaySceneUI")]
    [InlineData(1, "wait PvpMatchLobbySceneUI.btnMatching")]
    public void When_the_match_server_is_back_the_player_gets_to_his_match_or_its_result(int hours, string end)
    {
        SignIn();
        Open();
        Walk("seconds 1\ntap PvpMatchLobbySceneUI.OnClickMating\nwait PvpMatchingSceneUI\nseconds 1");
        // The server of the matches turns the client away, so the press leads to a message
        // although the match has been created.
        league.Match.Refuse(4);
        Walk("tap PvpMatchMatchingItemUI.OnClickPlay\nsee can't be reached");
        league.Passed += TimeSpan.FromHours(hours);
        Walk(end);
        // The number of hours is also the number of results: after none the match is still
        // running, and after one hour it is over and counts once, whether won, lost or drawn.
        Assert.Equal(hours, PvpMatchManager.Inst.info.win + PvpMatchManager.Inst.info.lose + PvpMatchManager.Inst.info.draw);
    }

    /// <summary>
    /// Lets a match run to its end without playing it. Each frame moves the league's clock by a
    /// whole second, so the loop covers an hour of the match at most, and the check at the end
    /// fails if that wasn't enough.
    /// </summary>
    void WatchMatch()
    {
        Walk(ToRankedMatch);
        Walk("seconds 8");
        for (int i = 0; i < 60 * 60 && !MatchEndUI.isOver; i++)
        {
            league.Passed += TimeSpan.FromSeconds(1);
            host.Step();
        }
        Assert.True(MatchEndUI.isOver);
    }

    [Fact]
    public void The_score_of_a_played_match_is_shown_before_the_new_rank_and_only_once()
    {
        SignIn();
        Open();
        Walk(ToRankedMatch);
        Walk("seconds 8");
        // Moves more slowly than WatchMatch, so that the match doesn't end by accident. It stops
        // when playInning reaches 8, which leaves only the rest to be played.
        for (int i = 0; i < 60 * 60 && PvpMatchManager.Inst.matchDataMgr!.gameLoader.playInning < 8; i++)
        {
            league.Passed += TimeSpan.FromSeconds(0.1);
            host.Step();
        }
        Walk("tap PlaySimulationUI.OnEnterAction\nwithin 60\nscene GamePlayScene\nwithin 60\nwait MatchGameScoreBoardUI\nwithin 6000\nplay match");
        int uncovered = 0;
        bool IsRankShown() => host.World.FindAll<EffectPvpFluctuateBoxUI>().Any(static box => box.isActiveInHierarchy);
        Assert.True(host.StepUntil(() =>
        {
            bool isRankShown = IsRankShown();
            // Counts the frames in which the score is visible and the new rank doesn't cover it
            // yet. At 60 frames a second, it has to stay readable for 2 to 8 seconds.
            if (!isRankShown && host.World.FindAll<MatchEndUI>().Any(static end => end.Object.Find("score")!.Shown)) uncovered++;
            return isRankShown;
        }, 30));
        Assert.InRange(uncovered / 60f, 2, 8);
        Walk("seconds 3\ntap EffectPvpFluctuateBoxUI.OnClose");
        // Fifteen more seconds, in which the new rank must not appear a second time.
        host.Step(15 * 60);
        Assert.False(IsRankShown());
    }

    [Fact]
    public void A_match_that_is_left_is_played_to_its_end()
    {
        SignIn();
        Open();
        Walk(ToRankedMatch);
        Walk("tap PvpMatchPlaySceneUI.OnClickBack\nscene LobbyScene");
        // Leaving makes the server finish the match at once, so no row is left among the running
        // ones.
        Assert.Equal(0, Number("SELECT count(*) FROM running"));
    }

    [Fact]
    public void The_next_match_has_its_whole_countdown_even_if_the_last_one_was_left_before_it_began()
    {
        SignIn();
        Open();
        // Leaves in the middle of the countdown. If its state survived, the next match would go on
        // from there and never show the 4 below.
        Walk($"{ToRankedMatch}\nsee Starts in 2");
        MatchServerLink.Leave();
        host.Step(10);
        Open();
        Walk($"{ToRankedMatch}\nsee Starts in 4");
    }

    /// <summary>Otherwise, he would have to leave the match with his next press.</summary>
    [Fact]
    public void Nobody_joins_a_match_while_the_notice_of_a_lost_connection_is_open()
    {
        SignIn(new AppNetwork());
        Open();
        Walk($"{ToRankedMatch}\nseconds 8\ntap PlaySimulationUI.OnEnterAction\nseconds 2");
        league.Game.Die(tellsClient: true);
        // The notice stays open for 8 seconds, in which the game must not enter the match behind
        // it. After the tap it has to enter and to stay there, and the match must still be
        // running.
        Walk("wait NetworkUI\nseconds 8\ntap NetworkUI.OnClickTouch\nwithin 60\nscene GamePlayScene\nseconds 5");
        Assert.Equal((SceneType.GamePlayScene, 1), (AppScene.sceneType, Number("SELECT count(*) FROM running")));
    }

    [Fact]
    public void The_ranking_contains_a_match_that_was_left_even_if_its_server_learns_of_it_late()
    {
        SignIn();
        Open();
        Walk(ToRankedMatch);
        // The match server hears nothing for a while, so the ranked page is opened before it knows
        // that the player has left.
        league.Match.Stall(60);
        Walk("key Escape\nscene LobbyScene");
        Open();
        Walk("wait PvpMatchHistoryItemUI");
        // The outcome of the match is random here, so only the sum is checked.
        Assert.Equal(1, PvpMatchManager.Inst.win + PvpMatchManager.Inst.draw + PvpMatchManager.Inst.lose);
    }

    [Fact]
    public void A_player_who_gives_up_a_match_on_a_slow_connection_sees_its_result()
    {
        SignIn();
        Open();
        Walk($"{ToRankedMatch}\nseconds 1\ntap PlaySimulationUI.OnEnterAction\nwithin 60\nscene GamePlayScene\nwithin 60\ntap GameMenuUI.OnTime\nwait MatchPausePopupUI\nseconds 1");
        // Delays the match server before he gives up, so the result has to be awaited instead of
        // being read too early.
        league.Match.Stall(5);
        Walk("tap MatchPausePopupUI.OnClickExit\nwait PvpMatchLobbySceneUI\nwait PvpMatchHistoryItemUI");
        Assert.Equal("", Difference());
    }

    /// <summary>Its server notices this by itself half a minute later.</summary>
    [Fact]
    public void A_player_who_loses_his_connection_during_a_match_sees_its_result()
    {
        SignIn(new AppNetwork());
        Open();
        Walk($"{ToRankedMatch}\nseconds 8\ntap PlaySimulationUI.OnEnterAction\nwithin 60\nscene GamePlayScene\nwithin 60\nwait GameMenuUI");
        // Without this, the coach would be waiting in the lobby.
        UserInfo.Inst.SetTutorialIDX(0);
        league.Match.Die();
        league.Game.Die(tellsClient: true);
        Walk("wait NetworkUI\nseconds 1\ntap NetworkUI.OnClickTouch\nscene LobbyScene");
        Open();
        // The limit has to exceed the half minute after which the server notices the lost player.
        Walk("within 40\nwait PvpMatchHistoryItemUI");
        Assert.Equal(1, PvpMatchManager.Inst.win + PvpMatchManager.Inst.draw + PvpMatchManager.Inst.lose);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_who_chooses_an_opponent_as_the_season_ends_gets_those_of_the_next_season(bool isNoticed)
    {
        SignIn();
        Open();
        Walk("seconds 1\ntap PvpMatchLobbySceneUI.OnClickMating\nwait PvpMatchingSceneUI\nseconds 1");
        Speak(static call =>
        {
            // Puts the stored season one behind, so that Advance has a change of season to carry
            // out while the opponents of the old one are still on the screen.
            call.Db.Run("UPDATE ranked_season SET season = season - 1, rounds = 10000");
            RankedLeague.Advance(call);
        });
        // The client's own timer runs out after a second, so here it notices the end of the season
        // by itself.
        if (isNoticed) PvpMatchManager.Inst.info.seasonTime.Active(1);
        // An upgrade of the club has reloaded his rank before the client noticed the new season.
        else GProtocol.OnSend_R_PVP_LOAD();
        Walk("seconds 3\ntap PvpMatchMatchingItemUI.OnClickPlay\nwait PvpMatchPlaySceneUI");
    }

    [Fact]
    public void The_ranking_appears_even_if_its_request_was_lost_with_the_connection()
    {
        SignIn(new AppNetwork());
        league.Game.UpLeft = 1;
        AppScene.Load(SceneType.PvpMatchScene, force: true);
        // The tap on the notice restores the connection. The page can only appear if what it was
        // waiting for is requested again.
        Walk("wait NetworkUI\ntap NetworkUI.OnClickTouch\nwait PvpMatchLobbySceneUI");
    }

    [Fact]
    public void A_player_who_returns_to_the_lobby_without_a_connection_starts_no_match()
    {
        SignIn(new AppNetwork());
        Open();
        Walk("seconds 1\ntap PvpMatchLobbySceneUI.OnClickMating\nwait PvpMatchingSceneUI\nseconds 1");
        // Without this, the coach would be waiting in the lobby.
        UserInfo.Inst.SetTutorialIDX(0);
        league.Game.UpLeft = 1;
        // He presses play, loses the connection, and goes back to the lobby with two presses of
        // the back key. Only then is the connection restored, and the request from before must not
        // start a match that he no longer sees.
        Walk("tap PvpMatchMatchingItemUI.OnClickPlay\nwait NetworkUI\nseconds 1\nkey Escape\nseconds 1\nkey Escape\nscene LobbyScene\ntap NetworkUI.OnClickTouch\nseconds 3");
        Assert.Equal(0, Number("SELECT count(*) FROM running"));
    }

    [Fact]
    public void A_player_who_leaves_a_match_is_still_told_what_it_has_brought()
    {
        SignIn();
        // The twentieth match of a week completes a mission.
        Speak(static call => Missions.Count(call, MissionType.MatchPlayComplete, 19));
        Open();
        Walk(ToRankedMatch);
        // The server finishes the match that is left, which raises the count from 19 to 20. The
        // answer reaches a client that is no longer in the match.
        MatchServerLink.Leave();
        host.Step(60);
        Assert.Equal(1, NoticeManager.Inst.Find(NType.nMISSION_WEEKLY)?.getCount);
        Assert.Equal("", Difference());
    }

    // --- Purchases, revenge and rewards

    [Fact]
    public void Tickets_and_searches_can_be_bought_when_the_free_ones_are_used_up()
    {
        SignIn();
        Open();
        Speak(static call => call.Db.Run("UPDATE ranked SET tickets = 0, rerolls = 0, tickets_due = 99999, rerolls_due = 99999"));
        Open();
        Walk("""
            seconds 1
            tap PvpMatchLobbySceneUI.OnClickMating
            wait PvpMatchingSceneUI
            seconds 1
            tap PvpMatchMatchingItemUI.OnClickPlay
            wait MessageBoxUI
            seconds 0.5
            tap MessageBoxUI.OnOk
            wait ShopVIPGroupUI
            seconds 1
            tap ShopVIPGroupUI.goRoot.button_Buy[2]
            wait ShopPurchaseBoxUI
            seconds 0.5
            tap ShopPurchaseBoxUI.OnClickBuy
            seconds 1
            tap ShopPurchaseBoxUI.btnCancel
            seconds 0.5
            tap ShopBoxUI.btnBack
            seconds 1
            """);
        // The purchase brings 5 tickets, which the page has to show without being loaded again.
        Assert.Equal("5", Sight.Text(host.World, "PvpMatchingSceneUI.label_PvpTicket", out _));
        // The three free searches are used up. Before the next one costs something, the player is asked.
        var before = Opponents();
        Walk("""
            tap PvpMatchingSceneUI.OnClickReroll
            wait MessageCostBoxUI
            seconds 0.5
            tap MessageCostBoxUI.OnUseCash
            seconds 1
            """);
        // The client and the database have to arrive at the same amount, so the price was taken
        // once on both sides.
        Assert.Equal((230, 230), (UserInfo.Inst.cash, Number("SELECT cash FROM account")));
        // The paid search has to replace all opponents, not just some.
        Assert.Empty(before.Intersect(Opponents()));
        Walk("""
            tap PvpMatchMatchingItemUI.OnClickPlay
            wait PvpMatchPlaySceneUI
            """);
        // The match uses up one of the 5 bought tickets, because no free one is left.
        Assert.Equal(4, Number("SELECT count FROM item WHERE item = 1301"));
    }

    /// <summary>
    /// Copies the names into a new list, so those kept from before a search don't change with it.
    /// </summary>
    static List<string> Opponents() => [.. PvpMatchManager.Inst.matchList.lstMatch.Select(static match => match.ranker!.userName)];

    /// <summary>
    /// Runs a statement on the server and returns its first value. A statement that changes rows
    /// also works if it ends with RETURNING.
    /// </summary>
    int Number(string sql)
    {
        int number = 0;
        Speak(call => number = (int)call.Db.Value<long>(sql));
        return number;
    }

    [Fact]
    public void Revenge_starts_from_the_history_and_ranks_are_rewarded_on_the_next_day()
    {
        SignIn();
        Open();
        Walk(ToRankedMatch);
        // If the player leaves, the server plays the match to its end. This one counts as lost, whatever the scoreboard says.
        MatchServerLink.Leave();
        host.Step(10);
        // Turns the match into a lost one whose revenge is still open. The returned 1 confirms
        // that there was a row to change.
        Assert.Equal(1, Number("UPDATE ranked_round SET outcome = 1, revenge = 0 RETURNING 1"));
        // The button can't be pressed while there is no free match. This has to change even if the history stays open.
        Speak(static call => call.Db.Run("UPDATE ranked SET tickets = 0, tickets_due = ?2 WHERE account = ?1", call.Account, call.Now.Date.AddSeconds(5).ToOADate()));
        Open();
        Walk("""
            seconds 1
            tap PvpMatchInfoGroupUI.OnClickHistory
            wait PvpMatchHistoryItemUI.img_Revenge
            seconds 6
            """);
        // After 6 seconds the tickets, due after 5, have arrived. The image that covered the
        // button must be gone although the history wasn't opened again.
        Assert.Null(Sight.Find(host.World, "PvpMatchHistoryItemUI.img_Revenge", out _));
        Walk("""
            tap PvpMatchHistoryItemUI.OnClickRevenge
            wait PvpMatchPlaySceneUI
            """);
        MatchServerLink.Leave();
        host.Step(10);
        // The revenge is the second match in the table, and it has used one of the new tickets.
        Assert.Equal((2, 4), (Number("SELECT count(*) FROM ranked_round"), Number("SELECT tickets FROM ranked")));

        // Ranks are rewarded when a day has passed, so the clock moves on before the page is
        // loaded again.
        league.Passed += TimeSpan.FromDays(1);
        Open();
        Walk("wait PvpMatchRankingRewardUI\nseconds 1");
        // The reward has to be added on both sides alike, for cash as well as for gold.
        Assert.Equal((UserInfo.Inst.cash, UserInfo.Inst.GetMoney(MoneyType.Gold)), (Number("SELECT cash FROM account"), Number("SELECT gold FROM account")));
        Assert.Equal($"{Number("SELECT place FROM ranking WHERE user = 1")}", Sight.Text(host.World, "PvpMatchRankingRewardUI.textPro_Ranking", out _));

        // The reward is also given if the player leaves the ranking before the answer arrives.
        league.Passed += TimeSpan.FromDays(1);
        int cash = UserInfo.Inst.cash;
        AppScene.Load(SceneType.PvpMatchScene, force: true);
        // Waits for the moment when the request is under way, so the scene is left after it was
        // sent but before its answer was handled.
        Assert.True(host.StepUntil(static () => Packet.IsLock(PROTOCOL_TYPE.R_PVP_LOAD)));
        AppScene.Load(SceneType.LobbyScene, force: true);
        Walk("scene LobbyScene\nwait PvpMatchRankingRewardUI");
        Assert.True(UserInfo.Inst.cash > cash);
        Assert.Equal((UserInfo.Inst.cash, UserInfo.Inst.GetMoney(MoneyType.Gold)), (Number("SELECT cash FROM account"), Number("SELECT gold FROM account")));
    }
}
