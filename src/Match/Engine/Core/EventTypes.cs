namespace Ballclub.Vell.Mechanism;

/// <summary>What the match tells the side in the field.</summary>
public enum DEFENSE_EVENT_TYPE
{
    None, Setup, Clear, Reset, SetFormation, Catcher_Camera_Parts_Set, PitcherThrowWait, HoldBase, Ready2Hit, PitcherThrowMotionStart,
    PitcherThrowBall, PitcherHoldMotionStart, PitcherThrowEnd, RunnerSteal, Pitching_Catcher_Catch_Ready, Pitching_Catcher_Return,
    StrikeOut, WildPitch, Hit, Hit_Defense_Setup, HitRewind, RunnerRun, RunnerArrive, HomeRun, DefenseBase, Update, FixedUpdate,
    Hit_Pitcher_Reaction, NotOut_Blocked, NotOut_WildPitch
}

/// <summary>What the match tells the batter and the runners.</summary>
public enum OFFENSE_EVENT_TYPE
{
    None, Reset, EnterPitchAndSteal, CalcRunnerLead, PitcherThrowMotionStart, EnterThrow, RunnerWait, Pitching_End, BatterWait, PressBunt,
    ReleaseBunt, BatterHitCancel, WildPitch, BaseOnBalls, HitByPitch, ThrowEnd, BatterHit, Hit, HitRewind, ChangeBatter2Runner, OnBaseOut,
    OnBaseSafe, HomeRun, GroundDouble, Update, FixedUpdate, ClearRunner, DeactivateRunner, TurnEnd, ChangeInning, StrikeOut, OnFlyOut, NotOut
}

/// <summary>What the base coaches react to.</summary>
public enum COACH_EVENT_TYPE
{
    Reset, Clear, FixedUpdate, Rewind, SetupAway, SetupHome, RunnerLead, BatterReady, PitchEnd, BatterHit, NotOut, Hold, Steal,
    CatchFlyBall, StartDefense, DefenseError, TurnEnd, RunnerOut, RunnerSafe, RunnerSafeReach, RunnerTurn, InningEnd, Direction
}

/// <summary>What the umpires are to show.</summary>
public enum JUDGE_EVENT_TYPE
{
    Setup, TurnEnd, Reset, PitcherThrowWait, WildPitch, Hit, HitRewind, HoldBase, Steal, HomeRun, FixedUpdate, BaseJudgement, TurnResult,
    InningEnd, DeActive, TimeSign
}
