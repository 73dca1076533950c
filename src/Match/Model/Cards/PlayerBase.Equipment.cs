/*
 * Keeps what a card wears in step with its stats. Equipment itself only changes slots and recounts
 * sets, while OnEquipStuff and UnEquipStuff also update two stat layers. The layer for pieces
 * changes by adding and subtracting each piece, and the layer for sets is rebuilt after each
 * change. Code that calls Equipment directly leaves both layers as they were.
 */
namespace Ballclub;

public sealed partial class PlayerBase
{
    public Equipment? equipment { get; private set; }

    /// <summary>A slot for a piece of equipment. It is locked until the tendency tree opens it.</summary>
    public sealed partial class SlotUnit(int slot) : StuffPlace
    {
        public int slot { get; set; } = slot;
        public bool isLock { get; set; } = true;
        public bool isEquip => uID > 0;

        public bool SetLock(bool isLock) => this.isLock = isLock;

        public int OnEquip(StuffUnit? unit)
        {
            stuffUnit = unit;
            return uID;
        }

        public StuffUnit? UnEquip()
        {
            var worn = stuffUnit;
            stuffUnit = null;
            return worn;
        }

        public SlotUnit Clone() => new(slot) { isLock = isLock, stuffUnit = stuffUnit?.Clone() };
    }

    /// <summary>The equipment that the card wears, and how many pieces of each set.</summary>
    public sealed partial class Equipment : IRating
    {
        public const int length = 5;

        public List<SlotUnit> lstStuffSlots { get; set; } = [];
        public Dictionary<int, StuffSetUnit> dicSetData { get; set; } = [];

        public Equipment()
        {
            for (int i = 0; i < length; i++) lstStuffSlots.Add(new SlotUnit(i));
        }

        /// <summary>
        /// Counts slots, not pieces: a new card has 5 here and 0 in equipCount. So isValid is true
        /// even if nothing is worn.
        /// </summary>
        public int count => lstStuffSlots.Count;
        public bool isValid => count > 0;
        public int equipCount => lstStuffSlots.Count(static s => s.isEquip);
        public SlotUnit? GetStuffUnitBySlot(int slot) => lstStuffSlots.Find(s => s.slot == slot);
        public SlotUnit? GetStuffUnitByKind(StuffKind kind) => lstStuffSlots.Find(s => s.stuffKind == kind);
        public StuffSetUnit? GetStuffSetUnit(int setID) => dicSetData.GetValueOrDefault(setID);

        /// <summary>Puts a piece into its slot.</summary>
        public bool OnEquip(StuffUnit? unit)
        {
            // The piece chooses its own slot through its index. Without a matching slot, nothing
            // changes.
            if (unit == null || GetStuffUnitBySlot(unit.index) is not { } slot) return false;
            slot.OnEquip(unit);
            RefreshStuffSet();
            return true;
        }

        public StuffUnit? UnEquip(int slot)
        {
            // Null means either that there is no such slot or that it was empty. UnEquipStuff
            // treats both as nothing to take off.
            if (GetStuffUnitBySlot(slot) is not { } found) return null;
            var worn = found.UnEquip();
            RefreshStuffSet();
            return worn;
        }

        /// <summary>
        /// Doesn't recount the sets, so their counts stay until RefreshStuffSet runs. The result
        /// only says that there are slots, not that a piece came off.
        /// </summary>
        public bool AllUnEquip()
        {
            foreach (var slot in lstStuffSlots) slot.UnEquip();
            return isValid;
        }

        /// <summary>
        /// Returns the new state, not success: opening an existing slot gives false. A slot that
        /// doesn't exist counts as locked.
        /// </summary>
        public bool SetLock(int slot, bool isLock) => GetStuffUnitBySlot(slot)?.SetLock(isLock) ?? true;
        public bool IsLock(int slot) => GetStuffUnitBySlot(slot)?.isLock ?? true;

        public void ResetLockAll()
        {
            foreach (var slot in lstStuffSlots) slot.SetLock(true);
        }

        public bool IsEquip() => equipCount > 0;

        /// <summary>
        /// Removes the slots themselves, not just the pieces. After that, OnEquip finds no slot and
        /// returns false.
        /// </summary>
        public void Clear()
        {
            lstStuffSlots.Clear();
            ResetStuffSet();
        }

        /// <summary>
        /// The entries stay in the dictionary with cleared counts, and RefreshStuffSet uses them
        /// again.
        /// </summary>
        public void ResetStuffSet()
        {
            foreach (var set in dicSetData.Values) set.ClearCount();
        }

        /// <summary>Counts the pieces of each set again.</summary>
        public void RefreshStuffSet()
        {
            ResetStuffSet();
            foreach (var slot in lstStuffSlots)
            {
                // Empty slots and pieces without a set are left out. With set numbers 7, 7 and 0,
                // only set 7 is counted, with two calls of AddCount.
                if (!slot.isEquip || slot.setID < 1) continue;
                if (!dicSetData.TryGetValue(slot.setID, out var set)) dicSetData.Add(slot.setID, set = new StuffSetUnit(slot.setID));
                set.AddCount(slot.stuffID);
            }
        }

        public StatUnit GetStuffSetStatUnit()
        {
            var unit = new StatUnit();
            foreach (var set in dicSetData.Values) set.AddStatUnit(unit);
            return unit;
        }

        public int GetRating()
        {
            int sum = 0;
            foreach (var slot in lstStuffSlots) sum += slot.GetRating();
            foreach (var set in dicSetData.Values) sum += set.GetRating();
            return sum;
        }

        public Equipment Clone()
        {
            var copy = new Equipment { lstStuffSlots = [.. lstStuffSlots.Select(static s => s.Clone())] };
            // The set counts aren't copied but counted from the copied slots, so the two objects
            // share no StuffSetUnit.
            copy.RefreshStuffSet();
            return copy;
        }
    }

    /// <summary>Puts on a piece. If there is another one in its slot, that one is taken off first, with its bonuses.</summary>
    public bool OnEquipStuff(StuffUnit? unit)
    {
        if (unit == null || equipment?.GetStuffUnitBySlot(unit.index) is not { } slot) return false;
        // This must come before OnEquip, which overwrites the slot; the old piece's bonus could
        // then no longer be subtracted. If the old piece gives 3 and the new one 5, the layer goes
        // from 3 to 0 to 5, not to 8.
        if (slot.stuffUnit != null) UnEquipStuff(slot.slot);
        equipment.OnEquip(unit);
        stuffStatus?.AddTo(unit.GetStatUnit());
        RefreshStuffSetStatus();
        return true;
    }

    /// <summary>
    /// Only the index counts: whatever piece is in that slot comes off.
    /// </summary>
    public bool UnEquipStuff(StuffUnit? unit) => unit != null && UnEquipStuff(unit.index);

    public bool UnEquipStuff(int slot)
    {
        if (equipment?.UnEquip(slot) is not { } worn) return false;
        // This cancels the earlier addition only if the piece still gives the same stats as when
        // it was put on.
        stuffStatus?.SubTo(worn.GetStatUnit());
        RefreshStuffSetStatus();
        return true;
    }

    /// <summary>
    /// Needs equipment to be set, which both callers have checked. The reset lets the sets be added
    /// whole, without knowing which bonuses applied before.
    /// </summary>
    void RefreshStuffSetStatus()
    {
        stuffSetStatus?.Reset();
        stuffSetStatus?.AddTo(equipment!.GetStuffSetStatUnit());
    }

    /// <summary>For a card that is about to be removed, so its stats aren't corrected.</summary>
    public void AllUnEquip() => equipment?.AllUnEquip();

    public SlotUnit? GetStuffSlotByKind(StuffKind kind) => equipment?.GetStuffUnitByKind(kind);
}
