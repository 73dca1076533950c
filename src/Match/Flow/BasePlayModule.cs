using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public abstract partial class BasePlayModule : Module
{
    public const float stealTime = 2, HitHomerunDelayTime = 1;
    public CustomTimer timer { get; private set; } = new();
    public bool enableStealCam { get; set; }
    public bool isApearPitcherAdmission { get; set; }
    public bool isApearBatterAdmission { get; set; }
    protected GameInfo gameInfo { get; private set; } = new();
    protected GameAct gameAct { get; private set; } = default!;
    protected GameSound? gameSound { get; private set; }
    protected GameCamera gameCamera { get; private set; } = default!;
    protected GameDirection? gameDirection { get; private set; }
    protected GameInterface gameInterface { get; private set; } = default!;
    protected Team defenseTeam { get; private set; } = default!;
    protected Team attackTeam { get; private set; } = default!;
    protected Player? pitcher { get; private set; }
    protected Player? batter { get; private set; }
    protected BallManager ballMgr { get; private set; } = new();
    protected PlayerManager playerMgr { get; private set; } = default!;
    protected GameResult gameResult { get; private set; } = new();
    public virtual float GetPlayTime(GameStateType state) => default!;
    public void CheckPicherAdmission() { }
    public void CheckBatterAdmission() { }
    public bool IsEnabledTurnEnd() => default!;
    public void OnRecording() { }
    public void OnRecording_Defender() { }
    public void OnRecording_Runner(out bool isForceOut, out bool isAdvance, out int outRunners, out int runs) { isForceOut = default!; isAdvance = default!; outRunners = default!; runs = default!; }
    public void OnRecording_Batter(bool isForceOut, bool isAdvance, int outRunners, int runs) { }
    protected virtual void OnEnterWait() { }
    protected virtual void OnUpdateWait() { }
    protected virtual void OnExitWait() { }
    protected virtual void OnEnterStadiumInfo() { }
    protected virtual void OnUpdateStadiumInfo() { }
    protected virtual void OnExitStadiumInfo() { }
    protected virtual void OnEnterTeamIntro() { }
    protected virtual void OnUpdateTeamIntro() { }
    protected virtual void OnExitTeamIntro() { }
    protected virtual void OnEnterDefenseLineupInfo() { }
    protected virtual void OnUpdateDefenseLineupInfo() { }
    protected virtual void OnExitDefenseLineupInfo() { }
    protected virtual void OnEnterAttackLineupInfo() { }
    protected virtual void OnUpdateAttackLineupInfo() { }
    protected virtual void OnExitAttackLineupInfo() { }
    protected virtual void OnEnterPitcherAdmission() { }
    protected virtual void OnUpdatePitcherAdmission() { }
    protected virtual void OnExitPitcherAdmission() { }
    protected virtual void OnEnterBatterAdmission() { }
    protected virtual void OnUpdateBatterAdmission() { }
    protected virtual void OnExitBatterAdmission() { }
    protected virtual void OnEnterPlayerCompare() { }
    protected virtual void OnUpdatePlayerCompare() { }
    protected virtual void OnExitPlayerCompare() { }
    protected virtual void OnEnterReady2Hit() { }
    protected virtual void OnUpdateReady2Hit() { }
    protected virtual void OnExitReady2Hit() { }
    protected virtual void OnEnterThrowWait() { }
    protected virtual void OnUpdateThrowWait() { }
    protected virtual void OnExitThrowWait() { }
    protected virtual void OnEnterThrowRelease() { }
    protected virtual void OnUpdateThrowRelease() { }
    protected virtual void OnExitThrowRelease() { }
    protected virtual void OnEnterThrowStart() { }
    protected virtual void OnUpdateThrowStart() { }
    protected virtual void OnExitThrowStart() { }
    protected virtual void OnEnterThrow() { }
    protected virtual void OnUpdateThrow() { }
    protected virtual void OnExitThrow() { }
    protected virtual void OnEnterHit() { }
    protected virtual void OnUpdateHit() { }
    protected virtual void OnExitHit() { }
    protected virtual void OnEnterThrowEnd() { }
    protected virtual void OnUpdateThrowEnd() { }
    protected virtual void OnExitThrowEnd() { }
    protected virtual void OnEnterThrowWildPitch() { }
    protected virtual void OnUpdateThrowWildPitch() { }
    protected virtual void OnExitThrowWildPitch() { }
    protected virtual void OnEnterHold() { }
    protected virtual void OnUpdateHold() { }
    protected virtual void OnExitHold() { }
    protected virtual void OnEnterTurnEnd() { }
    protected virtual void OnUpdateTurnEnd() { }
    protected virtual void OnExitTurnEnd() { }
    protected virtual void OnEnterControl() { }
    protected virtual void OnUpdateControl() { }
    protected virtual void OnExitControl() { }
    protected virtual void OnEnterHomeRun() { }
    protected virtual void OnUpdateHomeRun() { }
    protected virtual void OnExitHomeRun() { }
    protected virtual void OnEnterScore() { }
    protected virtual void OnUpdateScore() { }
    protected virtual void OnExitScore() { }
    protected virtual void OnEnterChangeInning() { }
    protected virtual void OnUpdateChangeInning() { }
    protected virtual void OnExitChangeInning() { }
    protected virtual void OnEnterChangeInningEnd() { }
    protected virtual void OnUpdateChangeInningEnd() { }
    protected virtual void OnExitChangeInningEnd() { }
    protected virtual void OnEnterChangePlayer() { }
    protected virtual void OnUpdateChangePlayer() { }
    protected virtual void OnExitChangePlayer() { }
    protected virtual void OnEnterPause() { }
    protected virtual void OnUpdatePause() { }
    protected virtual void OnExitPause() { }
    protected virtual void OnEnterGameEnd() { }
    protected virtual void OnUpdateGameEnd() { }
    protected virtual void OnExitGameEnd() { }
    protected virtual void OnEnterGameExit() { }
    protected virtual void OnUpdateGameExit() { }
    protected virtual void OnExitGameExit() { }
    protected virtual void OnEnterNotOut() { }
    protected virtual void OnUpdateNotOut() { }
    protected virtual void OnExitNotOut() { }
}
