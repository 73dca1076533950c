/*
 * Fills the panel for one chosen item. Apply first hides everything through Reset, then shows the
 * description and either the use controls or the reason why the item can't be used. Button and
 * slider events reach the outer class, which passes them to the nested group concerned. The amount
 * travels from the slider into the use group's itemCount and leaves through onClickUse with the
 * item's ID. That remembered amount outlives a call of Apply, so the order of Reset and Apply
 * decides whether it is kept.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The selected item: its description, and how many of it to use, or why it can't be used here.</summary>
[Authored("the chosen item and its use")]
public sealed partial class ItemInvenDetailUI : UIBase
{
    /// <summary>The item's picture and description.</summary>
    public sealed partial class ItemDetailViewGroupUI
    {
        [Authored] ItemIconUI? uiItemIcon = null;
        [Authored("the button that explains it")] SceneObject? tooltipRoot = null;
        [Authored] Label? label_ItemName = null;
        [Authored] Label? label_ItemDesc = null;

        string itemName = "";
        /// <summary>
        /// Kept from Apply together with the name, because the tooltip's text is put together when
        /// the button is clicked.
        /// </summary>
        int tooltipTID;

        public void Apply(ItemBase item)
        {
            var data = item.itemData!;
            (itemName, tooltipTID) = (data.itemName, data.tooltipStringTID);
            uiItemIcon?.Apply(item, ItemIconUI.Type.None, isDisplayCount: true);
            UIUtil.SetText(label_ItemName, itemName);
            UIUtil.SetText(label_ItemDesc, data.itemDesc);
            // A text ID of 0 or less means that there is nothing to explain, so the button
            // disappears.
            UIUtil.SetActive(tooltipRoot, tooltipTID > 0);
        }

        public void OnClickTooltip()
        {
            if (tooltipRoot != null) ToolTipUI.Active(tooltipRoot, Manage.Utility.GetStringFormat(TextId.TwoLines, itemName, Manage.Utility.GetString(tooltipTID)), ToolTipUI.AlignType.DownLeft, false);
        }
    }

    /// <summary>Chooses how many to use. The number stays for the same item, so that the player can use the same amount again.</summary>
    public sealed class ItemUseGroupUI
    {
        [Authored] Slider slider = null!;
        [Authored] SceneObject? sliderGroup = null;
        [Authored] Label? label_SliderValue = null;
        [Authored] Label? label_ValueName = null;
        [Authored] Label? label_UseBtn = null;

        /// <summary>
        /// An itemCount of 0 means that no amount has been chosen yet, and Apply then starts with
        /// the largest one.
        /// </summary>
        int itemID, itemCount;

        public Action<int, int>? onClickUse { get; set; }

        public void Init()
        {
            UIUtil.SetText(label_ValueName, TextId.Amount);
            UIUtil.SetText(label_UseBtn, TextId.ItemUse);
        }

        public void Reset() => itemCount = 0;

        public void Apply(ItemBase item)
        {
            // Has to compare before itemID is overwritten below, or an amount chosen for another
            // item would carry over.
            if (item.itemID != itemID) Reset();
            itemID = item.itemID;
            // A useMax below 1 sets no limit. With a useMax of 10, owning 25 gives 10 and owning 4
            // gives 4.
            int most = item.itemData!.useMax is >= 1 and var limit && item.itemCount >= limit ? limit : item.itemCount;
            // With a largest amount of 10, a forgotten number starts at 10, while a remembered 3
            // starts at 3 again.
            int wanted = itemCount < 1 ? most : itemCount;
            // With a single item there is nothing to choose, so the slider is disabled.
            UIUtil.SetButtonEnabled(slider, item.itemCount != 1);
            UIUtil.SetSlider(slider, wanted, 0, most);
            UIUtil.SetActive(sliderGroup, item.effectType != ItemEffectType.JokerCard);
            // Called directly so that itemCount and the label take over the value that the slider
            // has now.
            OnSliderValueChanged();
        }

        /// <summary>The slider starts at 0, but the smallest amount is 1.</summary>
        public void OnSliderValueChanged()
        {
            // The cast drops the fraction, so 3.7 becomes 3, and 0.4 becomes 0 and is then raised
            // to 1. Writing the result back puts the slider on the whole number that will be used.
            itemCount = Math.Max(1, (int)slider.Value);
            slider.Value = itemCount;
            UIUtil.SetText(label_SliderValue, NumberTexts.Of(itemCount));
        }

        public void OnClickUse()
        {
            // Both numbers are 0 until an item has been applied, so an early click does nothing.
            if (itemID > 0 && itemCount > 0) onClickUse?.Invoke(itemID, itemCount);
        }
    }

    [Authored] ItemDetailViewGroupUI uiDetailViewGroup = null!;
    [Authored] ItemUseGroupUI uiUseGroup = null!;
    [Authored("seen with an item")] SceneObject[] viewGroupObjs = [];
    [Authored("seen with one that can be used here")] SceneObject[] useGroupObjs = [];
    [Authored("the screen's title")] Label? label_Title = null;
    [Authored("nothing is chosen")] Label? label_Notice = null;
    [Authored("why it can't be used here")] Label? label_NotUse = null;

    public Action<int, int>? onClickUse { set => uiUseGroup.onClickUse = value; }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.Items);
        uiUseGroup.Init();
    }

    /// <param name="forgetCount">True if the next item starts with the largest amount, false to keep the number.</param>
    public void Reset(bool forgetCount)
    {
        Show(viewGroupObjs, false);
        Show(useGroupObjs, false);
        UIUtil.SetActive(label_NotUse, false);
        UIUtil.SetText(label_Notice, TextId.ChooseAnItem);
        UIUtil.SetActive(label_Notice, true);
        // Clears the amount but not the remembered item ID, so the same item then starts at its
        // largest amount.
        if (forgetCount) uiUseGroup.Reset();
    }

    public void Apply(ItemBase? item)
    {
        // Keeps the amount, because this also runs when the same item is shown again after a use.
        // A different item clears it in the use group's own Apply.
        Reset(forgetCount: false);
        // Without an item or its data, the panel stays as Reset left it, with the notice to choose
        // one. The nested Apply methods rely on this check, since they read itemData without
        // testing it.
        if (item?.itemData is not { } data) return;
        UIUtil.SetActive(label_Notice, false);
        Show(viewGroupObjs, true);
        uiDetailViewGroup.Apply(item);
        // Owning too few also counts as not usable: with a useMin of 10, 9 items show the reason
        // instead of the slider.
        bool canUse = data.useInvenAttribute == (int)ItemInvenUseMethod.Valid && item.itemCount >= data.useMin;
        Show(useGroupObjs, canUse);
        UIUtil.SetActive(label_NotUse, !canUse);
        // An unusable item doesn't touch the use group, so going from one item to an unusable one
        // and back keeps the amount.
        if (canUse) uiUseGroup.Apply(item);
        else UIUtil.SetText(label_NotUse, data.notUseStringTID > 0 ? Manage.Utility.GetString(data.notUseStringTID) : "");
    }

    static void Show(SceneObject[] group, bool value)
    {
        foreach (var part in group) UIUtil.SetActive(part, value);
    }

    [Authored] public void OnClickTooltip() => uiDetailViewGroup.OnClickTooltip();
    [Authored] public void OnSliderValueChanged() => uiUseGroup.OnSliderValueChanged();

    [Authored]
    public void OnClickUse()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        uiUseGroup.OnClickUse();
    }
}
