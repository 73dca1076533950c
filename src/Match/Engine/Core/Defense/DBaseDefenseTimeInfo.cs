using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// How a play at one base would go: who makes it, how, and when it is done. Times are seconds on the defense clock,
/// but <see cref="ReachTime"/> counts from <see cref="StartTime"/>.
/// </summary>
public sealed class DBaseDefenseTimeInfo
{
    /// <summary>Throw, ThrowToRelay, RunToBase or Tag.</summary>
    public DEFENSE_STATE_TYPE Type;
    /// <summary>Who has the ball, and who receives it.</summary>
    public DPlayer? Player, Target;
    public MBaseType Base;
    public float StartTime, ActionStartTime, ReachTime;
    /// <summary>When the relay man's own throw arrives; <see cref="float.MaxValue"/> if he can't throw that far.</summary>
    public float RelayExpectTime;
    /// <summary>Seconds that the thrower waits for a receiver who is late.</summary>
    public float FrontDelay;
    public bool ThrowError, ThrowBound, Hold, Toss, CatcherStealThrow, ThrowTargetRunCatch;
    public bool easyTo1B_SS_3B, easyTo1B_P, easyTo1B_Common;
    public bool CatcherNotoutBlockThrow, RunForTag, tagNeed, CancelDelay;
    public float throwLRAngle;
    public bool HoldThrowCatch, HomeTagBangBangPlay;
    /// <summary>How the player got the ball. Every estimate sets these values again, so <see cref="Init"/> doesn't clear them.</summary>
    public bool PlayerOnRunningCatch, PlayerOnDivingCatch, PlayerOnBareHandCatch, PlayerOnHitCatch;
    public Vector3 RunCatchMoveVector;

    public void Init()
    {
        (Type, Player, Target, Base) = (DEFENSE_STATE_TYPE.None, null, null, MBaseType.None);
        StartTime = ActionStartTime = ReachTime = RelayExpectTime = FrontDelay = throwLRAngle = 0;
        ThrowError = ThrowBound = Hold = Toss = CatcherStealThrow = ThrowTargetRunCatch = false;
        easyTo1B_SS_3B = easyTo1B_P = easyTo1B_Common = false;
        CatcherNotoutBlockThrow = RunForTag = tagNeed = CancelDelay = HoldThrowCatch = HomeTagBangBangPlay = false;
    }

    public void SetReachTime(float time) => ReachTime = time;
    public void SetActionStartTime(float time) => ActionStartTime = time;

    /// <summary>When the play is done.</summary>
    public float GetReachTime(float now) => StartTime + ReachTime;
    public float GetReachTime() => ReachTime;

    public float GetReachTimeFromNow(float now, bool runnerForced, bool log = false) => StartTime + ReachTime - now + TagTime(runnerForced);
    public float GetRelayExpectTimeFromNow(float now, bool runnerForced, bool log = false) => RelayExpectTime - now + TagTime(runnerForced);

    /// <summary>A runner who isn't forced has to be tagged, which takes more time, unless the play is a tag anyway.</summary>
    float TagTime(bool runnerForced) => runnerForced || Type == DEFENSE_STATE_TYPE.Tag ? 0 : DDefine.Default_Tag_Ready_Time;
}
