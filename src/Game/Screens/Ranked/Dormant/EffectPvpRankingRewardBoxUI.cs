using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A step in the queue of popups after a reward for a rank. The reward has its own popups, so this one shows nothing and
/// doesn't delay the others.
/// </summary>
public sealed class EffectPvpRankingRewardInfo : EffectInfo
{
    public override EventActionType type => EventActionType.PVPRankingReward;

    public override void Action()
    {
        EffectPvpRankingRewardBoxUI.Open(this);
        Finish();
    }
}

/// <summary>The window for that step. It stays hidden.</summary>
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
