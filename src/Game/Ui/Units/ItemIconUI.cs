/*
 * Fills an icon from an ItemBase and answers taps on it. Apply keeps the item and the type, which
 * OnClickItem and ApplyNoti read later, so it has to come first. Depending on the type, a tap goes
 * to onClickItem or opens a tooltip. The dot is created when first needed and then reused, and the
 * tooltip is hidden together with the icon.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>An item's icon with its amount. The type decides what a tap does.</summary>
[Authored("an item that can be tapped")]
public sealed partial class ItemIconUI : UIBase
{
    public enum Type
    {
        None,
        /// <summary>A tap chooses the item.</summary>
        Inven,
        Mail, Campaign, Achievement, Season,
        /// <summary>A tap shows a tooltip, beside an element of the screen or beside an object in the ballpark.</summary>
        Tooltip_Normal, Tooltip_World,
    }

    const int TwoLines = TextId.TwoLines, NameAndCount = TextId.NXN;

    [Authored("what it is worth, such as 10 min")] Label? label_UseValue = null;
    [Authored] RawImage? texture_ItemIcon = null;
    [Authored] UISpriteAtlas? spriteAtlas_ItemBG = null;
    [Authored("round the chosen one")] UISpriteAtlas? spriteAtlas_Select = null;
    [Authored] Label? label_ItemCount = null;
    [Authored] Button? button_Item = null;
    [Authored("what its tooltip points at")] SceneObject? tooltipRoot = null;
    [Authored("where the dot of a new item goes")] SceneObject? goNoticeRoot = null;

    /// <summary>
    /// None until Apply has run, so a tap before that does nothing.
    /// </summary>
    Type type;
    Kept<ToolTipUI> toolTipUI;
    NoticeUI? uiNotice;

    public ItemBase? iBase { get; private set; }
    public Action<ItemBase>? onClickItem;

    public void Apply(ItemBase? iBase, Type type, bool isDisplayCount)
    {
        // Comes before the checks for null, so the button follows the type even when there is no
        // item to show.
        SetInteractable(type != Type.None);
        if (iBase == null) return;
        (this.iBase, this.type) = (iBase, type);
        if (iBase.itemData is not { } item) return;
        UIUtil.SetRawImage(texture_ItemIcon, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", item.itemIcon));
        UIUtil.SetSpritePatchImage(spriteAtlas_ItemBG, SpriteAtlasType.Item, item.itemBG);
        // A text number of 0 or less means that there is no value. The label is then emptied, or
        // it would keep the text of the item shown before.
        UIUtil.SetText(label_UseValue, item.itemValueStringID > 0 ? Manage.Utility.GetString(item.itemValueStringID) : "");
        UIUtil.SetText(label_ItemCount, NumberTexts.Of(iBase.itemCount));
        // Both texts are written even if they are hidden, so SetActiveCountLabels(true) can show
        // them later without another Apply.
        SetActiveCountLabels(isDisplayCount);
        ApplyNoti();
    }

    public void SetActiveCountLabels(bool isActive)
    {
        UIUtil.SetActive(label_UseValue, isActive);
        UIUtil.SetActive(label_ItemCount, isActive);
    }

    // --- The dot

    public void ApplyNoti()
    {
        if (type != Type.Inven || iBase?.itemData is not { } item) return;
        // An existing dot is cleared of its last item; a new one is made only if there is a place
        // for it, and starts hidden.
        if (uiNotice != null) uiNotice.Clear();
        else if (goNoticeRoot != null) uiNotice = MakeUI<NoticeUI>(goNoticeRoot, new UIResc("Common", "Notice/NoticeUI"), _active: false);
        // The icon is reused for other items, so the last one's dot must be hidden.
        uiNotice?.SetActive(false);
        // Categories from Cost up to but not including Max map one to one to notices: Cost gives
        // nINVEN_1, and Cost + 2 gives nINVEN_1 + 2. Other categories stay without a dot.
        if ((ItemCategory)item.itemCategory is >= ItemCategory.Cost and < ItemCategory.Max) uiNotice?.Apply(NType.nINVEN_1 + item.itemCategory - (int)ItemCategory.Cost, item.TID);
    }

    public void RemoveNoti() => uiNotice?.Remove();

    // --- Looks

    public void SetInteractable(bool isInteractable) => UIUtil.SetButtonEnabled(button_Item, isInteractable);
    public void SetFocus(bool isFocus) => UIUtil.SetActive(spriteAtlas_Select, isFocus);
    public void SetState(State state) => Object.Get<IStateHandler>()?.UpdateState(state, applyChild: true);

    public void SetItalic(bool isItalic)
    {
        if (label_ItemCount != null) label_ItemCount.Slants = isItalic;
    }

    // --- Taps

    [Authored]
    public void OnClickItem()
    {
        // None has no case here, so its taps are ignored.
        switch (type)
        {
            case Type.Inven:
                if (iBase != null) onClickItem?.Invoke(iBase);
                SetFocus(true);
                break;
            case Type.Campaign or Type.Season:
                // Unlike Inven, these types leave the focus mark alone.
                if (iBase != null) onClickItem?.Invoke(iBase);
                break;
            case Type.Mail or Type.Achievement or Type.Tooltip_World:
                OnClickToolTip(type, bWorld: true);
                break;
            case Type.Tooltip_Normal:
                OnClickToolTip(type, bWorld: false);
                break;
        }
    }

    /// <summary>
    /// The parameter hides the field of the same name, so the caller's type decides the text, not
    /// the one from Apply.
    /// </summary>
    public void OnClickToolTip(Type type, bool bWorld)
    {
        if (tooltipRoot == null || iBase?.itemData is not { } item) return;
        // An achievement shows name and amount on the first line and the item's tooltip text on
        // the second; the other three types show name and description. The types that OnClickItem
        // passes all have a text, so it never reaches the empty default.
        var (text, align) = type switch
        {
            Type.Mail or Type.Tooltip_Normal or Type.Tooltip_World => (Manage.Utility.GetStringFormat(TwoLines, item.itemName, item.itemDesc), ToolTipUI.AlignType.UpCenter),
            Type.Achievement => (Manage.Utility.GetStringFormat(TwoLines, Manage.Utility.GetStringFormat(NameAndCount, item.itemName, NumberTexts.Of(iBase.itemCount)),
                Manage.Utility.GetString(item.tooltipStringTID)), ToolTipUI.AlignType.DownLeft),
            _ => ("", ToolTipUI.AlignType.Max),
        };
        toolTipUI = ToolTipUI.Active(tooltipRoot, text, align, bWorld);
    }

    /// <summary>
    /// The tooltip is opened through ToolTipUI and only remembered here, so it has to be hidden
    /// explicitly when the icon goes.
    /// </summary>
    protected override void OnDisabled() => toolTipUI.Value?.SetActive(false);
}
