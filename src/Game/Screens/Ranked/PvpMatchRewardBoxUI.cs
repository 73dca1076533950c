/*
 * Shows what the ranked season pays out, on two tabs: by a player's own rank and by his club's
 * rank. Open starts on the player's tab; Select stores the tab, then Apply fills both lists from
 * the tables and SetIconState decides which of them is visible. Each row writes its rank label and
 * hands its items to RewardGroupUI.ApplyItems, which takes the icons from a pool that the row
 * keeps for itself.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The rewards of the ranked season: those for a player's own rank, and those for his club's rank, which all players of
/// the club get.
/// </summary>
[Authored("the rewards of the ranked season")]
public sealed class PvpMatchRewardBoxUI : BoxUI
{
    public enum TabType { User, Team, Max }

    [Authored] UISpriteAtlas userTabIcon = null!, teamTabIcon = null!;
    [Authored] SceneObject userGroupRoot = null!, teamGroupRoot = null!;
    [Authored("a group for each range of ranks")] UnitScrollRectUI userTab = null!;
    [Authored("a group for each rank of a club")] UnitScrollRectUI teamTab = null!;

    public TabType curType { get; private set; }

    public static PvpMatchRewardBoxUI? Open()
    {
        var box = MainUI.ActiveUI<PvpMatchRewardBoxUI>(eUIRootType.Overlay, UI.StageBoxUI, new UIResc("PvpMatch", "PvpMatchRewardBoxUI"), 930);
        box?.Select(TabType.User);
        return box;
    }

    void Select(TabType type)
    {
        curType = type;
        Apply();
    }

    /// <summary>
    /// Fills both lists whichever tab is open, so that SetIconState only has to show one group and
    /// hide the other. Row i shows entry i of its table, so the rows keep the order of the tables.
    /// </summary>
    public void Apply()
    {
        var (ranks, clubs) = (PvpRewardUserRankTBL.GetDataList(), PvpRewardTeamRankTBL.GetDataList());
        userTab.Show<UserRewardGroupUI>(ranks.Count, (group, i) => group.Apply(ranks[i]));
        teamTab.Show<TeamRewardGroupUI>(clubs.Count, (group, i) => group.Apply(clubs[i]));
        SetIconState();
    }

    void SetIconState()
    {
        // For User the two icons get the states 1 and 0, for Team 0 and 1, and the groups follow
        // the same flag, so one of them is visible at a time.
        bool isUser = curType == TabType.User;
        userTabIcon.UpdateState(isUser ? 1 : 0, applyChild: true);
        teamTabIcon.UpdateState(isUser ? 0 : 1, applyChild: true);
        UIUtil.SetActive(userGroupRoot, isUser);
        UIUtil.SetActive(teamGroupRoot, !isUser);
    }

    [Authored] public void OnClickUserTab() => OnClickTab(TabType.User);
    [Authored] public void OnClickTeamTab() => OnClickTab(TabType.Team);

    void OnClickTab(TabType type)
    {
        // The sound answers each tap, but a tap on the tab that is already open doesn't fill the
        // lists again.
        AppSound.PlayUISound(UIEffectSound.Select);
        if (curType != type) Select(type);
    }
}

/// <summary>Items side by side. A tap explains each of them.</summary>
public abstract class RewardGroupUI : UIBase
{
    GameObjectPool? goPool;

    /// <summary>
    /// Replaces the items below one holder. A null list counts as empty, so the holder is just
    /// cleared. The pool is made on first use and shared by the holders of a row; Remove therefore
    /// gets the holder, so that filling the weekly items leaves the daily ones alone.
    /// </summary>
    protected void ApplyItems(SceneObject holder, List<ItemUnit>? items)
    {
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Common", "Item/ItemIconUI").GetObject(), 5, 5);
        goPool.Remove(holder);
        foreach (var unit in items ?? [])
        {
            if (unit.itemCount < 1) continue;
            // If the pool gives no icon, the remaining items are left out.
            if (goPool.AddChild<ItemIconUI>(holder) is not { } icon) break;
            icon.rectTransform.Size = new System.Numerics.Vector2(IconSize);
            icon.Apply(new ItemBase(unit), ItemIconUI.Type.Tooltip_World, isDisplayCount: true);
        }
    }

    const float IconSize = 78;
}

[Authored("what a range of ranks gets every day and every week")]
public sealed class UserRewardGroupUI : RewardGroupUI
{
    [Authored] Label? label_Rank = null;
    [Authored] SceneObject go_Daily_Root = null!, go_Weekly_Root = null!;

    public void Apply(PvpRewardUserRankDataSet range)
    {
        // A range of 1 to 1 shows a single number, a range of 4 to 10 shows both ends.
        if (range.rankMin == range.rankMax) UIUtil.SetText(label_Rank, TextId.NoN, range.rankMin);
        else UIUtil.SetText(label_Rank, TextId.NoNN, range.rankMin, range.rankMax);
        ApplyItems(go_Daily_Root, range.GetDataByType(RewardType.Day)?.lstItemUnit);
        ApplyItems(go_Weekly_Root, range.GetDataByType(RewardType.Week)?.lstItemUnit);
    }
}

[Authored("what the managers of a club get at the end of the season")]
public sealed class TeamRewardGroupUI : RewardGroupUI
{
    [Authored] Label? label_Rank = null;
    [Authored] SceneObject go_Root = null!;

    public void Apply(PvpRewardTeamRankData row)
    {
        UIUtil.SetText(label_Rank, TextId.NoN, row.rank);
        ApplyItems(go_Root, row.lstItemUnit);
    }
}
