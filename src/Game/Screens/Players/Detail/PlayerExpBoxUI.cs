/*
 * Lets the player spend experience items on a card. Apply lists the items and chooses the first;
 * each change of item or slider then updates the shared PlayerExpInfo, from which ExpGroup draws
 * the preview. OnClickUse notes the card's present experience and calls onClickUse with the card,
 * the item and the number. Refresh, called with the card after it has grown, starts Climb, which
 * counts from the noted value to the new one. Until Climb ends with another Apply, isEffect keeps
 * OnClose from closing the box.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Uses items to give a card experience. It previews the new level, and passes the player's choice on to the window that
/// opened it. After the server's answer, the level counts up.
/// </summary>
[Authored("experience items for a card")]
public sealed class PlayerExpBoxUI : BoxUI
{
    public sealed class ItemSliderGroup
    {
        [Authored] Slider slider = null!;
        [Authored] Label? label_itemCount = null;

        /// <summary>
        /// The slider holds a float; the cast drops any fraction, so only whole items count.
        /// </summary>
        public int count => (int)slider.Value;
        public void SetEnabled(bool value) => slider.Interactable = value;

        /// <summary>Starts with the largest useful number of items.</summary>
        public void Apply(PlayerExpInfo expInfo)
        {
            // The slider goes from 0 to maxItem and starts at its upper end. If no item is of use,
            // both ends are 0 and so is the count.
            UIUtil.SetSlider(slider, expInfo.maxItem, 0, expInfo.maxItem);
            SetEnabled(true);
            Show(expInfo);
        }

        /// <summary>
        /// Writes the slider's count into the shared expInfo. It has to run before ExpGroup.Apply,
        /// whose preview is worked out from useItem.
        /// </summary>
        public void Show(PlayerExpInfo expInfo)
        {
            expInfo.useItem = count;
            UIUtil.SetText(label_itemCount, NumberTexts.Of(count));
        }
    }

    public sealed class ExpGroup
    {
        [Authored] Slider? slider_Curr = null;
        [Authored] Label? label_CurrLv = null;
        [Authored] Label? label_CurrExp = null;
        [Authored("where the items lead")] SceneObject? goNextGroup = null;
        [Authored] Slider? slider_Next = null;
        [Authored] Label? label_NextLv = null;
        [Authored] Label? label_NextExp = null;
        [Authored] Label? label_DiffLv = null;
        [Authored] Label? label_DiffExp = null;

        /// <summary>
        /// Only draws: the values are worked out by PlayerExpInfo from the card, the chosen item
        /// and useItem. addNextExp counts from the start of the level that would be reached, while
        /// addTotalExp is all that the items add.
        /// </summary>
        public void Apply(PlayerExpInfo info)
        {
            UIUtil.SetSlider(slider_Curr, info.currExp, 0, info.maxExp);
            UIUtil.SetText(label_CurrLv, TextId.ExpLvN, info.currLevel);
            UIUtil.SetText(label_CurrExp, TextId.NOfN, NumberTexts.Of(info.currExp), NumberTexts.Of(info.maxExp));
            // Nothing is added with 0 items or at the highest level, so there is no next level to
            // show.
            UIUtil.SetActive(goNextGroup, info.addTotalExp > 0);
            UIUtil.SetSlider(slider_Next, info.addNextExp, 0, info.nextMaxExp);
            UIUtil.SetText(label_NextLv, TextId.ExpLvN2, info.nextLevel);
            UIUtil.SetText(label_NextExp, TextId.ExpNext, NumberTexts.Of(info.addNextExp), NumberTexts.Of(info.nextMaxExp));
            UIUtil.SetActive(label_DiffLv, info.diffLevel > 0);
            UIUtil.SetText(label_DiffLv, TextId.ExpPlusN, info.diffLevel);
            UIUtil.SetText(label_DiffExp, TextId.PlusNEXP, NumberTexts.Of(info.addTotalExp));
        }
    }

    [Authored] SceneObject cardRoot = null!;
    [Authored] SceneObject itemRoot = null!;
    [Authored("over the items while the card climbs")] SceneObject? img_ItemMask = null;
    [Authored] ItemSliderGroup itemSliderGroup = new();
    [Authored] ExpGroup expGroup = new();
    [Authored] Button? btn_Use = null;
    [Authored] Label? label_Use = null;
    [Authored("where such items come from, while there are none of the chosen kind")] Label? label_Source = null;
    [Authored("while items are chosen")] SceneObject? currentGroup = null;
    [Authored("while the card climbs")] SceneObject? effectGroup = null;
    [Authored] Slider? effectSlider = null;
    [Authored] Label? label_EffectExp = null;
    [Authored] Label? label_EffectLv = null;
    [Authored("seconds that the climb takes, however long the way")] public float playTime = 3;

    readonly PlayerExpInfo expInfo = new();
    readonly List<PlayerExpItemUI> lstItem = [];
    GameObjectPool? goPool;
    /// <summary>
    /// The card's total experience at the moment of the tap. Climb needs it as its start, because
    /// the card itself already has the new total by then.
    /// </summary>
    int prevTotalExp;

    public bool isEffect { get; private set; }
    public Action<int, int, int>? onClickUse { get; set; }

    public static PlayerExpBoxUI? Open(PlayerBase? card)
    {
        var box = MainUI.ActiveUI<PlayerExpBoxUI>(eUIRootType.Overlay, UI.PlayerExpBoxUI, new UIResc("PlayerExpUI", "PlayerExpBoxUI"), 930);
        box?.Apply(card);
        return box;
    }

    public override void Init()
    {
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("PlayerExpUI", "PlayerExpItemUI").GetObject(), 5, 3);
        UIUtil.SetText(label_Use, TextId.ExpUse);
    }

    public void Apply(PlayerBase? card)
    {
        // Gives the icons back to the pool before new ones are taken, since Apply runs again after
        // each climb. This happens even without a card, and the list is then empty.
        foreach (var icon in lstItem) goPool?.Delete(icon.Object);
        lstItem.Clear();
        if (card == null) return;
        expInfo.playerBase = card;
        Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind)?.Apply(card);
        foreach (var item in PlayerExpInfo.GetItemList())
        {
            // If the pool gives no icon, the list keeps those made so far.
            if (goPool?.AddChild<PlayerExpItemUI>(itemRoot) is not { } icon) break;
            icon.Apply(item);
            icon.onClickItem = OnClickItem;
            lstItem.Add(icon);
        }
        ShowEffect(false);
        // Chooses the first item, or null if there is none; the count is then 0 and the button
        // stays off. This call also switches the slider on again after a climb.
        OnClickItem(lstItem.FirstOrDefault()?.itemBase);
    }

    void ShowEffect(bool value)
    {
        isEffect = value;
        UIUtil.SetActive(effectGroup, value);
        UIUtil.SetActive(currentGroup, !value);
        UIUtil.SetActive(img_ItemMask, value);
    }

    // --- Choosing items

    public void OnClickItem(ItemBase? item)
    {
        // The item has to be set first, because the slider's limit follows from how many there are
        // and what each is worth. The slider then sets useItem, and ApplyCount reads it last.
        expInfo.selectItem = item;
        foreach (var icon in lstItem) icon.SetFocus(icon.itemBase == item);
        itemSliderGroup.Apply(expInfo);
        ApplyCount();
    }

    /// <summary>
    /// Runs when the slider moves. It calls Show and not Apply, which would push the slider back to
    /// its upper end.
    /// </summary>
    [Authored]
    public void OnValueChanged()
    {
        itemSliderGroup.Show(expInfo);
        ApplyCount();
    }

    void ApplyCount()
    {
        expGroup.Apply(expInfo);
        UIUtil.SetButtonEnabled(btn_Use, expInfo.useItem > 0);
        // The pattern doesn't match null, so the hint appears only if an item is chosen and the
        // player has none of it.
        UIUtil.SetActive(label_Source, expInfo.selectItem is { itemCount: < 1 });
    }

    [Authored]
    public void OnClickUse()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (expInfo.playerBase is not { } card || expInfo.selectItem is not { } item) return;
        prevTotalExp = card.playerExp;
        // At the highest level no request is made; the player only gets a message.
        if (card.playerLevel >= expInfo.maxLevel) ToastUI.Active(TextId.ThisPlayerHasReachedHisTop);
        else onClickUse?.Invoke(card.playerTID, item.itemID, expInfo.useItem);
    }

    // --- The new level

    /// <summary>Called after the server's answer. The card already has its new experience; the display counts up to it.</summary>
    public void Refresh(PlayerBase? card)
    {
        // The answer may come when the box is no longer open; there is nothing to show then.
        if (card == null || !isActive) return;
        expInfo.playerBase = card;
        // Sets isEffect before the climb starts, so the box can't close during it. The slider and
        // the button stay off until Climb calls Apply.
        ShowEffect(true);
        itemSliderGroup.SetEnabled(false);
        UIUtil.SetButtonEnabled(btn_Use, false);
        this.Run(Climb(card));
    }

    /// <summary>
    /// Moves on by one step in each frame. The speed is the gain divided by playTime, so any gain
    /// takes equally long: 600 points in 3 seconds are 200 a second, or 20 in a frame of 0.1
    /// seconds. If nothing was gained, the loop is skipped and Apply follows at once.
    /// </summary>
    IEnumerator<Wait> Climb(PlayerBase card)
    {
        int gained = card.playerExp - prevTotalExp;
        for (float counted = 0; counted < gained; counted += Time.Delta * gained / playTime)
        {
            // The level and the place within it are looked up anew from the total in each frame,
            // so the bar starts over whenever a level is passed.
            int total = prevTotalExp + (int)counted, inLevel = PlayerLevelupExpTBL.GetExp(card.cardKind, total);
            int level = PlayerLevelupExpTBL.GetDataByExp(card.cardKind, total)?.level ?? 1, width = PlayerLevelupExpTBL.GetDataByLevel(card.cardKind, level + 1)?.needExp ?? 0;
            UIUtil.SetSlider(effectSlider, inLevel, 0, width);
            UIUtil.SetText(label_EffectLv, TextId.ExpLvN, level);
            UIUtil.SetText(label_EffectExp, TextId.NOfN, NumberTexts.Of(inLevel), NumberTexts.Of(width));
            yield return Wait.Frame;
        }
        // The loop stops without drawing the final total. Apply shows the card as it now is, reads
        // the items again and clears isEffect.
        Apply(card);
    }

    // --- Closing

    public override void OnClose()
    {
        if (!isEffect) base.OnClose();
    }
}

/// <summary>One of the experience items.</summary>
[Authored("an experience item to choose")]
public sealed class PlayerExpItemUI : UIBase
{
    [Authored] ItemIconUI itemUI = null!;

    public ItemBase? itemBase { get; private set; }
    public Action<ItemBase>? onClickItem { get; set; }

    public void Apply(ItemBase item)
    {
        itemBase = item;
        itemUI.Apply(item, ItemIconUI.Type.None, isDisplayCount: true);
        itemUI.SetInteractable(true);
        // Icons come from a pool, so this one may still have the focus from its last use.
        SetFocus(false);
    }

    public void SetFocus(bool value) => itemUI.SetFocus(value);

    [Authored]
    public void OnClickExpItem()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (itemBase != null) onClickItem?.Invoke(itemBase);
    }
}
