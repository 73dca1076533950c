using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>The board, the batters' lines and those of the pitchers whom they met say the same.</summary>
public static class BookRules
{
    public static void Check(GameManager match, Action<string> say)
    {
        var (score, books) = (match.gameInfo.gameScore, match.gameRecorder);
        if (books.awayTeam.Staff.Count == 0 || books.homeTeam.Staff.Count == 0) return;
        Check(match, InningType.Top, score.awayRecord, books.awayTeam, books.homeTeam, say);
        Check(match, InningType.Bottom, score.homeRecord, books.homeTeam, books.awayTeam, say);
    }

    static void Check(GameManager match, InningType half, BaseRecord board, TeamRecorder batters, TeamRecorder pitchers, Action<string> say)
    {
        Same("runs", board.runs, Sum(batters, Bat.Runs));
        int hits = Sum(batters, Bat.Hit1) + Sum(batters, Bat.Hit2) + Sum(batters, Bat.Hit3) + Sum(batters, Bat.Homerun);
        Same("hits", board.hits, hits);
        Same("hits of the pitchers", hits, Sum(pitchers, Pitch.PHit));
        int walks = Sum(batters, Bat.Balls) + Sum(batters, Bat.BallD);
        Same("walks", board.balls, walks);
        Same("walks of the pitchers", walks, Sum(pitchers, Pitch.Balls) + Sum(pitchers, Pitch.BallD));
        Same("strikeouts", Sum(batters, Bat.StrikeOut), Sum(pitchers, Pitch.PStrikeOut));
        Same("home runs", Sum(batters, Bat.Homerun), Sum(pitchers, Pitch.PHomerun));
        Same("batters faced", Sum(batters, Bat.Bat), Sum(pitchers, Pitch.OpponentBat));
        Same("outs", OutsOf(match.gameInfo, half), Sum(pitchers, Pitch.Outs));
        if (Sum(pitchers, Pitch.ER) is var earned && earned > board.runs) say($"{half}: {earned} earned runs of {board.runs}");
        if (Sum(batters, Bat.RBI) is var batted && batted > board.runs) say($"{half}: {batted} runs batted in of {board.runs}");

        void Same(string what, int one, int other)
        {
            if (one != other) say($"{half}: {what} {one} and {other}");
        }
    }

    /// <summary>A match ends when somebody has won it. A stage of the campaign ends by its goals.</summary>
    public static void CheckEnd(GameManager match, Action<string> say)
    {
        var info = match.gameInfo;
        if (!info.IsGameEnd() && match.campaignMission.lstMission.Count == 0) say($"over in inning {info.inning} with {info.awayScore}:{info.homeScore}");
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
