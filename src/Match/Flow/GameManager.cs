using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameManager
{
    public GameManager() { }
    public GameInfo gameInfo { get; private set; } = new();
    public GameState gameState { get; private set; } = default!;
    public GameModule gameModule { get; private set; } = default!;
    public GameModuleUI? gameModuleUI { get; private set; }
    public GameInterface gameInterface { get; private set; } = default!;
    public GameAct gameAct { get; private set; } = default!;
    public GameSound? gameSound { get; private set; }
    public GameRecorder gameRecorder { get; private set; } = default!;
    public GameSituation gameSituation { get; private set; } = default!;
    public GameSituation sendSituation { get; private set; } = default!;
    public GameKeeper? gameKeeper { get; private set; }
    public GameForceSystem? gameForce { get; private set; }
    public GameJumper gameJumper { get; private set; } = default!;
    public GameMission gameMission { get; private set; } = new();
    public UserPlayPattern? userPlayPattern { get; private set; }
    public CampaignMission campaignMission { get; private set; } = default!;
    public RescCaching? rescCaching { get; private set; }
    public BallManager ballMgr { get; private set; } = new();
    public PlayerManager playerMgr { get; private set; } = default!;
    public StadiumManager? stadiumMgr { get; private set; }
    public SkillManager skillMgr { get; private set; } = default!;
    public PlayerHudManager playerHudManager { get; private set; } = default!;
    public GameDirection? gameDirection { get; private set; }
    public GameCamera gameCamera { get; private set; } = default!;
    public Team awayTeam { get; private set; } = default!;
    public Team homeTeam { get; private set; } = default!;
    public float stickMoveRate_P { get; private set; }
    public float stickMoveRate_B { get; private set; }
    public CustomTimer FromPitcherThrowTimer { get; private set; } = new();
    public Team attackTeam { get; private set; } = default!;
    public Team defenseTeam { get; private set; } = default!;
    public PlayModuleType curModuleType { get; private set; }
    public bool isNetworkGame { get; private set; }
    public bool isLocalGame { get; private set; }
    public bool isViewGame { get; private set; }
    public bool playType { get; private set; }
    public bool isManualGame { get; private set; }
    public bool isWithDH { get; private set; }
    public bool isTieBreaking { get; private set; }
    public bool isAllStar { get; private set; }
    public bool isCatcherLead { get; private set; }
    public bool isAutoPredict { get; private set; }
    public bool isAutoTracking { get; private set; }
    public bool isAutoDefense { get; private set; }
    public bool isAutoRunning { get; private set; }
    public bool pause { get; private set; }
    public bool Initialize(DataManager dataMgr, bool isSimul) => default!;
    public void Destroy() { }
    public void Update() { }
    public void LateUpdate() { }
    public void FixedUpdate() { }
    public GameStateType GetGameState() => default!;
    public GameStateType GetNextGameState() => default!;
    public void SetGameState(GameStateType state, bool force = false) { }
    public void ChangeModule(PlayModuleType type, bool force) { }
    public void OnReset() { }
    public void ChangeInning(InningType half, bool isSimul, bool force) { }
    public static int GetEnvStepValue(int inning, InningType half) => default!;
    public void RefreshPlayerStatus() { }
    public void RefreshPlayerRecord() { }
    public void RefreshPlayerShadow() { }
    public void RefreshOtherShadow(bool high) { }
    public void SetShadowDistance(float distance) { }
    public void OnSynchMatchState() { }
}
