/*
 * Checks the limits of stats and the rules for changing wrapped numbers.
 */
using System.Text;
using Ballclub.Vell;

namespace Ballclub.Tests;

public class ValueTests
{
    [Fact]
    public void Stats_stay_between_the_limits_of_the_table()
    {
        var files = TableReader.Source;
        // One row for each rule but the last value of the enumeration, in numerical order, with 0
        // where this test needs nothing particular.
        var rows = Enum.GetValues<DefaultCommonData>().SkipLast(1).Select(static rule => rule switch
        {
            DefaultCommonData.Stat_Min => "10.7",
            DefaultCommonData.Stat_Max => "99.9",
            _ => "0",
        });
        TableReader.Source = (_, _) => Encoding.UTF8.GetBytes(string.Join('\n', rows));
        Assert.True(DefaultCommonTBL.Inst.Initialize());
        TableReader.Source = files;
        // Whole stats use the limits without their fractions, so 10.7 becomes 10 and 99.9 becomes
        // 99. The next line calls the version for floats, which keeps them.
        Assert.Equal([10, 50, 99], new[] { 5, 50, 150 }.Select(GameGlobal.LimitStat));
        Assert.Equal([10.7f, 50.5f, 99.9f], new[] { 5, 50.5f, 150 }.Select(GameGlobal.LimitStat));
        DefaultCommonTBL.Inst.Destroy();
    }

    [Fact]
    public void Money_can_only_be_replaced_and_other_values_also_added()
    {
        var money = new VwSvInt(true);
        Assert.True(money.set(5));
        using (Platform.Base.Log.Capture(out var lines))
        {
            Assert.False(money.add(1));
            Assert.Equal("VwSvInt : add isn't possible", Assert.Single(lines));
        }
        Assert.Equal(5, money.get());
        var small = new VwSvByte();
        Assert.True(small.set(250) && small.add(10));
        // 250 + 10 is 260, which wraps to 4 in a byte; add reports success all the same.
        Assert.Equal(4, small.get());
    }
}
