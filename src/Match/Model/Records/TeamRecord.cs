namespace Ballclub;

/// <summary>The lines of one team's players, for a game or a season.</summary>
public sealed class TeamRecord(int userID, int teamTID, bool isUser)
{
    public int userID { get; } = userID;
    public int teamTID { get; } = teamTID;
    public List<BatterRecord> batterRecords { get; } = [];
    public List<PitcherRecord> pitcherRecords { get; } = [];
    /// <summary>Streaks are kept for a user's team alone.</summary>
    public List<StreakRecord>? streakRecords { get; } = isUser ? [] : null;

    public void Reset()
    {
        batterRecords.Clear();
        pitcherRecords.Clear();
        streakRecords?.Clear();
    }

    // --- The same for all kinds of lines

    /// <summary>A 0 stands for any id; two of them find nobody.</summary>
    static T? Find<T>(List<T> records, int uniqueID, int cardTID) where T : class, IRecord =>
        uniqueID == 0 && cardTID == 0 ? null : records.Find(r => (uniqueID == 0 || r.uniqueID == uniqueID) && (cardTID == 0 || r.cardTID == cardTID));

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

    static bool Gather<T>(List<T> records, out List<IRecord> into) where T : IRecord
    {
        into = [.. records];
        return into.Count > 0;
    }

    // --- Batters

    public void InsertBatterRecord(BatterRecord record, bool overlapCheck) => Insert(batterRecords, record, overlapCheck);
    public void RemoveBatterRecord(int uniqueID, int cardTID) => Remove(batterRecords, uniqueID, cardTID);
    public BatterRecord? FindBatterRecord(int uniqueID, int cardTID) => Find(batterRecords, uniqueID, cardTID);

    public BatterRecord MakeBatterRecord(int uniqueID, int cardTID, int teamTID) =>
        FindBatterRecord(uniqueID, cardTID) ?? Keep(batterRecords, new BatterRecord(uniqueID, cardTID, teamTID));

    /// <summary>Adds to the player's line, or begins it with a copy.</summary>
    public BatterRecord AddBatterRecord(BatterRecord record)
    {
        if (FindBatterRecord(record.uniqueID, record.cardTID) is not { } held) return Keep(batterRecords, record.Clone());
        held.Add(record);
        return held;
    }

    public void GatherBatterRecord(List<BatterRecord> into, bool clone) => into.AddRange(clone ? batterRecords.Select(static r => r.Clone()) : batterRecords);
    public bool GatherBatterLineupRecord(out List<IRecord> into) => Gather(batterRecords, out into);

    // --- Pitchers

    public void InsertPitcherRecord(PitcherRecord record, bool overlapCheck) => Insert(pitcherRecords, record, overlapCheck);
    public void RemovePitcherRecord(int uniqueID, int cardTID) => Remove(pitcherRecords, uniqueID, cardTID);
    public PitcherRecord? FindPitcherRecord(int uniqueID, int cardTID) => Find(pitcherRecords, uniqueID, cardTID);

    public PitcherRecord MakePitcherRecord(int uniqueID, int cardTID, int teamTID) =>
        FindPitcherRecord(uniqueID, cardTID) ?? Keep(pitcherRecords, new PitcherRecord(uniqueID, cardTID, teamTID));

    public PitcherRecord AddPitcherRecord(PitcherRecord record)
    {
        if (FindPitcherRecord(record.uniqueID, record.cardTID) is not { } held) return Keep(pitcherRecords, record.Clone());
        held.Add(record);
        return held;
    }

    public void GatherPitcherRecord(List<PitcherRecord> into, bool clone) => into.AddRange(clone ? pitcherRecords.Select(static r => r.Clone()) : pitcherRecords);
    public bool GatherPitcherLineupRecord(out List<IRecord> into) => Gather(pitcherRecords, out into);

    // --- Streaks

    public void InsertStreakRecord(StreakRecord record, bool overlapCheck)
    {
        if (streakRecords != null) Insert(streakRecords, record, overlapCheck);
    }

    public void RemoveStreakRecord(int uniqueID, int cardTID)
    {
        if (streakRecords != null) Remove(streakRecords, uniqueID, cardTID);
    }

    public StreakRecord? FindStreakRecord(int uniqueID, int cardTID) => streakRecords == null ? null : Find(streakRecords, uniqueID, cardTID);

    public StreakRecord? MakeStreakRecord(int uniqueID, int cardTID, int teamTID) =>
        streakRecords == null ? null : FindStreakRecord(uniqueID, cardTID) ?? Keep(streakRecords, new StreakRecord(uniqueID, cardTID, teamTID));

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
        into = null;
        return streakRecords != null && Gather(streakRecords, out into);
    }

    // --- The team as one player, and who has played enough for a title

    public BatterRecord GetTeamBatterRecord() => Sum(batterRecords);
    public PitcherRecord GetTeamPitcherRecord() => Sum(pitcherRecords);
    public BatterRecord GetRequiredBatterRecord() => Sum(getRequiredBatterRecList);
    public PitcherRecord GetRequiredPitcherRecord() => Sum(getRequiredPitcherRecList);

    public List<BatterRecord> getRequiredBatterRecList => batterRecords.FindAll(Season.SeasonLeaders.IsQualified);

    public List<PitcherRecord> getRequiredPitcherRecList => pitcherRecords.FindAll(Season.SeasonLeaders.IsQualified);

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

    public List<int> GatherHoldPitcherIDs() => GatherHoldPitcherIDs(null);

    public List<int> GatherHoldPitcherIDs(List<int>? into)
    {
        into ??= [];
        foreach (var record in pitcherRecords)
            if (record.GetRecord(PitcherRecord.Type.Hold) > 0) into.Add(record.cardTID);
        return into;
    }
}

/// <summary>A team's whole line, batting and pitching.</summary>
public sealed class TeamTotalRecord(int userID, int teamTID)
{
    public int userID { get; } = userID;
    public int teamTID { get; } = teamTID;
    public BatterRecord batterRecords { get; } = new(userID, 0, teamTID);
    public PitcherRecord pitcherRecords { get; } = new(userID, 0, teamTID);

    public void Reset()
    {
        batterRecords.Reset();
        pitcherRecords.Reset();
    }

    public void Add(BatterRecord record) => batterRecords.Add(record);
    public void Add(PitcherRecord record) => pitcherRecords.Add(record);

    public void Add(TeamRecord record)
    {
        foreach (var batter in record.batterRecords) Add(batter);
        foreach (var pitcher in record.pitcherRecords) Add(pitcher);
    }
}
