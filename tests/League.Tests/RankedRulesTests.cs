using Ballclub.Match;
using Ballclub.Pvp;

namespace Ballclub.Tests;

public class RankedRulesTests
{
    [Theory]
    [InlineData(1000, 1000, 20, -15)]
    [InlineData(1000, 1250, 30, -7)]
    [InlineData(1250, 1000, 10, -22)]
    [InlineData(1000, 3000, 40, -3)]
    public void Beating_a_better_manager_gives_more_points_than_losing_to_him_costs(int own, int theirs, int won, int lost) =>
        Assert.Equal((won, lost, 0), (RankedRules.Points(own, theirs, MatchOutcome.Win), RankedRules.Points(own, theirs, MatchOutcome.Loss), RankedRules.Points(own, theirs, MatchOutcome.Draw)));
}
