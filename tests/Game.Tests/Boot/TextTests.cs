/*
 * Checks how numbers become texts, colours and sounds, and what a caller gets when the number is
 * unknown. The tests fill or empty shared singletons by hand, so the order of Destroy, adding rows
 * and looking up decides which source can answer. GameTest sets the language to CHI before each
 * test, and the first test relies on this.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class TextTests : GameTest
{
    [Fact]
    public void A_text_comes_from_the_table_or_from_the_program_and_otherwise_shows_its_number()
    {
        // With the table empty, only the texts of AppString can answer the first lookup.
        StringTBL.Inst.Destroy();
        Assert.True(AppString.Initialize());
        Assert.Equal("Quit the game?", Manage.Utility.GetString(2002017));
        // This row has a text at index 0 only. Under CHI the lookup still gives the text of the
        // program, and the row is used once the language is KOR.
        StringTBL.Inst.lstString.dicData[2002017] = new StringData { szString = { [0] = "나갈까요?" } };
        Assert.Equal("Quit the game?", Manage.Utility.GetString(2002017));
        GameSetting.language = Registry.LanguageType.KOR;
        Assert.Equal("나갈까요?", Manage.Utility.GetString(2002017));
        Assert.Equal("12", Manage.Utility.GetString(12));
        Assert.Equal("1,234,567", Manage.Utility.GetNumberString(1234567));
        // The table is shared, so the row added here must not stay for other tests.
        StringTBL.Inst.Destroy();
    }

    [Fact]
    public void Every_refusal_has_a_text()
    {
        Assert.True(PacketErrorStringTBL.Inst.Initialize());
        // The last two come from the match server.
        foreach (string message in (string[])["A_SHOPPRODUCT_PURCHASE", "A_MATCH_PLAYER_CHANGE", "E_CAMPAIGN_MATCH_END"])
            foreach (var code in Enum.GetValues<Net.ResultCode>())
                if (code != Net.ResultCode.Success)
                    Assert.NotEmpty(AppString.GetString(message, (int)code, 1));
        using (Log.Capture(out var lines))
        {
            Assert.Equal("", PacketErrorStringTBL.GetString("A_NOTHING", 1, 0));
            Assert.EndsWith("packetName(A_NOTHING) is not exists!", Assert.Single(lines));
        }
    }

    [Fact]
    public void The_first_of_two_equal_refusals_counts()
    {
        var list = new PacketErrorStringDataList("A_USER_NAME");
        list.Add(new PacketErrorStringData { packetName = "A_USER_NAME", errorNo = 1, szString = { [1] = "first" } });
        using (Log.Capture(out var lines))
        {
            // The second entry has the same errorNo, so it is logged and dropped instead of
            // replacing the first.
            list.Add(new PacketErrorStringData { packetName = "A_USER_NAME", errorNo = 1, szString = { [1] = "second" } });
            Assert.Single(lines);
        }
        Assert.Equal("first", list.GetString(1, 1));
    }

    [Fact]
    public void Colours_are_found_by_number_and_written_into_texts()
    {
        var table = ContentsColorTBL.Inst;
        table.Destroy();
        table.dicData.Add(7, new ContentsColorData { TID = 7, color = new Colour(1, 0.5f, 0) });
        // Half of 255 is 127.5, and the expected 7F is 127, so the fraction is cut off and not
        // rounded up.
        Assert.Equal("FF7F00", ContentsColorTBL.GetHexColor(7));
        Assert.Equal("[FF7F00]x[-]", ContentsColorTBL.GetString(7, "x"));
        using (Log.Capture(out var lines))
        {
            // An unknown colour gives white and one log line, so texts can still be built.
            Assert.Equal("ffffff", ContentsColorTBL.GetHexColor(8));
            Assert.Equal("[TBL] ContentsColorTBL(1) : ContentsColorData(8) is not exists!", Assert.Single(lines));
        }
        ColorRegister.Initialize();
        Assert.Equal(Colour.White, ColorRegister.GetColor(8));
        Assert.Equal(new Colour(1, 0.5f, 0), ColorRegister.GetColor(7));
        ColorRegister.Destroy();
        table.Destroy();
    }

    [Fact]
    public void The_tables_of_colours_money_and_sounds_are_filled()
    {
        ITable[] tables = [ContentsColorTBL.Inst, ContentsShadowTBL.Inst, ContentsGradientTBL.Inst, ContentsOutLineTBL.Inst, InGameColorTBL.Inst,
            CommonMoneyTypeTBL.Inst, GameCommonTBL.Inst, SoundListTBL.Inst, SoundGroupTBL.Inst, StringTipTBL.Inst, CommonSlangTBL.Inst, ServerAlertStringTBL.Inst];
        TestTables.Load(tables);
        // A table's text has its row count in brackets, so "(0)" would mean that nothing was
        // loaded.
        Assert.All(tables, static table => Assert.DoesNotContain("(0)", table.ToString()));
        Assert.Equal(4, GameCommonTBL.GetData(GameCommonType.CombineSlotCount));
        Assert.Equal("ui/Cancel", SoundListTBL.GetSound(2, 105)!.filepath);
        Assert.NotEmpty(StringTipTBL.GetRandomTip());
        Assert.False(CommonSlangTBL.IsContain("Kim"));
    }
}
