namespace Ballclub;

/// <summary>Music of the screens.</summary>
public enum BGMSoundType { Main_1 = 1, Main_2, Main_3, Max }

/// <summary>Sounds of the screens. The most frequent one is <see cref="Select"/>, for any tap in a list.</summary>
public enum UIEffectSound
{
    GameStart = 101,
    Ok,
    Select,
    Back,
    Cancel,
    OpenItem,
    GetItem,
    GetSkill,
    MakeStuff,
    PlayerCombine,
    UsePlayerExpItem,
    Popup,
    ToastMessage,
    GetBigGold,
    GetSmallGold,
    GetBigRuby,
    GetSmallRuby,
    Max,
}
