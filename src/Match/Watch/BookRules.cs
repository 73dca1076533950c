using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>
/// Checks that the scoreboard, the statistics of the batters and those of the pitchers agree. A match may start in the
/// middle, with a score but without statistics. So only their increase is compared.
/// </summary>
sealed class BookRules(Action<string> say)
{
    const int Rules = 11;

    /// <summary>For each rule, the difference between the two values that it compares. There is a row for each club at bat.</summary>
    readonly int[,] apart = new int[2, Rules];
    bool isBegun;
    /// <summary>False if the user only bats. Then the scoreboard only counts home runs over the fence.</summary>
    bool hasRuns;

    /// <summary>Takes the current values as correct.</summary>
    public void Begin(GameManager match)
    {
        isBegun = false;
        Check(match);
    }

    /// <summary>Called before the first play and after each one.</summary>
    public void Check(GameManager match)
    {
        var (score, books) = (match.gameInfo.gameScore, match.gameRecorder);
        // In a lesson of the tutorial, the teams have no players.
        if (books.awayTeam.Staff.Count == 0 || books.homeTeam.Staff.Count == 0) return;
        hasRuns = match.curModuleType != PlayModuleType.CampaignSingleBatter;
        Check(match.gameInfo, InningType.Top, score.awayRecord, books.awayTeam, books.homeTeam);
        Check(match.gameInfo, InningType.Bottom, score.homeRecord, books.homeTeam, books.awayTeam);
        isBegun = true;
    }

    void Check(GameInfo info, InningType half, BaseRecord board, TeamRecorder batters, TeamRecorder pitchers)
    {
        int rule = 0, hits = Sum(batters, Bat.Hit1) + Sum(batters, Bat.Hit2) + Sum(batters, Bat.Hit3) + Sum(batters, Bat.Homerun);
        int walks = Sum(batters, Bat.Balls) + Sum(batters, Bat.BallD);
        int runs = hasRuns ? board.runs : Sum(batters, Bat.Runs);
        Same("runs on the board and of the batters", runs, Sum(batters, Bat.Runs));
        Same("hits on the board and of the batters", board.hits, hits);
        Same("hits of the batters and of the pitchers", hits, Sum(pitchers, Pitch.PHit));
        Same("walks on the board and of the batters", board.balls, walks);
        Same("walks of the batters and of the pitchers", walks, Sum(pitchers, Pitch.Balls) + Sum(pitchers, Pitch.BallD));
        Same("strikeouts of the batters and of the pitchers", Sum(batters, Bat.StrikeOut), Sum(pitchers, Pitch.PStrikeOut));
        Same("home runs of the batters and of the pitchers", Sum(batters, Bat.Homerun), Sum(pitchers, Pitch.PHomerun));
        Same("turns at bat of the batters and of the pitchers", Sum(batters, Bat.Bat), Sum(pitchers, Pitch.OpponentBat));
        Same("outs on the board and of the pitchers", info.isCountingOuts ? OutsOf(info, half) : Sum(pitchers, Pitch.Outs), Sum(pitchers, Pitch.Outs));
        NoMore("earned runs", Sum(pitchers, Pitch.ER), runs);
        NoMore("runs batted in", Sum(batters, Bat.RBI), runs);

        void Same(string what, int one, int other)
        {
            ref int known = ref apart[(int)half, rule++];
            if (isBegun && one - other != known) say($"{half}: {what} differ, {one} and {other}");
            known = one - other;
        }

        void NoMore(string what, int part, int whole)
        {
            ref int most = ref apart[(int)half, rule++];
            if (!isBegun) most = part - whole;
            else if (part - whole > most) say($"{half}: {part} {what} of {whole}");
        }
    }

    /// <summary>The outs in all half-innings in which the side was at bat.</summary>
    static int OutsOf(GameInfo info, InningType half) =>
        3 * (info.inning - 1) + (half == info.inningType ? info.outCount : half < info.inningType ? 3 : 0);

    static int Sum(TeamRecorder side, Bat type)
    {
        int sum = 0;
        foreach (var player in side.playerRecorders) sum += player.batterRecord.GetRecord(type);
        return sum;
    }

    static int Sum(TeamRecorder side, Pitch type)
    {
        int sum = 0;
        foreach (var player in side.playerRecorders) sum += player.pitcherRecord.GetRecord(type);
        return sum;
    }
}
