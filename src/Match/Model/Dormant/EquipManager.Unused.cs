/*
 * Keeps the wearable pieces that somebody owns, which one is worn, and how long pieces with a time
 * limit last. EquipManager holds the list and the current piece; Equip starts a piece's time
 * through EquipBase.Modify and then makes it current through SetCurrent. Expired pieces leave only
 * when DestroyExpireEquips is called, so the owner has to call it. ActiveKind counts pieces by
 * kind beside the list, and Add and Remove of the manager don't update it. Uniform keeps a
 * separate choice for each game mode.
 */
namespace Ballclub.User;

/// <summary>Something to wear, possibly for a limited time.</summary>
public class EquipBase
{
    ExpireTimer timer;

    public EquipBase(int TID, bool isUsed, bool isPeriod, int expireHour, int remainExpireSecond)
    {
        this.TID = TID;
        Modify(isUsed, isPeriod, expireHour, remainExpireSecond);
    }

    public int TID { get; }
    /// <summary>True if its time has begun to run.</summary>
    public bool isUsed { get; private set; }
    public bool isPeriod { get; private set; }
    public int expireHour { get; private set; }
    public int remainExpireSecond { get; private set; }
    public ExpireTimer expireTimer => timer;
    /// <summary>
    /// False until somebody sets it, and a piece can't be switched on before that. Set it ahead of
    /// SetCurrent, otherwise the piece becomes current while isEquip stays false.
    /// </summary>
    public bool isValid { get; set; }
    public bool isEquip { get; private set; }

    public void Modify(bool isUsed, bool isPeriod, int expireHour, int remainExpireSecond)
    {
        (this.isUsed, this.isPeriod, this.expireHour, this.remainExpireSecond) = (isUsed, isPeriod, expireHour, remainExpireSecond);
        // The time runs only for a piece that is both limited and in use. In other cases the timer
        // keeps the state it had.
        if (isUsed && isPeriod) timer.Active(remainExpireSecond);
    }

    /// <summary>
    /// Switching off works in any state, switching on only for a valid piece.
    /// </summary>
    public void SetEquipState(bool on) => isEquip = on && isValid;
}

/// <summary>What somebody owns of one kind, and the piece that he wears.</summary>
public class EquipManager<T> where T : EquipBase
{
    public List<T> list { get; } = [];
    public T? current { get; protected set; }
    public ActiveKind activeKind_TBL { get; } = new();
    public ActiveKind activeKind { get; } = new();

    public List<T> equipList => list;
    public int count => list.Count;

    public virtual void Initialize()
    {
        Reset();
        // Kind 0 is active from the start. Reset alone leaves no kind active.
        activeKind.Add(0);
    }

    public virtual void Reset()
    {
        activeKind.Clear();
        list.Clear();
        current = null;
    }

    /// <summary>Pieces whose time is over aren't added.</summary>
    public virtual void Add(T piece)
    {
        if (piece is not { isPeriod: true, isUsed: true, remainExpireSecond: <= 0 }) list.Add(piece);
    }

    public virtual bool Remove(int TID)
    {
        if (Get(TID) is not { } piece) return false;
        piece.SetEquipState(false);
        // Keeps current from pointing to a piece that is no longer in the list.
        if (current == piece) current = null;
        return list.Remove(piece);
    }

    public bool SetCurrent(int TID)
    {
        if (Get(TID) is not { } piece) return false;
        // The old piece goes off before the new one goes on. If both are the same piece, the
        // reverse order would leave it switched off.
        current?.SetEquipState(false);
        current = piece;
        piece.SetEquipState(true);
        return true;
    }

    public T? GetCurrent() => current;
    public int GetCurrentTID() => current?.TID ?? 0;
    public bool isContain(int TID) => Get(TID) != null;
    public T? Get(int TID) => list.Find(piece => piece.TID == TID);

    public virtual void DestroyExpireEquips()
    {
        list.RemoveAll(static piece => piece.isPeriod && piece.isUsed && piece.expireTimer.isExpire);
        // The worn piece may be among those just removed, so it is checked against the list
        // afterwards.
        if (current != null && !list.Contains(current)) current = null;
    }

    public virtual void Equip(int TID, bool onTimer, int expireHour, int remainSecond)
    {
        if (Get(TID) is not { } piece) return;
        // Marks the piece as used and keeps its own isPeriod, so only a limited piece starts its
        // timer with remainSecond.
        piece.Modify(true, piece.isPeriod, expireHour, remainSecond);
        SetCurrent(TID);
    }

    public virtual List<ActiveFilterData>? GetActiveFilterList() => null;
}

/// <summary>Counts the pieces of each kind. A kind is active as long as there is at least one.</summary>
public sealed class ActiveKind
{
    /// <summary>
    /// Mirrors the list for quick checks: a kind's flag is set while its count is above 0.
    /// </summary>
    Bit32Flag flags;

    public List<ActiveKindData> list { get; } = [];
    public Bit32Flag activeKindType => flags;

    public void Add(int kind)
    {
        if (Get(kind) is not { } entry) list.Add(entry = new ActiveKindData(kind));
        entry.count++;
        flags.Active(kind);
    }

    /// <summary>
    /// After two calls of Add, the first Remove leaves count 1 and the flag set; the second clears
    /// the flag. The entry stays in the list with count 0, and further calls don't go below that.
    /// </summary>
    public void Remove(int kind)
    {
        if (Get(kind) is not { } entry) return;
        entry.count = Math.Max(0, entry.count - 1);
        if (!entry.isActive) flags.Remove(kind);
    }

    public ActiveKindData? Get(int kind) => list.Find(entry => entry.kind == kind);
    public bool IsActive(int kind) => flags.IsActive(kind);

    public void Clear()
    {
        flags.Clear();
        list.Clear();
    }
}

public sealed class ActiveKindData(int kind)
{
    public int kind { get; } = kind;
    public int count { get; set; }
    public bool isActive => count > 0;
}

public sealed class ActiveFilterData(int index, int kind)
{
    public int index { get; } = index;
    public int kind { get; } = kind;
}

public sealed partial class Uniform
{
    /// <summary>
    /// The game mode is used directly as an index and must be within currentTID.
    /// </summary>
    public int GetCurrent(int gameMode) => currentTID[gameMode];

    public bool SetCurrent(int gameMode, int TID)
    {
        // Only a uniform in TIDs can be chosen. Otherwise the previous choice for this mode stays.
        if (!TIDs.Contains(TID)) return false;
        currentTID[gameMode] = TID;
        return true;
    }
}
