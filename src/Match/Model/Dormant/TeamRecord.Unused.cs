/*
 * Sums player records into team totals, and edits or collects the records that a team keeps per
 * player. Batters, pitchers and streaks are held in separate lists, and a player is found by
 * unique ID and card ID together. The streak list may be null, so each streak method checks it
 * first. The Gather methods append to the caller's list and don't clear it.
 */
namespace Ballclub;

/// <summary>A team's statistics as a whole, for batting and pitching.</summary>
public sealed class TeamTotalRecord(int userID, int teamTID)
{
    public int userID { get; } = userID;
    public int teamTID { get; } = teamTID;
    public BatterRecord batterRecords { get; } = new(userID, 0, teamTID);
    public PitcherRecord pitcherRecords { get; } = new(userID, 0, teamTID);

    /// <summary>
    /// Clears the two totals in place, so references to them stay valid.
    /// </summary>
    public void Reset()
    {
        batterRecords.Reset();
        pitcherRecords.Reset();
    }

    public void Add(BatterRecord record) => batterRecords.Add(record);
    public void Add(PitcherRecord record) => pitcherRecords.Add(record);

    /// <summary>
    /// Adds on top of what is already there: passing the same team twice without a Reset counts it
    /// twice.
    /// </summary>
    public void Add(TeamRecord record)
    {
        foreach (var batter in record.batterRecords) Add(batter);
        foreach (var pitcher in record.pitcherRecords) Add(pitcher);
    }
}

public sealed partial class TeamRecord
{
    public void RemoveBatterRecord(int uniqueID, int cardTID) => Remove(batterRecords, uniqueID, cardTID);

    /// <summary>Adds to the player's statistics. If there are none yet, a copy is stored.</summary>
    public BatterRecord AddBatterRecord(BatterRecord record)
    {
        // The copy keeps later additions to the stored record from changing the caller's. Use the
        // returned record, not the argument, to reach the stored one.
        if (FindBatterRecord(record.uniqueID, record.cardTID) is not { } held) return Keep(batterRecords, record.Clone());
        held.Add(record);
        return held;
    }

    /// <summary>
    /// Without clone the list receives the team's own records, so changes made through it reach the
    /// team.
    /// </summary>
    public void GatherBatterRecord(List<BatterRecord> into, bool clone) => into.AddRange(clone ? batterRecords.Select(static r => r.Clone()) : batterRecords);
    public void RemovePitcherRecord(int uniqueID, int cardTID) => Remove(pitcherRecords, uniqueID, cardTID);

    public PitcherRecord AddPitcherRecord(PitcherRecord record)
    {
        if (FindPitcherRecord(record.uniqueID, record.cardTID) is not { } held) return Keep(pitcherRecords, record.Clone());
        held.Add(record);
        return held;
    }

    public void GatherPitcherRecord(List<PitcherRecord> into, bool clone) => into.AddRange(clone ? pitcherRecords.Select(static r => r.Clone()) : pitcherRecords);

    public void RemoveStreakRecord(int uniqueID, int cardTID)
    {
        if (streakRecords != null) Remove(streakRecords, uniqueID, cardTID);
    }

    /// <summary>
    /// Overwrites the stored streak, unlike the batter and pitcher methods, which add to it.
    /// Returns null if the team keeps no streaks.
    /// </summary>
    public StreakRecord? CopyStreakRecord(StreakRecord record, bool isLastValue)
    {
        if (streakRecords == null) return null;
        if (FindStreakRecord(record.uniqueID, record.cardTID) is not { } held) return Keep(streakRecords, record.Clone(isLastValue));
        record.CopyTo(held, isLastValue);
        return held;
    }

    public void GatherStreakRecord(List<StreakRecord> into, bool clone)
    {
        if (streakRecords != null) into.AddRange(clone ? streakRecords.Select(static r => r.Clone(isLastValue: false)) : streakRecords);
    }

    public bool GatherStreakLineupRecord(out List<IRecord>? into)
    {
        // The out parameter needs a value even when the null check below skips Gather.
        into = null;
        return streakRecords != null && Gather(streakRecords, out into);
    }

    public BatterRecord GetRequiredBatterRecord() => Sum(getRequiredBatterRecList);
    public PitcherRecord GetRequiredPitcherRecord() => Sum(getRequiredPitcherRecList);
    public List<int> GatherHoldPitcherIDs() => GatherHoldPitcherIDs(null);

    /// <summary>
    /// Collects the card IDs of pitchers with at least one hold. They are appended to the given
    /// list, or to a new one if it is null, and the list used is returned.
    /// </summary>
    public List<int> GatherHoldPitcherIDs(List<int>? into)
    {
        into ??= [];
        foreach (var record in pitcherRecords)
            if (record.GetRecord(PitcherRecord.Type.Hold) > 0) into.Add(record.cardTID);
        return into;
    }
}
