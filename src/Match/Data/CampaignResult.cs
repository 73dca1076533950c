namespace Ballclub.Match;

/// <summary>The server's verdict on a campaign match.</summary>
public sealed class CampaignResult
{
    public int stageID;
    public bool isTimeClear, isStageClear;
    /// <summary>The stage had been cleared before.</summary>
    public bool isClearAgain;
    public Dictionary<Campaign.QuestType, int> dicRecord { get; } = [];
    public bool isClear => isTimeClear && isStageClear;

    public void AddRecord(Campaign.QuestType type, int value) => dicRecord[type] = value;
}
