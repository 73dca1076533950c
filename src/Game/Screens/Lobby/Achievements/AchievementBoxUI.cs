/*
 * Shows one kind of achievement as a header and a sorted list, and lets the player collect
 * rewards. Open brings up the window and calls Apply, which remembers the category, redraws the
 * header and binds each sorted achievement to a line. A press on a line's button goes through
 * onClickRecv to OnClickRecv, which only sends a request. The list changes when the answer arrives
 * and the handler from Init calls Apply again with the remembered category.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The achievements of one kind, with the rewards for their steps.</summary>
[Authored("the achievements of a kind")]
public sealed class AchievementBoxUI : BoxUI
{
    [Authored] AchievementCategoryItemUI categoryUI = null!;
    [Authored] UnitScrollRectUI scrollRect = null!;

    readonly PacketRegister packetEvent = new();
    /// <summary>
    /// Stays -1 until the first Apply. The packet handler reads it when an answer arrives, so it
    /// redraws the category shown at that time.
    /// </summary>
    int currCategory = -1;

    public static AchievementBoxUI? Open(int category)
    {
        var box = MainUI.ActiveUI<AchievementBoxUI>(eUIRootType.Overlay, UI.AchievementBoxUI, new UIResc("Achievement", "AchievementBoxUI"), 930);
        box?.Apply(category);
        return box;
    }

    public override void Init()
    {
        scrollRect.Init();
        packetEvent.Notice([PROTOCOL_TYPE.A_ACHIEVEMENT_REWARD, PROTOCOL_TYPE.A_ACHIEVEMENT_LIST], UI.AchievementBoxUI, () => Apply(currCategory));
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply(int category)
    {
        currCategory = category;
        categoryUI.SetCategory(category);
        categoryUI.Apply();
        var goals = SortList(AchievementManager.Inst.GetList(category));
        scrollRect.Show<AchievementListItemUI>(goals.Count, (line, i) =>
        {
            line.onClickRecv = OnClickRecv;
            // The index counts in the sorted copy, not in the manager's list, so both must come
            // from the same Apply.
            line.Apply(goals[i]);
        });
    }

    /// <summary>Sorts the achievements: first those with a reward to collect, then the unfinished ones, then the finished ones.</summary>
    static List<AchievementBase> SortList(List<AchievementBase> goals) => [.. goals.OrderBy(static goal => goal.IsRecv ? 2 : goal.IsClear ? 0 : 1)];

    static void OnClickRecv(int goal, int step)
    {
        // Drops a line without a valid group, such as one that was never filled. The step travels
        // as a byte, so it has to stay within 0 to 255.
        if (goal > 0) GProtocol.OnSend_R_ACHIEVEMENT_REWARD(goal, (byte)step);
    }
}

/// <summary>An achievement in the list, with its current step and reward.</summary>
[Authored("an achievement in the list")]
public sealed class AchievementListItemUI : UIBase
{
    const int Reached = ColourId.Gold, Going = ColourId.Gain;

    [Authored] Label? label_Title = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_Slider = null;
    [Authored] Label? label_Receive = null;
    [Authored] Slider? slider = null;
    [Authored] Button? button_Receive = null;
    [Authored("what fills the bar")] Graphic? atlas_Slider = null;
    [Authored("all steps are done")] SceneObject? atlas_Check = null;
    [Authored] ItemIconUI? itemUI = null;

    /// <summary>
    /// What the last Apply showed. A click sends these values; achievementID holds the goal's
    /// groupID.
    /// </summary>
    int achievementID, currStep;

    public Action<int, int>? onClickRecv { get; set; }

    public void Apply(AchievementBase goal)
    {
        (achievementID, currStep) = (goal.groupID, goal.currStep);
        UIUtil.SetText(label_Title, goal.titleStringID);
        // Turns the placeholder into one with digit grouping, so that 12000 appears as 12,000
        // where the comma is the separator.
        UIUtil.SetText(label_Desc, NumberTexts.Of(Manage.Utility.GetString(goal.descStringID).Replace("{0}", "{0:n0}"), goal.needCount));
        UIUtil.SetText(label_Receive, goal.IsComplete ? TextId.Received : TextId.Receive);
        UIUtil.SetActive(button_Receive, !goal.IsComplete);
        UIUtil.SetButtonEnabled(button_Receive, goal.IsReady);
        UIUtil.SetActive(atlas_Check, goal.IsComplete);
        // The bar stops at the goal while the text below doesn't: with 12 of 10, the bar is full
        // at 10 and the label still says 12.
        UIUtil.SetSlider(slider, Math.Min(goal.currCount, goal.needCount), 0, goal.needCount);
        UIUtil.SetColor(atlas_Slider, goal.IsClear ? Reached : Going);
        UIUtil.SetText(label_Slider, TextId.ProgressNOfN, NumberTexts.Of(goal.currCount), NumberTexts.Of(goal.needCount));
        itemUI?.Apply(new ItemBase(new ItemUnit(goal.rewardItemID, goal.rewardItemCount)), ItemIconUI.Type.Achievement, isDisplayCount: false);
    }

    [Authored]
    public void OnClickReceive()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        onClickRecv?.Invoke(achievementID, currStep);
    }
}
