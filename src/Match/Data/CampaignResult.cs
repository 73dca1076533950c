using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class CampaignResult
{
    public int stageID;
    public bool isTimeClear, isStageClear, isClearAgain;
    public Dictionary<Campaign.QuestType, int> dicRecord { get; private set; } = [];
    public bool isClear { get; private set; }
    public void AddRecord(Campaign.QuestType type, int value) { }
}
