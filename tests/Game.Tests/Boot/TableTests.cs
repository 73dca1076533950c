/*
 * Checks the tables mostly through relations between their own rows, so few expected values are
 * written out here. The constructor fills the shared table singletons before each test, and the
 * first test then destroys and initializes them again through AppTables. Tests that expect a
 * report capture the log and count its lines, so one extra message makes them fail.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class TableTests
{
    public TableTests() => TestTables.Load();

    [Fact]
    public void All_tables_load_and_load_again_to_the_same_counts()
    {
        using var log = Log.Capture(out var lines);
        static string[] Load()
        {
            AppTables.Destroy();
            Assert.False(AppTables.isValid);
            Assert.True(AppTables.Initialize());
            return [.. TableManager.Inst.Tables.Select(static t => t.ToString()!)];
        }

        var first = Load();
        Assert.Equal(first, Load());
        Assert.Equal(209, first.Length);
        // Without Destroy first, another Initialize must neither add rows twice nor lose them.
        AppTables.Initialize();
        Assert.Equal(first, TableManager.Inst.Tables.Select(static t => t.ToString()!));
        // Load initializes twice and the direct call once, which makes three summary lines.
        Assert.Equal(3, lines.Count);
        Assert.All(lines, static line => Assert.EndsWith("209 tables registered and loaded, 0 failed", line));
    }

    /// <summary>
    /// Levels follow from the experience that a card has gained. The first level has no row, and the last one has no end.
    /// </summary>
    [Fact]
    public void Experience_leads_through_all_levels_of_a_kind_of_card()
    {
        foreach (var (kind, list) in PlayerLevelupExpTBL.Inst.dicData)
        {
            // Stops before maxLv, because the top level has a nextExp of 0 and no following row to
            // compare with.
            for (int level = 1; level < list.maxLv; level++)
            {
                var data = list.GetDataByLevel(level)!;
                Assert.Equal(level, PlayerLevelupExpTBL.GetDataByExp(kind, data.prevExp)!.level);
                // A level includes its prevExp but not its nextExp, so nextExp - 1 is the last
                // point that still belongs to it.
                Assert.Equal(level, PlayerLevelupExpTBL.GetDataByExp(kind, data.nextExp - 1)!.level);
                Assert.Equal(data.nextExp, list.GetDataByLevel(level + 1)!.prevExp);
            }
            var top = list.GetDataByExp(int.MaxValue)!;
            Assert.Equal((list.maxLv, true, 0), (top.level, top.isMax, top.nextExp));
            // GetExp counts from the start of the level: 7 points past the prevExp of level 9 give
            // 7.
            Assert.Equal(7, PlayerLevelupExpTBL.GetExp(kind, list.GetDataByLevel(9)!.prevExp + 7));
        }
    }

    /// <summary>
    /// Pitchers and players on the bench are named after their place in the roster, and fielders after the position that they play.
    /// </summary>
    [Theory]
    [InlineData(PlayerPosition.SP, PlayerLineupIndexType.SP2, PlayerLineupIndexType.SP2)]
    [InlineData(PlayerPosition.SS, PlayerLineupIndexType.C, PlayerLineupIndexType.SS)]
    [InlineData(PlayerPosition.DH, PlayerLineupIndexType.CF, PlayerLineupIndexType.DH)]
    [InlineData(PlayerPosition.None, PlayerLineupIndexType.SUB3, PlayerLineupIndexType.SUB3)]
    public void A_place_in_the_roster_has_its_name(PlayerPosition position, PlayerLineupIndexType slot, PlayerLineupIndexType named) =>
        Assert.Equal(named, PlayerDefineLineupPositionTBL.GetLineupType(position, (int)slot));

    [Fact]
    public void A_missing_key_is_reported_and_gives_none()
    {
        using var log = Log.Capture(out var lines);
        Assert.Null(PlayerTBL.GetData(12));
        Assert.Contains("(12)", Assert.Single(lines));
    }
}
