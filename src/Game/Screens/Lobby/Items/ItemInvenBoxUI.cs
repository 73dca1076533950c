using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The account's items in four tabs, and what can be done with the chosen one. Using it is a request: what came out of it
/// is shown by the answer, wherever the player is by then, and this screen only reads its items again.
/// </summary>
[Authored("the account's items")]
public sealed partial class ItemInvenBoxUI : BoxUI
{
    /// <summary>Seconds after an item is used up in which another press is still meant for it, not for the one that is chosen now.</summary>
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

    /// <param name="category">Max: where most of what can be used is, if there is any.</param>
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
                // Whether they bring a new level is only known with those that he has; a sign-in doesn't tell them.
                GProtocol.OnSend_R_SHOPPRODUCT_VIP_LIST();
                GProtocol.OnSend_R_ITEM_USE(itemID, itemCount);
                break;
            default: GProtocol.OnSend_R_ITEM_USE(itemID, itemCount); break;
        }
    }

    // --- Close

    public override void OnClose()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        uiList.RemoveNoti();
        SetActive(false);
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
