using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Registry;

namespace Ballclub;

/// <summary>The player's settings on this device, and the frame rate and picture quality that they lead to.</summary>
public static partial class GameSetting
{
    /// <summary>The engine's quality level for the screens outside a match.</summary>
    const int MenuQuality = 3;

    public static Setter registry => Setter.Inst;

    /// <summary>True until the owner of a new account has seen that he can rename it; a mark on the button shows it. Not saved.</summary>
    public static bool isUserInfoBoxNoti
    {
        get => GameNotiManager.FindData(GameNotiType.Account_New) is { isActive: true };
        set => GameNotiManager.AddData(GameNotiType.Account_New, 0, value);
    }

    public static LanguageType language { get => registry.unitLanguage.language; set => registry.unitLanguage.SetLanguage(value); }

    /// <summary>Players' names are always in the language of the texts. A value that is set here is stored but has no effect.</summary>
    public static LanguageType playerName_Language { get => registry.unitLanguage.language; set => registry.unitLanguage.SetPlayerName(value); }

    public static FrameRate framerate { get => registry.unitSystem.framerate; set => registry.unitSystem.SetFramerate(value); }

    public static GraphicQualityType quality { get => registry.graphic.quality; set => registry.graphic.SetQuality(value); }
    public static bool isBLOOM { get => registry.graphic.isBloom; set => registry.graphic.SetBloom(value); }
    public static bool isLUT { get => registry.graphic.isColorGrading; set => registry.graphic.SetColorGrading(value); }
    public static bool isDOF { get => registry.graphic.isDepthOfField; set => registry.graphic.SetDepthOfField(value); }

    public static bool isVibrate { get => registry.notice.isVibrate; set => registry.notice.SetVibrate(value); }

    public static bool isPlayOptionAutoTracking { get => registry.ingame.isBatterAutoTracking; set => registry.ingame.SetBatterAutoTracking(value); }
    public static bool isPlayOptionCatcherLead { get => registry.ingame.isCatcherLead; set => registry.ingame.SetCatcherLead(value); }
    public static bool isPlayOptionAutoDefShift { get => registry.ingame.isAutoDefShift; set => registry.ingame.SetAutoDefShift(value); }
    public static bool isPlayOptionAutoDefense { get => registry.ingame.isAutoDefense; set => registry.ingame.SetAutoDefense(value); }
    public static bool isPlayOptionAutoRunning { get => registry.ingame.isAutoRunning; set => registry.ingame.SetAutoRunning(value); }
    public static bool isPlayOptionAutoPredict { get => registry.ingame.isAutoPredict; set => registry.ingame.SetAutoPredict(value); }
    public static bool isInGameSpeed3X { get => registry.ingame.isInGameSpeed3X; set => registry.ingame.SetInGameSpeed3X(value); }

    public static bool isMute_BGM { get => registry.sound.isMute_BGM; set => registry.sound.SetMute_BGM(value); }
    public static bool isMute_Effect { get => registry.sound.isMute_Effect; set => registry.sound.SetMute_Effect(value); }
    public static bool isMute_Commentary { get => registry.sound.isMute_Commentary; set => registry.sound.SetMute_Commentary(value); }
    public static bool isMute_Cheersong { get => registry.sound.isMute_Cheersong; set => registry.sound.SetMute_Cheersong(value); }
    public static float volume_BGM { get => registry.sound.volume_BGM; set => registry.sound.SetVolume_BGM(value); }
    public static float volume_Effect { get => registry.sound.volume_Effect; set => registry.sound.SetVolume_Effect(value); }
    public static float volume_Commentary { get => registry.sound.volume_Commentary; set => registry.sound.SetVolume_Commentary(value); }
    public static float volume_Cheersong { get => registry.sound.volume_Cheersong; set => registry.sound.SetVolume_Cheersong(value); }

    /// <summary>
    /// Applies frame rate and quality, but not the size and place of the window: only on a phone does the game fill the whole
    /// screen.
    /// </summary>
    public static void Initialize()
    {
        registry.Initialize();
        ApplyFrameRate();
        ApplyQualitySetting(false);
    }

    public static void ApplyFrameRate()
    {
        Screen.FrameRate = framerate switch
        {
            FrameRate.High => 60,
            FrameRate.Middle => 50,
            FrameRate.Low => 40,
            _ => Screen.FrameRate,
        };
        Log.Warning($"FrameRate => :{Screen.FrameRate}");
    }

    public static void ApplyQualitySetting(bool bGame)
    {
        Screen.Quality = bGame ? ConvertByQuality(quality) : MenuQuality;
        Screen.Shadows = ShadowKind.HardOnly;
        Log.Warning($"QualitySetting => Level:{Screen.Quality} Shadow:{Screen.Shadows}");
    }

    /// <summary>Converts a quality from the settings to a level of the engine, where 0 is the lowest.</summary>
    public static int ConvertByQuality(GraphicQualityType type) =>
        type is >= GraphicQualityType.High and <= GraphicQualityType.Low ? 2 - (int)type : MenuQuality;

    public static void PlayVibrate()
    {
        if (isVibrate) Device.Vibrate();
    }
}
