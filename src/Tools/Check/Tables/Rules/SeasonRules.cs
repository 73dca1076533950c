/*
 * Checks the tables of the season, the post-season and ranked play for gaps and for rows that
 * contradict each other. TableBook.Check creates each rule by reflection and runs it on the whole
 * book, so no rule can count on another having run before. The rules yield faults as they walk the
 * rows. The bare number given to Fault is the index of a column, and has to follow when columns of
 * the table move.
 */
using Ballclub.Platform.Base;
using Ballclub.Season;

namespace Ballclub.Tools;

/// <summary>Schedules are fair, and each difficulty names its own.</summary>
sealed class ScheduleRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        // Holds the difficulties above the current row. A row is added only after its own checks,
        // so it can't be the one that opens itself.
        var seen = new List<SeasonDefineDifficultData>();
        foreach (var (difficulty, line) in tables.Lines<SeasonDefineDifficultData>())
        {
            // A missing schedule comes back as an empty list, not as null. The last game stands
            // for the number of rounds, so the games have to be listed by round.
            var games = tables[difficulty.scheduleTBL].ConvertAll(static game => (SeasonScheduleData)game.Row);
            if (games.Count == 0) yield return line.Fault(15, $"there is no schedule {difficulty.scheduleTBL}");
            else if (games[^1].roundNo != difficulty.totalRound) yield return line.Fault(4, $"{difficulty.scheduleTBL} has {games[^1].roundNo} rounds");
            if (difficulty.enterTerms.openType == EnterTerms.OpenType.PrevClear && !seen.Exists(before => before.difficult == difficulty.enterTerms.openValue))
                yield return line.Fault(6, "a difficulty is opened by one above it");
            if (seen.Count == 0 && difficulty.enterTerms is not { openType: EnterTerms.OpenType.None, teamLevelTerms: <= 1, teamRatingTerms: 0 })
                yield return line.Fault(5, "a new account must be able to play the first difficulty");
            seen.Add(difficulty);
            // An empty schedule has no clubs and yields nothing here, so row 0 exists whenever it
            // is asked for.
            foreach (var unfair in Unfair(games)) yield return tables[difficulty.scheduleTBL][0].Fault(2, unfair);
        }
    }

    static IEnumerable<string> Unfair(List<SeasonScheduleData> games)
    {
        // Each game is entered twice, once for either club. The lookup keeps the order of first
        // appearance, so the home club of the first game is the one that the others are measured
        // by.
        var clubs = games.SelectMany(static game => new[] { (Club: game.homeTeamID, game.roundNo, IsHome: true), (Club: game.awayTeamID, game.roundNo, IsHome: false) }).ToLookup(static place => place.Club);
        foreach (var club in clubs)
        {
            if (club.DistinctBy(static place => place.roundNo).Count() != club.Count()) yield return $"{club.Key} plays twice in a round";
            if (club.Count() != clubs.First().Count()) yield return $"{club.Key} plays {club.Count()} games, {clubs.First().Key} {clubs.First().Count()}";
            // Twice the home games less all games is the surplus at home. Of 9 games 5 at home
            // give 1, which is allowed; of 10 games 6 at home give 2, which is not.
            if (Math.Abs(club.Count(static place => place.IsHome) * 2 - club.Count()) > 1) yield return $"{club.Key} has {club.Count(static place => place.IsHome)} of {club.Count()} games at home";
        }
    }
}

/// <summary>In the post-season the best four clubs meet in the play-offs, and the winners in the final.</summary>
sealed class PostSeasonRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var seeds = tables.Lines<PostSeasonSeedData>().ToList();
        var places = seeds.Where(static l => l.Row.type == SeriesType.POSTSEASON_PLAYOFF).Select(static l => l.Row.teamRank).Order().ToList();
        // Sorting makes the order of the seeds irrelevant, but a missing or repeated place still
        // fails, as in 1, 2, 2, 4.
        if (seeds.Count > 0 && !places.SequenceEqual([1, 2, 3, 4])) yield return seeds[0].Line.Fault(3, "the places 1 to 4 play off, each once");
        foreach (var (game, line) in tables.Lines<PostSeasonScheduleData>())
            if (game.awayPrimaryNo == game.homePrimaryNo) yield return line.Fault(2, "a club can't play itself");
        var rules = tables.Lines<PostSeasonRuleData>().ToList();
        foreach (var (rule, line) in rules)
        {
            bool final = line == rules[^1].Line;
            // Comparing the two truths catches both mistakes: a last row that isn't the final, and
            // a final above the last row.
            if (final != (rule.seriesType == SeriesType.POSTSEASON_FINAL)) yield return line.Fault(0, "the final comes last");
            if (final != (rule.nextSeriesType == SeriesType.INVALID)) yield return line.Fault(4, "the play-offs lead to the final, the final nowhere");
            if (!seeds.Exists(l => l.Row.type == rule.seriesType && l.Row.seedNo == rule.seedNo)) yield return line.Fault(2, "nobody is seeded here");
        }
    }
}

sealed class RankedNumbers : NumberRule<PvpConfigType>
{
    protected override void Check() => Within(0, 1_000_000, Through(PvpConfigType.PVP_DEFAULT_SCORE, PvpConfigType.PVP_AUTOPLAY_TURN_PLAYTIME));
}

/// <summary>Ranks are paid from the first to the last without a gap, each by the day and by the week.</summary>
sealed class RankRewardRule : ITableRule
{
    /// <summary>More managers than a league will ever have.</summary>
    const int Last = 9999;

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var rows = tables.Lines<PvpRewardUserRankData>().ToList();
        foreach (var kind in (Pvp.RewardType[])[Pvp.RewardType.Day, Pvp.RewardType.Week])
        {
            // The rank at which the next span has to begin. After a span from 1 to 10 it is 11, so
            // 12 leaves a gap and 10 overlaps; both are reported.
            int next = 1;
            foreach (var (row, line) in rows.Where(l => l.Row.rewardType == kind).OrderBy(static l => l.Row.rankMin))
            {
                if (row.rankMin != next) yield return line.Fault(0, $"{row.rankMin} begins a span where {next} does");
                next = row.rankMax + 1;
            }
            // A kind without rows leaves next at 1 and is reported too, unless the whole table is
            // empty.
            if (rows.Count > 0 && next <= Last) yield return rows[^1].Line.Fault(1, $"nobody below rank {next - 1} is paid ({kind})");
        }
    }
}
