namespace Ballclub.Match;

/// <summary>The result of a campaign match, as decided by the server.</summary>
public sealed class CampaignResult
{
    public int stageID;
    public bool isTimeClear, isStageClear;
    /// <summary>True if the player had cleared the stage before.</summary>
    public bool isClearAgain;
    public Dictionary<Campaign.QuestType, int> dicRecord { get; } = [];
    public bool isClear => isTimeClear && isStageClear;

    public void AddRecord(Campaign.QuestType type, int value) => dicRecord[type] = value;
}
