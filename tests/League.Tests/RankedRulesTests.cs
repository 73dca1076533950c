/*
 * Checks the points for a ranked match and the seat at which an opponent is sought. Seats move
 * from the weakest club to the one that fits the score as the smaller number of matches grows: 10
 * of 40 is a quarter of the way from 41 to 1, so 31.
 */
using Ballclub.Match;
using Ballclub.Pvp;

namespace Ballclub.Tests;

public class RankedRulesTests
{
    /// <summary>
    /// Equal scores give 20 or -15. A gap of 250 shifts a win by 10 points, and even a gap of 2000
    /// gives no more than 40 and still costs 3. A draw changes nothing.
    /// </summary>
    [Theory]
    [InlineData(1000, 1000, 20, -15)]
    [InlineData(1000, 1250, 30, -7)]
    [InlineData(1250, 1000, 10, -22)]
    [InlineData(1000, 3000, 40, -3)]
    public void Beating_a_better_manager_gives_more_points_than_losing_to_him_costs(int own, int theirs, int won, int lost) =>
        Assert.Equal((won, lost, 0), (RankedRules.Points(own, theirs, MatchOutcome.Win), RankedRules.Points(own, theirs, MatchOutcome.Loss), RankedRules.Points(own, theirs, MatchOutcome.Draw)));

    /// <summary>The best by score has the weakest club of 41.</summary>
    [Theory]
    [InlineData(0, 40, 41)]
    [InlineData(40, 0, 41)]
    [InlineData(10, 40, 31)]
    [InlineData(80, 60, 1)]
    public void The_score_decides_about_opponents_only_after_many_matches_of_both(int played, int sought, double seat) =>
        Assert.Equal(seat, RankedRules.Seat(1, 41, played, sought));
}
