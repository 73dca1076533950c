namespace Ballclub.Vell.Mechanism;

// With an event goes a number. What it means, if anything, is said at the event; EventManager takes bases, roles and flags as such.
// HitRewind and Rewind come only where a hit is shown first and played afterwards (docs/plays.md).

/// <summary>What the match tells the side in the field.</summary>
public enum DEFENSE_EVENT_TYPE
{
    None, Setup, Clear, Reset, SetFormation,
    /// <summary>Flag: the catcher is seen with his gear. A camera behind him hides it.</summary>
    Catcher_Camera_Parts_Set,
    PitcherThrowWait,
    /// <summary>The base that the pitcher throws to instead of the plate.</summary>
    HoldBase,
    Ready2Hit, PitcherThrowMotionStart, PitcherThrowBall, PitcherHoldMotionStart, PitcherThrowEnd, RunnerSteal, Pitching_Catcher_Catch_Ready,
    /// <summary>First or third base, where the catcher throws; without one to the pitcher.</summary>
    Pitching_Catcher_Return,
    StrikeOut, WildPitch, Hit, Hit_Defense_Setup, HitRewind,
    /// <summary>The base that a runner wants. Nobody sends it.</summary>
    RunnerRun,
    /// <summary>The base that a runner has reached.</summary>
    RunnerArrive,
    HomeRun,
    /// <summary>The base, or the relay man, that the player wants the ball thrown to.</summary>
    DefenseBase,
    Update, FixedUpdate, Hit_Pitcher_Reaction, NotOut_Blocked, NotOut_WildPitch
}

/// <summary>What the match tells the batter and the runners.</summary>
public enum OFFENSE_EVENT_TYPE
{
    None,
    /// <summary>Flag: false empties the bases too.</summary>
    Reset,
    /// <summary>The batter's place in the batting order.</summary>
    EnterPitchAndSteal,
    CalcRunnerLead,
    /// <summary>Flag: he throws to a base.</summary>
    PitcherThrowMotionStart,
    EnterThrow,
    /// <summary>The role of a runner who has just come. Nobody does anything about it.</summary>
    RunnerWait,
    /// <summary>Nobody does anything about it.</summary>
    Pitching_End,
    BatterWait, PressBunt, ReleaseBunt, BatterHitCancel, WildPitch, BaseOnBalls, HitByPitch, ThrowEnd, BatterHit, Hit, HitRewind, ChangeBatter2Runner,
    /// <summary>The role of the runner; also with the next one.</summary>
    OnBaseOut,
    OnBaseSafe,
    HomeRun, GroundDouble, Update, FixedUpdate,
    /// <summary>Flag: the batter goes as well.</summary>
    ClearRunner,
    /// <summary>Nobody has to reach his base any more. Who sends it hides everybody himself.</summary>
    DeactivateRunner,
    /// <summary>Flag: the game is over, and nobody has to stand ready for the next pitch.</summary>
    TurnEnd,
    ChangeInning,
    /// <summary>Nobody does anything about it: <see cref="OnBaseOut"/> has told the batter.</summary>
    StrikeOut,
    /// <summary>The role of the runner.</summary>
    OnFlyOut,
    NotOut
}

/// <summary>What the base coaches react to.</summary>
public enum COACH_EVENT_TYPE
{
    Reset, Clear, FixedUpdate, Rewind,
    /// <summary>The uniform of the side at bat; also with the next one.</summary>
    SetupAway,
    SetupHome,
    RunnerLead, BatterReady, PitchEnd, BatterHit, NotOut,
    /// <summary>The base that the pitcher throws to.</summary>
    Hold,
    Steal,
    /// <summary>Flag: it was not caught.</summary>
    CatchFlyBall,
    /// <summary>The base where the ball is going to.</summary>
    StartDefense,
    /// <summary>The base where a throw was missed.</summary>
    DefenseError,
    TurnEnd,
    /// <summary>A <see cref="BaseReachParam"/>.</summary>
    RunnerOut,
    /// <summary>The base.</summary>
    RunnerSafe,
    /// <summary>A <see cref="BaseReachParam"/>.</summary>
    RunnerSafeReach,
    /// <summary>A <see cref="RunDirection"/>: where he was running.</summary>
    RunnerTurn,
    InningEnd, Direction
}

/// <summary>What the umpires are to show, and at which base.</summary>
public enum JUDGE_EVENT_TYPE
{
    Setup, TurnEnd, Reset, PitcherThrowWait, WildPitch, Hit, HitRewind, HoldBase, Steal, HomeRun, FixedUpdate, BaseJudgement, TurnResult,
    InningEnd, DeActive, TimeSign
}
