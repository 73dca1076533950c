using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows the rewards of a round: money and items on the left, the players' experience on the right.</summary>
[Authored("the pay of a round")]
public sealed class SeasonRoundRewardBoxUI : SeasonBoxUI<SeasonRoundRewardBoxUI>
{
    [Authored("the men")] UnitScrollRectUI unitScroll = null!;
    [Authored("where the money flies from")] SceneObject? img_GoldIcon = null;
    [Authored] Label? label_Desc = null, label_BasicReward = null, label_GetGold = null, label_GetExp = null, label_AddReward = null, label_ExpBoard = null, label_AllAtTop = null, label_OK = null;
    [Authored("the items")] SceneObject go_ItemRoot = null!;
    [Authored("money, and below it the items")] SceneObject? basic = null;

    const float WithItems = 470, MoneyOnly = 276;

    GameObjectPool? goItemPool;

    public static SeasonRoundRewardBoxUI? Open(SeasonRoundRewardInfo info)
    {
        var box = Show(UI.SeasonRoundRewardBoxUI);
        box?.Apply(info);
        return box;
    }

    public static void Close() => Shown(UI.SeasonRoundRewardBoxUI)?.OnClose();

    /// <summary>Called when the reward has been added to the account.</summary>
    public static void Reward() => Shown(UI.SeasonRoundRewardBoxUI)?.OnReward();

    public override void Init()
    {
        goItemPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Common/Item", "ItemIconUI").GetObject(), 5, 5);
        UIUtil.SetText(label_Desc, TextId.RewardForThisRound);
        UIUtil.SetText(label_BasicReward, TextId.SeasonBasicReward);
        UIUtil.SetText(label_AddReward, TextId.SeasonExtraReward);
        UIUtil.SetText(label_ExpBoard, TextId.PlayerExperience);
        UIUtil.SetText(label_AllAtTop, TextId.AllAtTopLevel);
        UIUtil.SetText(label_OK, TextId.OK);
    }

    public void Apply(SeasonRoundRewardInfo info)
    {
        UIUtil.SetText(label_GetGold, TextId.SeasonPlusN, Manage.Utility.GetMoneyText(info.getGold));
        UIUtil.SetText(label_GetExp, TextId.SeasonPlusN, Manage.Utility.GetMoneyText(info.getExp));
        goItemPool?.Remove(go_ItemRoot);
        UIUtil.SetActive(label_AddReward, info.lstItem.Count > 0);
        if (basic != null) basic.MakeRect().Height = info.lstItem.Count > 0 ? WithItems : MoneyOnly;
        foreach (var item in info.lstItem) goItemPool?.AddChild<ItemIconUI>(go_ItemRoot)?.Apply(item, ItemIconUI.Type.Tooltip_World, isDisplayCount: true);
        UIUtil.SetActive(label_AllAtTop, info.lstPlayer.Count == 0);
        unitScroll.Show<SeasonPlayerExpItemUI>(info.lstPlayer.Count, (row, index) => row.Apply(info.lstPlayer[index]));
    }

    void OnReward()
    {
        var from = img_GoldIcon?.Position ?? default;
        MainTopUI.RefreshMoney(from.X, from.Y, from.Z);
    }
}

/// <summary>A player with the experience that he has gained, his level, and his progress to the next one.</summary>
[Authored("what a man has learned")]
public sealed class SeasonPlayerExpItemUI : UIBase
{
    [Authored] UnitPlayerUI? playerUI = null;
    [Authored] UISpriteAtlas? img_TeamEmblem = null;
    [Authored] SceneObject? img_Levelup = null;
    [Authored] Label? label_GetExp = null, label_Percent = null, label_Level = null;
    [Authored] Slider? slider = null;

    public void Apply(SeasonRoundRewardInfo.LevelupPlayer man)
    {
        var card = man.pBase;
        playerUI?.Apply(card);
        if (TeamGroupTBL.GetData(card.playerData?.teamGroupTID ?? 0) is { } club) UIUtil.SetSpritePatchImage(img_TeamEmblem, SpriteAtlasType.TeamEmblem, club.smallImgName);
        var (inside, span) = Progress(card);
        UIUtil.SetSlider(slider, inside, 0, span);
        UIUtil.SetActive(img_Levelup, man.isLevelUP);
        UIUtil.SetActive(label_Percent, !man.isLevelUP);
        UIUtil.SetText(label_Percent, TextId.SeasonNPercent, Percent(inside, span));
        UIUtil.SetText(label_GetExp, TextId.StatPlusN, Manage.Utility.GetMoneyText(man.getExp));
        UIUtil.SetText(label_Level, TextId.SeasonLvN, card.playerLevel);
    }

    /// <summary>
    /// Returns the experience since the start of the level, and how much the whole level takes. The last level counts as
    /// full.
    /// </summary>
    static (int Inside, int Span) Progress(PlayerBase card) => card.expData is not { } level ? (1, 1)
        : card.isMaxLevel ? (1, 1) : (card.playerExp - level.prevExp, Math.Max(level.nextExp - level.prevExp, 1));

    /// <summary>Returns the progress in percent, rounded down, so that an unfinished level never shows 100.</summary>
    public static int Percent(int inside, int span) => (int)((float)inside / span * 100);
}
