/*
 * Checks that settings reach the settings file under fixed names and that the game follows them.
 * Values go in through GameSetting, the units of Setter, PushKit or ClientDBManager, and come back
 * through the same property, the raw lines of the file or the state of Screen. SettingsFile.Main,
 * Device.IsKorean and Screen are static, so the tests put them into a known state before they rely
 * on them. A restart is played by giving SettingsFile.Main a new object on the same path.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Settings;
using Ballclub.Registry;
using Ballclub.service;

namespace Ballclub.Tests;

public class SettingTests : GameTest
{
    /// <summary>
    /// The names under which players' files store their settings. If a property or a value of an enumeration were renamed,
    /// players would lose this setting.
    /// </summary>
    const string Names = """
        LOCALPUSH_TEAM_BUFF_setting
        LOCALPUSH_TEAM_UPGRADE_setting
        LOCALPUSH_VIP_REWARD_setting
        Registry.ContentsUnit_isAutoLogin
        Registry.GraphicUnit_isBloom
        Registry.GraphicUnit_isColorGrading
        Registry.GraphicUnit_isDepthOfField
        Registry.GraphicUnit_quality
        Registry.IngamePlayUnit_isAutoDefShift
        Registry.IngamePlayUnit_isAutoDefense
        Registry.IngamePlayUnit_isAutoPredict
        Registry.IngamePlayUnit_isAutoRunning
        Registry.IngamePlayUnit_isBatterAutoTracking
        Registry.IngamePlayUnit_isCatcherLead
        Registry.IngamePlayUnit_isInGameSpeed3X
        Registry.LanguageUnit_contentsText
        Registry.LanguageUnit_playerName
        Registry.NoticeUnit_isPushAll
        Registry.NoticeUnit_isPushGame
        Registry.NoticeUnit_isPushNight
        Registry.NoticeUnit_isPushNotify
        Registry.NoticeUnit_isVibrate
        Registry.SoundUnit_isMute_BGM
        Registry.SoundUnit_isMute_Cheersong
        Registry.SoundUnit_isMute_Commentary
        Registry.SoundUnit_isMute_Effect
        Registry.SoundUnit_isMute_Master
        Registry.SoundUnit_volume_BGM
        Registry.SoundUnit_volume_Cheersong
        Registry.SoundUnit_volume_Commentary
        Registry.SoundUnit_volume_Effect
        Registry.SoundUnit_volume_Master
        Registry.SystemUnit_framerate
        Registry.SystemUnit_touchSens
        """;

    /// <summary>
    /// The list is compared as a whole and in order. A new, renamed or removed setting fails here
    /// until Names is changed as well.
    /// </summary>
    [Fact]
    public void Settings_keep_their_names_and_survive_a_restart()
    {
        var file = DataFolder.File("again.txt");
        SettingsFile.Main = new SettingsFile(file);
        GameSetting.volume_BGM = 0.3f;
        // Each property is assigned its own value, because an entry for it must be in the file
        // even if nobody has changed the setting. The 0.3 set above survives this, as it is read
        // and written back unchanged.
        foreach (var unit in typeof(Setter).GetProperties().Select(static unit => unit.GetValue(Setter.Inst)).OfType<Registry.Unit>())
            foreach (var value in unit.GetType().GetProperties()) value.SetValue(unit, value.GetValue(unit));
        // LOCALPUSH_MAX is left out since no setting belongs to it; the list has three push
        // entries.
        foreach (var type in Enum.GetValues<LOCAL_PUSH_TYPE>())
            if (type != LOCAL_PUSH_TYPE.LOCALPUSH_MAX) new PushKit().SetLocalPush(type, true);
        // The next line reads the disk and not the object, so the values have to be written out
        // first.
        SettingsFile.Main.Flush();
        // The name is the second word of a line. Line endings are unified because a raw string
        // keeps those of the source file, and a "\r" would otherwise stick to each name.
        Assert.Equal(Names.ReplaceLineEndings("\n").Split('\n'), File.ReadLines(file).Select(static line => line.Split(' ')[1]));
        SettingsFile.Main = new SettingsFile(file);
        Assert.Equal(0.3f, GameSetting.volume_BGM);
    }

    [Fact]
    public void Texts_and_the_names_of_players_have_the_same_language()
    {
        // Without a stored language the answer must come from the device, so an entry left by
        // other code would spoil the loop.
        SettingsFile.Main.Delete("Registry.LanguageUnit_contentsText");
        foreach (bool korean in (ReadOnlySpan<bool>)[true, false])
        {
            // The second pass also shows that reading the language in the first one didn't fix it
            // to Korean.
            Device.IsKorean = korean;
            Assert.Equal(korean ? LanguageType.KOR : LanguageType.CHI, GameSetting.language);
        }
        // If the stored language doesn't exist, the game must not be left without texts.
        SettingsFile.Main.SetInt("Registry.LanguageUnit_contentsText", 7);
        Assert.Equal(LanguageType.CHI, GameSetting.language);
        GameSetting.language = LanguageType.CHI;
        // This assignment must have no effect of its own: the names stay Chinese with the texts
        // and turn Korean when the texts do.
        GameSetting.playerName_Language = LanguageType.KOR;
        Assert.Equal(LanguageType.CHI, GameSetting.playerName_Language);
        GameSetting.language = LanguageType.KOR;
        Assert.Equal(LanguageType.KOR, GameSetting.playerName_Language);
    }

    /// <summary>
    /// One number is cast to both enumerations, and a cast doesn't check it. For 0, 1 and 2 the
    /// rates fall from 60 to 40 while the levels fall from 2 to 0; numbers outside, such as 7 and
    /// -1, end at rate 60 and level 3.
    /// </summary>
    [Theory]
    [InlineData(0, 60, 2)]
    [InlineData(1, 50, 1)]
    [InlineData(2, 40, 0)]
    [InlineData(7, 60, 3)]
    [InlineData(-1, 60, 3)]
    public void Frame_rates_and_levels_follow_the_chosen_setting(int stored, int rate, int level)
    {
        Screen.FrameRate = 60;
        GameSetting.framerate = (FrameRate)stored;
        GameSetting.quality = (GraphicQualityType)stored;
        GameSetting.ApplyFrameRate();
        GameSetting.ApplyQualitySetting(true);
        Assert.Equal((rate, level), (Screen.FrameRate, Screen.Quality));
        // With false, the chosen quality doesn't count: a stored 0 gave level 2 above and gives 3
        // here.
        GameSetting.ApplyQualitySetting(false);
        Assert.Equal(3, Screen.Quality);
    }

    [Fact]
    public void A_store_keeps_its_values_under_its_own_name()
    {
        var stores = ClientDBManager.Inst;
        stores.Load(0);
        // The names given to IntDB and FloatDB are the keys in the settings file, so the test can
        // look them up there after Save, and check that Clear removes them.
        stores.Apply(EClientDB.TestDB, new TestDBData(new IntDB("TestDB_index", 4), new FloatDB("TestDB_value", 0.5f)), 0);
        stores.Save(0);
        Assert.Equal((4, 0.5f), (SettingsFile.Main.GetInt("TestDB_index"), SettingsFile.Main.GetFloat("TestDB_value")));
        stores.Clear(0);
        Assert.False(SettingsFile.Main.Has("TestDB_index") || SettingsFile.Main.Has("TestDB_value"));
        Assert.Null(stores.GetDB(EClientDB.InGameMissionDB));
    }
}
