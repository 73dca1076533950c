/*
 * Lets the player pick a kind of time-saving item and a number of them, and shows the time saved
 * and the price of missing ones. Open calls Apply, which rebuilds the list of kinds and ends in
 * Choose; Choose sets the slider's range and calls OnSliderChanged, which works out the amounts
 * and updates the labels. The result leaves through onClickAccel, and Refresh later feeds the new
 * timer back in. Meanwhile Frame counts the time down and closes the window when none is left.
 */
using Ballclub.Development;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Lets the player shorten a development with items. A slider sets how many to use. The window that opens this one checks
/// the money, sends the request, and then calls <see cref="Refresh"/>.
/// </summary>
[Authored("saves time with items or rubies")]
public sealed class AccelProgressBoxUI : BoxUI, IFrame
{
    const int TooDear = ColourId.Warning, Enough = ColourId.Usual, None = ColourId.Off;

    [Authored] Label? label_RemainTime = null;
    [Authored("seconds saved")] Label? label_Accel = null;
    [Authored("items that go")] Label? label_Count = null;
    [Authored] Slider slider = null!;
    [Authored("takes the kinds")] SceneObject goRoot = null!;
    [Authored("all of them are there")] Button? btn_Accel = null;
    [Authored("some cost rubies")] Button? btn_Dia = null;
    [Authored] Label? label_Dia = null;
    [Authored] Label? label_Cancel = null;
    [Authored] Label[] label_AccelProgress = [];

    readonly AccelProgressInfo info = new();
    readonly List<AccelProgressItemUI> lstItem = [];
    GameObjectPool goPool = null!;
    ExpireTimer remainTime;
    AccelProgressItemInfo? selectInfo;
    /// <summary>
    /// True while the question about wasted time is open, so that Frame knows to close that too.
    /// </summary>
    bool isAsking;
    /// <summary>
    /// Handed by reference to HasTicked, which decides in Frame whether the time label is written
    /// again.
    /// </summary>
    double shown;

    public Action<AccelProgressItemInfo>? onClickAccel { get; set; }

    static int perMinute => GameCommonTBL.GetData(GameCommonType.BasicAccelProgressValue);

    /// <summary>The money that pays for missing items.</summary>
    public static MoneyType moneyType => Manage.Utility.ConvertMoneyType(GameCommonTBL.GetData(GameCommonType.TeamNameChangeMoneyType));

    /// <summary>Opens the window. Returns null if there is no item that saves time.</summary>
    public static AccelProgressBoxUI? Open(ExpireTimer timer)
    {
        // Apply falls back to the first kind in the list, so the window must not open when there
        // is none.
        if (!TimeSavers().Any()) return null;
        var box = MainUI.ActiveUI<AccelProgressBoxUI>(eUIRootType.Overlay, UI.AccelProgressBoxUI, new UIResc("Common/AccelDevelop", "AccelProgressBoxUI"), 930);
        box?.Apply(timer);
        return box;
    }

    static AccelProgressBoxUI? current => MainUI.GetUI<AccelProgressBoxUI>(UI.AccelProgressBoxUI);

    public static void Close() => current?.OnClose();

    /// <summary>Updates the window after some time was saved, or closes it if the development is finished.</summary>
    public static void Refresh(ExpireTimer timer)
    {
        // An answer can arrive after the window was closed; then there is nothing to update.
        if (current is not { isActive: true } box) return;
        if (timer.isExpire) box.OnClose();
        else box.GoOn(timer);
    }

    /// <summary>Keeps the chosen number for the next press, but never includes items that the player would have to pay for.</summary>
    void GoOn(ExpireTimer timer)
    {
        // Read before Apply, which replaces selectInfo and sets the slider anew.
        int used = selectInfo?.useCount ?? 0;
        Apply(timer, selectInfo?.itemID ?? 0);
        // The smaller number wins: if 5 were used and Apply now proposes 3, it stays 3; if 2 were
        // used, it goes back to 2.
        slider.Value = Math.Min(slider.Value, used);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    public override void Init()
    {
        UIUtil.SetText(label_Cancel, TextId.Cancel);
        foreach (var label in label_AccelProgress) UIUtil.SetText(label, TextId.SaverSpeedUp);
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("Common/AccelDevelop", "AccelProgressItemUI").GetObject(), 10, 5);
    }

    // --- Items

    static IEnumerable<ItemData> TimeSavers() => ItemTBL.GetDicData().Values.Where(static row => row is { itemEffectType: (int)ItemEffectType.AccelItem, itemEffectValue: > 0 });

    public void Apply(ExpireTimer timer, int chosen = 0)
    {
        remainTime = timer;
        // The old icons go back before new ones are taken, and info is emptied with them, so the
        // lists describe the same kinds.
        goPool.Remove(goRoot);
        info.Reset();
        info.SetRemainSeconds((int)timer.totalSeconds);
        lstItem.Clear();
        foreach (var row in TimeSavers())
        {
            // Kinds of which the player has none are listed too, with a count of 0, because
            // missing items can be paid for.
            var item = new AccelProgressItemInfo(row.TID, ItemManager.Inst.GetItemBase(row.TID)?.itemCount ?? 0, row.itemEffectValue);
            info.Add(item);
            // Without an icon the kind still stays in info and can be the one chosen below.
            if (goPool.AddChild<AccelProgressItemUI>(goRoot) is not { } icon) continue;
            icon.onClickItem = Choose;
            icon.Apply(item);
            lstItem.Add(icon);
        }
        ShowTime();
        // The item objects are new, so the earlier choice is found again by its ID. The default of
        // 0, or an ID no longer listed, leads to the first kind.
        Choose(info.GetItemInfo(chosen) ?? info.lstItemInfo[0]);
    }

    void Choose(AccelProgressItemInfo item)
    {
        selectInfo = item;
        foreach (var icon in lstItem) icon.SetFocus(icon.itemID == item.itemID);
        // A timer that has run out counts as 0 seconds, not as a negative time.
        int left = (int)Math.Max(0, remainTime.totalSeconds);
        UIUtil.SetSlider(slider, Hurrying.FirstChoice(left, item.accelSeconds, item.itemTotalCount), 0, Hurrying.MostItems(left, item.accelSeconds));
        // Called directly, so the labels follow the new kind even if the slider's number is the
        // same as before.
        OnSliderChanged();
    }

    [Authored]
    public void OnSliderChanged()
    {
        if (selectInfo is not { } item) return;
        // Has to come first, since the lines below read the count, time and price that it sets.
        item.Use((int)slider.Value, perMinute);
        // With 3 held and 5 chosen, the count label shows 3, the price covers the other 2, and the
        // ruby button replaces the usual one. With 3 chosen, the usual button stays.
        bool isEnough = item.useCount <= item.itemTotalCount;
        UIUtil.SetText(label_Count, $"{Math.Min(item.itemTotalCount, item.useCount)}");
        UIUtil.SetText(label_Accel, TextId.SavesN, Manage.Utility.ToTimeString(item.accelTotalSeconds));
        UIUtil.SetActive(btn_Accel, isEnough);
        UIUtil.SetActive(btn_Dia, !isEnough);
        // At 0 chosen the usual button is visible, as 0 is never more than the number held, but it
        // can't be pressed.
        UIUtil.SetButtonEnabled(btn_Accel, item.accelTotalSeconds > 0);
        foreach (var label in label_AccelProgress) UIUtil.SetColor(label, item.useCount > 0 ? Enough : None);
        UIUtil.SetText(label_Dia, $"{item.useCash}");
        UIUtil.SetColor(label_Dia, Manage.Utility.CheckUserMoney(moneyType, item.useCash) ? Enough : TooDear);
    }

    void ShowTime() => UIUtil.SetText(label_RemainTime, TextId.SaverNLeft, Manage.Utility.ToExpireTimerString(remainTime));

    void IFrame.Frame()
    {
        if (remainTime.isExpire)
        {
            // No time is left to save, so the window closes, and with it a question that is still
            // waiting for an answer.
            OnClose();
            if (isAsking) MessageBoxUI.Close(playSound: true);
        }
        else if (remainTime.HasTicked(ref shown)) ShowTime();
    }

    // --- Use

    [Authored]
    public void OnClickAccel()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (selectInfo is not { } item) return;
        // Asks first if time would be wasted. With 600 seconds left, two items of 300 are used at
        // once, but three would save 900 and bring up the question.
        if (remainTime.totalSeconds >= item.accelTotalSeconds)
        {
            onClickAccel?.Invoke(item);
            return;
        }
        isAsking = true;
        MessageBoxUI.Open(MsgType.OkCancel, answer =>
        {
            // Cleared for either answer; otherwise Frame could later close a message box that has
            // nothing to do with this window.
            isAsking = false;
            if (answer == MsgID.Ok) onClickAccel?.Invoke(item);
        }, TextId.ThisSavesMoreTimeThan, TextId.BoxNotice, TextId.MessageOK, TextId.MessageCancel);
    }
}

/// <summary>A kind of item that saves time, with how many the player has.</summary>
[Authored("an item that saves time")]
public sealed class AccelProgressItemUI : UIBase
{
    [Authored] ItemIconUI itemUI = null!;

    AccelProgressItemInfo? info;

    public Action<AccelProgressItemInfo>? onClickItem { get; set; }
    /// <summary>
    /// Is 0 until Apply has been called.
    /// </summary>
    public int itemID => info?.itemID ?? 0;

    public void Apply(AccelProgressItemInfo item)
    {
        info = item;
        // Made only for display; it carries the number held, not the number chosen on the slider.
        itemUI.Apply(new ItemBase(item.itemID, item.itemTotalCount, 0), ItemIconUI.Type.None, isDisplayCount: true);
        itemUI.SetInteractable(true);
        UIUtil.SetButtonAction(itemUI.Object.GetBelow<Button>(), OnClick);
    }

    void OnClick()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (info != null) onClickItem?.Invoke(info);
    }

    public void SetFocus(bool value) => itemUI.SetFocus(value);
}
