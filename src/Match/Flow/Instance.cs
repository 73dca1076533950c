using System.Numerics;

namespace Ballclub.Match;

/// <summary>The running match, for screens, cameras and messages. Between two matches there is none.</summary>
public static partial class Instance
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

    /// <summary>Creates the match from its set-up. Without a loader, all its parts are loaded in one call.</summary>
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

    /// <summary>
    /// Called when everything is loaded. Starts the first module, then restores the state that the match has already reached.
    /// </summary>
    public static void LoadMatch01(Func<PlayModuleType, IModuleUI?>? getModuleUI)
    {
        if (gameMgr == null || dataMgr == null) return;
        gameMgr.gameModuleUI.onGetModuleUI = getModuleUI;
        ChangePlayModule(dataMgr.moduleType, true);
        gameMgr.gameInfo.SetMainClient(gameMgr.isLocalGame);
        OnLinkProtocol();
        dataMgr.gameLoader?.ApplyMatchGame(gameMgr);
    }

    /// <summary>If a server keeps the match, its requests and answers go through the <see cref="GameKeeper"/>.</summary>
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

    /// <summary>Reacts to the back key. A match on this machine can be paused, one with a second client can only be left.</summary>
    public static void OnBack()
    {
        if (isNetworkGame) gameInterface?.OnGameExit();
        else gameInterface?.OnGamePause();
    }

    public static void AttachDelegate(string key, GameInterface.dgOnInterface callback) => gameInterface?.AttachDelegate(key, callback);
    public static void PlaySound(EffectSoundType type) => gameMgr?.gameSound?.PlaySound(type);
    public static Player? GetPlayer(E_PLAYER_POSITION role) => gameMgr?.playerMgr.GetPlayer(role);

    /// <summary>Facts about the match. Except for the mode and its kind, they are only available while a match is running.</summary>
    public static partial class MatchInfo
    {
        static GameManager match => gameMgr!;
        static GameInfo info => gameMgr!.gameInfo;
        static GameAct.Batting batting => gameMgr!.gameAct.batting;

        /// <summary>Max if there is no match.</summary>
        public static GameMode gameMode => dataMgr?.gameMode ?? GameMode.Max;
        public static GameSubMode gameSubMode => dataMgr?.gameSubMode ?? GameSubMode.None;

        public static bool isManualGame => match.isManualGame;
        public static bool isAutoDefense => match.isAutoDefense;
        /// <summary>Always false, whatever the player has set.</summary>
        public static bool isAutoTracking => false;

        public static int inning => info.inning;
        public static HitResult hitResult => info.hitResult;

        public static bool isSteal => info.isSteal;

        public static Vector2 hitIndicatorPos { get => batting.hitIndicatorPos; set => batting.SetHitIndicatorPos(value); }
        public static Vector2 autoTrackingPos => batting.autoTrackingPos;
        public static Vector2 predictionPos { get => batting.predictionZone.centerPos; set => batting.SetPredictionPos(value); }
        public static float predictionBoxWidth => batting.predictionZone.fWidth;
        public static float predictionBoxHeight => batting.predictionZone.fHeight;
        public static bool isPredictionHit => batting.isPredictionHit;

        public static GameStateType gameState { get => match.GetGameState(); set => match.SetGameState(value); }
        /// <summary>Only the flag. A match with a second client goes on in spite of it.</summary>
        public static bool pause { get => info.pause; set => match.gameInterface.OnPause(value); }
    }

    public static partial class Ball
    {
        static BallManager ball => gameMgr!.ballMgr;

        public static BallType ballType => ball.ballType;
        public static Vector3 position => ball.GetBallPos();
        /// <summary>Where the pitch crosses the plate. Z is 0.</summary>
        public static Vector3 zeroPosition => new(ball.splineZeroPos, 0);
    }

    public static partial class StadiumInfo
    {
        public static StadiumData? data => gameMgr?.stadiumMgr?.stadiumData;
    }
}
