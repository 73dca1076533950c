namespace Ballclub.Vell.Mechanism;

// Each event has a number as its parameter. If the number means anything, the comment of the event says what. EventManager also takes
// bases, roles and flags. HitRewind and Rewind are only sent if a hit is shown first and played afterwards (docs/plays.md).

/// <summary>Events that the match sends to the team in the field.</summary>
public enum DEFENSE_EVENT_TYPE
{
    None, Setup, Clear, Reset, SetFormation,
    /// <summary>Flag: the catcher's gear is visible. A camera behind him hides it.</summary>
    Catcher_Camera_Parts_Set,
    PitcherThrowWait,
    /// <summary>The base that the pitcher throws to instead of the plate.</summary>
    HoldBase,
    Ready2Hit, PitcherThrowMotionStart, PitcherThrowBall, PitcherHoldMotionStart, PitcherThrowEnd, RunnerSteal, Pitching_Catcher_Catch_Ready,
    /// <summary>The base to which the catcher throws the ball, first or third. Without one he throws it to the pitcher.</summary>
    Pitching_Catcher_Return,
    StrikeOut, WildPitch, Hit, Hit_Defense_Setup, HitRewind,
    /// <summary>The base that a runner wants to reach. This event is never sent.</summary>
    RunnerRun,
    /// <summary>The base that a runner has reached.</summary>
    RunnerArrive,
    HomeRun,
    /// <summary>The base, or the relay man, that the player wants the ball thrown to.</summary>
    DefenseBase,
    Update, FixedUpdate, Hit_Pitcher_Reaction, NotOut_Blocked, NotOut_WildPitch
}

/// <summary>Events that the match sends to the batter and the runners.</summary>
public enum OFFENSE_EVENT_TYPE
{
    None,
    /// <summary>Flag: false empties the bases too.</summary>
    Reset,
    /// <summary>The batter's place in the batting order.</summary>
    EnterPitchAndSteal,
    CalcRunnerLead,
    /// <summary>Flag: the pitcher throws to a base, not to the plate.</summary>
    PitcherThrowMotionStart,
    EnterThrow,
    /// <summary>The role of a new runner. This event has no effect.</summary>
    RunnerWait,
    /// <summary>This event has no effect.</summary>
    Pitching_End,
    BatterWait, PressBunt, ReleaseBunt, BatterHitCancel, WildPitch, BaseOnBalls, HitByPitch, ThrowEnd, BatterHit, Hit, HitRewind, ChangeBatter2Runner,
    /// <summary>The role of the runner. The next event has the same parameter.</summary>
    OnBaseOut,
    OnBaseSafe,
    HomeRun, GroundDouble, Update, FixedUpdate,
    /// <summary>Flag: the batter is removed as well.</summary>
    ClearRunner,
    /// <summary>The runners no longer have to reach their bases. Hiding them is up to the sender.</summary>
    DeactivateRunner,
    /// <summary>Flag: the game is over, and nobody has to stand ready for the next pitch.</summary>
    TurnEnd,
    ChangeInning,
    /// <summary>This event has no effect, since the batter has already received <see cref="OnBaseOut"/>.</summary>
    StrikeOut,
    /// <summary>The role of the runner.</summary>
    OnFlyOut,
    NotOut
}

/// <summary>Events to which the base coaches react.</summary>
public enum COACH_EVENT_TYPE
{
    Reset, Clear, FixedUpdate, Rewind,
    /// <summary>The uniform of the team at bat. The next event has the same parameter.</summary>
    SetupAway,
    SetupHome,
    RunnerLead, BatterReady, PitchEnd, BatterHit, NotOut,
    /// <summary>The base that the pitcher throws to.</summary>
    Hold,
    Steal,
    /// <summary>Flag: the ball was not caught.</summary>
    CatchFlyBall,
    /// <summary>The base to which the ball is thrown or carried.</summary>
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
