/*
 * Looks up the enchant steps and the experience for levels of each kind of card. Both tables group
 * their rows by cardKind into a list object, which does the searching within the kind. A row that
 * its list refuses while loading is reported as an overlap. An unknown kind gives null, 0 or
 * false.
 */
namespace Ballclub;

public sealed partial class PlayerEnchantTBL : GroupedTable<PlayerEnchantTBL, PlayerEnchantData, PlayerEnchantDataList>
{
    PlayerEnchantTBL() { }

    protected override string KeyWord => "cardKind";
    protected override int KeyOf(PlayerEnchantData row) => row.cardKind;
    protected override PlayerEnchantDataList NewGroup(int key) => new(key);

    protected override void AddTo(PlayerEnchantDataList group, PlayerEnchantData row)
    {
        if (!group.Add(row)) TableManager.Overlap(this, $"cardKind({row.cardKind}), enchant({row.enchant})");
    }

    public static PlayerEnchantData? GetData(int cardKind, int enchant) => Find(cardKind)?.GetData(enchant);
    /// <summary>
    /// False can also mean that the kind is unknown, so it doesn't prove that another step exists.
    /// A step above the highest counts as the maximum too.
    /// </summary>
    public static bool IsMaxEnchant(int cardKind, int enchant) => Find(cardKind) is { } list && enchant >= list.maxEnchant;
    public static int GetMaxEnchant(int cardKind) => Find(cardKind)?.maxEnchant ?? 0;

    /// <summary>The highest level that a card can reach with its last enchant step.</summary>
    public static int GetMaxLevel(int cardKind) => Find(cardKind)?.lstData[^1].maxLevel ?? 0;
}

public sealed partial class PlayerLevelupExpTBL : GroupedTable<PlayerLevelupExpTBL, PlayerLevelupExpData, PlayerLevelupExpList>
{
    PlayerLevelupExpTBL() { }

    protected override string KeyWord => "cardKind";
    protected override int KeyOf(PlayerLevelupExpData row) => row.cardKind;
    protected override PlayerLevelupExpList NewGroup(int key) => new(key);

    protected override void AddTo(PlayerLevelupExpList group, PlayerLevelupExpData row)
    {
        if (!group.Add(row)) TableManager.Overlap(this, $"cardKind({row.cardKind}), level({row.level})");
    }

    protected override void Loaded()
    {
        // SortData works on a whole list, so it runs here, after loading, and not after each row.
        foreach (var list in dicData.Values) list.SortData();
    }

    public static PlayerLevelupExpList? GetDataList(int cardKind) => Find(cardKind);
    /// <summary>
    /// Here exp is the card's total experience. GetExp takes the prevExp of the row found off that
    /// total: 250 with a prevExp of 200 leaves 50, and the result doesn't go below 0.
    /// </summary>
    public static PlayerLevelupExpData? GetDataByExp(int cardKind, int exp) => Find(cardKind)?.GetDataByExp(exp);
    public static PlayerLevelupExpData? GetDataByLevel(int cardKind, int level) => Find(cardKind)?.GetDataByLevel(level);

    /// <summary>The experience within the current level.</summary>
    public static int GetExp(int cardKind, int exp) => GetDataByExp(cardKind, exp) is { } data ? Math.Max(exp - data.prevExp, 0) : 0;
}
