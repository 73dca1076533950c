/*
 * Checks tables that hold plain numbers by line, and the release gauge. Put replaces the static
 * TableReader.Source, but a table keeps its old numbers until Initialize reads the new lines.
 * Because other tests share these tables, Dispose restores the source first and then reads the
 * three changed tables again.
 */
using System.Text;
using Ballclub.Match;

namespace Ballclub.Tests;

public sealed class NumberTableTests : IDisposable
{
    readonly Func<string, string, byte[]?> files = TableReader.Source;

    public NumberTableTests() => TestTables.Load();

    public void Dispose()
    {
        TableReader.Source = files;
        foreach (var table in (ITable[])[DefaultPitcherTBL.Inst, HitCameraMovementTBL.Inst, AIRunnerTBL.Inst]) table.Initialize();
    }

    static void Put(params IEnumerable<string> lines) => TableReader.Source = (_, _) => Encoding.UTF8.GetBytes(string.Join('\n', lines));

    [Fact]
    public void A_table_of_rules_with_a_missing_line_is_refused()
    {
        var lines = Enumerable.Repeat("1", (int)DefaultPitcherData.Max).ToArray();
        // The table needs one line for each value of the enum. If the last is missing, the other
        // lines aren't kept either, and a lookup gives 0.
        Put(lines[..^1]);
        Assert.False(DefaultPitcherTBL.Inst.Initialize());
        Assert.Equal(0, DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingSpeedControl));
        Put(lines);
        Assert.True(DefaultPitcherTBL.Inst.Initialize());
        Assert.Equal(1, DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingSpeedControl));
    }

    [Fact]
    public void Other_tables_may_end_early_and_their_missing_numbers_are_0()
    {
        // Only the first cell of a line is its number; the name and unit after it are ignored.
        Put("5,Distance_Lerp_Min,metres", "9");
        Assert.True(HitCameraMovementTBL.Inst.Initialize());
        Assert.Equal([5, 9, 0], new[] { HitCameraMovementDataType.Distance_Lerp_Min, HitCameraMovementDataType.Distance_Lerp_Max, HitCameraMovementDataType.Cam_Fov_Max_Dist }.Select(HitCameraMovementTBL.GetData));
    }

    [Fact]
    public void Each_side_plays_at_its_own_level()
    {
        // The five numbers of a line differ, so two unequal results must come from different
        // levels.
        Put("1,2,3,4,5", "1,2,3,4,5", "1,2,3,4,5");
        AIRunnerTBL.Inst.Initialize();
        AIRunnerTBL.SetLevel(GameLevel.Hard);
        Assert.Equal(AIRunnerTBL.GetValue(GameLevel.Hard, AIRunnerType.Steal_Success), AIRunnerTBL.GetValue(AIRunnerType.Steal_Success, false));
        Assert.NotEqual(AIRunnerTBL.GetValue(AIRunnerType.Steal_Success, true), AIRunnerTBL.GetValue(AIRunnerType.Steal_Success, false));
        // The level is static and outlives this test.
        AIRunnerTBL.SetLevel(GameLevel.Normal);
    }

    [Fact]
    public void The_release_gauge_has_its_areas_in_the_given_order()
    {
        // The widths are shares of their sum, 10000, so the areas end at 0.5, 0.8, 0.9 and 1. A
        // limit belongs to the area after it: 0.5 is Good. Beyond the end it is a Miss.
        var areas = new PitchAreaListData();
        foreach (var (release, width) in new[] { (PitchRelease.Normal, 5000f), (PitchRelease.Good, 3000f), (PitchRelease.Perfect, 1000f), (PitchRelease.Miss, 1000f) }) areas.AddArea((int)release, width);
        Assert.Equal([PitchRelease.Normal, PitchRelease.Good, PitchRelease.Perfect, PitchRelease.Miss, PitchRelease.Miss], new[] { 0, 0.5f, 0.85f, 0.95f, 1.5f }.Select(areas.GetPitchRelease));
    }
}
