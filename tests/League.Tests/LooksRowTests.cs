/*
 * Reads single rows of the tables for clothes, shaders and parts, and checks how their cells
 * become slots, names and folders. Read passes one line through Cells to the row's own Read, so
 * the number and order of the commas in each sample matter. The last test fills a table of sleeves
 * by hand.
 */
namespace Ballclub.Tests;

public class LooksRowTests
{
    static TRow Read<TRow>(string line) where TRow : IRow, new()
    {
        var row = new TRow();
        var cells = new Cells("", 1, line);
        row.Read(ref cells);
        return row;
    }

    /// <summary>
    /// An empty later cell keeps the earlier colour, but an unreadable one replaces it with 0.
    /// </summary>
    [Theory]
    [InlineData("3", "5", 5)]
    [InlineData("3", "", 3)]
    [InlineData("3", "x", 0)]
    public void Of_two_cells_for_a_slot_the_later_one_wins(string first, string later, int colour) =>
        Assert.Equal(colour, Read<PartsSettingData>($"1,cloth,Cloth,,,,,,{first},,,,{later},,,,,,,,,,,,,").colors[(int)shaderColor._SubCol2]);

    [Fact]
    public void Old_shader_files_lack_the_fourth_slot()
    {
        // After the name come 7 textures, 7 colours and 18 values. As there are 8 slots, the
        // fourth stays off and the later cells move up by one, which gives 11101111.
        var shader = Read<ShaderProperty>("Cloth" + string.Concat(Enumerable.Repeat(",1", 7 + 7 + 18)));
        Assert.Equal("11101111", string.Concat(shader.textures.Select(static on => on ? 1 : 0)));
        Assert.Equal("11101111", string.Concat(shader.colors.Select(static on => on ? 1 : 0)));
        Assert.DoesNotContain(false, shader.values);
    }

    /// <summary>
    /// The name is what follows the last slash. Without a slash there is no folder, and the name
    /// stays null.
    /// </summary>
    [Theory]
    [InlineData("a/b/c/cap", "cap", "a/b/c")]
    [InlineData("cap", null, "")]
    public void A_part_has_its_model_in_a_folder(string path, string? name, string folder)
    {
        var part = Read<PartsPrefab>($"30101,cap,300,{path},0,12");
        Assert.Equal((name, folder, 1), (part.prefabName, part.prefabPath, part.mCount));
    }

    [Theory]
    [InlineData(armType.undershirt_long, 1, 2)]
    [InlineData(armType.undershirt_long_R, -1, 2)]
    [InlineData(armType.undershirt_long_L_short_R, 1, 4)]
    [InlineData(armType.undershirt_long_R_short_L, 3, 2)]
    [InlineData(armType.none, -1, -1)]
    public void Sleeves_differ_by_arm(armType type, int left, int right)
    {
        // Each list gets its own number at the index of the fat body, so the result shows which
        // list was used: 1 and 2 are long sleeves, 3 and 4 short ones. An arm without a sleeve
        // gives -1.
        var common = new TeamPartsCommon();
        (common.undershirtL[1], common.undershirtR[1], common.undershirtHalfL[1], common.undershirtHalfR[1]) = (1, 2, 3, 4);
        Assert.Equal((left, right), (common.getArm(bodyType.fat, type, true), common.getArm(bodyType.fat, type, false)));
    }
}
