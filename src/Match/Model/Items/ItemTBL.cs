namespace Ballclub;

/// <summary>All kinds of items. The first row with gold, rubies or account experience is used for these.</summary>
public sealed partial class ItemTBL : KeyedTable<ItemTBL, ItemData>
{
    readonly int[] moneyTIDs = new int[(int)MoneyType.Max];
    int userExp;

    ItemTBL() { }

    public static int goldTID => Inst.moneyTIDs[(int)MoneyType.Gold];
    public static int cashTID => Inst.moneyTIDs[(int)MoneyType.Cash];

    protected override void Add(ItemData row)
    {
        base.Add(row);
        switch ((ItemEffectType)row.itemEffectType)
        {
            case ItemEffectType.AccountExp: Name(ref userExp); break;
            case ItemEffectType.Cash: Name(ref moneyTIDs[(int)MoneyType.Cash]); break;
            case ItemEffectType.Gold: Name(ref moneyTIDs[(int)MoneyType.Gold]); break;
        }

        void Name(ref int tid)
        {
            if (tid == 0) tid = row.TID;
        }
    }

    /// <summary>Also forgets the items for money, because a patched table may have others.</summary>
    public override void Destroy()
    {
        base.Destroy();
        Array.Clear(moneyTIDs);
        userExp = 0;
    }

    public static string GetItemNameByTID(int tid) => GetData(tid)?.itemName ?? "";

    public static List<ItemData> GetDataList(ItemEffectType effectType) =>
        [.. Inst.dicData.Values.Where(row => row.itemEffectType == (int)effectType)];
}
