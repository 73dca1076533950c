using System.Numerics;

namespace Ballclub.Match;

/// <summary>The one running match, as screens, cameras and messages see it. Between matches there is none.</summary>
public static class Instance
{
    public static DataManager? dataMgr { get; set; }
    public static GameManager? gameMgr { get; private set; }
    public static MatchProtocol? matchProtocol { get; private set; }
    public static RescLoader? rescLoader { get; private set; }

    public static GameInfo? gameInfo => gameMgr?.gameInfo;
    public static GameInterface? gameInterface => gameMgr?.gameInterface;
    public static PlayModuleType playModuleType => gameMgr?.curModuleType ?? PlayModuleType.Max;
    public static bool isNetworkGame => gameMgr is { isNetworkGame: true };
    public static GameScoreboard? gameScore => gameInfo?.gameScore;
    public static Team? attackTeam => gameMgr?.attackTeam;
    public static Team? defenseTeam => gameMgr?.defenseTeam;
    public static Team? awayTeam => gameMgr?.awayTeam;
    public static Team? homeTeam => gameMgr?.homeTeam;
    public static bool isLoading => rescLoader is { isDone: false };

    /// <summary>Makes the match of this set-up. Without a loader its parts are loaded in one go.</summary>
    public static bool Initialize(DataManager dataMgr, RescLoader? loader)
    {
        Instance.dataMgr = dataMgr;
        gameMgr = new GameManager();
        matchProtocol = new MatchProtocol(gameMgr);
        rescLoader = loader ?? new RescLoader();
        var level = dataMgr.setInfo.gameLevel;
        GameConfigTBL.SetLevel(level);
        AIPitcherPlayTBL.SetLevel(level);
        AIBatterPlayTBL.SetLevel(level);
        AIRunnerTBL.SetLevel(level);
        AIPitcherPlayTBL.SetUserLevel(GameLevel.User);
        AIBatterPlayTBL.SetUserLevel(GameLevel.User);
        AIRunnerTBL.SetUserLevel(GameLevel.User);
        return gameMgr.Initialize(dataMgr);
    }

    public static bool Loading() => rescLoader?.Loading() ?? false;

    /// <summary>Everything is loaded: the first module takes over, then the state that the match has reached already.</summary>
    public static void LoadMatch01(Func<PlayModuleType, IModuleUI?>? getModuleUI)
    {
        if (gameMgr == null || dataMgr == null) return;
        gameMgr.gameModuleUI.onGetModuleUI = getModuleUI;
        ChangePlayModule(dataMgr.moduleType, true);
        gameMgr.gameInfo.SetMainClient(gameMgr.isLocalGame);
        OnLinkProtocol();
        dataMgr.gameLoader?.ApplyMatchGame(gameMgr);
    }

    /// <summary>Where a server keeps the match, its requests and answers go through the keeper.</summary>
    public static void OnLinkProtocol()
    {
        if (gameMgr != null && dataMgr?.gameMode is GameMode.Campaign or GameMode.Season or GameMode.Pvp) MatchLink.BindKeeper?.Invoke();
    }

    public static void ChangePlayModule(PlayModuleType type, bool force) => gameMgr?.ChangeModule(type, force);

    public static void Update()
    {
        if (!isLoading) gameMgr?.Update();
    }

    public static void LateUpdate()
    {
        if (!isLoading) gameMgr?.LateUpdate();
    }

    public static void FixedUpdate()
    {
        if (!isLoading) gameMgr?.FixedUpdate();
    }

    public static void Destroy()
    {
        gameMgr?.Destroy();
        (dataMgr, gameMgr, matchProtocol, rescLoader) = (null, null, null, null);
    }

    /// <summary>The back key: a match on this machine may be paused, one with a second client only left.</summary>
    public static void OnBack()
    {
        if (isNetworkGame) gameInterface?.OnGameExit();
        else gameInterface?.OnGamePause();
    }

    public static void AttachDelegate(string key, GameInterface.dgOnInterface callback) => gameInterface?.AttachDelegate(key, callback);
    public static void OnChangePlayer(List<ChangeData> changes) => gameInterface?.OnChangePlayerComplete(changes);
    public static void PlaySound(EffectSoundType type) => gameMgr?.gameSound?.PlaySound(type);
    public static Player? GetPlayer(E_PLAYER_POSITION role) => gameMgr?.playerMgr.GetPlayer(role);

    /// <summary>What is known of the match. Ask only while one runs; the first three also answer without.</summary>
    public static class MatchInfo
    {
        static GameManager match => gameMgr!;
        static GameInfo info => gameMgr!.gameInfo;
        static GameAct.Batting batting => gameMgr!.gameAct.batting;

        public static bool isValid => gameInfo != null;
        /// <summary>Max without a match.</summary>
        public static GameMode gameMode => dataMgr?.gameMode ?? GameMode.Max;
        public static GameSubMode gameSubMode => dataMgr?.gameSubMode ?? GameSubMode.None;

        public static bool isLocalGame => match.isLocalGame;
        public static bool isManualGame => match.isManualGame;
        public static bool isViewGame => match.isViewGame;
        public static bool isWithDH => match.isWithDH;
        public static bool isAllStar => match.isAllStar;
        public static bool isCatcherLead => match.isCatcherLead;
        public static bool isAutoPredict => match.isAutoPredict;
        public static bool isAutoDefense => match.isAutoDefense;
        public static bool isAutoRunning => match.isAutoRunning;
        /// <summary>Whatever the player has set.</summary>
        public static bool isAutoTracking => false;

        public static int inning => info.inning;
        public static InningType inningType => info.inningType;
        public static int inningLimit => info.inningLimit;
        public static int inningScore => info.inningScore;
        public static int strikeCount => info.strikeCount;
        public static int ballCount => info.ballCount;
        public static int outCount => info.outCount;
        public static int awayScore => info.awayScore;
        public static int homeScore => info.homeScore;

        public static Vector2 pitchPos => info.pitchPos;
        public static float ballReachTime => info.ballReachTime;
        public static Vector2 pitchIndicatorPos => info.pitchIndicatorPos;
        public static Vector2 pitchIndicatorStartPos => info.pitchIndicatorStartPos;
        public static bool isPitchStart => info.isPitchStart;
        public static List<PitchingData> listPitching => info.listPitching;
        public static BaseType holdBase => info.holdBase;
        public static int remainHoldCount => info.remainHoldCount;

        public static bool isSwing => info.isSwing;
        public static bool isHit => info.isHit;
        public static bool isBuntReady => info.isBuntReady;
        public static bool isContactMiss => info.isContactMiss;
        public static batter_swing swingType => info.swingType;
        public static SwingTiming swingTiming => info.swingTiming;
        public static HitResult hitResult => info.hitResult;
        public static TurnResult turnResult => info.turnResult;
        public static Vector3 hitPos => info.hitPos;
        public static float LHValue => info.LHValue;
        public static float LRValue => info.LRValue;
        public static float hitForce => info.hitForce;
        public static float impactDistance => info.impactDistance;
        public static bool hitSlice => info.hitSlice;
        public static float sliceAngle => info.sliceAngle;
        public static float slicePoint => info.slicePoint;

        public static bool isSteal => info.isSteal;
        public static bool isSteal1B => info.steal1Bto2B;
        public static bool isSteal2B => info.steal2Bto3B;
        public static bool isSteal3B => info.steal3BtoHB;
        public static bool isDelayedSteal1B => info.delayedSteal1Bto2B;
        public static bool isDelayedSteal2B => info.delayedSteal2Bto3B;
        public static bool isDelayedSteal3B => info.delayedSteal3BtoHB;
        public static bool isOverLead1B => info.isOverLead1B;
        public static bool isOverLead2B => info.isOverLead2B;
        public static bool isOverLead3B => info.isOverLead3B;

        public static float playerStatusTime => info.playerStatusTime;
        public static float pitchAndStealTime => info.pitchAndStealTime;
        public static float changePlayerTime => info.changePlayerTime;
        public static float hrModeStartTime => info.hrModeStartTime;
        public static bool isMyPause => info.isMyPause;
        public static bool isOtherPause => info.isOtherPause;
        public static MatchStatus matchStatus => info.matchStatus;
        public static bool mainClient => info.mainClient;

        public static Vector2 hitIndicatorPos { get => batting.hitIndicatorPos; set => batting.SetHitIndicatorPos(value); }
        public static Vector2 autoTrackingPos => batting.autoTrackingPos;
        public static Vector2 predictionPos { get => batting.predictionZone.centerPos; set => batting.SetPredictionPos(value); }
        public static float predictionBoxWidth => batting.predictionZone.fWidth;
        public static float predictionBoxHeight => batting.predictionZone.fHeight;
        public static bool isPredictionHit => batting.isPredictionHit;

        public static GameStateType gameState { get => match.GetGameState(); set => match.SetGameState(value); }
        public static GameSituation gameSituation => match.gameSituation;
        /// <summary>The plain flag; a match with a second client goes on in spite of it.</summary>
        public static bool pause { get => info.pause; set => match.gameInterface.OnPause(value); }
    }

    public static class Ball
    {
        static BallManager ball => gameMgr!.ballMgr;

        public static BallType ballType => ball.ballType;
        public static Vector3 position => ball.GetBallPos();
        /// <summary>Where the pitch crosses the plate; z is 0.</summary>
        public static Vector3 zeroPosition => new(ball.splineZeroPos, 0);
        public static Vector3 FindPosition(float ratio) => ball.splineBall?.FindPosition(ratio) ?? default;
        public static Vector3 GetImpactPosition(int index) => ball.ballPhysics?.GetImpactPosition(index) ?? default;
    }

    public static class Camera
    {
        public static int curViewCameraNo => GameCamera.Inst.curViewCameraNO;
        public static bool isActiveName => GameCamera.Inst.isActiveName;
    }

    public static class MatchFunc
    {
        public static void OnStealThrow() => gameInterface?.OnStealThrow();
    }

    public static class StadiumInfo
    {
        public static bool isValid => gameMgr?.stadiumMgr != null;
        public static SceneObject? goStadium => gameMgr?.stadiumMgr?.stadiumObject;
        public static StadiumData? data => gameMgr?.stadiumMgr?.stadiumData;
    }
}
