/*
 * Carries what is known about one play at a base: who acts, for whom, at which base, the times
 * involved and flags for the manner of throw, catch and tag. The fields are public and checked
 * nowhere on assignment, so whoever fills them has to keep them consistent.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DBaseDefenseTimeInfo
{
    public DEFENSE_STATE_TYPE Type;
    /// <summary>
    /// The question mark covers both names, so Target may be null as well as Player.
    /// </summary>
    public DPlayer? Player, Target;
    public MBaseType Base = default!;
    public float StartTime, ActionStartTime, ReachTime, RelayExpectTime, FrontDelay;
    public bool ThrowError, ThrowBound, Hold, Toss, CatcherStealThrow, ThrowTargetRunCatch;
    /// <summary>
    /// Three independent flags; nothing here stops two from being set at once.
    /// </summary>
    public bool easyTo1B_SS_3B, easyTo1B_P, easyTo1B_Common;
    public bool CatcherNotoutBlockThrow, RunForTag, tagNeed, CancelDelay, PlayerOnRunningCatch;
    public Vector3 RunCatchMoveVector;
    public float throwLRAngle;
    public bool PlayerOnDivingCatch, PlayerOnBareHandCatch, PlayerOnHitCatch, HoldThrowCatch, HomeTagBangBangPlay;
    public void Init() { }
    public void SetReachTime(float time) { }
    public void SetActionStartTime(float time) { }
    public float GetReachTime(float now) => default!;
    public float GetReachTime() => default!;
    public float GetReachTimeFromNow(float now, bool runnerForced, bool log = false) => default!;
    public float GetRelayExpectTimeFromNow(float now, bool runnerForced, bool log = false) => default!;
}
