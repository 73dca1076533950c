using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class CampaignMission
{
    public CampaignMission(GameManager gameMgr) { }
    public List<Mission> lstMission { get; private set; } = [];
    public int timerSec { get; private set; }
    public ExpireTimer timer = default!;
    public bool isTimerMode { get; private set; }
    public void Initialize(CampaignInfo? info) { }
    public void Add(Campaign.QuestData? quest, int target) { }
    public void Reset() { }
    public Mission? Find(Campaign.QuestType type) => default!;
    public void OnStartTimer() { }
    public void Refresh() { }
    public BatterRecord GetTeamBatterRecord(bool isHome) => default!;
    public PitcherRecord GetTeamPitcherRecord(bool isHome) => default!;
    public bool IsEnd() => default!;
    public bool IsTimerExpire() => default!;
    public bool IsSatisfy() => default!;
    public sealed partial class Mission
    {
        public Mission(Campaign.QuestData? data, int targetValue) { }
        public Campaign.QuestData? data { get; private set; }
        public int targetValue { get; private set; }
        public int value { get; private set; }
        public Campaign.QuestType type { get; private set; } = default!;
        public Campaign.QuestOperationType operType { get; private set; } = default!;
        public void SetValue(int value) { }
        public void AddValue(int added) { }
        public bool IsSatisfy() => default!;
    }
}
