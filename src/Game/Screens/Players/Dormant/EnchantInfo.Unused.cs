/*
 * Gives the detail classes short read access to the card or stuff they hold. The properties give
 * null or 0 when the card or stuff is missing, so callers needn't check each step.
 */
namespace Ballclub.PlayerDetail;

public sealed partial class PlayerInfo
{
    public PlayerData? playerData => playerBase?.playerData;
}

public sealed partial class DetailInfo
{
    public PlayerStatData? statData => playerBase?.playerStat;
    public int[]? statValues => statData?.detailStats;
    /// <summary>
    /// The stat's number is the index into detailStats. An index beyond the array gives 0, just as
    /// a missing card does.
    /// </summary>
    public int GetStatByValue(PlayerDetailStat stat) => statValues?.ElementAtOrDefault((int)stat) ?? 0;
}

public sealed partial class EnchantInfo
{
    public PlayerData? playerData => playerBase?.playerData;
    public int playerExp => playerBase?.playerExp ?? 0;
    /// <summary>
    /// Looks up the row for the level after the present one: a card at level 4 asks for level 5.
    /// </summary>
    public PlayerLevelupExpData? nextExpData => playerBase is { } card ? PlayerLevelupExpTBL.GetDataByNextLevel(card.cardKind, card.playerLevel + 1) : null;
    public ItemBase? GetItemBase() => itemBase;
}

public sealed partial class StuffInfo
{
    public StuffBase? GetStuffBase(int slot) => StuffManager.Inst.FindStuff(stuffBases?.GetStuffUnitBySlot(slot)?.uID ?? 0);
}

public sealed partial class ChangeStuffInfo
{
    public int stuffUID => stuffBase?.uID ?? 0;

    /// <summary>Sorts by grade, with the highest first.</summary>
    public static int CompareByGrade(StuffBase left, StuffBase right) => right.stuffGrade.CompareTo(left.stuffGrade);
}
