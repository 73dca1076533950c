/*
 * Shows the season's goals, and then, on the same page, the reward item. Both come from the
 * clearSetInfo that SeasonManager holds, and Apply takes no argument but reads it anew.
 * SeasonClearScene must therefore set the verdict or the state before it calls Apply: once after
 * the server's report, and again after the switch to ItemView.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub;

/// <summary>The result of the season's goals, and the reward.</summary>
[Authored("the verdict on a season")]
public sealed partial class SeasonClearSceneUI : UIBase
{
    [Authored] SceneObject? clearGroup = null, item_Group = null, confetti = null, go_ToolTipRoot = null, btnBack = null;
    [Authored("the conditions")] SceneObject unitScroll = null!;
    [Authored] Label? label_Title = null, label_TermTitle = null, label_Next = null, label_GetReward = null, label_Desc = null;
    [Authored] ItemIconUI? itemIconUI = null;

    GameObjectPool? goPool;

    public Action? onClickOK { get; set; }
    public Action? onClickBack { get; set; }

    static xClearSetInfo result => SeasonManager.Inst.clearSetInfo;
    /// <summary>
    /// Decides which half is visible, and also whether the back key is held off.
    /// </summary>
    static bool isReward => result.state == xClearSetInfo.State.ItemView;

    public override void Init()
    {
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonClearItemUI").GetObject(), 5, 1);
        UIUtil.SetText(label_Title, TextId.SeasonResults);
        UIUtil.SetText(label_Next, TextId.Next);
        UIUtil.SetText(label_GetReward, TextId.SeasonReward);
        UIUtil.SetText(label_Desc, TextId.TouchTheItemToSeeWhat);
    }

    public void Apply()
    {
        UIUtil.SetActive(clearGroup, !isReward);
        UIUtil.SetActive(item_Group, isReward);
        UIUtil.SetActive(btnBack, !isReward);
        // Depends on the verdict alone, so it is the same for the goals and for the reward.
        UIUtil.SetActive(confetti, result.isClear);
        if (!isReward) ShowTerms();
        else if (result.clearItem is { } item) SeasonItems.Show(itemIconUI, item, go_ToolTipRoot);
    }

    void ShowTerms()
    {
        goPool?.Remove(unitScroll);
        // A goal without a table row gets no line here, but the scene still counts it for the
        // verdict.
        foreach (var goal in result.lstInfo)
            if (goal.data is { } row) goPool?.AddChild<SeasonClearItemUI>(unitScroll)?.Apply(row, goal.value, goal.bClear);
        UIUtil.SetText(label_TermTitle, result.isClear ? TextId.AllConditionsMet : TextId.SomeConditionsWereMissed);
    }

    [Authored] public void OnClickOK() => onClickOK?.Invoke();
    [Authored] public void OnClickBack() => onClickBack?.Invoke();

    /// <summary>While the reward is shown, the back key has no effect.</summary>
    public override bool Shuts() => isReward;
}
