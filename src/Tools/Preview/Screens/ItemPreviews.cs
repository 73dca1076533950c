namespace Ballclub.Tools;

// The items of a sample account: as on the first day, many, as many of each as an account can hold, and none.

sealed class ItemInvenBoxUIPreview
{
    public void FirstDay(ItemInvenBoxUI box) => Open(box, (201, 1));
    public void Many(ItemInvenBoxUI box) => Open(box, (101, 3), (103, 1), (201, 25), (202, 2), (203, 1), (204, 1), (213, 4), (301, 1200), (303, 12), (1401, 1));
    public void Rich(ItemInvenBoxUI box) => Open(box, (101, int.MaxValue), (201, int.MaxValue), (301, 99_999_999));
    public void Empty(ItemInvenBoxUI box) => Open(box);

    public void ElsewhereUsed(ItemInvenBoxUI box)
    {
        Open(box, (401, 5), (402, 12), (404, 1), (201, 1));
        box.Object.GetAllBelow<ItemInvenCategoryUI>().First(static tab => tab.category == ItemCategory.Accel).OnClickCategory();
    }

    static void Open(ItemInvenBoxUI box, params ReadOnlySpan<(int Item, int Count)> items)
    {
        MadeUpClub.SignIn();
        ItemManager.Inst.Initialize();
        foreach (var (item, count) in items) ItemManager.Inst.AddItemBase(item, count, 0);
        box.Init();
        box.Apply(isBoxOpen: true, ItemCategory.Max);
    }
}
