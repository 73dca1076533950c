/*
 * Feeds a MacroChecker touches that differ only in x, and checks when it takes them for a
 * program's and how far its threshold can be moved.
 */
using System.Numerics;

namespace Ballclub.Tests;

/// <summary>Touches that only a program would make.</summary>
public sealed class MacroCheckerTests : GameTest
{
    static void Touch(MacroChecker checker, float x, int times = 1)
    {
        for (int i = 0; i < times; i++) checker.Check(new(new Vector3(x, 0, 0)));
    }

    [Fact]
    public void Repeated_touches_of_one_point_count_as_a_program_even_with_pauses()
    {
        var checker = new MacroChecker(macroCount: 5, capacity: 3, expireSeconds: 2, limitCount: 4);
        for (int x = 0; x < 20; x++) Touch(checker, x);
        // Point 0 was already the first of the twenty. The single touch below that tips the check
        // is therefore its fifth in all and its fourth in a row.
        Touch(checker, 0, times: 3);
        Assert.False(checker.IsMacro);
        Touch(checker, 0);
        Assert.True(checker.IsMacro);

        // The time of a check ends after the fourth touch, but its place is remembered.
        checker.Restart();
        Touch(checker, 7, times: 3);
        host.Step(3 * 60);
        Touch(checker, 7);
        Assert.False(checker.IsMacro);
        Touch(checker, 7);
        Assert.True(checker.IsMacro);
    }

    /// <summary>
    /// Each change moves the count by 2, and the limit is tested before the step, not after it. So
    /// 4 still drops to 2 while 3 stays, and 79 still rises to 81 while 80 stays.
    /// </summary>
    [Theory]
    [InlineData(4, 2, 6)]
    [InlineData(3, 3, 5)]
    [InlineData(79, 77, 81)]
    [InlineData(80, 78, 80)]
    public void The_check_can_be_made_stricter_and_milder_within_limits(int count, int stricter, int milder)
    {
        var (up, down) = (new MacroChecker(count, 1, 1, 1), new MacroChecker(count, 1, 1, 1));
        up.SetMacroCheckUp();
        down.SetMacroCheckDown();
        Assert.Equal((stricter, milder), (up.macroCount, down.macroCount));
    }
}
