/*
 * Draws sample item icons: a sheet with an icon per row of the item table, and a package tile with
 * an item or a player card. The package previews go through Open, which initialises the tile
 * before it applies the contents.
 */
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>All items of the tables, to check whether each can be recognised without its name.</summary>
sealed class ItemSheetPreview
{
    public void All(SceneObject sheet)
    {
        int chosen = 0;
        foreach (var item in ItemTBL.GetDicData().Values)
        {
            var icon = UIUtil.GetPrefab<ItemIconUI>(sheet.Find("tiles"), new UIResc("Common/Item", "ItemIconUI"), force: true);
            // Spreads the counts over 1 to 2000: item 201 gives 201 * 37 = 7437, remainder 1437,
            // so 1438.
            icon?.Apply(new ItemBase(new ItemUnit(item.TID, item.TID * 37 % 2000 + 1)), ItemIconUI.Type.Inven, isDisplayCount: true);
            // Focuses the fourth icon made. A missing icon isn't counted, since ?. skips the
            // increment too.
            icon?.SetFocus(chosen++ == 3);
        }
    }
}

sealed class ItemPackageIconUIPreview
{
    public void Item(ItemPackageIconUI tile) => Open(tile, PackageContentType.Item, ItemTBL.cashTID, 300);
    public void Normal(ItemPackageIconUI tile) => Open(tile, PackageContentType.PlayerCard, CardOf(CardKindType.Normal), 3);
    public void Legend(ItemPackageIconUI tile) => Open(tile, PackageContentType.PlayerCard, CardOf(CardKindType.Legend), 1);

    static int CardOf(CardKindType kind) => PlayerTBL.GetPlayerDataList().Values.First(row => row.cardKind == (int)kind).playerTID;

    static void Open(ItemPackageIconUI tile, PackageContentType type, int content, int count)
    {
        tile.Init();
        // A card is added to the account before the tile shows it; an item is not.
        if (type == PackageContentType.PlayerCard) CardManager.Inst.AddCard(content, 7);
        tile.Apply(new PackageContentInfo(type, content, count), isSkip: false);
    }
}
