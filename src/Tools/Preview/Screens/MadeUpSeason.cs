/*
 * Simulates a season of the sample club into the shared SeasonManager. Play signs in, sets up the
 * season, plays the pennant race round by round, ranks the clubs and, for a later phase, fills the
 * postseason. Write carries the result of a pennant game into its match record, the player records
 * and the win counts, from which Rank and the postseason follow; postseason games get fixed scores
 * instead. LastRound and Awards read what Play left behind, so Play has to run first.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Season;
using static Ballclub.Season.MatchRecord.SimulRecord;
using TrophyType = Ballclub.SeasonTrophyReward.TrophyType;

namespace Ballclub.Tools;

/// <summary>A season of the sample club at the third difficulty, simulated up to some point.</summary>
static class MadeUpSeason
{
    public const int Club = 202103;
    const int Difficulty = 3, SecondsOfGame = 642;

    static Chance luck = null!;
    /// <summary>
    /// Cleared before each simulated round, so that after the loop it holds the games of the last
    /// one.
    /// </summary>
    static readonly List<MatchRecord> lastRound = [];

    static SeasonManager season => SeasonManager.Inst;

    /// <param name="rounds">Rounds of the pennant race that are over.</param>
    public static SeasonManager Play(int rounds, SeriesType phase = SeriesType.PENNANT_RACE)
    {
        MadeUpClub.SignIn();
        season.Initialize();
        luck = new Chance(11);
        var info = new Season.SetInfo();
        info.SetSeriesType(phase);
        info.SetTeamID(Club);
        info.SetSeasonDifficult(Difficulty);
        info.SetRound(rounds);
        season.Apply(info);
        foreach (var entry in season.seasonDifficult.lstData)
        {
            // Levels 1 to 3 are open. Level 3 is marked isFirst and gets no totals, while 1 and 2
            // count as cleared and go on to the totals below.
            entry.SetClientOpen(entry.difficult <= Difficulty);
            entry.SetServerOpen(entry.difficult <= Difficulty);
            entry.isFirst = entry.difficult == Difficulty;
            entry.SetFirstClearReward(entry.difficult < Difficulty);
            if (entry.difficult >= Difficulty) continue;
            entry.SetPlayCount(2);
            entry.SetClearCount(1);
            entry.SetVictoryCount(1);
            entry.SetPlayTime(5400);
            entry.SetScore(11, 1, 4);
        }
        var games = new ReckonedGames();
        for (int round = 1; round <= rounds; round++)
        {
            lastRound.Clear();
            foreach (var match in season.pennantRace.GetList(round)!)
            {
                lastRound.Add(Play(games, match));
                // Leaves the rewards of the last two rounds uncollected: after 12 rounds, 1 to 10
                // are received, 11 and 12 are not. A day off counts as received.
                match.isRecvReward = match.isDayOff || round < rounds - 1;
                if (!match.isDayOff) info.SetMatch(match.matchNo);
            }
        }
        // Comes after the loop, when all wins are counted, and before the postseason, which fills
        // its places by rank.
        Rank();
        if (phase >= SeriesType.POSTSEASON_PLAYOFF) PlayPostSeason(phase);
        return season;
    }

    public static RoundRecord LastRound()
    {
        var round = new RoundRecord { round = season.seasonInfo.roundNo, myTeamID = Club };
        // Descending order puts true before false, so the club's own game comes first.
        foreach (var game in lastRound.OrderByDescending(static game => game.IsMyTeamMatch(Club))) round.SetRecord(game);
        return round;
    }

    static MatchRecord Play(ReckonedGames games, SeasonMatch match)
    {
        // The last two digits of the team number, less one, give the index: 202103 becomes 2.
        MatchSide Side(int team, int starter) => new(team, games.SeasonTeamOf(Difficulty, team % 100 - 1), starter);
        var game = games.Play(Side(match.awayTeamID, match.awayPitcherIdx), Side(match.homeTeamID, match.homePitcherIdx), luck);
        (match.awayScore, match.homeScore, match.status, match.playSecond) = (game.Away.Runs, game.Home.Runs, SeasonMatch.Status.MatchEnd, SecondsOfGame + 7 * match.matchNo);
        var sheet = new MatchRecord();
        sheet.SetRoundMatch(match.roundNo, match.matchNo);
        sheet.SetSeasonMatch(match);
        sheet.SetInning(game.Inning);
        sheet.SetInningType((int)game.Half);
        Write(sheet, game.Away, sheet.awayRecord, isHome: false, game.Home.Runs);
        Write(sheet, game.Home, sheet.homeRecord, isHome: true, game.Away.Runs);
        return sheet;
    }

    static void Write(MatchRecord sheet, MatchSide side, MatchRecord.TeamRecord to, bool isHome, int theirs)
    {
        to.SetTeamID(side.Team);
        sheet.SetTeamScore(side.Runs, isHome);
        // The list counts innings from 0, the record from 1. Side 1 is home, 0 is away.
        for (int inning = 0; inning < side.Innings.Count; inning++) sheet.AddScore(isHome ? 1 : 0, inning + 1, side.Innings[inning]);
        to.baseRecord.SetHits(side.Hits);
        to.baseRecord.SetErrors(side.Errors);
        to.baseRecord.SetBalls(side.Walks);
        foreach (var play in side.Highlights) to.SetSimulRecord((SimulRecordType)play.Type, play.Inning, play.Card);
        foreach (var change in side.Changes) to.SetChangeData(new MatchRecord.ChangeRecord(change.In, change.Out, change.Inning));
        for (int place = 0; place < side.Cards.Count; place++)
            for (int type = 0; type < side.Line(place).Length; type++)
                if (side.Line(place)[type] > 0) season.RefreshRecord(side.Team, side.Cards[place].Id, type, side.Line(place)[type]);
        int starter = side.Cards[side.Staff[0]].Id;
        // Looked up after the loop above, so that the pitcher's wins and losses include this game.
        // Without a line, both are 0.
        var line = season.seasonRecord.FindByPitcher(side.Team, starter);
        to.SetPitcher(starter, line?.GetRecord(PitcherRecord.Type.Win) ?? 0, line?.GetRecord(PitcherRecord.Type.Lose) ?? 0);
        // Write runs once per side, so a 5:3 game adds a win to one team here and a loss to the
        // other.
        var team = season.seasonTeamRank.FindTeam(side.Team)!;
        if (side.Runs > theirs) team.SetWinCount(team.winCount + 1);
        else if (side.Runs < theirs) team.SetLoseCount(team.loseCount + 1);
        else team.SetDrawCount(team.drawCount + 1);
    }

    static void Rank()
    {
        int rank = 0;
        // With equal win rates the user's club comes first; other ties keep the order of
        // teamRanks.
        foreach (var team in season.seasonTeamRank.teamRanks.OrderByDescending(static team => team.winRate).ThenByDescending(static team => team.teamID == Club).ToList()) team.SetRank(++rank);
    }

    // --- After the pennant race. The user's club is in the final, and wins it.

    static void PlayPostSeason(SeriesType phase)
    {
        var mine = season.myTeam!;
        // A club below rank 4 would miss the playoffs, so it changes places with the leader: from
        // rank 5 it goes to 1, and the leader to 5. The ranks move, the win counts don't.
        if (mine.rank > 4) (mine, _) = (Swap(mine, season.seasonTeamRank.FindTeamByRank(1)!), 0);
        foreach (var seed in season.postSeason.dicSeed.Values.Where(static seed => seed.type == SeriesType.POSTSEASON_PLAYOFF))
            foreach (var slot in seed.lstTeam) slot.SetTeamID(season.seasonTeamRank.FindTeamByRank(slot.rank)!.teamID);
        if (phase == SeriesType.POSTSEASON_PLAYOFF)
        {
            season.seasonInfo.SetRound(0);
            return;
        }
        // End also passes the winners on to the next seed, so this has to happen before the
        // final's teams are read. The club wins the seed it is in; elsewhere the first team wins.
        foreach (var seed in season.postSeason.dicSeed.Values.Where(static seed => seed.type == SeriesType.POSTSEASON_PLAYOFF)) End(seed, seed.lstTeam.Find(static team => team.teamID == Club) ?? seed.lstTeam[0], 2);
        var final = season.postSeason.FindSeed(SeriesType.POSTSEASON_FINAL, 1)!;
        foreach (var slot in final.lstTeam) slot.SetRank(season.seasonTeamRank.GetTeamRank(slot.teamID));
        if (phase == SeriesType.POSTSEASON_FINAL)
        {
            season.seasonInfo.SetRound(1);
            // One game of the final is over, and the club has won it.
            final.roundNo = 1;
            final.GetTeamByTeamID(Club)!.SetWinCount(1);
            Game(final, 1, isMine: true);
        }
        else End(final, final.GetTeamByTeamID(Club)!, 3);
    }

    static TeamRankList.Team Swap(TeamRankList.Team one, TeamRankList.Team other)
    {
        int rank = one.rank;
        one.SetRank(other.rank);
        other.SetRank(rank);
        return one;
    }

    /// <summary>
    /// Ends a series after wins + 1 games, one of them lost by the winner. With wins = 2, the
    /// club's games 1 to 3 are a win, a loss and a win. This relies on the callers, which name the
    /// club as winner of any seed it is in.
    /// </summary>
    static void End(PostSeason.Seed seed, TeamRankList.Team winner, int wins)
    {
        (seed.isEnd, seed.victoryTeam, seed.roundNo) = (true, winner.teamID, wins + 1);
        winner.SetWinCount(wins);
        winner.SetLoseCount(1);
        var other = seed.lstTeam.Find(team => team != winner)!;
        other.SetWinCount(1);
        other.SetLoseCount(wins);
        season.FindNextSeedTeam(seed.type, seed.seedNo)?.SetTeamID(winner.teamID);
        if (seed.GetTeamByTeamID(Club) != null)
            for (int game = 1; game <= wins + 1; game++) Game(seed, game, isMine: game != 2);
    }

    static void Game(PostSeason.Seed seed, int no, bool isMine)
    {
        if (season.postSeason.FindMatch(seed.type, no) is not { } match) return;
        (match.awayTeamID, match.homeTeamID) = (seed.GetTeamByPrimaryNo(match.awayPrimaryNo)!.teamID, seed.GetTeamByPrimaryNo(match.homePrimaryNo)!.teamID);
        // If the club is at home and wins, or is away and loses, the home team wins 5:2. Otherwise
        // the away team wins 4:3.
        bool isHome = match.homeTeamID == Club;
        (match.awayScore, match.homeScore) = isHome == isMine ? (2, 5) : (4, 3);
        (match.status, match.isRecvReward) = (SeasonMatch.Status.MatchEnd, no != 3);
    }

    // --- Trophies

    public static SeasonAwardInfo Awards(TrophyType shown)
    {
        var info = season.pennantAwardInfo;
        // The info belongs to the shared season, so awards of an earlier call are cleared first.
        info.Reset();
        foreach (var category in Enum.GetValues<LeaderType>())
        {
            // Trophy values lie one above the leader categories: category 0 gives trophy 1.
            var type = (TrophyType)(category + 1);
            var best = SeasonLeaders.IsPitching(category)
                ? Season.Utility.GetPitcherSort(season.seasonRecord.GetAllPitcherList(isRequireRec: true), category).ConvertAll(static line => (line.cardTID, line.teamTID))
                : Season.Utility.GetBatterSort(season.seasonRecord.GetAllBatterList(isRequireRec: true), category).ConvertAll(static line => (line.cardTID, line.teamTID));
            for (int i = 0; i < best.Count; i++)
            {
                // A card without player data is left out but keeps its place: if the second is
                // missing, the ranks go 1, 3, 4.
                if (PlayerTBL.GetData(best[i].cardTID) is not { } player) continue;
                var award = new SeasonAward(Difficulty, type);
                award.SetRank(i + 1);
                award.SetTeamID(best[i].teamTID);
                award.SetIsMyTeam(best[i].teamTID == Club);
                award.SetPlayer(player);
                award.SetValue(info.ConvertByRecord(type, best[i].teamTID, best[i].cardTID, player.IsPitcher));
                info.AddData(type, award);
            }
        }
        info.SetSubTab(shown);
        return info;
    }
}
