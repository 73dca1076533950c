/*
 * Keeps one list each for batters, pitchers and streaks, and runs them through the same generic
 * helpers. The Make methods look for a player's record and add a new one if there is none, while
 * the Insert methods take a finished record and can replace an older one. The Gather methods and
 * the lists of qualified players are new lists, but they contain the same record objects, so a
 * change to a record shows everywhere.
 */
namespace Ballclub;

/// <summary>The statistics of a team's players, for a game or a season.</summary>
public sealed partial class TeamRecord(int userID, int teamTID, bool isUser)
{
    public int userID { get; } = userID;
    public int teamTID { get; } = teamTID;
    public List<BatterRecord> batterRecords { get; } = [];
    public List<PitcherRecord> pitcherRecords { get; } = [];
    /// <summary>Only a user's team has streaks.</summary>
    public List<StreakRecord>? streakRecords { get; } = isUser ? [] : null;

    /// <summary>
    /// Empties the lists but keeps them, so a reference to a list stays valid.
    /// </summary>
    public void Reset()
    {
        batterRecords.Clear();
        pitcherRecords.Clear();
        streakRecords?.Clear();
    }

    // --- For all kinds of records

    /// <summary>0 as one of the numbers fits any record. If both are 0, nothing is found.</summary>
    static T? Find<T>(List<T> records, int uniqueID, int cardTID) where T : class, IRecord =>
        uniqueID == 0 && cardTID == 0 ? null : records.Find(r => (uniqueID == 0 || r.uniqueID == uniqueID) && (cardTID == 0 || r.cardTID == cardTID));

    /// <summary>
    /// With overlapCheck, the first record that fits is removed and the new one goes to the end. A
    /// number that is 0 in the new record isn't compared: (0, 50) replaces the first record with
    /// card 50, whoever the player is. If both are 0, nothing is removed.
    /// </summary>
    static void Insert<T>(List<T> records, T record, bool overlapCheck) where T : class, IRecord
    {
        if (overlapCheck) Remove(records, record.uniqueID, record.cardTID);
        records.Add(record);
    }

    static void Remove<T>(List<T> records, int uniqueID, int cardTID) where T : class, IRecord
    {
        if (Find(records, uniqueID, cardTID) is { } found) records.Remove(found);
    }

    static T Keep<T>(List<T> records, T record)
    {
        records.Add(record);
        return record;
    }

    /// <summary>
    /// The list is never null. False means that it is empty.
    /// </summary>
    static bool Gather<T>(List<T> records, out List<IRecord> into) where T : IRecord
    {
        into = [.. records];
        return into.Count > 0;
    }

    // --- Batters

    public void InsertBatterRecord(BatterRecord record, bool overlapCheck) => Insert(batterRecords, record, overlapCheck);
    public BatterRecord? FindBatterRecord(int uniqueID, int cardTID) => Find(batterRecords, uniqueID, cardTID);

    /// <summary>
    /// The team is used only for a new record; one that is found keeps its own. If both numbers are
    /// 0, nothing can be found, so each call adds another record.
    /// </summary>
    public BatterRecord MakeBatterRecord(int uniqueID, int cardTID, int teamTID) =>
        FindBatterRecord(uniqueID, cardTID) ?? Keep(batterRecords, new BatterRecord(uniqueID, cardTID, teamTID));

    public bool GatherBatterLineupRecord(out List<IRecord> into) => Gather(batterRecords, out into);

    // --- Pitchers

    public void InsertPitcherRecord(PitcherRecord record, bool overlapCheck) => Insert(pitcherRecords, record, overlapCheck);
    public PitcherRecord? FindPitcherRecord(int uniqueID, int cardTID) => Find(pitcherRecords, uniqueID, cardTID);

    public PitcherRecord MakePitcherRecord(int uniqueID, int cardTID, int teamTID) =>
        FindPitcherRecord(uniqueID, cardTID) ?? Keep(pitcherRecords, new PitcherRecord(uniqueID, cardTID, teamTID));

    public bool GatherPitcherLineupRecord(out List<IRecord> into) => Gather(pitcherRecords, out into);

    // --- Streaks

    public void InsertStreakRecord(StreakRecord record, bool overlapCheck)
    {
        if (streakRecords != null) Insert(streakRecords, record, overlapCheck);
    }

    public StreakRecord? FindStreakRecord(int uniqueID, int cardTID) => streakRecords == null ? null : Find(streakRecords, uniqueID, cardTID);

    /// <summary>
    /// Null means that this team keeps no streaks, so callers must expect it.
    /// </summary>
    public StreakRecord? MakeStreakRecord(int uniqueID, int cardTID, int teamTID) =>
        streakRecords == null ? null : FindStreakRecord(uniqueID, cardTID) ?? Keep(streakRecords, new StreakRecord(uniqueID, cardTID, teamTID));

    // --- The whole team as one player, and players with enough innings or plate appearances for a title

    public BatterRecord GetTeamBatterRecord() => Sum(batterRecords);
    public PitcherRecord GetTeamPitcherRecord() => Sum(pitcherRecords);

    /// <summary>
    /// Filtered again at each access, so keep the result if it is needed more than once.
    /// </summary>
    public List<BatterRecord> getRequiredBatterRecList => batterRecords.FindAll(Season.SeasonLeaders.IsQualified);

    public List<PitcherRecord> getRequiredPitcherRecList => pitcherRecords.FindAll(Season.SeasonLeaders.IsQualified);

    /// <summary>
    /// Adds up the counters by their number in the enum. The sum is a new record that isn't put in
    /// the list, with the user's number as the player and 0 as the card.
    /// </summary>
    BatterRecord Sum(List<BatterRecord> records)
    {
        var sum = new BatterRecord(userID, 0, teamTID);
        foreach (var record in records)
            for (int i = 0; i < (int)BatterRecord.Type.RecordMax; i++) sum[i] += record[i];
        return sum;
    }

    PitcherRecord Sum(List<PitcherRecord> records)
    {
        var sum = new PitcherRecord(userID, 0, teamTID);
        foreach (var record in records)
            for (int i = 0; i < (int)PitcherRecord.Type.RecordMax; i++) sum[i] += record[i];
        return sum;
    }
}
