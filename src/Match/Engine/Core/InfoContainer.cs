using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Data that the match and the play engine share. The match writes the situation, and the engine writes what it decides. The data
/// is never cleared as a whole: each value is valid until it is written again.
/// </summary>
public sealed partial class InfoContainer
{
    const int StealSlots = 3;

    readonly bool[] RunnerOverLeading = new bool[StealSlots];
    readonly float[] StealDelayTime = new float[StealSlots];
    readonly RunnerLeadState[] runnerStealType = new RunnerLeadState[StealSlots];

    // --- The park and the sides
    public int stadiumTID { get; set; }
    public bool isHomeDugOut1B { get; set; }
    public MControlType DefenseControlType { get; set; }
    public MControlType OffenseControlType { get; set; }
    /// <summary>The defensive shift chosen for this pitch.</summary>
    public int formationID { get; set; }

    // --- The count
    /// <summary>Inning, half and runs; empty where there is no match around the play.</summary>
    public Match.GameScoreboard gameScore { get; } = new();
    public int outCount { get; set; }
    public int strikeCount { get; set; }
    public int ballCount { get; set; }
    public int LastBatterOrder { get; set; }

    // --- The pitch
    public Vector3 StrikeZoneCenter { get; set; } = new(0, 0.72f, 0);
    public ZoneRect StrikeZoneSize { get; set; } = new(-0.275f, 0.42f, 0.55f, 0.6f);
    /// <summary>Seconds from the hand to the plate.</summary>
    public float pitchBallReachTime { get; set; }
    public bool isHitByPitch { get; set; }
    public Vector3 wildPitchStartPos { get; set; }
    public float wildPitchLHDegree { get; set; }
    public float wildPitchLRDegree { get; set; }
    public float wildPitchPower { get; set; }

    // --- The swing
    public bool isBuntReady { get; set; }
    public batter_swing swingType { get; set; }
    public strikezoneArea strikezoneType { get; set; }
    public bool isMissSwing { get; set; }
    public bool isHit { get; set; }
    public bool isFoul { get; set; }
    /// <summary>A foul that goes high up, or back over the plate. People near the plate look after it.</summary>
    public bool isFoulUp => isFoul && LHValue > 45;
    public float hitTime { get; set; }

    // --- The batted ball
    public Vector3 hitPos { get; set; }
    /// <summary>Degrees above the ground.</summary>
    public float LHValue { get; set; }
    /// <summary>Degrees off straightaway centre, towards first base.</summary>
    public float LRValue { get; set; }
    public float hitForce { get; set; }
    /// <summary>Metres from the plate to the first bounce.</summary>
    public float impactDistance { get; set; }
    public HitResult hitResult { get; set; }
    public HITBALL_CATCH_TYPE hitBallCatchType { get; set; }
    /// <summary>How the ball was judged at first, even if it has been judged differently since.</summary>
    public HITBALL_CATCH_TYPE hitBallCatchType_FirstDecision { get; set; }
    public E_PLAYER_POSITION hitCatchPlayer { get; set; }
    public bool IsInfieldFly { get; set; }
    public float BigHomeRunDistance { get; } = 130;
    public TurnResult turnResult { get; set; }

    // --- Runners
    public bool StealOrHoldOrWildPitch { get; set; }
    /// <summary>An uncaught third strike is being played.</summary>
    public bool NotOutSituation { get; set; }
    /// <summary>The base to which the pitcher throws a pick-off.</summary>
    public MBaseType HoldBase { get; set; }
    public float holdRunnerSpeed { get; set; }
    public E_PLAYER_POSITION LastScoreRunner { get; set; }

    public void SetHitInfo(Vector3 pos, float lh, float lr, float force) => (hitPos, LHValue, LRValue, hitForce) = (pos, lh, lr, force);

    public void SetWildPitchInfo(Vector3 pos, float lh, float lr, float power) =>
        (wildPitchStartPos, wildPitchLHDegree, wildPitchLRDegree, wildPitchPower) = (pos, lh, lr, power);

    public void SetHitBallCatchType(HITBALL_CATCH_TYPE type, HITBALL_CATCH_TYPE firstDecision)
    {
        hitBallCatchType = type;
        hitBallCatchType_FirstDecision = firstDecision == HITBALL_CATCH_TYPE.None ? type : firstDecision;
    }

    public bool IsBigHomeRun() => hitResult == HitResult.Homerun && impactDistance > BigHomeRunDistance;

    // --- Steals and leads. Each slot belongs to the runner who starts from one base. Roles without a slot never steal.

    static StealType SlotOf(E_PLAYER_POSITION role) => (StealType)(role - E_PLAYER_POSITION.ePP_RUNNER_1B);
    static StealType SlotOf(MBaseType target) => (StealType)(target - MBaseType.Base2);
    static bool IsSlot(StealType slot) => slot is >= 0 and < StealType.Max;

    /// <summary>False changes nothing: only <see cref="ResetRunnerOverLead"/> clears it.</summary>
    public void SetRunnerOverLead(E_PLAYER_POSITION role, bool value)
    {
        if (IsSlot(SlotOf(role))) RunnerOverLeading[(int)SlotOf(role)] |= value;
    }

    public bool GetIsOverLead(E_PLAYER_POSITION role) => IsSlot(SlotOf(role)) && RunnerOverLeading[(int)SlotOf(role)];
    public void ResetRunnerOverLead() => Array.Clear(RunnerOverLeading);

    public void ResetStealInfo()
    {
        Array.Clear(runnerStealType);
        Array.Clear(StealDelayTime);
    }

    public void SetStealType(StealType slot, RunnerLeadState state)
    {
        if (IsSlot(slot)) runnerStealType[(int)slot] = state;
    }

    public void SetStealDelayTime(StealType slot, float time)
    {
        if (IsSlot(slot)) StealDelayTime[(int)slot] = time;
    }

    public RunnerLeadState GetRunnerStealType(StealType slot) => IsSlot(slot) ? runnerStealType[(int)slot] : RunnerLeadState.None;
    public float GetStealDelayTime(StealType slot) => IsSlot(slot) ? StealDelayTime[(int)slot] : 0;
    public bool GetIsSteal(StealType slot) => GetRunnerStealType(slot) == RunnerLeadState.Steal;
    public bool GetIsDelayedSteal(StealType slot) => GetRunnerStealType(slot) == RunnerLeadState.DelayedSteal;
    public bool OnReserveSteal(StealType slot) => GetRunnerStealType(slot) != RunnerLeadState.None;

    public void SetStealType(E_PLAYER_POSITION role, RunnerLeadState state) => SetStealType(SlotOf(role), state);
    public void SetStealDelayTime(E_PLAYER_POSITION role, float time) => SetStealDelayTime(SlotOf(role), time);
    public RunnerLeadState GetRunnerStealType(E_PLAYER_POSITION role) => GetRunnerStealType(SlotOf(role));
    public float GetStealDelayTime(E_PLAYER_POSITION role) => GetStealDelayTime(SlotOf(role));
    public bool GetIsSteal(E_PLAYER_POSITION role) => GetIsSteal(SlotOf(role));
    public bool GetIsDelayedSteal(E_PLAYER_POSITION role) => GetIsDelayedSteal(SlotOf(role));
    public bool OnReserveSteal(E_PLAYER_POSITION role) => OnReserveSteal(SlotOf(role));

    /// <summary>Whether somebody is to steal this base.</summary>
    public bool OnReserveSteal(MBaseType targetBase) => OnReserveSteal(SlotOf(targetBase));
    public bool GetIsStealTarget(MBaseType baseType) => OnReserveSteal(baseType);

    public bool IsStealState()
    {
        foreach (var state in runnerStealType)
            if (state != RunnerLeadState.None) return true;
        return false;
    }
}
