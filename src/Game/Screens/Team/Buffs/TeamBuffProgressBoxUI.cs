/*
 * Shows one buff in development and counts down until it ends. Open activates the box and Apply
 * fills it; from then on Frame redraws the time and the price when the timer ticks. When the time
 * is up, Frame asks the owner for a refresh and hides the box. The two buttons only pass the buff
 * to callbacks set by the opener.
 */
using Ballclub.Development;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>Shows a buff that is being developed, with the time that is left and the price for finishing it at once.</summary>
[Authored("a team buff in development")]
public sealed class TeamBuffProgressBoxUI : BoxUI, IFrame
{
    [Authored] BoxFrameUI uiFrame = null!;
    [Authored] Label? txtLeft = null;
    [Authored] Label? txtComplete = null;
    [Authored] Label? txtAccel = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_RemainTime = null;
    [Authored] Label? label_Rating = null;
    [Authored] Image? sprite_CompleteCostType = null;
    [Authored] Label? label_Complete = null;

    TeamBuffInfo? info;
    /// <summary>
    /// True while Frame still has an end to wait for. It is cleared at the end, so that the refresh
    /// is asked for once.
    /// </summary>
    bool isUpdate;
    /// <summary>
    /// Kept between frames for HasTicked, which takes it by reference to decide whether the time
    /// has to be drawn again.
    /// </summary>
    double shown;

    public Action<TeamBuffInfo>? onClickComplete { get; set; }
    public Action<TeamBuffInfo>? onClickAccel { get; set; }
    public Action? onRefresh { get; set; }

    public static TeamBuffProgressBoxUI? Open(TeamBuffInfo info)
    {
        var box = MainUI.ActiveUI<TeamBuffProgressBoxUI>(eUIRootType.Overlay, UI.TeamBuffProgressBoxUI, new UIResc("TeamBuff", "TeamBuffProgressBoxUI"), 940);
        box?.Apply(info);
        return box;
    }

    public static void Close() => MainUI.GetUI<TeamBuffProgressBoxUI>(UI.TeamBuffProgressBoxUI)?.SetActive(false);

    public override void Init()
    {
        UIUtil.SetText(txtLeft, TextId.TimeLeft);
        UIUtil.SetText(txtComplete, TextId.BuffFinishNow);
        UIUtil.SetText(txtAccel, TextId.BuffSpeedUp);
    }

    public void Apply(TeamBuffInfo info)
    {
        this.info = info;
        var row = info.buffData;
        // A buff that has already expired is still shown, but Frame then does nothing: no refresh,
        // and the box stays open.
        isUpdate = !info.isExpire;
        uiFrame.SetTitle(Manage.Utility.GetStringFormat(row.nameTID, row.conditionValue));
        UIUtil.SetText(label_Desc, row.descTID);
        UIUtil.SetText(label_Rating, TextId.TeamRatingPlusNPlayerRating, row.TRating, row.PRating);
        SetTimer();
    }

    void SetTimer()
    {
        // Needs info to be set. Apply sets it just before, and Frame checks it for null.
        var timer = info!.progressTimer;
        UIUtil.SetText(label_RemainTime, Manage.Utility.ToExpireTimerString(timer));
        // The price depends on the seconds that are left, so it is worked out anew with each
        // redraw of the time.
        int price = Hurrying.FinishPrice(timer.totalSeconds, GameCommonTBL.GetData(GameCommonType.BasicAccelProgressValue));
        BuffPrice.Show(sprite_CompleteCostType, label_Complete, TextId.CompletePrices, info.buffData.completeCostType, price);
    }

    void IFrame.Frame()
    {
        if (!isUpdate || info == null) return;
        if (info.isExpire)
        {
            isUpdate = false;
            onRefresh?.Invoke();
            SetActive(false);
        }
        else if (info.progressTimer.HasTicked(ref shown)) SetTimer();
    }

    [Authored]
    public void OnClickAccel()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The box hides before the callback runs, even if there is no buff. The button for
        // finishing at once leaves it open.
        SetActive(false);
        if (info != null) onClickAccel?.Invoke(info);
    }

    [Authored]
    public void OnClickComplete()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (info != null) onClickComplete?.Invoke(info);
    }
}
