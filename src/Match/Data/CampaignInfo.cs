using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class CampaignInfo
{
    public CampaignInfo(Campaign.StageBase stage) { }
    public CampaignStageData? stageData { get; private set; }
    public CampaignStageTypeDefineData? defineData { get; private set; }
    public int expireSec { get; private set; }
}
