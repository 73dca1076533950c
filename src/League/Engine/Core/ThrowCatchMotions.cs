namespace Ballclub;

/// <summary>What taking a throw can depend on.</summary>
public enum THROW_CATCH_CONDITION_TYPE
{
    None, Front, Back, ForeHand, BackHand, Attribute, MinCatchTime, OnBaseCatch, RunnerReachRemainTimeMax, HeightMin,
    HeightMax, RunCatch, Relay, TagReadyCatch, DoublePlay2B, Base1Front, Base1Back, Base, OriginalFeetBackCatch,
    WideFront, TossCatch, BackBackHand, OnlyBatter1B, HoldMoveCatch, LeftHand, CatchMiss, BangBangPlayAtHome,
    NotOutCatch, Random, MoundDir, Max
}

public sealed class DThrowCatchMotionCondition : MotionCondition<THROW_CATCH_CONDITION_TYPE>
{
    /// <summary>Of the rows that fit, those with the lowest stay.</summary>
    [Valid("0..10000")] public int Priority;

    protected override void ReadOwn(ref Cells cells) => Priority = cells.Int();
}

/// <summary>A way to take a throw. Times are seconds, the place is metres from the usual one.</summary>
public sealed class DThrowCatchMotionInfo : IKeyedRow
{
    [Unique, Needs("1 2 1001 2001 2002")] public int ParameterValue;
    public string MotionName = "";
    public float MotionTime;
    /// <summary>From the catch until the fielder may act again.</summary>
    public float DelayTime;
    /// <summary>From the catch until the motion is over.</summary>
    public float EndMotionTime;
    /// <summary>Into the bare hand instead of the glove.</summary>
    public bool AttachToHand;
    /// <summary>The throw aims where this motion holds the glove.</summary>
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
