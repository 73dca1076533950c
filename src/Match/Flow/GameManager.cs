using Ballclub.Platform.Input;
using Ballclub.Registry;
using Ballclub.Vell.Mechanism;
using Ballclub.Vell.Model;

namespace Ballclub.Match;

/// <summary>
/// The centre of the running match: it creates and owns all its parts, updates them in each frame and tick, and knows who
/// bats, who is in the field and which module is active. <see cref="TheMatch"/> creates and ends it.
/// </summary>
public sealed partial class GameManager
{
    float? defShaderDistance;

    public GameManager()
    {
        IUtility.gameMgr = this;
        watch = new MatchWatch(this);
    }

    // --- What belongs to a match

    public GameInfo gameInfo { get; private set; } = new();
    public GameState gameState { get; private set; } = null!;
    public GameModule gameModule { get; private set; } = null!;
    public GameModuleUI gameModuleUI { get; private set; } = null!;
    public GameInterface gameInterface { get; private set; } = null!;
    public GameAct gameAct { get; private set; } = null!;
    public GameSound gameSound { get; private set; } = null!;
    public GameRecorder gameRecorder { get; private set; } = null!;
    /// <summary>The play-by-play, and its entries that have yet to be sent.</summary>
    public GameSituation gameSituation { get; private set; } = null!;
    public GameSituation sendSituation { get; private set; } = null!;
    public GameKeeper gameKeeper { get; private set; } = null!;
    public GameForceSystem gameForce { get; private set; } = null!;
    public GameJumper gameJumper { get; private set; } = null!;
    public GameMission gameMission { get; private set; } = null!;
    public UserPlayPattern userPlayPattern { get; private set; } = null!;
    public CampaignMission campaignMission { get; private set; } = null!;
    public RescCaching rescCaching { get; private set; } = null!;
    public BallManager ballMgr { get; private set; } = null!;
    public PlayerManager playerMgr { get; private set; } = null!;
    public StadiumManager stadiumMgr { get; private set; } = null!;
    public SkillManager skillMgr { get; private set; } = null!;
    public PlayerHudManager playerHudManager { get; private set; } = null!;
    public GameDirection gameDirection { get; private set; } = null!;
    public GameCamera gameCamera => GameCamera.Inst;
    public Team awayTeam { get; private set; } = null!;
    public Team homeTeam { get; private set; } = null!;

    /// <summary>The results of each play, and the faults that were found.</summary>
    public MatchTrace trace { get; } = new();
    public MatchWatch watch { get; }

    /// <summary>How far the pitcher's target and the batter's guess move when a finger moves.</summary>
    public float stickMoveRate_P { get; } = 0.8f;
    public float stickMoveRate_B { get; } = 1;

    /// <summary>Time since the start of the last delivery. The engine stores it when the ball is hit, but nothing reads that value.</summary>
    public CustomTimer FromPitcherThrowTimer { get; } = new();

    // --- Who plays, and how

    public Team attackTeam => gameInfo.inningType == InningType.Bottom ? homeTeam : awayTeam;
    public Team defenseTeam => gameInfo.inningType == InningType.Bottom ? awayTeam : homeTeam;
    public PlayModuleType curModuleType => gameModule.moduleType;
    public bool isViewGame => curModuleType is PlayModuleType.SingleView or PlayModuleType.NetView;
    public bool isManualGame => curModuleType is PlayModuleType.SinglePlay or PlayModuleType.NetPlay or PlayModuleType.CampaignSinglePlay
        or PlayModuleType.CampaignSinglePitcher or PlayModuleType.CampaignSingleBatter or PlayModuleType.SeasonSinglePlay or PlayModuleType.PvpSinglePlay;
    /// <summary>True if the same two players face each other again and again, with empty bases.</summary>
    public bool isPractice => curModuleType is PlayModuleType.CampaignSinglePitcher or PlayModuleType.CampaignSingleBatter;
    /// <summary>
    /// True if no user plays. Then the camera may leave the ball when nothing can happen, and there is time for scenes
    /// between two pitches.
    /// </summary>
    public bool isWatched => !attackTeam.isControl && !defenseTeam.isControl;
    public bool isWithDH => gameInfo.isWithDH;
    public bool isAllStar => gameInfo.isAllStar;
    // In stages in which the user only bats or only pitches, he has no controls for the rest of the play.
    public bool isAutoDefense => isLocalGame && (GameSetting.isPlayOptionAutoDefense || curModuleType == PlayModuleType.CampaignSinglePitcher);
    public bool isAutoRunning => isLocalGame && (GameSetting.isPlayOptionAutoRunning || curModuleType == PlayModuleType.CampaignSingleBatter);
    public bool pause => isLocalGame && gameInfo.pause;

    /// <summary>
    /// Above 0 if the user is winning, below 0 if he is losing. Runs decide, or in a stage of the campaign its goals, whatever
    /// the score. If neither club is the user's, this is the home club's result, as on the screen.
    /// </summary>
    public int result => campaignMission.lstMission.Count > 0 ? campaignMission.IsSatisfy() ? 1 : -1
        : awayTeam.isMyTeam ? gameInfo.awayScore - gameInfo.homeScore : gameInfo.homeScore - gameInfo.awayScore;

    // --- Beginning and end

    /// <summary>Creates the match. Its first module starts later, when everything is loaded.</summary>
    public bool Initialize(DataManager dataMgr)
    {
        Engine.Initialize();
        ballMgr = Engine.BALL_MANAGER;
        gameInfo = new GameInfo();
        gameInfo.Reset(dataMgr.setInfo);
        gameInfo.ResetHoldCount();
        gameState = new GameState(this);
        awayTeam = new Team(this);
        homeTeam = new Team(this);
        awayTeam.Initialize(dataMgr.teamMgr.awayTeam);
        homeTeam.Initialize(dataMgr.teamMgr.homeTeam);
        gameAct = new GameAct(this);
        gameModule = new GameModule(this);

        gameModuleUI = new GameModuleUI();
        gameForce = new GameForceSystem();
        gameSound = new GameSound();
        gameSound.Initialize();
        GameCamera.onShadowDistance = SetShadowDistance;
        gameCamera.Initialize(this);
        rescCaching = new RescCaching();
        rescCaching.Initialize(dataMgr);
        userPlayPattern = new UserPlayPattern();
        gameDirection = new GameDirection();
        playerMgr = new PlayerManager(this);
        playerMgr.Initialize();

        gameRecorder = new GameRecorder(this);
        gameRecorder.Initialize();
        gameInterface = new GameInterface(this);
        gameInterface.Initialize();
        (gameSituation, sendSituation) = (new GameSituation(), new GameSituation());
        gameSituation.Initialize();
        sendSituation.Initialize();
        gameJumper = new GameJumper(this);
        gameJumper.Initialize();
        skillMgr = new SkillManager(this);
        skillMgr.Initialize(dataMgr.lstCastSkill);
        playerHudManager = new PlayerHudManager(this);
        campaignMission = new CampaignMission(this);
        campaignMission.Initialize(dataMgr.campaignInfo);
        gameMission = dataMgr.gameMission;
        stadiumMgr = new StadiumManager();
        MatchUtility.CalcStrikeZone();
        gameKeeper = new GameKeeper(this);

        Engine.CALLBACK_MANAGER.SetAction(new GameAction(this));
        Engine.CALLBACK_MANAGER.SetSoundPlayAction(new SoundPlay_FromMechanism(this));
        Engine.CALLBACK_MANAGER.SetSender(TheMatch.matchProtocol);
        ballMgr.SetReportCallBack(ActState.OnBallReport);
        Engine.INFO_CONTAINER.stadiumTID = dataMgr.setInfo.stadiumTID;
        Engine.INFO_CONTAINER.isHomeDugOut1B = MatchUtility.IsHomeDugOut1B(dataMgr.setInfo.stadiumTID);
        return true;
    }

    public void Destroy()
    {
        awayTeam.Destroy();
        homeTeam.Destroy();
        rescCaching.Destroy();
        stadiumMgr.Destroy();
        playerMgr.Destroy();
        gameKeeper.Clear();
        gameSituation.Destroy();
        sendSituation.Destroy();
        gameRecorder.Destroy();
        gameCamera.Destroy();
        gameSound.Destroy();
        gameModule.Destroy();
        GameCamera.onShadowDistance = null;
        IUtility.gameMgr = null;
        // This comes last, because the lines above still need players and ball.
        Engine.Destroy();
    }

    // --- Frame and tick. Frames vary in length, so nothing on which the match depends may happen in them

    public void Update()
    {
        if (pause) return;
        ballMgr.Update();
        gameState.Update();
        awayTeam.Update();
        homeTeam.Update();
        gameSound.Update();
        gameJumper.Update();
    }

    /// <summary>This is also called while the match is paused.</summary>
    public void LateUpdate()
    {
        awayTeam.LateUpdate();
        homeTeam.LateUpdate();
        if (!pause) watch.See();
    }

    public void FixedUpdate()
    {
        if (pause) return;
        MatchTick.Run(this);
        if (FromPitcherThrowTimer.Active) FromPitcherThrowTimer.AddDeltaTime();
    }

    // --- States and modules

    public GameStateType GetGameState() => gameState.state;
    public GameStateType GetNextGameState() => gameState.nextState;

    /// <summary>
    /// True if the old scene has been cleared away and the next one isn't ready. This lasts for a tick, or until a server has
    /// answered, and nobody should see it.
    /// </summary>
    public bool isBetweenScenes => gameState is { state: GameStateType.ChangeInningEnd } or { nextState: GameStateType.ChangePlayer }
        || gameState.state == GameStateType.Pause && gameInfo is { isOtherPause: true, isMyPause: false };

    public void SetGameState(GameStateType state, bool force = false)
    {
        // The sides change when ChangeInning ends, so no state may skip that.
        if (gameState.state == GameStateType.ChangeInning && state != GameStateType.ChangeInningEnd) gameState.SetState(GameStateType.ChangeInningEnd, true);
        if (state is GameStateType.ThrowStart or GameStateType.Ready2Hit && attackTeam.curBatter != null)
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.BatterWait);
        gameState.SetState(state, force);
        gameJumper.SetSkipState(false);
    }

    /// <summary>Without <paramref name="force"/>, module and screens change together at the end of the turn.</summary>
    public void ChangeModule(PlayModuleType type, bool force)
    {
        gameModule.Change(type, force, gameState.state);
        gameModuleUI.Change(type, force, gameState.state);
    }

    /// <summary>Puts everybody and the ball in place for the next pitch.</summary>
    public void OnReset()
    {
        FromPitcherThrowTimer.Active = false;
        Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.Reset);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.Reset);
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.Reset);
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.Reset);
        ballMgr.Reset();
        gameAct.shift.OnDefenseFormation();
    }

    /// <summary>Called when a half-inning begins. The light changes by one step.</summary>
    public void ChangeInning(InningType half, bool force)
    {
        awayTeam.isPitcherChange = homeTeam.isPitcherChange = false;
        Graphics.Change(GetEnvStepValue(gameInfo.inning, half), -1, force);
    }

    public static int GetEnvStepValue(int inning, InningType half) => inning * 2 - 2 + (half == InningType.Bottom ? 1 : 0);

    // --- People

    /// <summary>
    /// Calculates all players' abilities anew. If the match balances the score and the side at bat is ahead, the computer's
    /// players are weakened.
    /// </summary>
    public void RefreshPlayerStatus()
    {
        int lead = gameInfo.battingLead;
        Refresh(attackTeam.batters, attackTeam.isAI ? Row(CorrectionScoreBalanceTBL.Type.Batter) : null);
        Refresh(attackTeam.pitchers, null);
        Refresh(defenseTeam.batters, defenseTeam.isAI ? Row(CorrectionScoreBalanceTBL.Type.Defender) : null);
        Refresh(defenseTeam.pitchers, defenseTeam.isAI ? Row(CorrectionScoreBalanceTBL.Type.Pitcher) : null);

        CorrectionScoreBalanceData? Row(CorrectionScoreBalanceTBL.Type kind) => gameInfo.isCorrectionScore && lead > 0 ? CorrectionScoreBalanceTBL.GetData(lead, kind) : null;

        static void Refresh(Player?[] players, CorrectionScoreBalanceData? row)
        {
            foreach (var player in players) player?.playerAttribute?.RefreshAttributes(row);
        }
    }

    public void RefreshPlayerRecord() => ForAll(static player => player.recorder?.RefreshTotalRecord());
    public void RefreshOtherShadow(bool high) => Screen.Shadows = high ? ShadowKind.All : ShadowKind.HardOnly;

    void ForAll(Action<Player> call)
    {
        Each(attackTeam.batters);
        Each(attackTeam.pitchers);
        Each(defenseTeam.batters);
        Each(defenseTeam.pitchers);

        void Each(Player?[] players)
        {
            foreach (var player in players)
                if (player != null) call(player);
        }
    }

    /// <summary>Sets how far away objects have shadows, for cameras that need more than usual. 0 is the usual distance.</summary>
    public void SetShadowDistance(float distance)
    {
        if (GameSetting.quality != GraphicQualityType.High) return;
        defShaderDistance ??= Screen.ShadowDistance;
        Screen.ShadowDistance = distance > 0 ? distance : defShaderDistance.Value;
    }
}
