/*
 * Keeps the equipment that the account owns and records which card wears each piece. A StuffPlace
 * passes questions on to the StuffUnit in it, and StuffBase adds the number of the wearer.
 * StuffManager finds pieces by uID; putting one on or taking it off changes only that number, and
 * the piece stays in the list. Initialize empties the list and sets the default size of the
 * inventory.
 */
namespace Ballclub;

/// <summary>A place in which a piece of equipment can be. Without a piece, its rating is 0.</summary>
public abstract partial class StuffPlace : IPlayerStuff, IRating
{
    public StuffUnit? stuffUnit { get; protected set; }

    public int uID => stuffUnit?.uID ?? 0;
    public StuffData? stuffData => stuffUnit?.stuffData;
    public int stuffID => stuffUnit?.stuffID ?? 0;
    public int index => stuffUnit?.index ?? 0;
    public StuffKind stuffKind => stuffUnit?.stuffKind ?? 0;
    public StuffGrade stuffGrade => stuffUnit?.stuffGrade ?? 0;
    public bool isPitcher => stuffUnit?.isPitcher ?? false;
    public int setID => stuffUnit?.setID ?? 0;
    /// <summary>
    /// Hands out the unit's own list, not a copy, so a change to it changes the piece.
    /// </summary>
    public List<AddStatData>? lstAddStat => stuffUnit?.lstAddStat;
    public StatUnit? GetStatUnit() => stuffUnit?.GetStatUnit();
    public int GetRating() => stuffUnit?.GetRating() ?? 0;
}

/// <summary>A piece that the account owns, and the card that wears it.</summary>
public sealed class StuffBase : StuffPlace
{
    /// <summary>0 if no card wears it.</summary>
    public int playerID { get; private set; }
    public bool isEquip => playerID > 0;

    public StuffBase(StuffUnit? unit) => stuffUnit = unit;
    public StuffBase(int uID, int stuffID, List<AddStatData> bonuses) : this(new StuffUnit(uID, stuffID, bonuses)) { }

    public void SetPlayerID(int playerID) => this.playerID = playerID;
}

/// <summary>The account's equipment.</summary>
public sealed partial class StuffManager : Singleton<StuffManager>
{
    StuffManager() { }

    public List<StuffBase> lstStuff { get; } = [];
    public int maxStuffInvenCount { get; private set; }
    public int stuffCount => lstStuff.Count;

    public void Initialize()
    {
        lstStuff.Clear();
        maxStuffInvenCount = GameCommonTBL.GetData(GameCommonType.PlayerStuffInven_Default);
    }

    public void Destroy() => lstStuff.Clear();
    public void SetStuffInvenMaxCount(int count) => maxStuffInvenCount = count;
    public void AddStuffInvenCount(int count) => maxStuffInvenCount += count;

    public StuffBase AddStuff(int uID, int stuffID, List<AddStatData> bonuses) => AddStuff(new StuffBase(uID, stuffID, bonuses));

    /// <summary>If the account has this piece already, nothing changes.</summary>
    public StuffBase AddStuff(StuffBase stuff)
    {
        // The result can be a different object from the argument, so go on with the result. Places
        // without a unit all have uID 0, so a second one counts as held already.
        if (FindStuff(stuff.uID) is { } held) return held;
        lstStuff.Add(stuff);
        return stuff;
    }

    public StuffBase? FindStuff(int uID) => lstStuff.Find(s => s.uID == uID);
    public StuffBase? OnStuff(int uID, int playerID) => OnStuff(FindStuff(uID), playerID);
    /// <summary>
    /// Card 0 means no wearer, which turns isEquip false. The result is null if the account doesn't
    /// have the piece.
    /// </summary>
    public StuffBase? UnStuff(int uID) => OnStuff(uID, 0);
    public StuffBase? UnStuff(StuffBase? stuff) => OnStuff(stuff, 0);

    /// <summary>
    /// Looks at no other piece: one that the card wore before keeps its playerID until UnStuff or
    /// AllUnStuff clears it.
    /// </summary>
    public StuffBase? OnStuff(StuffBase? stuff, int playerID)
    {
        stuff?.SetPlayerID(playerID);
        return stuff;
    }

    public void AllUnStuff(int playerID)
    {
        foreach (var stuff in lstStuff)
            if (stuff.isEquip && stuff.playerID == playerID) stuff.SetPlayerID(0);
    }

    public void RemoveStuff(int uID) => RemoveStuff(FindStuff(uID));

    public void RemoveStuff(StuffBase? stuff)
    {
        if (stuff != null) lstStuff.Remove(stuff);
    }

    /// <summary>
    /// The result is a new list and includes pieces that cards are wearing; check isEquip to tell
    /// them apart.
    /// </summary>
    public List<StuffBase> FindPlayerSlot(int slot, bool isPitcher) => lstStuff.FindAll(s => s.index == slot && s.isPitcher == isPitcher);
}
