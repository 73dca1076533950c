/*
 * Draws the points of a mission tab as a bar with reward boxes along it. Apply rebuilds the boxes
 * from the pool, places each by the points it needs, and either sets the bar at once or lets Climb
 * raise it. Each box works out its own state from the points and the rewards already taken. A
 * click on a box that is ready passes its number of points up to MissionBoxUI, which requests the
 * reward; other clicks show a tooltip.
 */
using Ballclub.Mission;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The points of a tab as a bar, with a reward box at certain numbers of points.</summary>
[Authored("the points of missions, with their rewards")]
public sealed class MissionPointGroupUI : UIBase
{
    [Authored] Slider slider = null!;
    [Authored] Label? label_MissionPoint = null;
    [Authored("where the boxes go")] SceneObject goRoot = null!;
    [Authored("as wide as a full bar")] SceneObject rect_SliderFill = null!;

    GameObjectPool? goPool;
    /// <summary>
    /// Where the bar ends up. Climb reads it in each step.
    /// </summary>
    int targetPoint;

    public Action<int>? onClick { get; set; }

    public override void Init() => goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("MissionUI", "MissionPointItemUI").GetObject(), 5, 2);

    public void Apply(MissionPointInfo info, bool isClearSlider)
    {
        // The boxes of the last call go back to the pool, or they would pile up with each update.
        goPool?.Remove(goRoot);
        float width = rect_SliderFill.MakeRect().Width;
        foreach (var row in info.lstData)
        {
            if (goPool?.AddChild<MissionPointItemUI>(goRoot.MakeRect()) is not { } box) continue;
            // The box sits at its share of the bar: with a width of 500 and at most 100 points, a
            // box for 20 points is at 500 * 20 / 100 = 100.
            box.rectTransform.Position = new(width * row.needPoint / info.maxPoint, 0);
            // Without a list of received rewards, the comparison with true makes the box count as
            // not received.
            box.Apply(row, info.currPoint, info.lstRecvPoint?.Contains(row.needPoint) == true);
            // Boxes from the pool keep their handler, so it is set only once.
            box.onClick ??= point => onClick?.Invoke(point);
        }
        UIUtil.SetText(label_MissionPoint, TextId.NP, info.currPoint);
        (slider.Min, slider.Max) = (0, info.maxPoint);
        // The bar stops at its end, while the label above shows the full number: 120 of 100 points
        // gives a full bar and the text for 120.
        targetPoint = Math.Min(info.currPoint, info.maxPoint);
        // An earlier climb must end first, or it would go on moving the bar beside the new value.
        this.Stop(nameof(Climb));
        if (isClearSlider) slider.Value = targetPoint;
        else this.Run(Climb(), nameof(Climb));
    }

    IEnumerator<Wait> Climb()
    {
        // The bar rises by one point per tick, so from 40 to 60 takes 20 ticks. If it already
        // stands above the target, the loop is skipped and the bar drops there at once.
        for (; slider.Value < targetPoint; slider.Value++) yield return Wait.Tick;
        slider.Value = targetPoint;
    }
}

/// <summary>A reward box: closed, ready to be opened, or empty.</summary>
[Authored("a reward for points")]
public sealed class MissionPointItemUI : UIBase
{
    /// <summary>
    /// The numbers of these values select the picture in UpdateState, so their order matters.
    /// </summary>
    public enum RewardState { NOT_ENOUGH_POINT, ENOUGH_POINT, RECEIVED_REWARD }

    const int TwoLines = TextId.TwoLines, NameAndCount = TextId.NXN;

    [Authored] Label? label_Point = null;
    [Authored] UISpriteAtlas? atlas_Icon = null;
    [Authored("it can be opened")] SceneObject? obj_FX = null;

    MissionPointData? reward;
    RewardState state;

    public Action<int>? onClick { get; set; }

    public void Apply(MissionPointData reward, int currPoint, bool isRecv)
    {
        this.reward = reward;
        // Received is tested first, because the points still suffice after a reward was taken and
        // the box would otherwise look ready again.
        state = isRecv ? RewardState.RECEIVED_REWARD : currPoint >= reward.needPoint ? RewardState.ENOUGH_POINT : RewardState.NOT_ENOUGH_POINT;
        UIUtil.SetText(label_Point, NumberTexts.Of(reward.needPoint));
        atlas_Icon?.UpdateState((int)state, applyChild: false);
        UIUtil.SetActive(obj_FX, state == RewardState.ENOUGH_POINT);
    }

    /// <summary>Opens the box. If that isn't possible, shows its contents.</summary>
    [Authored]
    public void OnClick()
    {
        if (reward == null) return;
        if (state == RewardState.ENOUGH_POINT)
        {
            AppSound.PlayUISound(UIEffectSound.Popup);
            // The state stays as it is until the answer leads to another Apply. The needed points
            // tell the server which box is meant.
            onClick?.Invoke(reward.needPoint);
        }
        else if (ItemTBL.GetData(reward.rewardItemID) is { } item)
            ToolTipUI.Active(Object, Manage.Utility.GetStringFormat(TwoLines, Manage.Utility.GetStringFormat(NameAndCount, item.itemName, NumberTexts.Of(reward.rewardItemCount)),
                Manage.Utility.GetString(item.tooltipStringTID > 0 ? item.tooltipStringTID : item.descStringTID)), ToolTipUI.AlignType.DownLeft, world: true, force: true);
    }
}
