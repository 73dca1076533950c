/*
 * Fills the scroll list with icons and passes the selected item to the owner through onClickItem.
 * Apply collects the icons in lstItemIcons, works out which index to select and clicks that icon.
 * OnClickItem then records the index and the item ID, from which the next Apply finds the item
 * again.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The items of a tab. One of them is always selected. After a change, it is the same one if it still exists.</summary>
[Authored("the items of a tab")]
public sealed class ItemInvenListUI : UIBase
{
    [Authored] UnitScrollRectUI unitScrollRect = null!;
    [Authored("there are none")] Label? label_Notice = null;
    [Authored("stands in an empty tab, with the label")] SceneObject? emptyGroup = null;

    readonly List<ItemIconUI> lstItemIcons = [];
    int selectIndex, currListSize;

    public int selectItemID { get; private set; }
    public Action<ItemBase>? onClickItem { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_Notice, TextId.NoItemsHere);
        unitScrollRect.Init();
    }

    public void Apply(List<ItemBase> items, bool isBoxOpen, bool isCategoryChanged)
    {
        // Has to run before the list is cleared, since it goes through the icons of the previous
        // display.
        if (!isBoxOpen) RemoveNoti();
        lstItemIcons.Clear();
        unitScrollRect.Show<ItemIconUI>(items.Count, (icon, i) =>
        {
            icon.onClickItem = OnClickItem;
            icon.Apply(items[i], ItemIconUI.Type.Inven, isDisplayCount: true);
            lstItemIcons.Add(icon);
        }, stay: !isCategoryChanged);

        if (isCategoryChanged) selectItemID = 0;
        else if (selectItemID > 0) selectIndex = items.FindIndex(item => item.itemID == selectItemID);
        // FindIndex gives -1 for an item that is gone. A shorter list also returns to the first
        // item: going from 8 items to 7 selects index 0.
        if (items.Count < currListSize || isCategoryChanged || isBoxOpen || selectIndex < 0) selectIndex = 0;
        UIUtil.SetActive(emptyGroup, items.Count == 0);
        // An empty list clicks nothing, so the owner isn't called, and currListSize keeps its
        // earlier value.
        if (items.Count == 0) return;
        currListSize = items.Count;
        // The index counts within lstItemIcons, so this relies on Show having added an icon for
        // each item in order.
        lstItemIcons[selectIndex].OnClickItem();
    }

    public void ResetPosition() => unitScrollRect.ResetPosition();

    void OnClickItem(ItemBase item)
    {
        foreach (var icon in lstItemIcons) icon.SetFocus(false);
        selectIndex = lstItemIcons.FindIndex(icon => icon.iBase?.itemID == item.itemID);
        selectItemID = item.itemID;
        onClickItem?.Invoke(item);
    }

    /// <summary>Removes the marks of new items, since the player has seen them.</summary>
    public void RemoveNoti()
    {
        foreach (var icon in lstItemIcons) icon.RemoveNoti();
    }
}
