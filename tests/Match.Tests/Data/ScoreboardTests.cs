/*
 * Checks on bare objects, without running a match, when a scoreboard calls the game over, how it
 * sums runs by inning, and how the log numbers and sorts its entries.
 */
using Ballclub.Match;

namespace Ballclub.Tests;

public sealed class ScoreboardTests
{
    /// <summary>
    /// The runs are added before the inning is set, so they count for inning 1, where Reset starts
    /// the board.
    /// </summary>
    static GameScoreboard Board(int inning, InningType half, int away, int home)
    {
        var board = new GameScoreboard();
        board.Reset(1, 9, 12);
        board.AddScore(away, InningType.Top);
        board.AddScore(home, InningType.Bottom);
        board.SetInning(inning);
        board.SetInningType(half);
        return board;
    }

    /// <summary>
    /// A home lead ends the ninth after the top half, or at once in the bottom half even with 0
    /// outs. A tie after the bottom half ends the game in inning 12 but not in inning 9.
    /// </summary>
    [Theory]
    [InlineData(8, InningType.Bottom, 0, 9, 3, false)]
    [InlineData(9, InningType.Top, 1, 2, 3, true)]
    [InlineData(9, InningType.Top, 1, 2, 2, false)]
    [InlineData(9, InningType.Top, 2, 2, 3, false)]
    [InlineData(9, InningType.Bottom, 2, 3, 0, true)]
    [InlineData(9, InningType.Bottom, 3, 2, 2, false)]
    [InlineData(9, InningType.Bottom, 3, 2, 3, true)]
    [InlineData(9, InningType.Bottom, 2, 2, 3, false)]
    [InlineData(12, InningType.Bottom, 2, 2, 3, true)]
    public void Game_is_over(int inning, InningType half, int away, int home, int outs, bool expected) =>
        Assert.Equal(expected, Board(inning, half, away, home).IsGameEnd(outs));

    [Fact]
    public void Runs_are_the_sum_of_the_innings()
    {
        var board = Board(4, InningType.Top, 2, 0);
        board.AddScore(1, InningType.Top);
        board.AddScore(2, InningType.Top);
        var copy = board.Clone();
        // Away has 2 runs in inning 1 and 1 + 2 in inning 4. Clearing inning 1 leaves 3, inning 13
        // lies past the limit of 12 and is ignored, and the copy keeps 5.
        board.SetInningScore(1, InningType.Top, 0);
        board.SetInningScore(13, InningType.Top, 5);
        board.SetInning(13);
        Assert.Equal((3, 3, 4), (board.awayScore, board.inningScore, board.inning));
        Assert.Equal(5, copy.awayScore);
    }

    [Fact]
    public void The_log_continues_after_the_last_number_of_the_server()
    {
        var log = new GameSituation();
        log.Happened(new GameSituationInfo { sequence = 7, cardTID = 1 });
        log.Happened(new GameSituationInfo { cardTID = 1, situation = GameSituationType.HR });
        // The late 3 is sorted to the front but doesn't lower the index. That stays at 8, the
        // number given to the entry that came without one after 7.
        log.Happened(new GameSituationInfo { sequence = 3, cardTID = 1 });
        Assert.Equal(8, log.index);
        Assert.Equal([3, 7, 8], log.GetListByCardTID(1, InningType.Top).Select(static info => info.sequence));
        Assert.Equal(GameSituationType.HR, log.Item(1)!.situation);
    }
}
