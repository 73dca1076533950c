/*
 * Connects the controls with GameSetting, which holds the values; the page keeps no copy. Apply
 * reads the settings into the sliders and language marks each time the page is shown. In the other
 * direction, each handler stores its own value and, where a further step is needed, calls the
 * method that puts it into effect. Only the language asks first, since it restarts the game at the
 * sign-in.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Registry;

namespace Ballclub;

/// <summary>Settings for graphics, sound and language. Sliders take effect while they move.</summary>
[Authored("the options' page of the game itself")]
public sealed class OptionGameSettingUI : OptionPageUI
{
    [Authored("low, middle, high")] Slider slider_Quality = null!;
    [Authored("low, middle, high")] Slider slider_Frame = null!;
    [Authored] Slider slider_BGM = null!;
    [Authored] Slider slider_EFF = null!;
    [Authored] Slider slider_CHEER = null!;
    [Authored] Slider slider_COMM = null!;
    [Authored] Label label_Quality = null!;
    [Authored] Label label_Frame = null!;
    [Authored("below each slider with steps")] Label[] label_Low = [];
    [Authored] Label[] label_Middle = [];
    [Authored] Label[] label_High = [];
    [Authored] Label label_BGM = null!;
    [Authored] Label label_EFF = null!;
    [Authored] Label label_CHEER = null!;
    [Authored] Label label_COMM = null!;
    [Authored] Label label_Language = null!;
    [Authored] Label label_Chinese = null!;
    [Authored] Label label_Korean = null!;
    /// <summary>
    /// The index is the number of the LanguageType, so the order here must follow that enum.
    /// </summary>
    [Authored("one for each language")] SceneObject[] sprite_LanguageCheck = [];

    public override void Init()
    {
        base.Init();
        UIUtil.SetText(label_Quality, TextId.Graphics);
        UIUtil.SetText(label_Frame, TextId.FrameRate);
        UIUtil.SetText(label_BGM, TextId.Music);
        UIUtil.SetText(label_EFF, TextId.SoundEffects);
        UIUtil.SetText(label_CHEER, TextId.CheerSongs);
        UIUtil.SetText(label_COMM, TextId.Commentary);
        UIUtil.SetText(label_Language, TextId.Language);
        // Despite the label's name, it gets the text for English.
        UIUtil.SetText(label_Chinese, TextId.OptionEnglish);
        UIUtil.SetText(label_Korean, TextId.OptionKorean);
        foreach (var label in label_Low) UIUtil.SetText(label, TextId.Low);
        foreach (var label in label_Middle) UIUtil.SetText(label, TextId.Medium);
        foreach (var label in label_High) UIUtil.SetText(label, TextId.High);
    }

    public override void Apply()
    {
        // The two sliders with steps run opposite to their settings: a setting of 0, the best,
        // puts the slider at 2, its right end.
        slider_Quality.Value = Turned((int)GameSetting.quality);
        slider_Frame.Value = Turned((int)GameSetting.framerate);
        slider_BGM.Value = GameSetting.volume_BGM;
        slider_EFF.Value = GameSetting.volume_Effect;
        slider_CHEER.Value = GameSetting.volume_Cheersong;
        slider_COMM.Value = GameSetting.volume_Commentary;
        for (int i = 0; i < sprite_LanguageCheck.Length; i++) UIUtil.SetActive(sprite_LanguageCheck[i], i == (int)GameSetting.language);
    }

    /// <summary>Converts between a setting, where 0 is the best, and its slider, where 0 is the lowest.</summary>
    static int Turned(int step) => step switch
    {
        0 => 2,
        1 => 1,
        _ => 0,
    };

    /// <summary>
    /// The cast cuts off fractions, so 1.9 counts as step 1. Turned is its own inverse for 0 to 2,
    /// which is why it serves both directions: slider 2 is stored as 0, and Apply turns 0 back into
    /// 2. Other steps become 0.
    /// </summary>
    [Authored]
    public void OnChangeQuality(float step) => GameSetting.quality = (GraphicQualityType)Turned((int)step);

    [Authored]
    public void OnChangeFrame(float step)
    {
        // Stored before ApplyFrameRate, which gets no argument and so depends on the setting.
        GameSetting.framerate = (FrameRate)Turned((int)step);
        GameSetting.ApplyFrameRate();
    }

    [Authored]
    public void OnChangeBGM(float volume)
    {
        // The volume reaches AppSound only through the setting, so it must be stored before the
        // call. The other volume handlers keep the same order.
        GameSetting.volume_BGM = volume;
        AppSound.ApplyBGMVolume();
    }

    [Authored]
    public void OnChangeEFF(float volume)
    {
        GameSetting.volume_Effect = volume;
        AppSound.ApplyUIVolume();
    }

    [Authored]
    public void OnChangeCHEER(float volume)
    {
        GameSetting.volume_Cheersong = volume;
        // Cheer songs and commentary share this call, while music and effects each have their own.
        AppSound.ApplySound();
    }

    [Authored]
    public void OnChangeCOMM(float volume)
    {
        GameSetting.volume_Commentary = volume;
        AppSound.ApplySound();
    }

    /// <summary>
    /// Changes the language. The game starts again at the sign-in, because tables and texts are loaded in one language.
    /// </summary>
    [Authored("asks, then starts again in this language")]
    public void OnChangeLanguage(LanguageType language)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // Nothing changes until the player answers. With any answer but Ok, both the setting and
        // the marks on the page stay as they were.
        MessageBoxUI.Open(MsgType.Ok, answer =>
        {
            if (answer != MsgID.Ok) return;
            AppSound.PlayUISound(UIEffectSound.Ok);
            // Set before the scene is loaded, so that the new start already finds the chosen
            // language.
            GameSetting.language = language;
            AppScene.Load(SceneType.LoginScene, true);
        }, TextId.TheGameSignsInAgain, TextId.BoxNotice);
    }
}
