using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub.Match;

public static partial class Instance
{
    public static DataManager? dataMgr { get; set; }
    public static GameManager? gameMgr { get; private set; }
    public static MatchProtocol? matchProtocol { get; private set; }
    public static RescLoader? rescLoader { get; private set; }
    public static GameInfo? gameInfo { get; private set; }
    public static GameInterface? gameInterface { get; private set; }
    public static PlayModuleType playModuleType { get; private set; }
    public static bool isNetworkGame { get; private set; }
    public static GameScoreboard? gameScore { get; private set; }
    public static Team? attackTeam { get; private set; }
    public static Team? defenseTeam { get; private set; }
    public static Team? awayTeam { get; private set; }
    public static Team? homeTeam { get; private set; }
    public static bool isLoading { get; private set; }
    public static bool Initialize(DataManager dataMgr, RescLoader? loader, bool isSimul) => default!;
    public static bool Loading() => default!;
    public static void LoadMatch01(Func<PlayModuleType, IModuleUI?> getModuleUI) { }
    public static void OnLinkProtocol() { }
    public static void ChangePlayModule(PlayModuleType type, bool force) { }
    public static void Update() { }
    public static void LateUpdate() { }
    public static void FixedUpdate() { }
    public static void Destroy() { }
    public static void OnBack() { }
    public static void AttachDelegate(string key, GameInterface.dgOnInterface callback) { }
    public static void OnChangePlayer(List<ChangeData> changes) { }
    public static void PlaySound(EffectSoundType type) { }
    public static Player? GetPlayer(E_PLAYER_POSITION role) => default!;
    public static partial class MatchInfo
    {
        public static bool isValid { get; private set; }
        public static GameMode gameMode { get; private set; }
        public static GameSubMode gameSubMode { get; private set; }
        public static bool isLocalGame { get; private set; }
        public static bool isManualGame { get; private set; }
        public static bool isViewGame { get; private set; }
        public static bool isWithDH { get; private set; }
        public static bool isAllStar { get; private set; }
        public static bool isCatcherLead { get; private set; }
        public static bool isAutoPredict { get; private set; }
        public static bool isAutoDefense { get; private set; }
        public static bool isAutoRunning { get; private set; }
        public static bool isAutoTracking { get; private set; }
        public static int inning { get; private set; }
        public static InningType inningType { get; private set; } = default!;
        public static int inningLimit { get; private set; }
        public static int inningScore { get; private set; }
        public static int strikeCount { get; private set; }
        public static int ballCount { get; private set; }
        public static int outCount { get; private set; }
        public static int awayScore { get; private set; }
        public static int homeScore { get; private set; }
        public static Vector2 pitchPos { get; private set; }
        public static float ballReachTime { get; private set; }
        public static Vector2 pitchIndicatorPos { get; private set; }
        public static Vector2 pitchIndicatorStartPos { get; private set; }
        public static BaseType holdBase { get; private set; }
        public static bool isPitchStart { get; private set; }
        public static bool isSwing { get; private set; }
        public static bool isHit { get; private set; }
        public static bool isBuntReady { get; private set; }
        public static Vector3 hitPos { get; private set; }
        public static float LHValue { get; private set; }
        public static float LRValue { get; private set; }
        public static float hitForce { get; private set; }
        public static float impactDistance { get; private set; }
        public static bool hitSlice { get; private set; }
        public static float sliceAngle { get; private set; }
        public static float slicePoint { get; private set; }
        public static batter_swing swingType { get; private set; }
        public static HitResult hitResult { get; private set; } = default!;
        public static TurnResult turnResult { get; private set; }
        public static SwingTiming swingTiming { get; private set; }
        public static bool isContactMiss { get; private set; }
        public static float playerStatusTime { get; private set; }
        public static float pitchAndStealTime { get; private set; }
        public static float changePlayerTime { get; private set; }
        public static float hrModeStartTime { get; private set; }
        public static int remainHoldCount { get; private set; }
        public static bool isMyPause { get; private set; }
        public static bool isOtherPause { get; private set; }
        public static MatchStatus matchStatus { get; private set; }
        public static bool isSteal { get; private set; }
        public static bool isSteal1B { get; private set; }
        public static bool isSteal2B { get; private set; }
        public static bool isSteal3B { get; private set; }
        public static bool isDelayedSteal1B { get; private set; }
        public static bool isDelayedSteal2B { get; private set; }
        public static bool isDelayedSteal3B { get; private set; }
        public static bool isOverLead1B { get; private set; }
        public static bool isOverLead2B { get; private set; }
        public static bool isOverLead3B { get; private set; }
        public static List<PitchingData> listPitching { get; private set; } = [];
        public static bool mainClient { get; private set; }
        public static Vector2 hitIndicatorPos { get; set; }
        public static Vector2 autoTrackingPos { get; private set; }
        public static Vector2 predictionPos { get; set; }
        public static float predictionBoxWidth { get; private set; }
        public static float predictionBoxHeight { get; private set; }
        public static bool isPredictionHit { get; private set; }
        public static GameStateType gameState { get; set; } = default!;
        public static GameSituation gameSituation { get; private set; } = default!;
        public static bool pause { get; set; }
    }
    public static partial class Ball
    {
        public static BallType ballType { get; private set; } = default!;
        public static Vector3 position { get; private set; }
        public static Vector3 zeroPosition { get; private set; }
        public static Vector3 FindPosition(float ratio) => default!;
        public static Vector3 GetImpactPosition(int index) => default!;
    }
    public static partial class Camera
    {
        public static int curViewCameraNo { get; private set; }
        public static bool isActiveName { get; private set; }
    }
    public static partial class MatchFunc
    {
        public static void OnStealThrow() { }
    }
    public static partial class StadiumInfo
    {
        public static bool isValid { get; private set; }
        public static SceneObject? goStadium { get; private set; }
        public static StadiumData? data { get; private set; }
    }
}
