using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Settings;
using Ballclub.Registry;

namespace Ballclub.Tests;

public class SettingTests : GameTest
{
    [Fact]
    public void Settings_keep_their_names_and_survive_a_restart()
    {
        GameSetting.volume_BGM = 0.3f;
        GameSetting.isMute_Effect = true;
        GameSetting.quality = GraphicQualityType.Low;
        SettingsFile.Main.SetInt("Registry.GraphicUnit_isBloom", -1);
        var file = DataFolder.File("again.txt");
        SettingsFile.Main = new SettingsFile(file);
        GameSetting.volume_BGM = 0.3f;
        SettingsFile.Main.Flush();
        SettingsFile.Main = new SettingsFile(file);
        Assert.Equal(0.3f, GameSetting.volume_BGM);
        Assert.Equal(0.3f, SettingsFile.Main.GetFloat("Registry.SoundUnit_volume_BGM"));
    }

    [Fact]
    public void Names_follow_the_language_of_the_texts()
    {
        SettingsFile.Main.Delete("Registry.LanguageUnit_contentsText");
        foreach (bool korean in (ReadOnlySpan<bool>)[true, false])
        {
            Device.IsKorean = korean;
            Assert.Equal(korean ? LanguageType.KOR : LanguageType.CHI, GameSetting.language);
        }
        // A language that isn't there would leave the game without a word.
        SettingsFile.Main.SetInt("Registry.LanguageUnit_contentsText", 7);
        Assert.Equal(LanguageType.CHI, GameSetting.language);
        GameSetting.language = LanguageType.CHI;
        GameSetting.playerName_Language = LanguageType.KOR;
        Assert.Equal(LanguageType.CHI, GameSetting.playerName_Language);
        GameSetting.language = LanguageType.KOR;
        Assert.Equal(LanguageType.KOR, GameSetting.playerName_Language);
    }

    [Theory]
    [InlineData(0, 60, 2)]
    [InlineData(1, 50, 1)]
    [InlineData(2, 40, 0)]
    [InlineData(7, 60, 3)]
    [InlineData(-1, 60, 3)]
    public void Rates_and_levels_follow_the_choice(int stored, int rate, int level)
    {
        Screen.FrameRate = 60;
        GameSetting.framerate = (FrameRate)stored;
        GameSetting.quality = (GraphicQualityType)stored;
        GameSetting.ApplyFrameRate();
        GameSetting.ApplyQualitySetting(true);
        Assert.Equal((rate, level), (Screen.FrameRate, Screen.Quality));
        GameSetting.ApplyQualitySetting(false);
        Assert.Equal(3, Screen.Quality);
    }

    [Fact]
    public void A_store_keeps_its_values_under_its_own_name()
    {
        var stores = ClientDBManager.Inst;
        stores.Load(0);
        stores.Apply(EClientDB.TestDB, new TestDBData(new IntDB("TestDB_index", 4), new FloatDB("TestDB_value", 0.5f)), 0);
        stores.Save(0);
        Assert.Equal((4, 0.5f), (SettingsFile.Main.GetInt("TestDB_index"), SettingsFile.Main.GetFloat("TestDB_value")));
        stores.Clear(0);
        Assert.False(SettingsFile.Main.Has("TestDB_index") || SettingsFile.Main.Has("TestDB_value"));
        Assert.Null(stores.GetDB(EClientDB.InGameMissionDB));
    }
}
