/*
 * Plays a sample season up to a given round and phase and opens its scenes, boxes and tooltips on
 * the result. MadeUpSeason.Play returns the season, which previews may change before the screen
 * reads it, for example with remaining counts, goals or a match to watch. Where a match is shown,
 * MadeUpMatch.Watch attaches it to the season after Play and before Init. Results and rewards that
 * a screen takes as an argument are built by hand, and some of those need no season at all.
 */
using Ballclub.Match;
using Ballclub.Season;
using TrophyType = Ballclub.SeasonTrophyReward.TrophyType;

namespace Ballclub.Tools;

// The pages and dialogs of a season that has been simulated up to some point.

sealed class SeasonTeamSceneUIPreview
{
    public void Choice(SeasonTeamSceneUI screen)
    {
        MadeUpSeason.Play(0, SeriesType.LEVEL_SELECT);
        screen.Init();
        screen.Apply();
    }
}

sealed class SeasonLevelSceneUIPreview
{
    public void Choice(SeasonLevelSceneUI screen)
    {
        screen.Init();
        // Play runs while the argument is worked out, so the difficulties exist by the time Apply
        // starts, though Init has already run.
        screen.Apply(MadeUpSeason.Play(0, SeriesType.LEVEL_SELECT).seasonDifficult);
    }
}

sealed class SeasonLobbySceneUIPreview
{
    public void FirstDay(SeasonLobbySceneUI screen) => Open(screen, 0);
    public void DayOff(SeasonLobbySceneUI screen) => Open(screen, 6);
    public void Race(SeasonLobbySceneUI screen) => Open(screen, 10);
    /// <summary>
    /// The final is shown after 20 rounds, the number used here for phases that follow the pennant
    /// race.
    /// </summary>
    public void Final(SeasonLobbySceneUI screen) => Open(screen, 20, SeriesType.POSTSEASON_FINAL);

    public void Rosters(SeasonLobbySceneUI screen)
    {
        Open(screen, 10);
        screen.Object.GetBelow<SeasonMenuUI>()!.OnClickRosterOpen();
    }

    /// <summary>
    /// Plays the rounds first, since Adjust takes no arguments and can only show what the season
    /// already holds.
    /// </summary>
    static void Open(SeasonLobbySceneUI screen, int rounds, SeriesType phase = SeriesType.PENNANT_RACE)
    {
        MadeUpSeason.Play(rounds, phase);
        screen.Init();
        screen.Adjust();
    }
}

sealed class SeasonPlaySceneUIPreview
{
    public void Running(SeasonPlaySceneUI screen) => Open(screen, MatchNetStatus.SingleSimul);
    public void Waiting(SeasonPlaySceneUI screen) => Open(screen, MatchNetStatus.Wait);

    public void Joining(SeasonPlaySceneUI screen)
    {
        Open(screen, MatchNetStatus.SingleSimul);
        // The action has to be set after Open and before OnEnterAction, so that a click during the
        // enter step starts the waiting timer.
        screen.onClickAction = screen.WaitingTimer;
        screen.Object.GetBelow<PlaySimulationUI>()!.OnEnterAction();
    }

    static void Open(SeasonPlaySceneUI screen, MatchNetStatus status)
    {
        var season = MadeUpSeason.Play(10);
        // Both counts are set after Play, so it can't replace them, and before Watch and Apply.
        // They differ, 3 remaining of 5, so that the two can be told apart on the screen.
        season.seasonInfo.SetOriginal(5);
        season.seasonInfo.SetRemainCount(3);
        MadeUpMatch.Watch(season, status);
        screen.Init();
        screen.Apply();
    }
}

sealed class SeasonAwardSceneUIPreview
{
    public void Club(SeasonAwardSceneUI screen) => Open(screen, TrophyType.ERA, isClub: true);
    public void Pitchers(SeasonAwardSceneUI screen) => Open(screen, TrophyType.STRIKEOUT);
    public void Batters(SeasonAwardSceneUI screen) => Open(screen, TrophyType.AVG);
    public void Last(SeasonAwardSceneUI screen) => Open(screen, TrophyType.SLUGGER);

    static void Open(SeasonAwardSceneUI screen, TrophyType type, bool isClub = false)
    {
        MadeUpSeason.Play(20, SeriesType.PENNANT_RACE_TROPHY);
        screen.Init();
        // The same awards go to one of two entry points: Apply shows the club's page and Adjust
        // the page for players. Awards is called after Play, because it needs the finished rounds.
        if (isClub) screen.Apply(MadeUpSeason.Awards(type));
        else screen.Adjust(MadeUpSeason.Awards(type));
    }
}

sealed class SeasonClearSceneUIPreview
{
    public void Met(SeasonClearSceneUI screen) => Open(screen, isClear: true);
    public void Missed(SeasonClearSceneUI screen) => Open(screen, isClear: false);

    public void Reward(SeasonClearSceneUI screen)
    {
        Open(screen, isClear: true);
        var season = SeasonManager.Inst;
        // The reward comes from the difficulty being played, so that difficulty must be chosen and
        // have data. Open has already shown the goals; the item and the ItemView state are set
        // afterwards, and a second Apply moves the screen on to the reward.
        var reward = season.GetCurrDifficult()!.data!.firstReward;
        season.clearSetInfo.SetClearItem(new ItemBase(reward.itemID, reward.count, 0));
        season.clearSetInfo.SetState(xClearSetInfo.State.ItemView);
        screen.Apply();
    }

    static void Open(SeasonClearSceneUI screen, bool isClear)
    {
        var season = MadeUpSeason.Play(20, SeriesType.SEASON_CLEARREWARD);
        var result = season.clearSetInfo;
        // Old results are dropped first, because the info object belongs to the shared season and
        // goals are added to it below.
        result.ResetInfo();
        foreach (var goal in season.GetCurrDifficult()!.lstClear!)
        {
            // When the season is missed, only the goal of step 2 fails, with a value of 0. The
            // other goals still count as met with exactly the value they ask for, so the screen
            // shows a mixed list.
            bool isMet = isClear || goal.step != 2;
            result.SetClearInfo(goal.difficult, goal.step, isMet ? goal.value2 : 0, isMet);
        }
        result.SetClearState(isClear);
        screen.Init();
        screen.Apply();
    }
}

sealed class SeasonPostResultSceneUIPreview
{
    public void Champion(SeasonPostResultSceneUI screen) => Open(screen, 1);
    public void Second(SeasonPostResultSceneUI screen) => Open(screen, 2);
    public void Third(SeasonPostResultSceneUI screen) => Open(screen, 3);
    public void Reward(SeasonPostResultSceneUI screen) => Open(screen, 1, SeasonPostResultInfo.Page.Reward);

    /// <summary>
    /// No season is played: the rank and the page come from the caller. The reward is that of the
    /// third entry in the difficulty table for every place, so the list needs at least three
    /// entries.
    /// </summary>
    static void Open(SeasonPostResultSceneUI screen, int place, SeasonPostResultInfo.Page page = SeasonPostResultInfo.Page.Rank)
    {
        var info = new SeasonPostResultInfo();
        info.SetRank(place);
        info.SetPage(page);
        var reward = SeasonDefineDifficultTBL.GetList()[2].seriesReward;
        info.SetItemBase(new ItemBase(reward.itemID, reward.count, 0));
        screen.Init();
        screen.Apply(info);
    }
}

sealed class SeasonEndSceneUIPreview
{
    public void End(SeasonEndSceneUI screen)
    {
        MadeUpSeason.Play(20, SeriesType.SEASON_END);
        screen.Init();
        screen.Apply();
    }
}

// --- Boxes

sealed class SeasonTeamSelectBoxUIPreview
{
    public void Price(SeasonTeamSelectBoxUI box)
    {
        MadeUpSeason.Play(0, SeriesType.LEVEL_SELECT);
        box.Init();
        box.Apply(202104);
    }
}

sealed class SeasonDifficultBoxUIPreview
{
    public void First(SeasonDifficultBoxUI box) => Open(box, 2);
    public void Known(SeasonDifficultBoxUI box) => Open(box, 0);

    /// <summary>
    /// Difficulty is an index into the season's list, not an ID, so 2 is the third entry and 0 the
    /// first.
    /// </summary>
    static void Open(SeasonDifficultBoxUI box, int difficulty)
    {
        var season = MadeUpSeason.Play(0, SeriesType.LEVEL_SELECT);
        box.Init();
        box.Apply(season.seasonDifficult.lstData[difficulty], MadeUpSeason.Club);
    }
}

sealed class seasonPlayCountBoxUIPreview
{
    public void Most(SeasonPlayCountBoxUI box)
    {
        MadeUpSeason.Play(10);
        box.Init();
        box.Apply();
    }
}

sealed class SeasonCancelBoxUIPreview
{
    public void Third(SeasonCancelBoxUI box)
    {
        box.Init();
        // The box gets both numbers as arguments, so no season has to be played for it.
        box.Apply(3, 10);
    }
}

sealed class SeasonResetBoxUIPreview
{
    public void Race(SeasonResetBoxUI box)
    {
        MadeUpSeason.Play(10);
        box.Init();
        box.Apply();
    }
}

sealed class SeasonClearBoxUIPreview
{
    public void Race(SeasonClearBoxUI box)
    {
        MadeUpSeason.Play(14);
        box.Init();
        box.Apply();
    }
}

sealed class SeasonRoundBoxUIPreview
{
    public void Race(SeasonRoundBoxUI box) => Open(box, 10);
    public void FirstDay(SeasonRoundBoxUI box) => Open(box, 0);

    static void Open(SeasonRoundBoxUI box, int rounds)
    {
        MadeUpSeason.Play(rounds);
        box.Init();
        box.Apply(stay: false);
    }
}

sealed class SeasonPostRoundBoxUIPreview
{
    public void PlayOff(SeasonPostRoundBoxUI box) => Open(box, SeriesType.POSTSEASON_PLAYOFF);
    public void Final(SeasonPostRoundBoxUI box) => Open(box, SeriesType.POSTSEASON_FINAL);

    static void Open(SeasonPostRoundBoxUI box, SeriesType series)
    {
        // The season stands at the final in both previews, and only the series chosen for the box
        // changes. The play-off is therefore looked at from a later phase, when its games are
        // over.
        MadeUpSeason.Play(20, SeriesType.POSTSEASON_FINAL).roundBoxSeriesType = series;
        box.Init();
        box.Apply(stay: false);
    }
}

sealed class SeasonRoundRecordBoxUIPreview
{
    public void Round(SeasonRoundRecordBoxUI box)
    {
        MadeUpSeason.Play(10);
        box.Init();
        box.Apply(MadeUpSeason.LastRound(), 0, isSeason: true);
    }

    /// <summary>The game that is being played, before anything has happened in it.</summary>
    public void Live(SeasonRoundRecordBoxUI box)
    {
        var season = MadeUpSeason.Play(10);
        // The match must be attached before GetRecordData is called. Status Wait leaves it before
        // its first event, and 11 is the round that follows the ten played ones.
        MadeUpMatch.Watch(season, MatchNetStatus.Wait);
        box.Init();
        box.Apply(season.GetRecordData(), 11, isSeason: true);
    }
}

sealed class SeasonRoundRewardBoxUIPreview
{
    public void Round(SeasonRoundRewardBoxUI box) => Open(box, 3);
    public void NoItems(SeasonRoundRewardBoxUI box) => Open(box, 0);

    static void Open(SeasonRoundRewardBoxUI box, int items)
    {
        MadeUpSeason.Play(3);
        var info = new SeasonRoundRewardInfo();
        info.SetRoundNo(3);
        info.SetGoldExp(2250, 45);
        // Take limits the three sample items: 3 gives 301, 501 and 302, and 0 gives none, while
        // gold, experience and cards stay the same.
        foreach (int item in ((int[])[301, 501, 302]).Take(items)) info.AddItem(new ItemBase(item, 1, 0));
        // The starting batters each get 60 experience. Sorting comes after both loops, so that it
        // covers everything that was added.
        foreach (var card in UserTeamManager.Inst.FindRoster(0)!.GetStartLineupBatters()) info.AddCard(card, 60);
        info.SortList();
        box.Init();
        box.Apply(info);
    }
}

sealed class SeasonTournamentBoxUIPreview
{
    public void PlayOff(SeasonTournamentBoxUI box) => Open(box, SeriesType.POSTSEASON_PLAYOFF);
    public void Final(SeasonTournamentBoxUI box) => Open(box, SeriesType.POSTSEASON_FINAL);
    public void Decided(SeasonTournamentBoxUI box) => Open(box, SeriesType.POSTSEASON_END);

    /// <summary>
    /// The season has its 20 rounds behind it in each case, and the phase decides how far the
    /// tournament has come.
    /// </summary>
    static void Open(SeasonTournamentBoxUI box, SeriesType phase)
    {
        MadeUpSeason.Play(20, phase);
        box.Init();
        box.Apply();
    }
}

sealed class SeasonRankViewBoxUIPreview
{
    public void Clubs(SeasonRankViewBoxUI box) => Open(box, SeasonRankViewBoxUI.Page.TeamRank);
    public void Leaders(SeasonRankViewBoxUI box) => Open(box, SeasonRankViewBoxUI.Page.MVP);
    public void Pitchers(SeasonRankViewBoxUI box) => Open(box, SeasonRankViewBoxUI.Page.PlayerRank);
    /// <summary>
    /// With 0 rounds played there are no records yet, so this shows the leaders page without any.
    /// </summary>
    public void FirstDay(SeasonRankViewBoxUI box) => Open(box, SeasonRankViewBoxUI.Page.MVP, 0);

    public void Batters(SeasonRankViewBoxUI box)
    {
        Open(box, SeasonRankViewBoxUI.Page.PlayerRank);
        box.Object.GetBelow<SeasonPlayerRankGroupUI>()!.OnClickAllBatter();
    }

    public void MyBatters(SeasonRankViewBoxUI box)
    {
        // Builds on Batters, so the list is already switched to batters when it is narrowed to the
        // user's own club.
        Batters(box);
        box.Object.GetBelow<SeasonPlayerRankGroupUI>()!.OnClickMyTeamRecord();
    }

    static void Open(SeasonRankViewBoxUI box, SeasonRankViewBoxUI.Page page, int rounds = 10)
    {
        MadeUpSeason.Play(rounds);
        box.Init();
        box.Apply(MadeUpSeason.Club);
        // The page is changed after Apply, which gets only the club and knows nothing of the page
        // wanted.
        box.ChangePage(page);
    }
}

sealed class TeamDetailBoxUIPreview
{
    public void Home(TeamDetailBoxUI box)
    {
        var season = MadeUpSeason.Play(10);
        MadeUpMatch.Watch(season, MatchNetStatus.SingleSimul);
        // Marks the sixth batter in the list as changed, which needs at least six entries. The
        // list is filled by Watch, so this can't come earlier, and Apply must come later to show
        // it.
        season.matchDetail.matchHomeTeam.lstMatchBatter[5].SetChangeSeq(1);
        box.Init();
        box.Apply(season.matchDetail.matchHomeTeam);
    }
}

sealed class SeasonPitcherRecordToolTipUIPreview
{
    public void Starter(SeasonPitcherRecordToolTipUI tip)
    {
        var season = MadeUpSeason.Play(10);
        // The pitchers with a record are sorted by strikeouts and the first is taken. The index
        // needs at least one of them, which the ten played rounds provide.
        var best = Season.Utility.GetPitcherSort(season.seasonRecord.GetAllPitcherList(isRequireRec: true), LeaderType.STRIKEOUT)[0];
        // The record holds only the ID of a card, and the player may belong to another club, so a
        // new card is built from that ID.
        tip.Apply(PlayerFactory.BuildNewCard(best.cardTID), best);
    }

    public void New(SeasonPitcherRecordToolTipUI tip)
    {
        MadeUpClub.SignIn();
        // The record is null here, which is the case of a card that hasn't played this season.
        tip.Apply(MadeUpClub.Favourite(), null);
    }
}

sealed class SeasonBatterRecordToolTipUIPreview
{
    public void Hitter(SeasonBatterRecordToolTipUI tip)
    {
        var season = MadeUpSeason.Play(10);
        // The same steps as for the pitcher, sorted by batting average. The list is limited to
        // batters with a record.
        var best = Season.Utility.GetBatterSort(season.seasonRecord.GetAllBatterList(isRequireRec: true), LeaderType.AVG)[0];
        tip.Apply(PlayerFactory.BuildNewCard(best.cardTID), best);
    }
}

sealed class SeasonMatchEndBoxUIPreview
{
    public void Won(SeasonMatchEndBoxUI box)
    {
        var season = MadeUpSeason.Play(10);
        // Play(10) sets its own round, so the change comes after it. Apply has no arguments, so
        // the box can find the round only in the season.
        season.seasonInfo.SetRound(9);
        box.Apply();
    }
}
