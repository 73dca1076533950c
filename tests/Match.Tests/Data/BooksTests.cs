using Ballclub.Match;
using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Tests;

/// <summary>
/// After a whole match, the scoreboard, the players' statistics, the reports for the servers and the
/// statistics of the other club must all agree.
/// </summary>
public sealed class BooksTests : MatchTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void All_statistics_of_a_match_agree(ulong seed)
    {
        TestTables.Load();
        var played = new WatchedMatch(host, seed, 3103, 3203, 220001);
        var match = played.Match;
        // A match that is continued begins with the runners of the last report.
        int[] reported = new int[3];
        played.Stepped = () =>
        {
            var keeper = match.gameKeeper;
            if (match.GetGameState() == GameStateType.TurnEnd) reported = [.. keeper.GetRunnersAfterTurn().Select(static runner => runner.cardTID)];
            else if (match.GetGameState() == GameStateType.Ready2Hit) Assert.Equal(reported, new[] { keeper.runner_01Base.cardTID, keeper.runner_02Base.cardTID, keeper.runner_03Base.cardTID });
        };
        Assert.True(played.RunTo(GameStateType.GameEnd));
        var (score, books) = (match.gameInfo.gameScore, match.gameRecorder);
        var (away, home) = (books.awayTeam.GetTeamRecord(), books.homeTeam.GetTeamRecord());
        CheckSide(away, home, score.awayRecord, match.gameKeeper.awayTeamData);
        CheckSide(home, away, score.homeRecord, match.gameKeeper.homeTeamData);

        // The home club may not finish its last half inning, or may not have to bat in it at all.
        Assert.Equal(score.inning * 3, Sum(home, Pitch.Outs));
        int last = score.inningType == InningType.Bottom ? 0 : 3;
        Assert.InRange(Sum(away, Pitch.Outs), score.inning * 3 - 3, score.inning * 3 - last);

        bool isDecided = score.awayScore != score.homeScore;
        foreach (var credit in (ReadOnlySpan<Pitch>)[Pitch.Win, Pitch.Lose]) Assert.Equal(isDecided ? 1 : 0, Sum(away, credit) + Sum(home, credit));
        Assert.Equal(score.awayScore > score.homeScore ? 1 : 0, Sum(away, Pitch.Win));
        Assert.Equal(0, Sum(score.awayScore > score.homeScore ? home : away, Pitch.Save));
    }

    static int Sum(TeamRecord team, Bat type) => team.batterRecords.Sum(line => line.GetRecord(type));
    static int Sum(TeamRecord team, Pitch type) => team.pitcherRecords.Sum(line => line.GetRecord(type));

    static void CheckSide(TeamRecord own, TeamRecord other, BaseRecord line, TeamKeepData reported)
    {
        Assert.Equal(line.runs, Sum(own, Bat.Runs));
        Assert.Equal(line.hits, own.batterRecords.Sum(static batter => batter.HIT));
        Assert.Equal(line.hits, Sum(other, Pitch.PHit));
        Assert.Equal(line.balls, Sum(own, Bat.Balls) + Sum(own, Bat.BallD));
        // If a fielder makes two errors in a play, the scoreboard counts them as one.
        int errors = Sum(own, Bat.BError) + Sum(own, Pitch.PError);
        Assert.InRange(line.errors, (errors + 1) / 2, errors);
        Assert.Equal(Sum(own, Bat.Bat), Sum(other, Pitch.OpponentBat));
        Assert.Equal(Sum(own, Bat.StrikeOut), Sum(other, Pitch.PStrikeOut));
        Assert.True(Sum(other, Pitch.ER) <= line.runs);

        foreach (var batter in own.batterRecords)
            for (var type = Bat.Bat; type < Bat.RecordMax; type++)
                Assert.Equal(batter.GetRecord(type), Reported(reported.batterRecords, batter.cardTID, (int)type));
        foreach (var pitcher in own.pitcherRecords)
            for (var type = Pitch.Outs; type < Pitch.RecordMax; type++)
                if (type != Pitch.Hold) Assert.Equal(pitcher.GetRecord(type), Reported(reported.pitcherRecords, pitcher.cardTID, (int)type));
    }

    static int Reported(List<xPlayerRecord> lines, int cardTID, int type) =>
        lines.Where(line => line.cardTID == cardTID && line.recordType == type).Sum(static line => line.recordValue);
}
