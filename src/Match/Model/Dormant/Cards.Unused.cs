/*
 * Lookups and small changes around player cards: their skills, equipment, growth and stats, the
 * tables behind them, and the user's collection. The table classes read from their shared Inst and
 * answer an unknown key with null, 0 or false. CardManager builds its lists by handing a predicate
 * of PlayerBaseList to the card list. Pitch averages start in StatUnit, one per unit, and Status
 * adds them up over the chosen layers.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class PlayerBase
{
    public StatUnit? GetStuffSetStatUnit() => equipment?.GetStuffSetStatUnit();

    public sealed partial class SkillInfo
    {
        public bool IsValid() => isValid;
    }

    public sealed partial class SkillBase
    {
        public bool isExistPlayerSkill => skillCount > 0;
        public void ResetSkill() => lstPlayerSkill.Clear();
        public SkillInfo? GetSkillInfoBySkillID(int skillID) => lstPlayerSkill.Find(s => s.skillID == skillID);
    }

    public sealed partial class SlotUnit
    {
        /// <summary>
        /// Null both when there is no bonus list and when no bonus has this stat.
        /// </summary>
        public AddStatData? GetAddStatDataByType(PlayerDetailStat stat) => lstAddStat?.Find(s => s.statType == (int)stat);
    }

    public sealed partial class Equipment
    {
        public int GetEquipCount() => equipCount;
        public SlotUnit? GetStuffUnitByUID(int uID) => lstStuffSlots.Find(s => s.uID == uID);
        public void ResetLock(int slot) => SetLock(slot, true);
        /// <summary>
        /// Takes the index in the list, not the uID of a slot. The index isn't checked, so it must
        /// be below the number of slots.
        /// </summary>
        public bool IsEquipBySlot(int position) => lstStuffSlots[position].isEquip;
        public bool IsEmpty() => !IsEquip();
        public void AddSlotUnit(SlotUnit slot) => lstStuffSlots.Add(slot);
    }

    public partial struct Growth
    {
        /// <summary>
        /// Negative points become 0, and SetLevel keeps the level at 1 or more. Growth is a struct,
        /// so calling either on a copy leaves the card's own value unchanged.
        /// </summary>
        public void SetPoint(int value) => point = Math.Max(0, value);
        public void SetLevel(int value) => level = Math.Max(1, value);
    }

    public sealed partial class Upgrade
    {
        public void SetCardRank(byte rank) => cardRank = rank;
    }

    public sealed partial class Status
    {
        public void Destroy() => dicStatus.Clear();

        /// <summary>
        /// Adds up the averages of the layers whose bit is set in the mask; despite the name, the
        /// sum isn't divided. The bit number is the category's value, so mask 5 takes categories 0
        /// and 2.
        /// </summary>
        public int GetPitchAverage(PitchType pitch, uint mask)
        {
            int sum = 0;
            // Needed before the loop, because StatUnit answers -1 for such a pitch and each
            // selected layer would lower the sum by 1.
            if (pitch >= PitchType.Max) return sum;
            foreach (var (key, unit) in dicStatus)
                if ((mask & 1u << (int)key) != 0) sum += unit.GetPitchAverage(pitch);
            return sum;
        }
    }
}

public sealed partial class SkillListTBL
{
    public static SkillDataList? GetDataList(int skillID) => Find(skillID);
}

public sealed partial class PlayerTBL
{
    /// <summary>Returns all cards of a player, in the order of the file.</summary>
    public static List<PlayerData>? FindUniqueTID(int playerNO)
    {
        // Gives out the list stored in the table, so a caller that sorts or changes it changes it
        // for everybody.
        if (Inst.dicPlayerNO.TryGetValue(playerNO, out var cards)) return cards;
        TableManager.Missing(Inst, "playerTID", playerNO);
        return null;
    }

    /// <summary>
    /// Asks without reporting a missing player, unlike FindUniqueTID. Use it where an unknown
    /// number is normal.
    /// </summary>
    public static bool IsHasUniqueTID(int playerNO) => Inst.dicPlayerNO.ContainsKey(playerNO);
    public static int GetCount() => Inst.dicData.Count;
}

public sealed partial class PlayerDefineMainPositionTBL
{
    /// <summary>
    /// A plain cast without a range check; a number outside the enum comes back as an undefined
    /// position.
    /// </summary>
    public static PlayerPosition ParsePosition(int position) => (PlayerPosition)position;

    /// <summary>
    /// Whatever IsPitcher rejects counts as a batter.
    /// </summary>
    public static bool IsBatter(int position) => !IsPitcher(ParsePosition(position));
}

public sealed partial class PlayerDefinePositionGradeTBL
{
    public static int maxCount => Inst.lstData.Count;
    public static string? GetGradeName(int value) => GetData(value)?.gradeName;
    public static int GetGradeColorID(int value) => GetData(value)?.gradeColorID ?? 0;
}

public sealed partial class StatUnit
{
    public int CalcStat(PlayerStat stat) => Get(stat);

    /// <summary>The summary to which a detail stat belongs. -1 if it belongs to none.</summary>
    public int CalcStat(PlayerDetailStat stat) => ConvertToType(stat) is var summary && summary == PlayerStat.Max ? -1 : Get(summary);

    /// <summary>
    /// Detail stats come in pairs, and the halves 2n and 2n+1 both belong to summary n, as integer
    /// division cuts off the rest. Inserting a value in either enum breaks this pairing. Stats
    /// outside the range give Max, which CalcStat turns into -1.
    /// </summary>
    public static PlayerStat ConvertToType(PlayerDetailStat stat) =>
        stat is >= PlayerDetailStat.B_ContactHit and <= PlayerDetailStat.D_ThrowBalance ? (PlayerStat)((int)stat / 2) : PlayerStat.Max;

    /// <summary>
    /// -1 marks an invalid pitch here, while a card without any status answers 0.
    /// </summary>
    public int GetPitchAverage(PitchType pitch) => pitch < PitchType.Max ? pitchStats[(int)pitch].average : -1;
}

public static partial class PlayerFactory
{
    /// <summary>Creates a card with its place in a lineup.</summary>
    public static PlayerBase? BuildNewCard(int cardTID, int slot, PlayerPosition position)
    {
        // No card is built for a TID that the other overload can't resolve, and then there is
        // nothing to place.
        if (BuildNewCard(cardTID) is not { } card) return null;
        card.SetLineupIndex(slot);
        card.SetLineupPosition(position);
        return card;
    }
}

public sealed partial class CardManager
{
    public int GetCombineLevel() => combineLevel;

    public void ResetInvenCount(int count)
    {
        // Logged before the assignment, so that the message still contains the old count.
        Log.Info($"[CARD] inven count reset! ({invenCount} > {count})");
        invenCount = count;
    }

    public List<PlayerBase> GetBatters() => cards.GetPlayers(PlayerBaseList.IsBatter);
    public List<PlayerBase> GetPitchers() => cards.GetPlayers(PlayerBaseList.IsPitcher);

    /// <summary>
    /// The four lists below combine two conditions, being in the roster and being a batter or
    /// pitcher, within one predicate each.
    /// </summary>
    public List<PlayerBase> GetRosterBatters() => cards.GetPlayers(PlayerBaseList.IsRosterBatter);
    public List<PlayerBase> GetRosterPitchers() => cards.GetPlayers(PlayerBaseList.IsRosterPitcher);
    public List<PlayerBase> GetNonRosterBatters() => cards.GetPlayers(PlayerBaseList.IsNonRosterBatter);
    public List<PlayerBase> GetNonRosterPitchers() => cards.GetPlayers(PlayerBaseList.IsNonRosterPitcher);
}

public sealed partial class PlayerStatTBL
{
    public static int GetCount() => Inst.dicData.Count;
    /// <summary>
    /// The table's own dictionary, to be treated as read-only by callers.
    /// </summary>
    public static Dictionary<int, PlayerStatData> GetPlayerDataList() => Inst.dicData;
}

public sealed partial class PlayerBallStatTBL
{
    /// <summary>The stats of a pitcher's pitch. Null if he doesn't throw it.</summary>
    public static PlayerPitchStat? GetBallStat(int cardTID, int pitchTID) =>
        Array.Find(GetData(cardTID)?.ballStat ?? [], pitch => pitch.isValid && pitch.pitchTID == pitchTID);

    public static int GetCount() => Inst.dicData.Count;
    /// <summary>
    /// Also the table's own dictionary, not a copy made for the caller.
    /// </summary>
    public static Dictionary<int, PlayerBallStatData> GetPlayerDataList() => Inst.dicData;
}
