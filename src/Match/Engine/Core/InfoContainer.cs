using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class InfoContainer
{
    public Vector3 StrikeZoneCenter { get; set; }
    public ZoneRect StrikeZoneSize { get; set; }
    public strikezoneArea strikezoneType { get; set; }
    public MControlType DefenseControlType { get; set; }
    public MControlType OffenseControlType { get; set; }
    public int stadiumTID { get; set; }
    public bool isHomeDugOut1B { get; set; }
    public float pitchBallReachTime { get; set; }
    public batter_swing swingType { get; set; }
    public float hitTime { get; set; }
    public HitResult hitResult { get; set; } = default!;
    public HITBALL_CATCH_TYPE hitBallCatchType { get; set; }
    public HITBALL_CATCH_TYPE hitBallCatchType_FirstDecision { get; set; }
    public E_PLAYER_POSITION hitCatchPlayer { get; set; } = default!;
    public bool IsInfieldFly { get; set; }
    public Vector3 hitPos { get; set; }
    public float LHValue { get; set; }
    public float LRValue { get; set; }
    public float hitForce { get; set; }
    public float impactDistance { get; set; }
    public TurnResult turnResult { get; set; }
    public Vector3 wildPitchStartPos { get; set; }
    public float wildPitchLHDegeree { get; set; }
    public float wildPitchLRDegeree { get; set; }
    public float wildPitchPower { get; set; }
    public int formationID { get; set; }
    public bool StealOrHoldOrWildPitch { get; set; }
    public bool NotOutSituation { get; set; }
    public int inning { get; set; }
    public Match.InningType inningType { get; set; } = default!;
    public int outCount { get; set; }
    public int strikeCount { get; set; }
    public int ballCount { get; set; }
    public bool isBuntReady { get; set; }
    public bool isHit { get; set; }
    public bool isFoul { get; set; }
    public bool isHitByPitch { get; set; }
    public bool isMissSwing { get; set; }
    public MBaseType HoldBase { get; set; } = default!;
    public float holdRunnerSpeed { get; set; }
    public float BigHomeRunDistance { get; private set; }
    public int LastBatterOrder { get; set; }
    public E_PLAYER_POSITION LastScoreRunner { get; set; } = default!;
    public void SetHitInfo(Vector3 pos, float lh, float lr, float force) { }
    public void SetWildPitchInfo(Vector3 pos, float lh, float lr, float power) { }
    public void SetHitBallCatchType(HITBALL_CATCH_TYPE type, HITBALL_CATCH_TYPE firstDecision) { }
    public bool IsBigHomeRun() => default!;
    public void SetRunnerOverLead(E_PLAYER_POSITION role, bool value) { }
    public bool GetIsOverLead(E_PLAYER_POSITION role) => default!;
    public void ResetRunnerOverLead() { }
    public void ResetStealInfo() { }
    public void SetStealType(StealType slot, RunnerLeadState state) { }
    public void SetStealType(E_PLAYER_POSITION role, RunnerLeadState state) { }
    public RunnerLeadState GetRunnerStealType(StealType slot) => default!;
    public RunnerLeadState GetRunnerStealType(E_PLAYER_POSITION role) => default!;
    public void SetStealDelayTime(StealType slot, float time) { }
    public void SetStealDelayTime(E_PLAYER_POSITION role, float time) { }
    public float GetStealDelayTime(StealType slot) => default!;
    public float GetStealDelayTime(E_PLAYER_POSITION role) => default!;
    public bool GetIsSteal(StealType slot) => default!;
    public bool GetIsSteal(E_PLAYER_POSITION role) => default!;
    public bool GetIsDelayedSteal(StealType slot) => default!;
    public bool GetIsDelayedSteal(E_PLAYER_POSITION role) => default!;
    public bool OnReserveSteal(StealType slot) => default!;
    public bool OnReserveSteal(E_PLAYER_POSITION role) => default!;
    public bool OnReserveSteal(MBaseType targetBase) => default!;
    public bool GetIsStealTarget(MBaseType baseType) => default!;
    public bool IsStealState() => default!;
}
