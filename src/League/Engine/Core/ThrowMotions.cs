namespace Ballclub;

/// <summary>The conditions that can decide which motion throws the ball.</summary>
public enum THROW_CONDITION_TYPE
{
    None, Front, Back, ForeHand, BackHand, InFielder, DistMin, DistMax, TargetBase, Attribute, CatchMotion, ThrowType,
    CatchRun, Base1, Base2, Base3, BaseH, Random, ThrowCatchType, HitCatchType, MinAngle, MaxAngle, IsLeftHand,
    RunnerRemainTime, OnHitCatch, MinAngle_LeftHandReverse, MaxAngle_LeftHandReverse, Max
}

public sealed class DThrowCondition : MotionCondition<THROW_CONDITION_TYPE>
{
    /// <summary>The key of the same throw with one more step.</summary>
    [RefersTo<DThrowMotionInfo>] public int DoubleStepID;

    protected override void ReadOwn(ref Cells cells) => DoubleStepID = cells.Int();
}

/// <summary>A motion for throwing the ball. Times are in seconds.</summary>
public sealed class DThrowMotionInfo : IKeyedRow
{
    [Unique, Needs("1 50003..50009 50101..50107")] public int ParameterValue;
    public string MotionName = "";
    /// <summary>From the start of the motion until the ball leaves the hand.</summary>
    [Valid("0.05..3")] public float MotionTime;
    /// <summary>From the release until the thrower is free again.</summary>
    public float DelayTime;
    [Valid("0..6")] public int RotateType;
    public float RotateStartDelay;
    /// <summary>If below 0, the turn takes 0.2 s less than the motion.</summary>
    public float RotateTime;
    public float BeforeDelay;
    public bool IsAttachBall, IsGloveThrow;

    public int Key => ParameterValue;

    public void Read(ref Cells cells)
    {
        ParameterValue = cells.Int();
        MotionName = cells.Text();
        MotionTime = cells.Float();
        DelayTime = cells.Float();
        BeforeDelay = cells.Float();
        RotateType = cells.Int();
        RotateStartDelay = cells.Float();
        RotateTime = cells.Float();
        IsAttachBall = cells.Flag();
        IsGloveThrow = cells.Flag();
    }
}
