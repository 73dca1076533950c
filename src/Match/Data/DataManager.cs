using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class DataManager
{
    public DataManager(GameMode mode = GameMode.Editor) { }
    public GameMode gameMode { get; private set; }
    public GameSubMode gameSubMode { get; private set; }
    public PlayType playType { get; private set; }
    public MatchNetStatus matchStatus { get; private set; }
    public PlayModuleType moduleType { get; private set; }
    public PlayType playTypeBegin { get; private set; }
    public GameLoader gameLoader { get; private set; } = new();
    public SetInfo setInfo { get; private set; } = new();
    public TeamManager teamMgr { get; private set; } = new();
    public GameResult gameResult { get; private set; } = new();
    public List<RecentRecordData> awayTeamRecentRecords { get; private set; } = [];
    public List<RecentRecordData> homeTeamRecentRecords { get; private set; } = [];
    public GameMission gameMission { get; private set; } = new();
    public CampaignInfo? campaignInfo { get; private set; }
    public CampaignResult? campaignResult { get; private set; }
    public List<CastSkill> lstCastSkill { get; private set; } = [];
    public GameReward? gameReward { get; private set; }
    public int awayTeamTID { get; private set; }
    public int homeTeamTID { get; private set; }
    public bool Initialize() => default!;
    public void Destroy() { }
    public void SetModuleType(GameSubMode subMode, PlayType type) { }
    public void RefreshModuleType() { }
    public PlayModuleType GetModuleType(GameMode mode, GameSubMode subMode, PlayType type) => default!;
    public void SetStartPitcher(FieldType fieldType, int idx) { }
    public void SetRecentRecords(bool away, RecentRecordData data) { }
    public void SetCampaignInfo(Campaign.StageBase stage) { }
    public bool ApplyGameLoader(GameLoader? loader) => default!;
    public void SetPlayType(PlayType type) { }
    public void SetPlayTypeBegin(PlayType type) { }
    public void SetMatchStatus(MatchNetStatus status) { }
    public void SetSeasonRecord(FieldType side, List<IRecord> records) { }
    public string GetStadiumRes() => default!;
    public bool RemoveGameMission(int uID) => default!;
    public void UpdateInGameMission(GameManager gameMgr, bool isMatchEnd) { }
    public void SetCastSkill(List<CastSkill> list) { }
    public void AddSkill(CastSkill skill) { }
    public CastSkill? FindSkill(CastSkill skill) => default!;
    public void ReleaseSkill(CastSkill skill) { }
    public sealed partial class RecentRecordData
    {
        public int awayTeamTID, homeTeamTID, awayScore, homeScore, state;
    }
}
