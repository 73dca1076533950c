/*
 * Shows an item's icon, name, amount and description. The public Apply overloads turn an id, an
 * ItemUnit or a kind of money into a table row, and the private Apply fills the elements from it.
 * NameType decides only what the name label says; the count label is filled in any case.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>An item with its icon, name and amount.</summary>
[Authored("an item with its name and amount")]
public sealed partial class UnitItemUI : UIBase
{
    /// <summary>What the name's text contains.</summary>
    public enum NameType { NAME, COUNT, xCOUNT, NAMExCOUNT, NAMEXCOUNTITARICFORCED, MONEY, NAMELINEXCOUNT }

    [Authored] Label? txtName = null;
    [Authored] Label? txtCount = null;
    [Authored] Label? txtTheme = null;
    [Authored] Label? txtDesc = null;
    [Authored] UnitIconUI? unitIcon = null;

    public void Apply(int itemTID) => Apply(itemTID, 1, NameType.NAME);
    /// <summary>
    /// An id without a row ends in the private Apply with null, which changes nothing.
    /// </summary>
    public void Apply(int itemTID, long count, NameType nameType) => Apply(ItemTBL.GetData(itemTID), count, nameType);
    public void Apply(ItemUnit item, NameType nameType) => Apply(item.itemTID, item.itemCount, nameType);

    /// <summary>Shows the item. For money and experience the amount comes before the name, for everything else after it.</summary>
    public void Apply(int itemTID, long count)
    {
        if (ItemTBL.GetData(itemTID) is { } item) Apply(item, count, IsNumber(item) ? NameType.MONEY : NameType.NAMExCOUNT);
    }

    public void Apply(int itemTID, string name, string desc)
    {
        // Must come first, because it writes the table's name and description, which the given
        // texts then replace.
        Apply(itemTID);
        SetItemName(name);
        UIUtil.SetText(txtDesc, desc);
    }

    public void Apply(MoneyType moneyType) => Apply(moneyType, 1, NameType.NAME);
    public void Apply(MoneyType moneyType, long value) => Apply(moneyType, value, NameType.MONEY);
    /// <summary>
    /// Only Cash and Gold have an item of their own here; other kinds are looked up with id 0.
    /// </summary>
    public void Apply(MoneyType moneyType, long value, NameType nameType) =>
        Apply(moneyType switch { MoneyType.Cash => ItemTBL.cashTID, MoneyType.Gold => ItemTBL.goldTID, _ => 0 }, value, nameType);

    void Apply(ItemData? item, long count, NameType nameType)
    {
        if (item == null) return;
        unitIcon?.Apply(AssetLoader.LoadAsset<Sprite>("Texture/ItemIcon", item.itemIcon));
        SetItemName(NameOf(item, count, nameType));
        SetItemCount(item.TID, count);
        // Emptied so that no theme from earlier content stays beside the new item.
        UIUtil.SetText(txtTheme, "");
        UIUtil.SetText(txtDesc, item.itemDesc);
    }

    /// <summary>
    /// These effect types are read as a quantity, so Apply(int, long) writes their amount before
    /// the name.
    /// </summary>
    static bool IsNumber(ItemData item) => (ItemEffectType)item.itemEffectType is ItemEffectType.Gold or ItemEffectType.Cash or ItemEffectType.AccountExp;

    /// <summary>
    /// For a count of 5 and an item named Ball, MONEY gives "5 Ball" and NAMELINEXCOUNT gives
    /// "Ball" with "X5" on the line below. The forms with xCOUNT leave the wording of the amount to
    /// CountOf, which goes by the item's effect type.
    /// </summary>
    static string NameOf(ItemData item, long count, NameType nameType) => nameType switch
    {
        NameType.NAME => item.itemName,
        NameType.COUNT => NumberTexts.Of(count),
        NameType.xCOUNT => CountOf(item.TID, count),
        NameType.NAMExCOUNT => $"{item.itemName} {CountOf(item.TID, count)}",
        NameType.NAMEXCOUNTITARICFORCED => $"{item.itemName} <i><size=22>x {NumberTexts.Of(count)}</size></i>",
        NameType.MONEY => $"{NumberTexts.Of(count)} {item.itemName}",
        NameType.NAMELINEXCOUNT => $"{item.itemName}\nX{NumberTexts.Of(count)}",
        _ => "",
    };

    /// <summary>
    /// A missing text becomes an empty one, so callers needn't check for null.
    /// </summary>
    static string CountOf(int itemTID, long count) => Items.Utility.GetItemCountByEffectType(itemTID, count) ?? "";

    public void SetItemName(string name) => UIUtil.SetText(txtName, name);
    public void SetItemCount(int itemTID, long count) => UIUtil.SetText(txtCount, CountOf(itemTID, count));
}
