namespace Ballclub.Match;

/// <summary>What one side has done since the last report to the match server.</summary>
public sealed partial class TeamKeepData(int userID)
{
    public int userID { get; } = userID;
    public List<xPlayerRecord> batterRecords { get; } = new(18);
    public List<xPlayerRecord> pitcherRecords { get; } = new(18);
    public List<xStreakRecord> streakRecords { get; } = new(10);
    public List<xPlayerValue> pitcherStamina { get; } = new(7);
    public List<xCampaignMission> campaignMissions { get; } = new(2);

    public void Reset()
    {
        batterRecords.Clear();
        pitcherRecords.Clear();
        streakRecords.Clear();
        pitcherStamina.Clear();
        campaignMissions.Clear();
    }

    // Of the players' statistics, only the increase is reported: two outs in one play are one report of 2.

    public void AddRecord(int cardUID, int cardTID, BatterRecord.Type type, int value) => Add(batterRecords, cardUID, cardTID, (int)type, value);
    public void AddRecord(int cardUID, int cardTID, PitcherRecord.Type type, int value) => Add(pitcherRecords, cardUID, cardTID, (int)type, value);

    static void Add(List<xPlayerRecord> records, int cardUID, int cardTID, int type, int value) => Of(records, cardUID, cardTID, type).recordValue += value;

    static xPlayerRecord Of(List<xPlayerRecord> records, int cardUID, int cardTID, int type)
    {
        foreach (var record in records)
            if (record.cardTID == cardTID && record.recordType == type) return record;
        var added = new xPlayerRecord(cardUID, cardTID, type, 0);
        records.Add(added);
        return added;
    }

    /// <summary>Reports the new value of a statistic that was corrected, such as a hold that was taken back.</summary>
    public void SetRecord(int cardUID, int cardTID, PitcherRecord.Type type, int value) => Of(pitcherRecords, cardUID, cardTID, (int)type).recordValue = value;

    // All others are reported with their current value.

    public void AddRecord(int cardTID, StreakRecord.Type type, StreakRecord.Value value)
    {
        if (streakRecords.Find(record => record.cardTID == cardTID && record.recordType == (int)type) is { } held) held.recordValue = value;
        else streakRecords.Add(new xStreakRecord(cardTID, (int)type, value));
    }

    public void AddCampaignMission(Campaign.QuestType type, int value)
    {
        if (campaignMissions.Find(mission => mission.type == type) is { } held) held.value = value;
        else campaignMissions.Add(new xCampaignMission(type, value));
    }
}

public sealed class xPlayerValue(int tid, int value)
{
    public int cardTID { get; set; } = tid;
    public int statValue { get; set; } = value;
}

public sealed class xCampaignMission(Campaign.QuestType type, int value)
{
    public Campaign.QuestType type { get; set; } = type;
    public int value { get; set; } = value;
}
