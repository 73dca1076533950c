/*
 * Shows missions in a scrolling list, in the order in which the caller sorted them. Apply keeps
 * the list and tells the scroll view how many rows there are; the view then calls UpdateItems to
 * fill a row for an index. A click on a row's button travels through the row's onClickRecv to the
 * list's, where MissionBoxUI sends the request for the reward.
 */
using Ballclub.Mission;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

[Authored("the list of missions")]
public sealed class MissionListUI : UIBase
{
    [Authored] UnitScrollRectUI uiScrollRect = null!;

    List<MissionBase> lstBase = [];

    public Action<MissionBase>? onClickRecv { get; set; }

    public override void Init() => uiScrollRect.Init();

    /// <summary>Updates the list without scrolling. A mission whose reward was received moves to the end.</summary>
    public void Apply(List<MissionBase> missions)
    {
        // The list must be stored before Show, because UpdateItems looks up its rows in it.
        lstBase = missions;
        uiScrollRect.Show<MissionListItemUI>(missions.Count, UpdateItems, stay: true);
    }

    /// <summary>
    /// Shows the same missions again, but without stay, so the list returns to its start.
    /// </summary>
    public void ResetPosition() => uiScrollRect.Show<MissionListItemUI>(lstBase.Count, UpdateItems);

    void UpdateItems(MissionListItemUI item, int index)
    {
        // Rows are reused for other missions, so the handler is set once and gets the mission from
        // the row. It reads the list's onClickRecv at the click, so that may be set later than the
        // row is made.
        item.onClickRecv ??= mission => onClickRecv?.Invoke(mission);
        item.Apply(lstBase[index]);
    }
}

/// <summary>A mission in the list, with its progress and reward.</summary>
[Authored("a mission in the list")]
public sealed class MissionListItemUI : UIBase
{
    const string DailyIcon = "MS_ICON_POINT_002", WeeklyIcon = "MS_ICON_POINT_003", Gold = "C_CASH_L_002", Cash = "C_CASH_L_001";

    [Authored] UISpriteAtlas? atlas_Icon = null;
    [Authored] UISpriteAtlas? atlas_Money = null;
    [Authored("its reward was taken")] Graphic? atlas_ReceiveCheck = null;
    [Authored("over a mission that is over")] SceneObject? goShade = null;
    [Authored] Slider? slider_Count = null;
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_Money = null;
    [Authored] Label? label_Point = null;
    [Authored] Label? label_Button = null;
    [Authored] Button? button_Receive = null;

    MissionBase? missionBase;

    public Action<MissionBase>? onClickRecv { get; set; }

    public void Apply(MissionBase mission)
    {
        // Stored before the table check, so a click always concerns the current mission, even if
        // its row in the table is missing and the old texts remain.
        missionBase = mission;
        if (mission.missionData is not { } row) return;
        bool isReceived = mission.IsRecvReward;
        UIUtil.SetSpritePatchImage(atlas_Icon, SpriteAtlasType.Mission, mission.tab == (int)MissionTab.Daily ? DailyIcon : WeeklyIcon);
        UIUtil.SetSpritePatchImage(atlas_Money, SpriteAtlasType.Common_New, row.rewardMoneyType == (int)MoneyType.Gold ? Gold : Cash);
        UIUtil.SetActive(atlas_ReceiveCheck, isReceived);
        UIUtil.SetActive(goShade, isReceived);
        // Progress can exceed the goal: 7 of 5 is shown as a full bar of 5.
        UIUtil.SetSlider(slider_Count, Math.Min(mission.currCount, row.needCount), 0, row.needCount);
        UIUtil.SetText(label_Title, mission.titleString);
        UIUtil.SetText(label_Desc, NumberTexts.Of(row.descString, row.needCount));
        UIUtil.SetText(label_Money, NumberTexts.Of(row.buffRewardValue));
        UIUtil.SetText(label_Point, NumberTexts.Of(TextId.PlusNP, row.missionPoint));
        UIUtil.SetText(label_Button, isReceived ? TextId.Received : TextId.Receive);
        // The button works only between finishing the mission and taking its reward. Before that
        // IsClear is false, and afterwards isReceived is true.
        UIUtil.SetButtonEnabled(button_Receive, mission.IsClear && !isReceived);
    }

    [Authored]
    public void OnClickReceive()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (missionBase != null) onClickRecv?.Invoke(missionBase);
    }
}
