namespace Ballclub.Vell.Mechanism;

/// <summary>What the match tells the side at bat.</summary>
public enum OFFENSE_EVENT_TYPE
{
    None, Reset, EnterPitchAndSteal, CalcRunnerLead, PitcherThrowMotionStart, EnterThrow, RunnerWait, Pitching_End, BatterWait, PressBunt,
    ReleaseBunt, BatterHitCancel, WildPitch, BaseOnBalls, HitByPitch, ThrowEnd, BatterHit, Hit, HitRewind, ChangeBatter2Runner, OnBaseOut,
    OnBaseSafe, HomeRun, GroundDouble, Update, FixedUpdate, ClearRunner, DeactiveRunner, TurnEnd, ChangeInning, StrikeOut, OnFlyOut, NotOut,
}

/// <summary>Hands the match's events to those on the field.</summary>
public sealed partial class EventManager
{
    public void OnEvent_Offense(OFFENSE_EVENT_TYPE eventType, int param)
    {
        if (eventType == OFFENSE_EVENT_TYPE.BatterWait) Instance.OFFENSE_MANAGER.GetRunner(0)?.batterMotion?.SetHitStepParameter(batter_hitstep.wait);
    }
}
