using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// Turns the states of a match into what happens in them. Each state has a handler for its beginning, each tick and its
/// end; they stand by topic in the files beside this one. Here is what all states share: speed, clock and dispatch.
/// </summary>
public abstract partial class BasePlayModule : Module
{
    /// <summary>Seconds for which a steal keeps its own camera, and how long an ordinary home run is watched.</summary>
    public const float stealTime = 2, HitHomerunDelayTime = 1;

    /// <summary>Time in this state. A handler that stops it ends the updates of the state until somebody asks for the next.</summary>
    public CustomTimer timer { get; } = new();
    public bool enableStealCam { get; set; }
    /// <summary>Whether pitcher and batter have been introduced in this turn.</summary>
    public bool isApearPitcherAdmission { get; set; }
    public bool isApearBatterAdmission { get; set; }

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
    protected static GameResult gameResult => Instance.dataMgr!.gameResult;

    protected static bool isBatterLeft => batter is { isLeftHand: true };
    protected static bool isPitcherLeft => pitcher is { isLeftHand: true };
    protected static bool isHomeFielding => defenseTeam.fieldType == FieldType.Home;

    protected static void Offense(OFFENSE_EVENT_TYPE type, int param = -1) => Engine.EVENT_MANAGER.OnEvent_Offense(type, param);
    protected static void Defense(DEFENSE_EVENT_TYPE type, int param = -1) => Engine.EVENT_MANAGER.OnEvent_Defense(type, param);
    protected static void Coach(COACH_EVENT_TYPE type, int param = -1) => Engine.EVENT_MANAGER.OnEvent_Coach(type, param);
    protected static void Umpires(JUDGE_EVENT_TYPE type, MBaseType place = MBaseType.None, bool isOut = false) => Engine.EVENT_MANAGER.OnEvent_Judgement(type, place, isOut);

    public override PlayModuleType GetModuleType() => PlayModuleType.None;

    /// <summary>Seconds that a state lasts, where it lasts a time.</summary>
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
        GameStateType.ThrowEnd => gameInfo.hitResult == HitResult.StrikeOut && gameInfo.outCount < 3 ? 2 : 1.7f,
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

    /// <summary>The state has lasted its time.</summary>
    protected bool IsOver(GameStateType state) => timer.Time > GetPlayTime(state);

    /// <summary>Asks for the next state when this one has lasted its time.</summary>
    protected void HandOver(GameStateType state, GameStateType next, bool isStopping = false)
    {
        if (!IsOver(state)) return;
        if (isStopping) timer.Active = false;
        match.SetGameState(next);
    }

    /// <summary>What the commentators have still to tell in this state.</summary>
    CommentarySituation untold;

    /// <summary>For what has time: they finish their sentence first.</summary>
    protected void Tell(CommentarySituation situation) => untold = gameSound.PlayCommentary(situation) ? CommentarySituation.None : situation;

    public override void OnEnter(GameStateType state)
    {
        untold = CommentarySituation.None;
        Time.Scale = GameSetting.isInGameSpeed3X ? 3 : CalcTimeScale(state);
        timer.Active = true;
        // What a hit or a steal has staged goes on into the play.
        if (state is not (GameStateType.Control or GameStateType.Score)) gameDirection.Clear();
        match.gameJumper.SetSkipDelayTime();
        match.skillMgr.CountDown(state);
        switch (state)
        {
            case GameStateType.StartWait or GameStateType.Wait: OnEnterWait(); break;
            case GameStateType.StadiumIntro: OnEnterStadiumInfo(); break;
            case GameStateType.TeamIntro: OnEnterTeamIntro(); break;
            case GameStateType.DefenseLineupInfo: OnEnterDefenseLineupInfo(); break;
            case GameStateType.AttackLineupInfo: OnEnterAttackLineupInfo(); break;
            case GameStateType.PitcherAdmission: OnEnterPitcherAdmission(); break;
            case GameStateType.BatterAdmission: OnEnterBatterAdmission(); break;
            case GameStateType.PlayerCompare: OnEnterPlayerCompare(); break;
            case GameStateType.Ready2Hit: OnEnterReady2Hit(); break;
            case GameStateType.ThrowWait: OnEnterThrowWait(); break;
            case GameStateType.ThrowRelease: OnEnterThrowRelease(); break;
            case GameStateType.ThrowStart: OnEnterThrowStart(); break;
            case GameStateType.Throw: OnEnterThrow(); break;
            case GameStateType.Hit: OnEnterHit(); break;
            case GameStateType.ThrowEnd: OnEnterThrowEnd(); break;
            case GameStateType.ThrowWildPitch: OnEnterThrowWildPitch(); break;
            case GameStateType.Hold: OnEnterHold(); break;
            case GameStateType.TurnEnd: OnEnterTurnEnd(); break;
            case GameStateType.Control: OnEnterControl(); break;
            case GameStateType.HomeRun: OnEnterHomeRun(); break;
            case GameStateType.Score: OnEnterScore(); break;
            case GameStateType.ChangeInning: OnEnterChangeInning(); break;
            case GameStateType.ChangeInningEnd: OnEnterChangeInningEnd(); break;
            case GameStateType.ChangePlayer: OnEnterChangePlayer(); break;
            case GameStateType.Pause: OnEnterPause(); break;
            case GameStateType.GameEnd: OnEnterGameEnd(); break;
            case GameStateType.GameExit: OnEnterGameExit(); break;
            case GameStateType.NotOut: OnEnterNotOut(); break;
        }
    }

    public override void OnUpdate(GameStateType state)
    {
        if (!timer.Active) return;
        timer.AddDeltaTime();
        if (untold != CommentarySituation.None) Tell(untold);
        switch (state)
        {
            case GameStateType.StartWait or GameStateType.Wait: OnUpdateWait(); break;
            case GameStateType.StadiumIntro: OnUpdateStadiumInfo(); break;
            case GameStateType.TeamIntro: OnUpdateTeamIntro(); break;
            case GameStateType.DefenseLineupInfo: OnUpdateDefenseLineupInfo(); break;
            case GameStateType.AttackLineupInfo: OnUpdateAttackLineupInfo(); break;
            case GameStateType.PitcherAdmission: OnUpdatePitcherAdmission(); break;
            case GameStateType.BatterAdmission: OnUpdateBatterAdmission(); break;
            case GameStateType.PlayerCompare: OnUpdatePlayerCompare(); break;
            case GameStateType.Ready2Hit: OnUpdateReady2Hit(); break;
            case GameStateType.ThrowWait: OnUpdateThrowWait(); break;
            case GameStateType.ThrowRelease: OnUpdateThrowRelease(); break;
            case GameStateType.ThrowStart: OnUpdateThrowStart(); break;
            case GameStateType.Throw: OnUpdateThrow(); break;
            case GameStateType.Hit: OnUpdateHit(); break;
            case GameStateType.ThrowEnd: OnUpdateThrowEnd(); break;
            case GameStateType.ThrowWildPitch: OnUpdateThrowWildPitch(); break;
            case GameStateType.Hold: OnUpdateHold(); break;
            case GameStateType.TurnEnd: OnUpdateTurnEnd(); break;
            case GameStateType.Control: OnUpdateControl(); break;
            case GameStateType.HomeRun: OnUpdateHomeRun(); break;
            case GameStateType.Score: OnUpdateScore(); break;
            case GameStateType.ChangeInning: OnUpdateChangeInning(); break;
            case GameStateType.ChangeInningEnd: OnUpdateChangeInningEnd(); break;
            case GameStateType.ChangePlayer: OnUpdateChangePlayer(); break;
            case GameStateType.Pause: OnUpdatePause(); break;
            case GameStateType.GameEnd: OnUpdateGameEnd(); break;
            case GameStateType.GameExit: OnUpdateGameExit(); break;
            case GameStateType.NotOut: OnUpdateNotOut(); break;
        }
    }

    public override void OnExit(GameStateType state)
    {
        switch (state)
        {
            case GameStateType.StartWait or GameStateType.Wait: OnExitWait(); break;
            case GameStateType.StadiumIntro: OnExitStadiumInfo(); break;
            case GameStateType.TeamIntro: OnExitTeamIntro(); break;
            case GameStateType.DefenseLineupInfo: OnExitDefenseLineupInfo(); break;
            case GameStateType.AttackLineupInfo: OnExitAttackLineupInfo(); break;
            case GameStateType.PitcherAdmission: OnExitPitcherAdmission(); break;
            case GameStateType.BatterAdmission: OnExitBatterAdmission(); break;
            case GameStateType.PlayerCompare: OnExitPlayerCompare(); break;
            case GameStateType.Ready2Hit: OnExitReady2Hit(); break;
            case GameStateType.ThrowWait: OnExitThrowWait(); break;
            case GameStateType.ThrowRelease: OnExitThrowRelease(); break;
            case GameStateType.ThrowStart: OnExitThrowStart(); break;
            case GameStateType.Throw: OnExitThrow(); break;
            case GameStateType.Hit: OnExitHit(); break;
            case GameStateType.ThrowEnd: OnExitThrowEnd(); break;
            case GameStateType.ThrowWildPitch: OnExitThrowWildPitch(); break;
            case GameStateType.Hold: OnExitHold(); break;
            case GameStateType.TurnEnd: OnExitTurnEnd(); break;
            case GameStateType.Control: OnExitControl(); break;
            case GameStateType.HomeRun: OnExitHomeRun(); break;
            case GameStateType.Score: OnExitScore(); break;
            case GameStateType.ChangeInning: OnExitChangeInning(); break;
            case GameStateType.ChangeInningEnd: OnExitChangeInningEnd(); break;
            case GameStateType.ChangePlayer: OnExitChangePlayer(); break;
            case GameStateType.Pause: OnExitPause(); break;
            case GameStateType.GameEnd: OnExitGameEnd(); break;
            case GameStateType.GameExit: OnExitGameExit(); break;
            case GameStateType.NotOut: OnExitNotOut(); break;
        }
    }
}
