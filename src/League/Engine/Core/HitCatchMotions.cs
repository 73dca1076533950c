namespace Ballclub;

/// <summary>The conditions that can decide which motion catches a batted ball.</summary>
public enum HIT_CATCH_CONDITION_TYPE
{
    None, Front, Back, ForeHand, BackHand, InFielder, BallSpeedMin, BallSpeedMax, Attribute, MinCatchTime, MaxCatchTime,
    DefenseStatMin, DefenseStatMax, SpeedRateMin, SpeedRateMax, IsFly, IsPitcher, IsCatcher, Is2B, Is3B, IsSS,
    LineDriveForeHand, LineDriveCenter, LineDriveBackHand, LineDriveDivingForeHand, LineDriveDivingBackHand,
    BallHeightMin, BallHeightMax, IsEndMotionSituation, IsEndMotionSituationOrInfielder, MinRemainTime, MaxRemainTime,
    Random, MinAngle, MaxAngle, IsLeftHand, DistMin, DistMax, IsOneBoundStopCatch, Outfielder_Defense_Hurry, SimpleType,
    SimpleHeight, Jump, DistFromHomeMin, DistFromHomeMax, IsCatcherFoulFly, FenceHit, FoulFenceHit, FoulFenceHit_Level,
    PlayerID, SpecialAttribute, Max
}

public sealed class DHitCatchCondition : MotionCondition<HIT_CATCH_CONDITION_TYPE>;

/// <summary>
/// A motion for catching a batted ball. Times are in seconds and offsets in metres. For a left-hander, sideways offsets are mirrored.
/// </summary>
public sealed class DHitCatchMotionInfo : IKeyedRow
{
    /// <summary>Selects the motion in the animator.</summary>
    [Unique, Needs("1 101 102 112 4001 10110 20000 20010..20013 30011 30012 30205 30206 90001..90013 90101")] public int ParameterValue;
    public string MotionName = "";
    /// <summary>From the start of the motion to the catch.</summary>
    [Valid("0.05..5")] public float MotionTime;
    /// <summary>From the catch until the fielder may act again.</summary>
    public float DelayTime;
    /// <summary>From the catch until the motion is over.</summary>
    public float CommonEndMotionTime;
    public int HasEndMotion;
    public int MoveType;
    /// <summary>0 standing, 1 running, 2 diving.</summary>
    [Valid("0..2")] public int RunMotion;
    [Valid("0..5 10 11")] public int RotateType;
    public int CatchEndType;
    /// <summary>Where the motion starts, seen from the catch point.</summary>
    public float ActStartPosAdjustX, ActStartPosAdjustZ;
    /// <summary>Where the fielder ends up, seen from the catch point.</summary>
    public float CatchPosAdjustX, CatchPosAdjustZ;
    public float ActStartAdjustDist;
    public int DelayRotateType;
    public float SecondMoveTime;
    public bool IsHandCatch, IsDivingCatch;

    public int Key => ParameterValue;

    public void Read(ref Cells cells)
    {
        ParameterValue = cells.Int();
        MotionName = cells.Text();
        MotionTime = cells.Float();
        DelayTime = cells.Float();
        CommonEndMotionTime = cells.Float();
        HasEndMotion = cells.Int();
        MoveType = cells.Int();
        RunMotion = cells.Int();
        RotateType = cells.Int();
        CatchEndType = cells.Int();
        ActStartPosAdjustX = cells.Float();
        ActStartPosAdjustZ = cells.Float();
        CatchPosAdjustX = cells.Float();
        CatchPosAdjustZ = cells.Float();
        ActStartAdjustDist = cells.Float();
        DelayRotateType = cells.Int();
        SecondMoveTime = cells.Float();
        IsHandCatch = cells.Flag();
        IsDivingCatch = cells.Flag();
    }
}
