using Ballclub.Platform.Input;
using Ballclub.Registry;
using Ballclub.Vell.Mechanism;
using Ballclub.Vell.Model;

namespace Ballclub.Match;

/// <summary>
/// The hub of the running match: it makes and owns all that belongs to it, drives it each frame and tick, and answers who
/// bats, who is in the field and which module plays. <see cref="TheMatch"/> creates and ends it.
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
    /// <summary>The play-by-play log, and what of it is still to be sent.</summary>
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

    /// <summary>What each play has led to, and what has gone wrong.</summary>
    public MatchTrace trace { get; } = new();
    public MatchWatch watch { get; }

    /// <summary>How far a finger moves the aim of the pitcher and the guess of the batter.</summary>
    public float stickMoveRate_P { get; } = 0.8f;
    public float stickMoveRate_B { get; } = 1;

    /// <summary>Runs from the start of a delivery until the next pitch. The engine notes it when the ball is hit, and nobody asks for that.</summary>
    public CustomTimer FromPitcherThrowTimer { get; } = new();

    // --- Who plays, and how

    public Team attackTeam => gameInfo.inningType == InningType.Bottom ? homeTeam : awayTeam;
    public Team defenseTeam => gameInfo.inningType == InningType.Bottom ? awayTeam : homeTeam;
    public PlayModuleType curModuleType => gameModule.moduleType;
    public bool isViewGame => curModuleType is PlayModuleType.SingleView or PlayModuleType.NetView;
    public bool isManualGame => curModuleType is PlayModuleType.SinglePlay or PlayModuleType.NetPlay or PlayModuleType.CampaignSinglePlay
        or PlayModuleType.CampaignSinglePitcher or PlayModuleType.CampaignSingleBatter or PlayModuleType.SeasonSinglePlay or PlayModuleType.PvpSinglePlay;
    /// <summary>The same two meet again and again, with empty bases.</summary>
    public bool isPractice => curModuleType is PlayModuleType.CampaignSinglePitcher or PlayModuleType.CampaignSingleBatter;
    /// <summary>Nobody plays: the picture may leave the ball where nothing can happen, and there is time for what happens between two pitches.</summary>
    public bool isWatched => !attackTeam.isControl && !defenseTeam.isControl;
    public bool isWithDH => gameInfo.isWithDH;
    public bool isAllStar => gameInfo.isAllStar;
    // Practice at bat or on the mound has no controls for the rest of the play.
    public bool isAutoDefense => isLocalGame && (GameSetting.isPlayOptionAutoDefense || curModuleType == PlayModuleType.CampaignSinglePitcher);
    public bool isAutoRunning => isLocalGame && (GameSetting.isPlayOptionAutoRunning || curModuleType == PlayModuleType.CampaignSingleBatter);
    public bool pause => isLocalGame && gameInfo.pause;

    // --- Beginning and end

    /// <summary>Makes the match. Its first module comes later, when everything is loaded.</summary>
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
        // Last, since players and ball are still asked for above.
        Engine.Destroy();
    }

    // --- Frame and tick: frames are as long as they take, so nothing that the match depends on may be in them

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

    /// <summary>Also while the match is paused.</summary>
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

    /// <summary>The old scene is cleared away and the next one not set up yet, for a tick or until a server has answered. Nobody should see it.</summary>
    public bool isBetweenScenes => gameState is { state: GameStateType.ChangeInningEnd } or { nextState: GameStateType.ChangePlayer }
        || gameState.state == GameStateType.Pause && gameInfo is { isOtherPause: true, isMyPause: false };

    public void SetGameState(GameStateType state, bool force = false)
    {
        // Sides change on the way out of ChangeInning, so nothing may pass its end by.
        if (gameState.state == GameStateType.ChangeInning && state != GameStateType.ChangeInningEnd) gameState.SetState(GameStateType.ChangeInningEnd, true);
        if (state is GameStateType.ThrowStart or GameStateType.Ready2Hit && attackTeam.curBatter != null)
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.BatterWait);
        gameState.SetState(state, force);
        gameJumper.SetSkipState(false);
    }

    /// <summary>Unforced, module and screens change together when the turn is over.</summary>
    public void ChangeModule(PlayModuleType type, bool force)
    {
        gameModule.Change(type, force, gameState.state);
        gameModuleUI.Change(type, force, gameState.state);
    }

    /// <summary>Everybody and the ball where the next pitch finds them.</summary>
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

    /// <summary>A half inning has begun: the light goes on by a step.</summary>
    public void ChangeInning(InningType half, bool force)
    {
        awayTeam.isPitcherChange = homeTeam.isPitcherChange = false;
        Graphics.Change(GetEnvStepValue(gameInfo.inning, half), -1, force);
    }

    public static int GetEnvStepValue(int inning, InningType half) => inning * 2 - 2 + (half == InningType.Bottom ? 1 : 0);

    // --- People

    /// <summary>Works out anew what everybody can do. Where scores are balanced, a trailing computer side gets help.</summary>
    public void RefreshPlayerStatus()
    {
        int lead = -gameInfo.battingLead;
        bool isHelped = gameInfo.isCorrectionScore && lead < 0;
        Refresh(attackTeam.batters, attackTeam.isAI ? Row(CorrectionScoreBalanceTBL.Type.Batter) : null);
        Refresh(attackTeam.pitchers, null);
        Refresh(defenseTeam.batters, defenseTeam.isAI ? Row(CorrectionScoreBalanceTBL.Type.Defender) : null);
        Refresh(defenseTeam.pitchers, defenseTeam.isAI ? Row(CorrectionScoreBalanceTBL.Type.Pitcher) : null);

        CorrectionScoreBalanceData? Row(CorrectionScoreBalanceTBL.Type kind) => isHelped ? CorrectionScoreBalanceTBL.GetData(-lead, kind) : null;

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

    /// <summary>A camera asks for shadows as far as it needs them; 0 is the usual distance.</summary>
    public void SetShadowDistance(float distance)
    {
        if (GameSetting.quality != GraphicQualityType.High) return;
        defShaderDistance ??= Screen.ShadowDistance;
        Screen.ShadowDistance = distance > 0 ? distance : defShaderDistance.Value;
    }
}
