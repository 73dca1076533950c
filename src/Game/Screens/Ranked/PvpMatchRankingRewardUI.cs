using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;

namespace Ballclub;

/// <summary>The reward for a rank. It has already been added to the account.</summary>
public sealed class RankingRewardInfo
{
    public int rank, rewardCount;
    public WeekDay rewardWeekDay = WeekDay.Max;
    public RewardType rewardType = RewardType.Max;
    public RewardGroupType rewardGroupType = RewardGroupType.Max;
    public List<ItemUnit> lstItemUnit = [];
}

/// <summary>A reward for a rank, as a step in the queue of popups.</summary>
public sealed class EffectPvpRewardInfo : EffectInfo
{
    public RankingRewardInfo rankingRewardInfo = new();
    public override EventActionType type => EventActionType.PVPReward;

    /// <summary>Shows the reward. If it is empty, nothing is shown, and the next popup can follow at once.</summary>
    public override void Action()
    {
        if (PvpMatchRankingRewardUI.Open(this) == null) Finish();
    }
}

/// <summary>Shows a reward for a rank.</summary>
[Authored("a ranking reward has arrived")]
public sealed class PvpMatchRankingRewardUI : EffectBoxUI
{
    [Authored] Label? label_title = null, label_myRanking = null, label_rewardScript = null, label_touchScript = null;
    [Authored("the rank")] Label? textPro_Ranking = null;
    [Authored("holds the items")] SceneObject goRoot = null!;

    GameObjectPool? goPool;

    /// <summary>Opens the window in front of the past matches, which open automatically after the player has left a match.</summary>
    public static PvpMatchRankingRewardUI? Open(EffectPvpRewardInfo info)
    {
        if (info.rankingRewardInfo.rewardCount < 1) return null;
        var box = MainUI.ActiveUI<PvpMatchRankingRewardUI>(eUIRootType.Overlay, UI.PvpMatchRankingRewardUI, new UIResc("PvpMatch", "PvpMatchRankingRewardUI"), 940);
        box?.Apply(info);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_myRanking, TextId.MyRank);
        UIUtil.SetText(label_touchScript, TextId.TouchToContinue);
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("PvpMatch/ItemUI", "PvpMatchRewardItemUI").GetObject(), 5, 5);
    }

    public void Apply(EffectPvpRewardInfo info)
    {
        Begin(info);
        SetText(info.rankingRewardInfo);
        goPool!.Remove(goRoot);
        foreach (var unit in info.rankingRewardInfo.lstItemUnit)
            if (unit.itemCount > 0) goPool.AddChild<PvpMatchRewardItemUI>(goRoot)?.Apply(new ItemBase(unit), ItemIconUI.Type.Tooltip_World, isDisplayCount: true);
    }

    public void SetText(RankingRewardInfo reward)
    {
        UIUtil.SetText(textPro_Ranking, NumberTexts.Of(reward.rank));
        UIUtil.SetText(label_title, GetTitleStringID(reward.rewardType));
        UIUtil.SetText(label_rewardScript, GetScriptStringID(reward.rewardType));
    }

    public static int GetTitleStringID(RewardType type) => type is >= RewardType.Day and < RewardType.Max ? TextId.RankRewardTitles[type - RewardType.Day] : 0;
    public static int GetScriptStringID(RewardType type) => type is >= RewardType.Day and < RewardType.Max ? TextId.RankRewardNotes[type - RewardType.Day] : 0;
}

/// <summary>An item of such a reward.</summary>
[Authored("an item of a ranking reward")]
public sealed class PvpMatchRewardItemUI : UIBase
{
    [Authored] ItemIconUI itemIconUI = null!;

    public void Apply(ItemBase item, ItemIconUI.Type type, bool isDisplayCount) => itemIconUI.Apply(item, type, isDisplayCount);
}
