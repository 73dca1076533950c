/*
 * Reads set bonuses, searches the equipment that is held, and changes the values of single pieces
 * and places.
 */
namespace Ballclub;

public sealed partial class StuffSetUnit
{
    /// <summary>The bonus of the whole set, even if not all of it is worn.</summary>
    public StatUnit GetStatUnit()
    {
        // A fresh unit for each call, so the caller may change it without touching the table. It
        // gets no bonus if there is no set data.
        var unit = new StatUnit();
        setData?.addStat.AddStatUnit(unit);
        return unit;
    }
}

public abstract partial class StuffPlace
{
    public void SetStuffUnit(StuffUnit? unit) => stuffUnit = unit;
}

public sealed partial class StuffManager
{
    public bool IsEquip(int uID, int playerID) => lstStuff.Exists(s => s.uID == uID && s.playerID == playerID);
    /// <summary>
    /// Both kind and slot must match; the result is a new list, empty if nothing does.
    /// </summary>
    public List<StuffBase> FindPlayerKindSlot(int kind, int slot) => lstStuff.FindAll(s => s.index == slot && (int)s.stuffKind == kind);
}

public sealed partial class StuffUnit
{
    public void SetUID(int uID) => this.uID = uID;
    /// <summary>
    /// Keeps the given list itself, so a later AddAddStat also changes the caller's list.
    /// </summary>
    public void SetAddStat(List<AddStatData> bonuses) => lstAddStat = bonuses;
    public void AddAddStat(AddStatData bonus) => lstAddStat.Add(bonus);
}
