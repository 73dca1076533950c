using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The ranking has paid. What it paid has popups of its own, so this one holds up nothing.</summary>
public sealed class EffectPvpRankingRewardInfo : EffectInfo
{
    public override EventActionType type => EventActionType.PVPRankingReward;

    public override void Action()
    {
        EffectPvpRankingRewardBoxUI.Open(this);
        Finish();
    }
}

/// <summary>Knows of the pay without showing anything.</summary>
[Authored("knows that the ranking has paid")]
public sealed class EffectPvpRankingRewardBoxUI : EffectBoxUI
{
    public static EffectPvpRankingRewardBoxUI? Open(EffectPvpRankingRewardInfo info)
    {
        var box = MainUI.ActiveUI<EffectPvpRankingRewardBoxUI>(eUIRootType.Overlay, UI.EffectPvpRankingRewardBoxUI, new UIResc("PvpMatch/BoxUI", "EffectPvpRankingRewardBoxUI"), 960, _active: false);
        box?.Begin(info);
        return box;
    }
}
