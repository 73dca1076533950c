/*
 * Prints a match as tables on the console, from what the GameManager has recorded by then. Write
 * first prints the runs by inning with both totals, then the batters and pitchers of each team
 * through WriteTeam, and last the pitchers credited with the win, loss and save. It changes
 * nothing in the match.
 */
using System.Text;
using Ballclub.Match;
using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Tools;

/// <summary>Prints the line score of a match and the statistics of all players.</summary>
static class BoxScore
{
    public static void Write(GameManager match)
    {
        var score = match.gameInfo.gameScore;
        // The larger number gives a column to extra innings and also to innings that weren't
        // reached: inning 11 of 9 gives 11 columns, inning 7 of 9 gives 9.
        int innings = Math.Max(score.inning, score.endInning);
        Console.WriteLine($"{"",-28}{string.Concat(Enumerable.Range(1, innings).Select(static i => $"{i,3}"))}    R  H  E");
        WriteLine(match.awayTeam, InningType.Top, score.awayRecord);
        WriteLine(match.homeTeam, InningType.Bottom, score.homeRecord);
        WriteTeam(match.awayTeam, match.gameRecorder.awayTeam);
        WriteTeam(match.homeTeam, match.gameRecorder.homeTeam);
        var recorder = match.gameRecorder;
        Console.WriteLine($"\nwin {NameOf(recorder.winPitcher)}, loss {NameOf(recorder.losePitcher)}, save {NameOf(recorder.savePitcher)}");

        void WriteLine(Team team, InningType half, BaseRecord total)
        {
            var line = new StringBuilder($"{team.teamInfo.teamName,-28}");
            for (int inning = 1; inning <= innings; inning++)
                line.Append(IsPlayed(match, inning, half) ? $"{score.GetInningScore(inning, half),3}" : "  -");
            Console.WriteLine($"{line}  {total.runs,3}{total.hits,3}{total.errors,3}");
        }
    }

    /// <summary>The home side doesn't bat in the last inning if it already leads.</summary>
    static bool IsPlayed(GameManager match, int inning, InningType half)
    {
        var info = match.gameInfo;
        // Relies on Top coming before Bottom in InningType. If the match stands in the top of the
        // ninth, the home side's ninth is printed as "-".
        return inning < info.inning || inning == info.inning && half <= info.inningType;
    }

    /// <summary>
    /// "nobody" means that no pitcher has the credit, "?" that the card isn't in the table.
    /// </summary>
    static string NameOf(PlayerRecorder? player) => player == null ? "nobody" : PlayerTBL.GetData(player.cardTID)?.fullName ?? "?";

    static void WriteTeam(Team team, TeamRecorder recorder)
    {
        Console.WriteLine($"\n{team.teamInfo.teamName,-28} AB  R  H 2B 3B HR RBI BB SO SB");
        // Players of one lineup place stand together in the order in which they took it, and those
        // after the first are indented below.
        foreach (var player in recorder.playerRecorders.Where(static p => p.batterRecord.isGamePlay).OrderBy(static p => p.batterRecord.lineup).ThenBy(static p => p.batterRecord.order))
        {
            var line = player.batterRecord;
            // The BB column includes batters who were hit by a pitch, here and for pitchers.
            Console.WriteLine($"{(line.order > 1 ? "  " : "") + NameOf(player),-28}{line.AB,3}{Of(Bat.Runs),3}{line.HIT,3}{Of(Bat.Hit2),3}{Of(Bat.Hit3),3}{Of(Bat.Homerun),3}{Of(Bat.RBI),4}{Of(Bat.Balls) + Of(Bat.BallD),3}{Of(Bat.StrikeOut),3}{Of(Bat.StealSuccess),3}");

            int Of(Bat type) => line.GetRecord(type);
        }
        Console.WriteLine($"{"",-28} IP   H  R BB SO HR  pitches");
        foreach (var player in recorder.playerRecorders.Where(static p => p.pitcherOrder > 0).OrderBy(static p => p.pitcherOrder))
        {
            var line = player.pitcherRecord;
            int outs = Of(Pitch.Outs);
            // Innings are written with the outs left over after the point: 17 outs are 5.2. The
            // number of pitches comes from the team instead of the recorder, and is 0 if the team
            // doesn't find the pitcher.
            Console.WriteLine($"{NameOf(player),-28}{outs / 3,2}.{outs % 3}{Of(Pitch.PHit),4}{Of(Pitch.ER),3}{Of(Pitch.Balls) + Of(Pitch.BallD),3}{Of(Pitch.PStrikeOut),3}{Of(Pitch.PHomerun),3}{team.FindPitcher(player.cardTID)?.pitchCount ?? 0,6}");

            int Of(Pitch type) => line.GetRecord(type);
        }
    }
}
