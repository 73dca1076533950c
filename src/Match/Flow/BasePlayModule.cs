using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Defines what happens in the states of a match. This file contains the list of the states and what they share: speed and
/// clock. Their handlers are in the files beside this one, by topic. Other modules override the handlers that are different
/// for them.
/// </summary>
public abstract partial class BasePlayModule : Module
{
    /// <summary>What happens when a state begins, in each tick of it, and when it ends.</summary>
    readonly record struct Handlers(Action? Enter = null, Action? Update = null, Action? Exit = null);

    readonly Dictionary<GameStateType, Handlers> states;

    /// <summary>Lists the states in the order in which a match reaches them.</summary>
    protected BasePlayModule() => states = new()
    {
        [GameStateType.StartWait] = new(OnEnterWait),
        [GameStateType.Wait] = new(OnEnterWait),
        [GameStateType.StadiumIntro] = new(OnEnterStadiumInfo, OnUpdateStadiumInfo),
        [GameStateType.TeamIntro] = new(OnEnterTeamIntro, OnUpdateTeamIntro),
        [GameStateType.DefenseLineupInfo] = new(OnEnterDefenseLineupInfo, OnUpdateDefenseLineupInfo),
        [GameStateType.AttackLineupInfo] = new(OnEnterAttackLineupInfo, OnUpdateAttackLineupInfo),

        [GameStateType.PitcherAdmission] = new(OnEnterPitcherAdmission, OnUpdatePitcherAdmission, OnExitPitcherAdmission),
        [GameStateType.BatterAdmission] = new(OnEnterBatterAdmission, OnUpdateBatterAdmission, OnExitBatterAdmission),
        [GameStateType.PlayerCompare] = new(OnEnterPlayerCompare, OnUpdatePlayerCompare),

        [GameStateType.Ready2Hit] = new(OnEnterReady2Hit, OnUpdateReady2Hit),
        [GameStateType.ThrowRelease] = new(OnEnterThrowRelease, OnUpdateThrowRelease),
        [GameStateType.ThrowWait] = new(OnEnterThrowWait, OnUpdateThrowWait),
        [GameStateType.Hold] = new(OnEnterHold, OnUpdateHold),
        [GameStateType.ThrowStart] = new(OnEnterThrowStart, OnUpdateThrowStart),
        [GameStateType.Throw] = new(OnEnterThrow, OnUpdateThrow, OnExitThrow),

        [GameStateType.Hit] = new(OnEnterHit, OnUpdateHit, OnExitHit),
        [GameStateType.ThrowEnd] = new(OnEnterThrowEnd, OnUpdateThrowEnd),
        [GameStateType.ThrowWildPitch] = new(OnEnterThrowWildPitch, OnUpdateThrowWildPitch),
        [GameStateType.NotOut] = new(OnEnterNotOut),
        [GameStateType.Control] = new(OnEnterControl, OnUpdateControl),
        [GameStateType.HomeRun] = new(OnEnterHomeRun, OnUpdateHomeRun),
        [GameStateType.Score] = new(OnEnterScore, OnUpdateScore),
        [GameStateType.TurnEnd] = new(OnEnterTurnEnd, OnUpdateTurnEnd, OnExitTurnEnd),

        [GameStateType.ChangeInning] = new(OnEnterChangeInning, OnUpdateChangeInning, OnExitChangeInning),
        [GameStateType.ChangeInningEnd] = new(OnEnterChangeInningEnd, OnUpdateChangeInningEnd, OnExitChangeInningEnd),
        [GameStateType.ChangePlayer] = new(OnEnterChangePlayer, OnUpdateChangePlayer, OnExitChangePlayer),
        [GameStateType.Pause] = new(OnEnterPause),

        [GameStateType.GameEnd] = new(OnEnterGameEnd, OnUpdateGameEnd),
        [GameStateType.GameExit] = new(OnEnterGameExit),
    };

    /// <summary>In seconds: how long a steal keeps its own camera shot, and how long the camera shows an ordinary home run.</summary>
    public const float stealTime = 2, HitHomerunDelayTime = 1;

    /// <summary>
    /// Time in the current state. While somebody plays the ball, it is set to 0 in each tick, so it tells for how long nobody
    /// has played. If a handler stops this clock, the state isn't updated any more until another state is requested.
    /// </summary>
    public CustomTimer timer { get; } = new();
    public bool enableStealCam { get; set; }
    /// <summary>Whether pitcher and batter have been introduced in this turn.</summary>
    public bool isAppearPitcherAdmission { get; set; }
    public bool isAppearBatterAdmission { get; set; }

    protected static GameManager match => gameMgr!;
    protected static GameInfo gameInfo => match.gameInfo;
    protected static GameAct gameAct => match.gameAct;
    protected static GameSound gameSound => match.gameSound;
    protected static GameCamera gameCamera => match.gameCamera;
    protected static GameDirection gameDirection => match.gameDirection;
    protected static GameInterface gameInterface => match.gameInterface;
    protected static Team defenseTeam => match.defenseTeam;
    protected static Team attackTeam => match.attackTeam;
    protected static Player? pitcher => defenseTeam.pitcher;
    protected static Player? batter => attackTeam.curBatter;
    protected static BallManager ballMgr => match.ballMgr;
    protected static PlayerManager playerMgr => match.playerMgr;
    protected static GameResult gameResult => TheMatch.dataMgr!.gameResult;

    protected static bool isBatterLeft => batter is { isLeftHand: true };
    protected static bool isPitcherLeft => pitcher is { isLeftHand: true };
    protected static bool isHomeFielding => defenseTeam.fieldType == FieldType.Home;

    protected static void Offense(OFFENSE_EVENT_TYPE type) => Engine.EVENT_MANAGER.OnEvent_Offense(type);
    protected static void Defense(DEFENSE_EVENT_TYPE type) => Engine.EVENT_MANAGER.OnEvent_Defense(type);
    protected static void Coach(COACH_EVENT_TYPE type) => Engine.EVENT_MANAGER.OnEvent_Coach(type);
    protected static void Umpires(JUDGE_EVENT_TYPE type, MBaseType place = MBaseType.None, bool isOut = false) => Engine.EVENT_MANAGER.OnEvent_Judgement(type, place, isOut);

    public override PlayModuleType GetModuleType() => PlayModuleType.None;

    /// <summary>How many seconds a state lasts, if it has a fixed length.</summary>
    public virtual float GetPlayTime(GameStateType state) => state switch
    {
        GameStateType.Wait => 10,
        GameStateType.StadiumIntro => Staged(IngameDirectionInfo.Direction_StadiumInfo_Time),
        GameStateType.TeamIntro => Staged(IngameDirectionInfo.Direction_TeamInfo_Time),
        GameStateType.DefenseLineupInfo or GameStateType.AttackLineupInfo => 2,
        GameStateType.PitcherAdmission => Staged(IngameDirectionInfo.Direction_PitcherAdmission_Time),
        GameStateType.BatterAdmission => Staged(IngameDirectionInfo.Direction_BatterAdmission_Time),
        GameStateType.PlayerCompare => IngameCommonTBL.GetData(IngameCommonData.VsUser_PlayerInfoTime),
        GameStateType.ThrowWait => 2,
        GameStateType.Hit => 0.7f,
        GameStateType.ThrowEnd => gameInfo is { hitResult: HitResult.StrikeOut, outCount: < 3 } ? 2 : 1.7f,
        GameStateType.Hold => 3,
        GameStateType.Control => IngameCommonTBL.GetData(IngameCommonData.PlayTimeOver),
        GameStateType.TurnEnd => 1,
        GameStateType.HomeRun => Staged(IngameDirectionInfo.Direction_Homerun_Time),
        GameStateType.Score => Staged(IngameDirectionInfo.Direction_Score_Time),
        GameStateType.ChangeInning => Staged(IngameDirectionInfo.Direction_ChangeInning_Time),
        GameStateType.ChangePlayer => Staged(IngameDirectionInfo.Direction_ChangePlayer_Time),
        GameStateType.Pause => Staged(IngameDirectionInfo.Direction_Pause_Time),
        GameStateType.GameEnd => Staged(IngameDirectionInfo.Direction_GameEnd_Time),
        GameStateType.GameExit => Staged(IngameDirectionInfo.Direction_GameExit_Time),
        _ => 0,
    };

    static float Staged(IngameDirectionInfo info) => IngameDirectionInfoTBL.GetPlayTime(info);

    /// <summary>True if the state has lasted its time.</summary>
    protected bool IsOver(GameStateType state) => timer.Time > GetPlayTime(state);

    /// <summary>Requests the next state if this one has lasted its time.</summary>
    protected void HandOver(GameStateType state, GameStateType next, bool isStopping = false)
    {
        if (!IsOver(state)) return;
        if (isStopping) timer.Active = false;
        match.SetGameState(next);
    }

    public override void OnEnter(GameStateType state)
    {
        Time.Scale = GameSetting.isInGameSpeed3X ? 3 : CalcTimeScale(state);
        timer.Active = true;
        // A scene that a hit or a steal has started goes on during the play.
        if (state is not (GameStateType.Control or GameStateType.Score)) gameDirection.Clear();
        match.gameJumper.SetSkipDelayTime();
        match.skillMgr.CountDown(state);
        states.GetValueOrDefault(state).Enter?.Invoke();
    }

    public override void OnUpdate(GameStateType state)
    {
        if (!timer.Active) return;
        timer.AddDeltaTime();
        states.GetValueOrDefault(state).Update?.Invoke();
    }

    public override void OnExit(GameStateType state) => states.GetValueOrDefault(state).Exit?.Invoke();
}
