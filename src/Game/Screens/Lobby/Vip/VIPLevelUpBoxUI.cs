using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Tells the player that his VIP level has gone up.</summary>
public sealed class EffectVIPLevelUpInfo(int vipLevel) : EffectInfo
{
    public int vipLevel { get; } = vipLevel;
    public override EventActionType type => EventActionType.VIPLevelUp;

    public override void Action()
    {
        if (VIPLevelUpBoxUI.Open(this) == null) Finish();
    }
}

/// <summary>Shows a new VIP level for at least one second.</summary>
[Authored("a new VIP level")]
public sealed class VIPLevelUpBoxUI : EffectBoxUI
{
    [Authored] Label? label_Level = null;
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_Close = null;

    public static VIPLevelUpBoxUI? Open(EffectVIPLevelUpInfo info)
    {
        var box = MainUI.ActiveUI<VIPLevelUpBoxUI>(eUIRootType.Overlay, UI.VIPLevelUpBoxUI, new UIResc("Shop", "VIPLevelUpBoxUI"), 970);
        box?.Apply(info);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.VIPLevelUp);
        UIUtil.SetText(label_Notice, TextId.NewVIPProductsAreOnSale);
        UIUtil.SetText(label_Close, TextId.TouchToContinue);
    }

    public void Apply(EffectVIPLevelUpInfo info)
    {
        Begin(info);
        Object.Get<ClipPlayer>()?.Play();
        UIUtil.SetText(label_Level, NumberTexts.Of(info.vipLevel));
    }
}
