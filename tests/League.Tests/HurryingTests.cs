/*
 * Checks the sums behind saving time: how many items to propose, what missing items cost, and what
 * finishing at once costs. Times are in seconds, prices count minutes.
 */
using Ballclub.Development;

namespace Ballclub.Tests;

/// <summary>The prices for saving time. The boxes show them, and the server takes them.</summary>
public class HurryingTests
{
    /// <summary>
    /// The most is rounded up: 3650 s need 7 items of 600 s. The first choice is limited by the
    /// items held and leaves out the seventh, which would be mostly wasted. If even one is too
    /// much, as for 100 s, one is still proposed.
    /// </summary>
    [Theory]
    [InlineData(3600, 600, 0, 6, 0)]
    [InlineData(3650, 600, 10, 7, 6)]
    [InlineData(3650, 600, 3, 7, 3)]
    [InlineData(100, 600, 1, 1, 1)]
    public void As_many_items_are_proposed_as_can_be_used_without_waste(int left, int each, int held, int most, int first) =>
        Assert.Equal((most, first), (Hurrying.MostItems(left, each), Hurrying.FirstChoice(left, each, held)));

    /// <summary>
    /// Two missing items of 600 s are 20 minutes, at 10 each 200. Of 90 s only one minute counts,
    /// and a negative number of missing items costs nothing.
    /// </summary>
    [Theory]
    [InlineData(600, 2, 0, 200)]
    [InlineData(600, 5, 3, 200)]
    [InlineData(600, 7, 10, 0)]
    [InlineData(90, 1, 0, 10)]
    public void Missing_items_cost_their_whole_minutes(int each, int used, int held, int price) => Assert.Equal(price, Hurrying.MissingPrice(each, used - held, 10));

    /// <summary>
    /// Here minutes are rounded up: 90.5 s are two minutes, at 10 each 20.
    /// </summary>
    [Theory]
    [InlineData(150, 1, 3)]
    [InlineData(120, 1, 2)]
    [InlineData(90.5, 10, 20)]
    [InlineData(60, 10, 10)]
    public void Finishing_costs_every_minute_that_has_begun(double left, int perMinute, int price) => Assert.Equal(price, Hurrying.FinishPrice(left, perMinute));
}
