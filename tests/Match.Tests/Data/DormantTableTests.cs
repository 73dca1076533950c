/*
 * Feeds small handwritten files to tables and checks what their lookups return. Load replaces the
 * static TableReader.Source with a function that returns the given lines for any file name, and
 * then reads the table anew. Each test must therefore call Load before it asks for data, and
 * Dispose puts the real source back for the tests that follow.
 */
using System.Text;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>Tables that the game doesn't load. Their files must still be readable.</summary>
public sealed class DormantTableTests : IDisposable
{
    readonly Func<string, string, byte[]?> files = TableReader.Source;

    public void Dispose() => TableReader.Source = files;

    static bool Load(ITable table, params IEnumerable<string> lines)
    {
        TableReader.Source = (_, _) => Encoding.UTF8.GetBytes(string.Join('\n', lines));
        // The tables are single shared instances, so the rows of an earlier Load have to go first.
        table.Destroy();
        return table.Initialize();
    }

    static string Row(params IEnumerable<object> cells) => string.Join(',', cells);

    [Fact]
    public void Materials_in_files_of_the_first_version_lack_a_picture_and_a_colour()
    {
        // These are the cells before the pictures. Both rows have the key 7, so GetData must
        // return the two of them in file order.
        object[] fixedCells = [7, "cap", 0, "m_cap", 1, "mat", "People/Cloth"];
        Assert.True(Load(PartsMaterialTBL.Inst,
            Row([.. fixedCells, .. "abcdefg", .. Enumerable.Range(1, 7), .. Enumerable.Range(0, 18)]), Row([.. fixedCells, .. "tuvwxyz", .. Enumerable.Range(1, 7), .. Enumerable.Range(0, 18)])));
        Assert.True(PartsMaterialTBL.GetData(7, out var materials));
        Assert.Equal(["abcdefg", "tuvwxyz"], materials!.Select(static row => string.Concat(row.textures)));
        // A file without a version line has 7 pictures and 7 colours. The reader leaves the fourth
        // place empty and moves the rest up by one, so "d" is at index 4. The last value, 17,
        // shows that the cells after them are still read from the right place.
        Assert.Equal(["a", "b", "c", "", "d", "e", "f", "g"], materials![0].textures);
        Assert.Equal([1, 2, 3, 0, 4, 5, 6, 7], materials[0].colors);
        Assert.Equal(17, materials[0].values[^1]);

        Assert.True(Load(PartsMaterialTBL.Inst, "Ver.1", Row([.. fixedCells, .. "abcdefgh", .. Enumerable.Range(1, 8), .. Enumerable.Range(0, 18)])));
        Assert.True(PartsMaterialTBL.GetData(7, out materials));
        Assert.Equal("d", materials![0].textures[3]);
        Assert.False(Load(PartsMaterialTBL.Inst, "Ver.2"));
    }

    [Theory]
    [InlineData(partsType.jersey, "away_jersey", "Wear/jersey/kites")]
    [InlineData(partsType.cap, "away_cap", "Away/kites")]
    [InlineData(partsType.cap, "cap", "Rest")]
    public void The_first_rule_that_fits_a_part_says_where_its_picture_is(partsType type, string name, string expected)
    {
        // The cells are the kind of resource, the part, a piece of its name, a flag and the path,
        // where {0} is the part and {1} the picture. An empty cell fits everything, but a rule
        // without a path is passed over, as the first one is for caps. "away_jersey" would also
        // fit the fourth rule, but the second comes earlier.
        Load(PartsRescPathTBL.Inst, "Texture,cap,,,", "Texture,jersey,,,Wear/{0}/{1}", "Mesh,,,,Shapes", "Texture,,away,1,Away/{1}", "Texture,,,,Rest");
        Assert.Equal(expected, PartsRescPathTBL.GetData(PartsRescType.Texture, type, name)?.GetRescPath(type, "kites"));
        Assert.Null(PartsRescPathTBL.GetData(PartsRescType.Decal, type, name));
    }

    [Fact]
    public void The_speed_of_a_swing_is_random_with_the_chances_in_the_table()
    {
        Chance.Seed(1);
        // Three speeds follow, each with a lower limit, an equal upper limit and a chance out of
        // 10000. The chances add up to 9000, and the remaining 1000 give the speed 100.
        Load(DefineBattingSpeedTBL.Inst, "4,1,1,5000,2,2,3000,3,3,1000");
        var drawn = Enumerable.Range(0, 10000).Select(static _ => DefineBattingSpeedTBL.GetData(4)!.GetBattingSpeed()).CountBy(static speed => speed).ToDictionary();
        // With 10000 draws, a chance is also the expected count. For 1000, anything from 900 to
        // 1100 passes.
        foreach (var (speed, share) in new[] { (1f, 5000), (2f, 3000), (3f, 1000), (100f, 1000) }) Assert.InRange(drawn[speed], share * 0.9f, share * 1.1f);
    }

    [Fact]
    public void The_looks_of_one_player_can_be_copied_to_another()
    {
        // One field of each section has its own number, so a section that Copy leaves out shows up
        // below.
        var (from, to) = (new PlayerPartsData { TID = 3, specialMotion = "B_1", type_cap = capType.snapback }, new PlayerPartsData());
        (from.common.hair, from.batter.batL, from.runner.runnerGloveR, from.defense.fbGloveL, from.catcher.catcherBody) = (4, 5, 6, 7, 8);
        to.Copy(from);
        Assert.Equal((3, "B_1", capType.snapback), (to.TID, to.specialMotion, to.type_cap));
        Assert.Equal((4, 5, 6, 7, 8), (to.common.hair, to.batter.batL, to.runner.runnerGloveR, to.defense.fbGloveL, to.catcher.catcherBody));
    }

    [Fact]
    public void Old_tables_of_parts_names_and_conditions_are_read_correctly()
    {
        // Each cell holds its own position, so the values show which cell a field comes from.
        // Three options of 14 cells fill 6 to 47.
        Load(PlayerDefinePartsItemTBL.Inst, Row(Enumerable.Range(1, 47).Cast<object>()));
        var part = PlayerDefinePartsItemTBL.GetData(1)!;
        Assert.Equal(("5", 6, "11", 47), (part.szMesh, part.option[0].eOption, part.option[0].szTexture1Path, part.option[2].nColor2));
        // A line has the kind of property, the count and the names. Colours have no line and count
        // 0, and an index past the last name gives an empty string.
        Load(ShaderCodePropertyTBL.Inst, "0,2,_MainTex,_SubTex", "2,1,_Cutoff");
        Assert.Equal((2, 0, "_SubTex", "_Cutoff", ""), (ShaderCodePropertyTBL.GetPropertyCount(shaderProperty.texture), ShaderCodePropertyTBL.GetPropertyCount(shaderProperty.color),
            ShaderCodePropertyTBL.GetPropertyName(shaderProperty.texture, 1), ShaderCodePropertyTBL.GetPropertyName(shaderProperty.value, 0), ShaderCodePropertyTBL.GetPropertyName(shaderProperty.value, 1)));
        Load(ConditionCommonDefineTBL.Inst, "12,3", "5");
        Assert.Equal(12, ConditionCommonDefineTBL.GetData(ConditionCommonDefineData.NeedUp));
    }
}
