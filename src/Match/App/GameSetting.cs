using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Registry;

namespace Ballclub;

/// <summary>What the player has set on this device, and what follows from it for the picture.</summary>
public static partial class GameSetting
{
    /// <summary>Level of the screens outside a match.</summary>
    const int MenuQuality = 3;

    public static Setter registry => Setter.Inst;

    /// <summary>A new account may be given another name: a mark says so until the player has seen it. Not kept.</summary>
    public static bool isUserInfoBoxNoti
    {
        get => GameNotiManager.FindData(GameNotiType.Account_New) is { isActive: true };
        set => GameNotiManager.AddData(GameNotiType.Account_New, 0, value);
    }

    public static LanguageType language { get => registry.unitLanguage.language; set => registry.unitLanguage.SetLanguage(value); }

    /// <summary>Names follow the language of the texts; what is written here is only kept.</summary>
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

    /// <summary>The window keeps its size and place; only a phone fills its screen by itself.</summary>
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

    /// <summary>The engine counts upwards from the plainest level.</summary>
    public static int ConvertByQuality(GraphicQualityType type) =>
        type is >= GraphicQualityType.High and <= GraphicQualityType.Low ? 2 - (int)type : MenuQuality;

    public static void PlayVibrate()
    {
        if (isVibrate) Device.Vibrate();
    }
}
