namespace Ballclub.Match;

/// <summary>The state of one team in a match: its score, statistics and substitutions so far.</summary>
public sealed class xTeamLoadInfo
{
    public int userID, teamTID;
    public List<xInningScore> inningScore = [];
    public int errorCount, hitCount, ballCount, runCount;
    /// <summary>The next batter, the current pitcher, and how many pitches he has thrown.</summary>
    public int batterIndex, pitcherIndex, pitchCount;
    /// <summary>The outs that the pitcher in line for a save must have to leave with a hold.</summary>
    public int holdCondition;
    public List<xPlayerData> players = [];
    public List<xPlayerRecord> batterRecords = [];
    public List<xPlayerRecord> pitcherRecords = [];
    public List<xStreakRecord>? streakRecords;
    public List<xChangeData> changeDataList = [];
    public List<IRecord>? seasonRecords;

    public int score
    {
        get
        {
            int sum = 0;
            foreach (var inning in inningScore) sum += inning.score;
            return sum;
        }
    }

    /// <summary>Replaces the entry of the inning. The list isn't sorted.</summary>
    public void SetInningScore(int inning, int score)
    {
        int at = inningScore.FindIndex(entry => entry.inning == inning);
        if (at >= 0) inningScore.RemoveAt(at);
        inningScore.Add(new xInningScore(inning, score));
    }

    public void AddBatterRecord(int cardUID, int cardTID, int recordType, int value) => Add(batterRecords, cardUID, cardTID, recordType, value);
    public void AddPitcherRecord(int cardUID, int cardTID, int recordType, int value) => Add(pitcherRecords, cardUID, cardTID, recordType, value);
    public xPlayerRecord? FindBatterRecord(int cardTID, int recordType) => Find(batterRecords, cardTID, recordType);
    public xPlayerRecord? FindPitcherRecord(int cardTID, int recordType) => Find(pitcherRecords, cardTID, recordType);

    static void Add(List<xPlayerRecord> records, int cardUID, int cardTID, int recordType, int value)
    {
        if (Find(records, cardTID, recordType) is { } held) held.recordValue += value;
        else records.Add(new xPlayerRecord(cardUID, cardTID, recordType, value));
    }

    static xPlayerRecord? Find(List<xPlayerRecord> records, int cardTID, int recordType)
    {
        foreach (var record in records)
            if (record.cardTID == cardTID && record.recordType == recordType) return record;
        return null;
    }

    /// <summary>The sum of all batters' statistics.</summary>
    public BatterRecord GetTeamBatterRecord()
    {
        var team = new BatterRecord(userID, 0, teamTID);
        foreach (var record in batterRecords) team[record.recordType] += record.recordValue;
        return team;
    }
}

/// <summary>One statistic of a player. The type is a number of BatterRecord.Type or PitcherRecord.Type.</summary>
public sealed class xPlayerRecord(int uid, int tid, int type, int value)
{
    public int cardUID = uid, cardTID = tid, recordType = type, recordValue = value;
}

public sealed class xStreakRecord(int tid, int type, StreakRecord.Value value)
{
    public int cardTID = tid, recordType = type;
    public StreakRecord.Value recordValue = value;
}

/// <summary>A substitution that has been made.</summary>
public sealed class xChangeData
{
    public int seqNO;
    public byte inning;
    public InningType inningType;
    public int inCardTID, outCardTID;

    public static int Compare(xChangeData left, xChangeData right) => left.seqNO.CompareTo(right.seqNO);
}

public partial struct xInningScore(int inning, int score)
{
    public ushort inning = (ushort)inning, score = (ushort)score;
}

/// <summary>A runner and the pitcher who let him on base; 0 means nobody.</summary>
public struct xRunnerData(int cardTID, int pitcherTID)
{
    public int cardTID = cardTID, pitcherTID = pitcherTID;

    public override readonly string ToString() => $"{cardTID}/{pitcherTID}";
}
