/*
 * Checks how collected points become a level with a remainder, and how a percentage adds to a
 * mission's money.
 */
namespace Ballclub.Tests;

/// <summary>Levels that are reached by collecting points, and rewards that grow by a percentage.</summary>
public class LevelStepsTests
{
    sealed record Step(int Level, long Need) : ILevelStep;

    /// <summary>
    /// Need is what it takes to leave a level, not to reach it. 650 points pay 100, 200 and 300,
    /// and 50 remain at level 4, whose 0 marks the last level.
    /// </summary>
    static readonly List<Step> steps = [new(1, 100), new(2, 200), new(3, 300), new(4, 0)];

    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(99, 1, 99)]
    [InlineData(100, 2, 0)]
    [InlineData(299, 2, 199)]
    [InlineData(300, 3, 0)]
    [InlineData(600, 4, 0)]
    [InlineData(650, 4, 50)]
    public void Remaining_points_count_towards_the_next_level(int points, int level, int left) =>
        Assert.Equal((level, left), LevelSteps.At(steps, points) is var (row, rest) ? (row!.Level, rest) : default);

    /// <summary>
    /// 1250 contains 12 whole hundreds, and 15 for each makes 180. Only the addition is stored in
    /// buffRewardValue.
    /// </summary>
    [Theory]
    [InlineData(150, 10, 10)]
    [InlineData(99, 10, 0)]
    [InlineData(1250, 15, 180)]
    public void Only_whole_hundreds_of_a_missions_money_grow(int money, int percent, int more)
    {
        var mission = new MissionData { rewardMoneyValue = money };
        mission.AddMoneyValue(percent);
        Assert.Equal(more, mission.buffRewardValue);
    }
}
