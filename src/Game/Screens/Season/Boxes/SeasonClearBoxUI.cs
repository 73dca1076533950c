/*
 * Shows what is needed to clear the current difficulty and what the player gets for it. Open calls
 * Apply, which reads the difficulty from SeasonManager, adds a pooled SeasonClearItemUI for each
 * goal and then shows the reward. Each row gets the goal, the player's value and the verdict of
 * SeasonGoals.IsMet, so the row itself only formats them.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;
using ClearType = Ballclub.SeasonDifficultClearData.ClearType;

namespace Ballclub;

/// <summary>Shows the season's goals, the player's progress, and the reward.</summary>
[Authored("the conditions that clear a season")]
public sealed class SeasonClearBoxUI : SeasonBoxUI<SeasonClearBoxUI>
{
    [Authored] Label? label_Clear = null, label_Difficult = null, label_Reward = null, label_Tip = null, label_OK = null;
    [Authored("the conditions")] SceneObject go_Root = null!;
    [Authored] SceneObject? go_ToolTipRoot = null;
    [Authored] ItemIconUI? itemIconUI = null;

    GameObjectPool? goPool;

    public static SeasonClearBoxUI? Open()
    {
        var box = Show(UI.SeasonClearBoxUI);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        // The pool is made once and kept, so another Init doesn't build a second one.
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonClearItemUI").GetObject(), 3, 1);
        UIUtil.SetText(label_Clear, TextId.ClearConditions);
        UIUtil.SetText(label_OK, TextId.OK);
        UIUtil.SetText(label_Tip, TextId.MeetEveryConditionToClear);
    }

    public void Apply()
    {
        var season = SeasonManager.Inst;
        // Old rows go before the new ones are added, otherwise a second Apply would append the
        // goals again.
        goPool?.Remove(go_Root);
        if (season.GetCurrDifficult() is not { data: { } row } info) return;
        foreach (var goal in info.lstClear ?? [])
        {
            float value = season.GetClearValue(goal);
            goPool?.AddChild<SeasonClearItemUI>(go_Root)?.Apply(goal, value, SeasonGoals.IsMet(goal, value));
        }
        // A clearCount of 0 selects the first-clear reward, and 1 or more selects the repeat
        // reward. The caption below uses the same flag, so it agrees with the item.
        bool isFirst = info.clearCount < 1;
        var reward = isFirst ? row.firstReward : row.clearReward;
        SeasonItems.Show(itemIconUI, new ItemBase(reward.itemID, reward.count, 0), go_ToolTipRoot);
        UIUtil.SetText(label_Difficult, TextId.SeasonDifficult, Manage.Utility.GetString(row.name));
        UIUtil.SetText(label_Reward, isFirst ? TextId.FirstClearReward : TextId.ClearReward);
    }
}

/// <summary>A goal and its progress.</summary>
[Authored("a condition that clears a season")]
public sealed partial class SeasonClearItemUI : UIBase
{
    [Authored] UILabel? term_Name = null, term_Count = null;
    [Authored] SceneObject? check_Icon = null;

    public void Apply(SeasonDifficultClearData goal, float value, bool isMet)
    {
        UIUtil.SetText(term_Name, goal.clearString);
        UIUtil.SetText(term_Count, TextId.SeasonNOfN, Number(goal.type, value), Number(goal.type, goal.value2));
        UIUtil.SetActive(check_Icon, isMet);
        term_Name?.UpdateState(isMet ? 1 : 0, applyChild: false);
        term_Count?.UpdateState(isMet ? 1 : 0, applyChild: false);
    }

    /// <summary>
    /// Progress and target both pass through here, so they share a format. A team average of 0.2857
    /// becomes 0.286, an earned run average of 3.456 becomes 3.46, and a plain count of 12 stays
    /// 12.
    /// </summary>
    static string Number(ClearType type, float value) => type switch
    {
        ClearType.TeamAVG => $"{value:0.000}",
        ClearType.SeasonTeamERACount => $"{value:0.00}",
        _ => $"{value}",
    };
}
