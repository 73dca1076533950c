namespace Ballclub.Manage;

// Equipment and tendencies. The inventory stores which card wears an item, and the card stores what it wears. These methods
// change both at the same time.
public static partial class Utility
{
    static StuffManager stuffMgr => StuffManager.Inst;

    public static void OnEquipStuff(int uID, int playerID) => OnEquipStuff(uID, cardMgr.FindCard(playerID));
    public static void OnEquipStuff(int uID, PlayerBase? card) => OnEquipStuff(stuffMgr.FindStuff(uID), card);

    public static void OnEquipStuff(StuffBase? item, PlayerBase? card)
    {
        if (item == null || card == null) return;
        // An item that is already in the slot is taken off first, also in the inventory. If another card wears the new item,
        // it is taken from that card.
        if (card.equipment?.GetStuffUnitBySlot(item.index) is { isEquip: true } slot && slot.uID != item.uID) Empty(slot, card);
        if (item.isEquip && item.playerID != card.uniqueID) UnEquipStuff(item, cardMgr.FindCard(item.playerID));
        card.OnEquipStuff(item.stuffUnit);
        stuffMgr.OnStuff(item, card.uniqueID);
    }

    public static void UnEquipStuff(int uID, int playerID) => UnEquipStuff(uID, cardMgr.FindCard(playerID));
    public static void UnEquipStuff(int uID, PlayerBase? card) => UnEquipStuff(stuffMgr.FindStuff(uID), card);

    public static void UnEquipStuff(StuffBase? item, PlayerBase? card)
    {
        if (item == null || card == null) return;
        card.UnEquipStuff(item.index);
        stuffMgr.UnStuff(item);
    }

    public static void AllUnStuff(int playerID)
    {
        if (cardMgr.FindCard(playerID) is not { } card) return;
        card.AllUnEquip();
        stuffMgr.AllUnStuff(playerID);
    }

    public static void RemoveStuff(int uID)
    {
        if (stuffMgr.FindStuff(uID) is not { } item) return;
        if (item.isEquip) cardMgr.FindCard(item.playerID)?.UnEquipStuff(item.stuffUnit);
        stuffMgr.RemoveStuff(item);
    }

    // --- Reset

    public static void ResetStuffLock(int playerID) => ResetStuffLock(cardMgr.FindCard(playerID));

    public static void ResetStuffLock(PlayerBase? card)
    {
        if (card?.equipment is not { } worn) return;
        foreach (var slot in worn.lstStuffSlots)
            if (slot.isEquip) Empty(slot, card);
        worn.ResetLockAll();
    }

    static void Empty(PlayerBase.SlotUnit slot, PlayerBase card)
    {
        int uID = slot.uID;
        card.UnEquipStuff(slot.slot);
        stuffMgr.UnStuff(uID);
    }

    public static void ResetTendency(int playerID) => ResetTendency(cardMgr.FindCard(playerID));

    /// <summary>Takes back all points and what they have opened: slots for equipment and special motions.</summary>
    public static void ResetTendency(PlayerBase? card)
    {
        if (card == null) return;
        card.tendencyBase?.ResetTendency();
        card.tendencyStatus?.Reset();
        card.mechanismTendency.Init();
        ResetStuffLock(card);
    }

    // --- Lists and texts

    public static StuffSetUnit? GetStuffSetUnitList(int playerID, int setID) => cardMgr.FindCard(playerID)?.equipment?.GetStuffSetUnit(setID);
    public static List<StuffBase> GetUnEquipList(bool isPitcher, int slot) => stuffMgr.FindPlayerSlot(slot, isPitcher).FindAll(static item => !item.isEquip);

    public static string GetStuffGradeString(StuffGrade grade) => grade is >= StuffGrade.Normal and <= StuffGrade.Legend ? GetString(TextId.StuffGrades[grade - StuffGrade.Normal]) : "";
    public static string GetStuffGradeByName(StuffGrade grade, int name) => GetStuffGradeString(grade) is { Length: > 0 } text ? $"{text} {GetString(name)}" : "";

    /// <summary>For example "Contact +3, Power +2".</summary>
    public static string GetStuffAddStat(List<AddStatData> bonuses, string between = ", ") => string.Join(between,
        bonuses.Select(static bonus => GetStringFormat(TextId.NPlusN, GetPlayerStatName((PlayerDetailStat)bonus.statType), bonus.statValue)));
}
