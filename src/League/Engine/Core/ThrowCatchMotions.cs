namespace Ballclub;

/// <summary>The conditions that can decide which motion catches a throw.</summary>
public enum THROW_CATCH_CONDITION_TYPE
{
    None, Front, Back, ForeHand, BackHand, Attribute, MinCatchTime, OnBaseCatch, RunnerReachRemainTimeMax, HeightMin,
    HeightMax, RunCatch, Relay, TagReadyCatch, DoublePlay2B, Base1Front, Base1Back, Base, OriginalFeetBackCatch,
    WideFront, TossCatch, BackBackHand, OnlyBatter1B, HoldMoveCatch, LeftHand, CatchMiss, BangBangPlayAtHome,
    NotOutCatch, Random, MoundDir, Max
}

public sealed class DThrowCatchMotionCondition : MotionCondition<THROW_CATCH_CONDITION_TYPE>
{
    /// <summary>If several rows fit, only those with the lowest priority are used.</summary>
    [Valid("0..10000")] public int Priority;

    protected override void ReadOwn(ref Cells cells) => Priority = cells.Int();
}

/// <summary>A motion for catching a throw. Times are in seconds. The adjustments are in metres from the usual place of the glove.</summary>
public sealed class DThrowCatchMotionInfo : IKeyedRow
{
    [Unique, Needs("1 2 1001 2001 2002")] public int ParameterValue;
    public string MotionName = "";
    public float MotionTime;
    /// <summary>From the catch until the fielder may act again.</summary>
    public float DelayTime;
    /// <summary>From the catch until the motion is over.</summary>
    public float EndMotionTime;
    /// <summary>True if the ball ends up in the bare hand instead of the glove.</summary>
    public bool AttachToHand;
    /// <summary>True if the throw is aimed at the place where this motion holds the glove.</summary>
    public bool CatchPosAdjust;
    public float XAdjust, YAdjust, ZAdjust;
    public int AdjustCalcType;
    public bool End_RotationToMound;

    public int Key => ParameterValue;

    public void Read(ref Cells cells)
    {
        ParameterValue = cells.Int();
        MotionName = cells.Text();
        MotionTime = cells.Float();
        DelayTime = cells.Float();
        EndMotionTime = cells.Float();
        AttachToHand = cells.Flag();
        CatchPosAdjust = cells.Flag();
        XAdjust = cells.Float();
        YAdjust = cells.Float();
        ZAdjust = cells.Float();
        AdjustCalcType = cells.Int();
        End_RotationToMound = cells.Flag();
    }
}
