/*
 * Sets up a ranked season around the sample club and opens the lobby, matching, match, history and
 * reward screens on it. MadeUpRanked fills the shared PvpMatchManager with the user's rank,
 * opponents, rankings and timers, and its helpers Of, Club and Round build single entries by
 * formula, so neighbouring rows differ. A preview begins the season first, changes what its case
 * needs, and only then lets the screen read the manager. Most numbers are worked out from the
 * rank, place or round number.
 */
using Ballclub.Match;
using Ballclub.Pvp;

namespace Ballclub.Tools;

// A ranked season of a sample club.

static class MadeUpRanked
{
    static readonly string[] names = ["RosaAndHer9", "MidnightBakery", "AnvilStreet", "SevenKites", "등대지기", "LongRelief", "GullAndSons", "NightShift", "종이연필", "LampStreet"];

    /// <summary>
    /// Signs in before it touches the ranked manager, because the user's own entry takes its ID and
    /// name from the account. With 0 tickets the item count and the rerolls drop to 0 as well, so
    /// one argument gives the whole case of having nothing left.
    /// </summary>
    public static PvpMatchManager Begin(int tickets = 4)
    {
        MadeUpClub.SignIn();
        var ranked = PvpMatchManager.Inst;
        ranked.Initialize();
        ItemManager.Inst.SetCount(1301, tickets > 0 ? 12 : 0);
        var info = ranked.info;
        info.SetMyRank(Of(218, 1, UserInfo.Inst.accountID, UserInfo.Inst.accountName ?? "", 3, 1284));
        info.SetWDL(31, 2, 12);
        info.SetTicker(tickets);
        info.SetReroll(tickets > 0 ? 2 : 0);
        info.ticketTime.Active(2, 14, 20);
        info.rerollTime.Active(0, 42, 10);
        // The first argument is in hours, so six days and fourteen hours are written as 6 * 24 +
        // 14 = 158.
        info.seasonTime.Active(6 * 24 + 14, 5, 0);
        // Rank i takes its name from a list of ten, so names repeat every ten ranks, and clubs go
        // round from 1 to 5. Scores fall by 12 for each rank, from 2198 for the first to 1610 for
        // the fiftieth. User IDs start at 1001, apart from the opponents at 2000 and up.
        for (int i = 1; i <= 50; i++) ranked.rankingList.AddRanker(Of(i, 0, 1000 + i, names[i % names.Length], i % 5 + 1, 2210 - i * 12));
        for (int i = 0; i < RankedRules.Opponents; i++)
        {
            var slot = new MatchingList.MatchData();
            // Slots are numbered from 1 while i starts at 0. Ranks go 212, 216, 220 and so on,
            // around the user's 218, and the names start four further on, so they don't follow the
            // top of the ranking.
            slot.SetRanker(i + 1, Of(212 + i * 4, 0, 2000 + i, names[(i + 4) % names.Length], i + 1, 1302 - i * 9));
            ranked.matchList.AddMatch(slot);
        }
        int place = 0;
        // The order of this list is the ranking: club 4 gets place 1 and club 1 place 5. The place
        // is raised before it is passed, so it starts at 1.
        foreach (int club in (ReadOnlySpan<int>)[4, 3, 5, 2, 1]) ranked.teamList.SetAddTeam(Club(club, ++place));
        return ranked;
    }

    /// <summary>A strong club after a long season, with as many tickets as an account can hold.</summary>
    public static PvpMatchManager BeginVeteran()
    {
        var ranked = Begin();
        // Overrides what Begin has set, so it must come after it. The largest int and the
        // three-digit results test how the screens cope with long numbers.
        ItemManager.Inst.SetCount(1301, int.MaxValue);
        ranked.info.SetWDL(999, 99, 999);
        return ranked;
    }

    public static TeamRankList.Team Club(int club, int place)
    {
        var team = new TeamRankList.Team();
        // Lower places get fewer points: place 1 has 143820 - 9310 = 134510 and place 5 has 97270.
        team.SetTeam(club, place, 143_820 - place * 9_310);
        team.SetWLD(2010 - place * 90, 61, 1700 + place * 80);
        return team;
    }

    public static Ranker Of(int rank, int gained, int user, string name, int club, int score, int rating = 71_240)
    {
        var ranker = new Ranker();
        ranker.SetUser(user, name);
        // The uniform is one of three for the club, chosen by rank, and the rating falls by 97 for
        // each rank. For club 3 at rank 218 that is 301 + 2 = 303 and 71240 - 21146 = 50094. Rank
        // 0, as Round uses it, leaves the rating as given.
        ranker.SetTeam(club, club * 100 + 1 + rank % 3, rank, rating - rank * 97, score);
        ranker.SetGetScore(gained);
        return ranker;
    }

    public static HistoryList.History Round(int number, int away, int home, RevengeType revenge, bool isRewarded, int rating = 71_240)
    {
        var round = new HistoryList.History();
        // The user is at home in even rounds. The comparison of the scores is made first and its
        // result is then compared with isHome. Round 12 at 2 to 5 is a home win, so won; round 11
        // at 4 to 6 is also a home win, but the user was away, so lost.
        bool isHome = number % 2 == 0, isWon = home > away == isHome;
        // A draw is tested first, because isWon would be true for a draw in an odd round. The
        // opponent gets the negated gain, so a win gives 21 and -21.
        int gain = home == away ? 0 : isWon ? 21 : -9;
        var (own, other) = (Of(0, gain, UserInfo.Inst.accountID, UserInfo.Inst.accountName ?? "", 3, 1284 - number, rating), Of(0, -gain, 3000 + number, names[number % names.Length], number % 5 + 1, 1262 + number, rating));
        round.SetRoundNo(number);
        round.SetHomeRanker(isHome ? own : other);
        round.SetAwayRanker(isHome ? other : own);
        round.SetHomeScore(home);
        round.SetAwayScore(away);
        round.SetRevenge(revenge);
        round.SetIsReward(isRewarded);
        round.SetPlayTime(372 + number * 11);
        // Round 12 is the newest, two hours ago, and each earlier round adds 11000 seconds, so
        // round 7 has 62200. A number above 12 would fall below the two hours and soon turn
        // negative.
        round.SetPassTime(7200 + (12 - number) * 11000);
        // Called after the rankers and scores are set, as it gets only the account ID and has to
        // find the outcome in the round itself.
        round.SetResult(UserInfo.Inst.accountID);
        return round;
    }
}

sealed class PvpMatchLobbySceneUIPreview
{
    public void Usual(PvpMatchLobbySceneUI screen) => Open(screen, MadeUpRanked.Begin());
    public void NoTickets(PvpMatchLobbySceneUI screen) => Open(screen, MadeUpRanked.Begin(0));
    public void Veteran(PvpMatchLobbySceneUI screen) => Open(screen, MadeUpRanked.BeginVeteran());

    public void FirstDay(PvpMatchLobbySceneUI screen)
    {
        var ranked = MadeUpRanked.Begin();
        ranked.rankingList.Clear();
        // Begin must have set myRank before this. Rank 0 and an empty ranking list stand for a
        // season in which nobody has played yet.
        ranked.info.myRank!.SetRank(0);
        ranked.info.SetWDL(0, 0, 0);
        Open(screen, ranked);
    }

    /// <summary>
    /// The manager isn't read here, because the screen takes its data from the shared instance.
    /// Passing it makes the caller build the season before Init runs.
    /// </summary>
    static void Open(PvpMatchLobbySceneUI screen, PvpMatchManager _)
    {
        screen.Init();
        screen.Apply();
        screen.UpdateSeasonTime();
    }
}

sealed class PvpMatchingSceneUIPreview
{
    public void Fresh(PvpMatchingSceneUI screen) => Open(screen, MadeUpRanked.Begin());
    public void NoTickets(PvpMatchingSceneUI screen) => Open(screen, MadeUpRanked.Begin(0));
    public void Veteran(PvpMatchingSceneUI screen) => Open(screen, MadeUpRanked.BeginVeteran());

    public void SomePlayed(PvpMatchingSceneUI screen)
    {
        Open(screen, MadeUpRanked.Begin(2));
        OpponentState[] states = [OpponentState.Play, OpponentState.Win, OpponentState.Play, OpponentState.Lose, OpponentState.Draw];
        // Needs at least five opponents in the list. The states are written after Open has shown
        // the fresh list, so Apply is called again to show them.
        for (int i = 0; i < states.Length; i++) PvpMatchManager.Inst.matchList.lstMatch[i].SetState(states[i]);
        screen.Apply();
    }

    static void Open(PvpMatchingSceneUI screen, PvpMatchManager _)
    {
        screen.Init();
        screen.Apply();
        screen.UpdateRerollTime();
    }
}

sealed class PvpMatchPlaySceneUIPreview
{
    public void Watching(PvpMatchPlaySceneUI screen) => Open(screen, MatchNetStatus.SingleSimul);
    public void Waiting(PvpMatchPlaySceneUI screen) => Open(screen, MatchNetStatus.Wait);
    public void Veterans(PvpMatchPlaySceneUI screen) => Open(screen, MatchNetStatus.Wait, 970);

    public void Joining(PvpMatchPlaySceneUI screen)
    {
        Open(screen, MatchNetStatus.SingleSimul);
        // Set after Open, so that the waiting timer is in place when the enter action is called.
        screen.onClickAction = screen.WaitingTimer;
        screen.Object.GetBelow<PlaySimulationUI>()?.OnEnterAction();
    }

    /// <summary>
    /// The value of earlier is added to the wins and losses of both sides. With 970 the away side
    /// has 999 and the home side 1001, so one preview shows three and four digits next to each
    /// other.
    /// </summary>
    static void Open(PvpMatchPlaySceneUI screen, MatchNetStatus status, int earlier = 0)
    {
        var ranked = MadeUpRanked.Begin();
        MadeUpMatch.Open();
        var match = ranked.InitMatchData();
        // The ranked match has its own data object, so the teams of the sample match are handed
        // over to it. This comes before SetMatchDetailTeam, which gets the match with its teams.
        foreach (var team in TheMatch.dataMgr!.teamMgr.gameTeams) match.teamMgr.AddTeam(team);
        match.SetMatchStatus(status);
        match.setInfo.playTime = 251;
        ranked.currMatch.SetData(FieldType.Away, 212, 1302, earlier + 29, earlier + 14, 1);
        ranked.currMatch.SetData(FieldType.Home, 218, 1284, earlier + 31, earlier + 12, 2);
        ranked.SetMatchDetailTeam(match);
        screen.Init();
        screen.Apply();
        // Adjust is called only for a running simulation, and after Apply; a waiting match has
        // just the applied state.
        if (status == MatchNetStatus.SingleSimul) screen.Adjust();
    }
}

sealed class PvpMatchHistoryBoxUIPreview
{
    public void Usual(PvpMatchHistoryBoxUI box)
    {
        var history = MadeUpRanked.Begin().historyList;
        // Newest round first. By the rule in Round the user wins 12, 10 and 7, loses 11 and 8, and
        // draws 9, so the three outcomes are there along with different revenge and reward states.
        foreach (var round in (ReadOnlySpan<HistoryList.History>)
        [
            MadeUpRanked.Round(12, 2, 5, RevengeType.NotRevenge, false), MadeUpRanked.Round(11, 4, 6, RevengeType.IsRevenge, false), MadeUpRanked.Round(10, 0, 3, RevengeType.NotRevenge, true),
            MadeUpRanked.Round(9, 4, 4, RevengeType.NotRevenge, false), MadeUpRanked.Round(8, 3, 2, RevengeType.Fail, false), MadeUpRanked.Round(7, 11, 1, RevengeType.NotRevenge, true),
        ]) history.AddHistory(round);
        Open(box);
    }

    public void Strong(PvpMatchHistoryBoxUI box)
    {
        MadeUpRanked.Begin().historyList.AddHistory(MadeUpRanked.Round(12, 12, 15, RevengeType.NotRevenge, false, 388_888));
        Open(box);
    }

    public void Nothing(PvpMatchHistoryBoxUI box)
    {
        MadeUpRanked.Begin();
        Open(box);
    }

    /// <summary>
    /// Reads the history from the shared manager, so callers add their rounds to it beforehand.
    /// Without any, the box shows an empty history.
    /// </summary>
    static void Open(PvpMatchHistoryBoxUI box)
    {
        box.Init();
        box.Apply(PvpMatchManager.Inst.historyList, PvpMatchManager.Inst.info);
    }
}

sealed class PvpMatchTeamRankBoxUIPreview
{
    public void Usual(PvpMatchTeamRankBoxUI box)
    {
        var ranked = MadeUpRanked.Begin();
        box.Init();
        box.Apply(ranked.teamList, ranked.info);
    }
}

sealed class PvpMatchSeasonEndUIPreview
{
    public void Usual(PvpMatchSeasonEndUI screen)
    {
        var ranked = MadeUpRanked.Begin();
        var end = new EffectPvpSeasonEndInfo { setInfo = ranked.info };
        // The team ranking is copied into the info object, which starts with its own list, while
        // the season info is passed by reference.
        end.rankInfo.lstInfo.AddRange(ranked.teamList.lstTeam);
        screen.Init();
        screen.Apply(end, ranked.info);
    }
}

sealed class PvpMatchRewardBoxUIPreview
{
    public void User(PvpMatchRewardBoxUI box) => box.Apply();

    public void Team(PvpMatchRewardBoxUI box)
    {
        box.Apply();
        box.OnClickTeamTab();
    }
}

sealed class PvpMatchRankingRewardUIPreview
{
    /// <summary>
    /// The rank of 64 is only shown; the items come from the fifth row of the user rank table. The
    /// season reward instead looks up the row for the same rank 2 that it shows.
    /// </summary>
    public void Week(PvpMatchRankingRewardUI popup) => Open(popup, RewardType.Week, RewardGroupType.User, 64, PvpRewardUserRankTBL.GetDataList()[4].GetDataByType(RewardType.Week)!.lstItemUnit);
    public void Season(PvpMatchRankingRewardUI popup) => Open(popup, RewardType.Season, RewardGroupType.Team, 2, PvpRewardTeamRankTBL.GetData(2)!.lstItemUnit);

    static void Open(PvpMatchRankingRewardUI popup, RewardType type, RewardGroupType group, int rank, List<ItemUnit> items)
    {
        popup.Init();
        popup.Apply(new EffectPvpRewardInfo { rankingRewardInfo = new RankingRewardInfo { rank = rank, rewardCount = items.Count, rewardType = type, rewardGroupType = group, lstItemUnit = items } });
    }
}

sealed class EffectPvpFluctuateBoxUIPreview
{
    public void Better(EffectPvpFluctuateBoxUI box) => Open(box, 218, 206, 25);
    public void Worse(EffectPvpFluctuateBoxUI box) => Open(box, 206, 218, -9);
    /// <summary>
    /// A previous rank of 0 stands for a user who had no rank before, so there is no rise or fall
    /// to compare with.
    /// </summary>
    public void First(EffectPvpFluctuateBoxUI box) => Open(box, 0, 412, 20);

    static void Open(EffectPvpFluctuateBoxUI box, int from, int to, int gained)
    {
        var ranked = MadeUpRanked.Begin();
        box.Init();
        box.Apply(new EffectPvpFluctuateInfo { prevRank = from, currRank = to, seasonScore = 1284, getScore = gained, ranker = ranked.info.myRank });
    }
}
