using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>
/// The board, the batters' lines and those of the pitchers whom they met say the same. A match may begin in its middle, with a score and no
/// lines: then all of them grow alike.
/// </summary>
sealed class BookRules(Action<string> say)
{
    const int Rules = 11;

    /// <summary>By how much the two sides of each rule differ, for either club at bat.</summary>
    readonly int[,] apart = new int[2, Rules];
    bool isBegun;
    /// <summary>Where somebody only bats, the board counts no runs that aren't home runs over the fence.</summary>
    bool hasRuns;

    /// <summary>As they stand now, they are right.</summary>
    public void Begin(GameManager match)
    {
        isBegun = false;
        Check(match);
    }

    /// <summary>Before the first play, and after each.</summary>
    public void Check(GameManager match)
    {
        var (score, books) = (match.gameInfo.gameScore, match.gameRecorder);
        // A lesson has sides without players.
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

    /// <summary>Of all halves that the side has had at bat.</summary>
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
