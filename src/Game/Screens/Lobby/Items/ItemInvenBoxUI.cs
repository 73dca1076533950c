using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The account's items in four tabs, and what the player can do with the selected one. Using an item sends a request. The
/// handler of its answer shows the result, even if the player has left this window, which only updates its list.
/// </summary>
[Authored("the account's items")]
public sealed partial class ItemInvenBoxUI : BoxUI
{
    /// <summary>
    /// When an item is used up, the next one is selected automatically. For this many seconds, presses are ignored, as
    /// they are still meant for the old item.
    /// </summary>
    const double Rest = 0.7;

    [Authored("a place for the tabs")] SceneObject categoryRoot = null!;
    [Authored("the pattern of a tab")] SceneObject categoryPrefab = null!;
    [Authored] ItemInvenListUI uiList = null!;
    [Authored] ItemInvenDetailUI uiDetail = null!;

    readonly PacketRegister packetEvent = new();
    readonly List<ItemInvenCategoryUI> lstUICategory = [];
    ItemCategory currCategory = ItemCategory.Max;
    double usedUp = double.MinValue;

    public static ItemInvenBoxUI? OpenBox()
    {
        var box = MainUI.ActiveUI<ItemInvenBoxUI>(eUIRootType.Camera, UI.ItemInvenBoxUI, new UIResc("ItemUI", "ItemInvenBoxUI"), 930);
        box?.Apply(isBoxOpen: true, ItemCategory.Max);
        return box;
    }

    public override void Init()
    {
        packetEvent.Notice([PROTOCOL_TYPE.A_ITEM_USE, PROTOCOL_TYPE.A_ITEM_USE_BY_BADGE, PROTOCOL_TYPE.A_TEAM_LEVELUP_REWARD, PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE],
            UI.ItemInvenBoxUI, OnItemsChanged);
        packetEvent.Register(PROTOCOL_TYPE.A_ITEM_USE_JOKER, UI.ItemInvenBoxUI, () =>
        {
            OnItemsChanged();
            JokerSelectBoxUI.Close();
        });
        for (var category = ItemCategory.Cost; category < ItemCategory.Max; category++)
        {
            var tab = categoryPrefab.Copy(categoryRoot).Get<ItemInvenCategoryUI>()!;
            tab.SetActive(true);
            tab.Apply(category);
            tab.onClickCategory = OnClickCategory;
            lstUICategory.Add(tab);
        }
        uiList.Init();
        uiList.onClickItem = OnClickItem;
        uiDetail.Init();
        uiDetail.onClickUse = OnClickUseItem;
    }

    public override void Clear() => packetEvent.Clear();

    void OnItemsChanged()
    {
        if (!isActive) return;
        int chosen = uiList.selectItemID;
        Apply(isBoxOpen: false, currCategory);
        if (chosen > 0 && uiList.selectItemID != chosen) usedUp = Time.RealNow;
    }

    /// <param name="category">The tab to open. <c>Max</c> chooses the one that has most of the usable items, unless it is empty.</param>
    public void Apply(bool isBoxOpen, ItemCategory category)
    {
        if (isBoxOpen) UnfocusTabs();
        if (category == ItemCategory.Max) category = ItemManager.Inst.GetItemBaseList(ItemCategory.Etc).Count > 0 ? ItemCategory.Etc : ItemCategory.Cost;
        Refresh(category, isBoxOpen, category != currCategory);
        lstUICategory[category - ItemCategory.Cost].OnClickCategory();
    }

    void Refresh(ItemCategory category, bool isBoxOpen, bool isCategoryChanged)
    {
        bool isNew = isBoxOpen || isCategoryChanged;
        uiDetail.Reset(isNew);
        currCategory = category;
        uiList.Apply(ItemManager.Inst.GetItemBaseList(category), isBoxOpen, isCategoryChanged);
        if (isNew) uiList.ResetPosition();
    }

    void UnfocusTabs()
    {
        foreach (var tab in lstUICategory) tab.SetFocus(false);
    }

    public void OnClickCategory(ItemCategory category)
    {
        if (category == currCategory) return;
        UnfocusTabs();
        Refresh(category, isBoxOpen: false, isCategoryChanged: true);
    }

    public void OnClickItem(ItemBase item)
    {
        usedUp = double.MinValue;
        uiDetail.Apply(item);
    }

    public void OnClickUseItem(int itemID, int itemCount)
    {
        if (Time.RealNow < usedUp + Rest || ItemTBL.GetData(itemID) is not { } item) return;
        switch ((ItemEffectType)item.itemEffectType)
        {
            case ItemEffectType.JokerCard: JokerSelectBoxUI.Open(item.itemEffectValue); break;
            case ItemEffectType.Badge: GProtocol.OnSend_R_ITEM_USE_BY_BADGE(itemID, itemCount, UserTeamManager.Inst.lstBadgeID.Contains(item.itemEffectValue)); break;
            case ItemEffectType.VIPPoint:
                // The level depends on the points that the player already has, which the sign-in doesn't load. So they
                // are requested first.
                GProtocol.OnSend_R_SHOPPRODUCT_VIP_LIST();
                GProtocol.OnSend_R_ITEM_USE(itemID, itemCount);
                break;
            default: GProtocol.OnSend_R_ITEM_USE(itemID, itemCount); break;
        }
    }

    // --- Close

    protected override UIEffectSound? closeSound => UIEffectSound.Back;

    public override void OnClose()
    {
        uiList.RemoveNoti();
        base.OnClose();
    }
}

/// <summary>A tab of the account's items, with the number of new ones in it.</summary>
[Authored("a tab of the account's items")]
public sealed class ItemInvenCategoryUI : UIBase
{
    [Authored] UILabel? label_Category = null;
    [Authored] UISpriteAtlas? spriteAtlas_BG = null;
    [Authored] NoticeGroupUI? noticeGroupUI = null;

    public ItemCategory category { get; private set; }
    public Action<ItemCategory>? onClickCategory { get; set; }

    public void Apply(ItemCategory category)
    {
        this.category = category;
        int index = category - ItemCategory.Cost;
        UIUtil.SetText(label_Category, TextId.ItemTabs[index]);
        noticeGroupUI?.Apply(NType.nINVEN_1 + index);
        SetFocus(false);
    }

    public void SetFocus(bool isFocus)
    {
        spriteAtlas_BG?.UpdateState(isFocus ? 0 : 1, applyChild: false);
        label_Category?.UpdateState(isFocus ? 0 : 1, applyChild: false);
        UIUtil.SetTextFontSize(label_Category, isFocus ? 24 : 22);
    }

    [Authored]
    public void OnClickTab()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        OnClickCategory();
    }

    public void OnClickCategory()
    {
        onClickCategory?.Invoke(category);
        SetFocus(true);
    }
}
