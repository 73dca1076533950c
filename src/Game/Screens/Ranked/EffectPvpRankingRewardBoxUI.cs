using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A ranked season is over, and its ranks have paid.</summary>
public sealed class EffectPvpRankingRewardInfo : EffectInfo
{
    public override EventActionType type => EventActionType.PVPRankingReward;
    public override void Action() => Show(EffectPvpRankingRewardBoxUI.Open(this));
}

/// <summary>Says so in its turn, before the rewards themselves are shown.</summary>
[Authored("tells that a ranked season has paid")]
public sealed class EffectPvpRankingRewardBoxUI : EffectBoxUI
{
    public static EffectPvpRankingRewardBoxUI? Open(EffectPvpRankingRewardInfo info)
    {
        var box = MainUI.ActiveUI<EffectPvpRankingRewardBoxUI>(eUIRootType.Overlay, UI.EffectPvpRankingRewardBoxUI, new UIResc("PvpMatch/BoxUI", "EffectPvpRankingRewardBoxUI"), 960);
        box?.Say(info, TextId.TheRankedSeasonIsOver);
        return box;
    }
}
