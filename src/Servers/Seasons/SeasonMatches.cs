/*
 * Runs the ordered games as a chain. Begin hands the next round to Matches, either as a game or as
 * a short empty match on a day off. When it is over, End books it and calls Begin again, until no
 * ordered games remain. EndRound handles the regular season: it simulates the other games and
 * renews the standings. EndPostSeasonGame moves the bracket on instead. All these steps change the
 * same ClubSeason object, which End saves last.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>
/// The ordered games of a season, one after another. They continue by the clock, even if nobody is connected. The other games of
/// a round are simulated when the player's own is over.
/// </summary>
sealed class SeasonMatches : MatchMode
{
    /// <summary>The duration in seconds of a round in which the player's club doesn't play.</summary>
    const double DayOff = 1;

    public override GameMode Mode => GameMode.Season;
    public override WhenLeft WhenLeft => WhenLeft.GoesOn;
    public override PROTOCOL_TYPE_AX EndOf(RunningMatch match) =>
        SeriesOf(match) == SeriesType.PENNANT_RACE ? PROTOCOL_TYPE_AX.E_SEASON_MATCH_END : PROTOCOL_TYPE_AX.E_POSTSEASON_MATCH_END;

    // The place of a match contains the series and the round.
    static int PlaceOf(SeriesType series, int round) => (int)series * 1000 + round;
    /// <summary>
    /// The division drops the round: place 2015 is series 2, round 15. This works only while rounds
    /// stay below 1000.
    /// </summary>
    static SeriesType SeriesOf(RunningMatch match) => (SeriesType)(match.Place / 1000);

    // --- The next game

    /// <summary>Begins the next ordered game, if there is one. Refuses a roster that can't play.</summary>
    public static void Begin(Call call, ClubSeason season, double? start = null)
    {
        // This ends the chain when End calls for another game after the last ordered one, or after
        // GoOn has cancelled the rest.
        if (season.Remaining < 1) return;
        int round = season.Round + 1;
        // The cast to a nullable type makes a missing game null. Without it, FirstOrDefault would
        // return a fixture full of zeros, and a day off would look like a game. In the
        // post-season, the club must have a pairing.
        Fixture? own = season.Series == SeriesType.PENNANT_RACE
            ? Fixture.OfRound(season, round).Where(game => game.Has(season.Team)).Cast<Fixture?>().FirstOrDefault()
            : Fixture.OfPairing(Bracket.OwnOf(call, season)!);
        int place = PlaceOf(season.Series, round);
        if (own is not { } game)
        {
            // A day off still passes through End, so it uses up a round and one of the ordered
            // games.
            Matches.Begin(call, new MatchOrder(GameMode.Season, place, new MatchSetup(), DayOff, start));
            return;
        }
        Matches.Begin(call, new MatchOrder(GameMode.Season, place, game.Setup(call, season), GameSeconds(call, season), start));
        // Counted last, so a game that was refused doesn't count as started.
        Missions.Count(call, MissionType.SeasonPlayStart);
    }

    public static int GameSeconds(Call call, ClubSeason season) =>
        SeasonAmounts.GameSeconds(Goods.Upgraded(call, TeamUpgradeType.SeasonPlayerTime), Tables.Common(GameCommonType.SeasonAutoPlayTime), season.Level.simulTurn);

    // --- The end of a game

    public override void End(Call call, FinishedMatch match)
    {
        var season = ClubSeason.Of(call);
        // Ignores a game from an old season, if the player has begun a new one.
        if (match.Match.Place != PlaceOf(season.Series, season.Round + 1)) return;
        // Raised before the steps below, which all take Round as the round that has just finished.
        // If Round was 4, the results are stored for round 5, and Begin then starts round 6.
        season.Round++;
        season.Remaining = Math.Max(0, season.Remaining - 1);
        // A day off has no result, so it changes neither missions nor career statistics.
        if (match.Result != null) Credit(call, season, match);
        if (season.Series == SeriesType.PENNANT_RACE) EndRound(call, season, match);
        else EndPostSeasonGame(call, season, match);

        // The next game starts at the time when this one ended, not when this code runs, so the
        // games follow each other without gaps even if they are processed late.
        try { Begin(call, season, match.Date); }
        catch (RefusedException)
        {
            // The roster has no pitcher left, so the player has to change it first.
            season.Remaining = 0;
        }
        // Saved after Begin, so that the cancelled games of a refused roster are stored too.
        season.Save(call);
    }

    /// <summary>
    /// On a day off, own has no result and matches no fixture, so all games of the round are
    /// simulated.
    /// </summary>
    static void EndRound(Call call, ClubSeason season, FinishedMatch own)
    {
        var games = Fixture.OfRound(season, season.Round);
        // If the player's club didn't play, the other games get their usual duration.
        double start = own.Result != null ? own.Match.Setup.StartDate : own.Date - GameSeconds(call, season) / 86400.0;
        // The player's own game must come last, because his client then shows the result.
        foreach (var game in games.OrderBy(game => game.Has(season.Team)))
        {
            bool isOwn = game.Has(season.Team);
            var match = isOwn ? own : game.Reckon(call, season, start, own.Date);
            // On a day off this isn't reached, and Match keeps the number of the player's previous
            // game.
            if (isOwn) season.Match = game.Number;
            var (away, home) = (match.Lines(FieldType.Away), match.Lines(FieldType.Home));
            // The lines go in before the sheet, which reads the pitcher's totals from them. A
            // pitcher with 4 wins who wins this game is shown with 5.
            SeasonBook.AddLines(call, game.Away, away);
            SeasonBook.AddLines(call, game.Home, home);
            SeasonBook.Add(call, season, season.Round, game.Number, match);
            // If the player played himself, his client expects only one such message, for his own game.
            if (!isOwn && own.Match.State == MatchState.Played) continue;
            var to = call.Push(PROTOCOL_TYPE_AX.E_SEASON_MATCH_END);
            to.Serialize((byte)ResultCode.Success);
            new SeasonMatchEnd(game.Number, match.Result!.Away.Runs, match.Result.Home.Runs, away, home).Write(to);
        }
        // Refresh calculates from the stored games, so it must follow the loop.
        var standings = Standings.Refresh(call, season);
        // After the last round, GoOn also sets Remaining to 0. The message below therefore reports
        // the new stage and no remaining games.
        if (season.Round >= season.Level.totalRound) season.GoOn(SeriesType.PENNANT_RACE_END);
        var end = call.Push(PROTOCOL_TYPE_AX.E_SEASON_ROUND_END);
        end.Serialize((byte)ResultCode.Success);
        new SeasonRoundEnd(season.Series, season.Round, (byte)season.Remaining, standings).Write(end);
    }

    static void EndPostSeasonGame(Call call, ClubSeason season, FinishedMatch match)
    {
        var series = season.Series;
        // The round also serves as the game number here, since only the player's own series is
        // stored.
        SeasonBook.Add(call, season, season.Round, season.Round, match);
        var (away, home) = (match.Result!.Away, match.Result.Home);
        var own = Bracket.Add(call, Bracket.OwnOf(call, season)!, away.Team, away.Runs, home.Runs);
        // While the player's series is undecided, its winner is 0 and the others don't have to
        // finish. Once it is decided, they are played to their end, before the results of all
        // pairings are sent below.
        Bracket.PlayOthers(call, season, series, toEnd: own.Winner != 0);
        var end = call.Push(PROTOCOL_TYPE_AX.E_POSTSEASON_MATCH_END);
        end.Serialize((byte)ResultCode.Success);
        new PostSeasonMatchEnd(season.Round, away.Team, home.Team, away.Runs, home.Runs).Write(end);
        if (own.Winner == 0)
        {
            new PostSeasonRoundEnd(season.Round, (byte)season.Remaining).Write(call.Push(PROTOCOL_TYPE_AX.E_POSTSEASON_ROUND_END));
            return;
        }

        foreach (var pairing in Bracket.Of(call).Where(pairing => pairing.Series == series))
        {
            var seed = call.Push(PROTOCOL_TYPE_AX.E_POSTSEASON_SEED_END);
            seed.Serialize((byte)ResultCode.Success);
            new PostSeasonSeedEnd(pairing.Seed, pairing.Winner, pairing.First, pairing.Second).Write(seed);
        }
        // A win leads to the next series, if the rule names one. A loss, or a win in the last
        // series, ends the post-season. In both cases GoOn cancels the remaining games, so the
        // player must order again.
        if (own.Winner == season.Team && own.Rule.nextSeriesType != SeriesType.INVALID) season.GoOn(own.Rule.nextSeriesType);
        else
        {
            // Called before GoOn, while the season still holds the series that has just ended.
            Bracket.Finish(call, season);
            season.GoOn(SeriesType.POSTSEASON_END);
        }
        // Sent after GoOn, so it names the stage that comes next, not the series that ended.
        var to = call.Push(PROTOCOL_TYPE_AX.E_POSTSEASON_SERIES_END);
        to.Serialize((byte)ResultCode.Success);
        new PostSeasonSeriesEnd(season.Series, (byte)season.Remaining).Write(to);
    }

    // --- Missions and statistics

    static void Credit(Call call, ClubSeason season, FinishedMatch match)
    {
        var outcome = match.Outcome;
        Missions.Count(call, MissionType.SeasonPlayComplete);
        Missions.Count(call, outcome switch { MatchOutcome.Win => MissionType.SeasonPlayWin, MatchOutcome.Loss => MissionType.SeasonPlayLose, _ => MissionType.SeasonPlayDraw });
        // Just one of the three counters grows by 1. The row was created when the difficulty was
        // opened; without it, the update changes nothing.
        call.Db.Run("UPDATE difficulty SET seconds = seconds + ?3, win = win + ?4, lose = lose + ?5, draw = draw + ?6 WHERE account = ?1 AND difficulty = ?2",
            call.Account, season.Difficulty, (int)Math.Max(0, (match.Date - match.Match.Setup.StartDate) * 86400),
            outcome == MatchOutcome.Win ? 1 : 0, outcome == MatchOutcome.Loss ? 1 : 0, outcome == MatchOutcome.Draw ? 1 : 0);

        // Batters and pitchers are summed apart, because the same index stands for different
        // statistics in the two record types.
        BatterRecord bats = new();
        PitcherRecord arms = new();
        foreach (var (card, values) in match.Lines(match.UserSide))
        {
            Careers.Add(call, CareerMode.Season, card, values);
            bool isPitcher = Tables.Players[card].IsPitcher;
            for (int i = 0; i < values.Length; i++)
                if (isPitcher) arms[i] += values[i];
                else bats[i] += values[i];
        }
        var rival = match.UserSide == FieldType.Home ? match.Result!.Away : match.Result!.Home;
        bool isHitless = rival.Hits == 0;
        // A game without hits or runs by the rival counts as a no-hitter. A perfect game also
        // needs no walks by the rival and no errors by the player's club: with 0 hits, 0 runs and
        // 1 walk, only the no-hitter counts. Entries with 0 are skipped.
        foreach (var (what, times) in (ReadOnlySpan<(MissionType, int)>)
        [
            (MissionType.SeasonHit, bats.HIT), (MissionType.Season2B, bats[(int)BatterRecord.Type.Hit2]), (MissionType.Season3B, bats[(int)BatterRecord.Type.Hit3]),
            (MissionType.SeasonHomerun, bats[(int)BatterRecord.Type.Homerun]), (MissionType.SeasonRBI, bats[(int)BatterRecord.Type.RBI]), (MissionType.SeasonRun, bats[(int)BatterRecord.Type.Runs]),
            (MissionType.SeasonBB, bats.BSD), (MissionType.SeasonStealAttempt, bats[(int)BatterRecord.Type.StealTry]), (MissionType.SeasonStealSuccess, bats[(int)BatterRecord.Type.StealSuccess]),
            (MissionType.SeasonHold, arms[(int)PitcherRecord.Type.Hold]), (MissionType.SeasonSave, arms[(int)PitcherRecord.Type.Save]), (MissionType.SeasonK, arms[(int)PitcherRecord.Type.PStrikeOut]),
            (MissionType.SeasonShutout, arms[(int)PitcherRecord.Type.SHO]), (MissionType.SeasonCompletedGame, arms[(int)PitcherRecord.Type.CG]),
            (MissionType.SeasonNoHitNoRun, isHitless && rival.Runs == 0 ? 1 : 0),
            (MissionType.SeasonPerfectGame, isHitless && rival.Walks == 0 && (match.UserSide == FieldType.Home ? match.Result.Home : match.Result.Away).Errors == 0 ? 1 : 0),
        ])
            if (times > 0) Missions.Count(call, what, times);
    }
}
