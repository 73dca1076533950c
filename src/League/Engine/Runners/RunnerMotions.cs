namespace Ballclub;

/// <summary>What a runner does between the bases.</summary>
public enum REventMotion
{
    None, Wait, Lead, OverLead, Returnbase, OverLeadReturn, Hold, Run, HalfWay, HalfWayReturn, Turn, MoveStop, TagUp,
    MoveDugout, Out
}

/// <summary>The motions at the end of a run.</summary>
public enum RReachMotion
{
    None, Base1Normal, Base1Compete1, Base1Compete2, Base1OverRun1, Base1OverRun2, Base1Break, Base23Normal,
    Base23Break, Base23HeadFirst, Base23LegFirst, Base23OverRun, Base23LegPopUp, Base23DynamicHeadFirst,
    ReturnHeadFirst, HomeBaseTouch, HomeBaseLegFirst, HomeBaseHeadFirst, HomeBaseStand, HomeBaseHammering, HomeBaseClap,
    HomeBasePointing, HomeBaseUppercut, Base1Ceremony1, Base1Ceremony2, Base2CeremonyStand, Base2CeremonySliding,
    HoldStandReturn, HoldTurningReturn, HoldSlidingReturn, TagUpBase12, TagUpBase3, HalfWayLook, LeadEnd_Normal,
    LeadEnd_Fake, OverLeadEnd, HomeBaseHeadFirstLeft, HomeBaseHeadFirstRight
}

public enum REACH_ACT_CHECK_TYPE { DISTANCE, TIME }

/// <summary>The motion of a runner who enters a state.</summary>
public sealed class REventMotionData : IRow
{
    public int index;
    [Asked<REventMotion>] public REventMotion state;
    /// <summary>The parameter of the state for which this row is used; -1 means any.</summary>
    public int motionType;
    public int param1, param2;
    [Valid("0..10")] public float motionTime;

    public void Read(ref Cells cells)
    {
        index = cells.Int();
        state = cells.Enum<REventMotion>();
        motionType = cells.Int();
        param1 = cells.Int();
        param2 = cells.Int();
        motionTime = cells.Float();
    }
}

/// <summary>The motion of a runner who reaches a base, and how long before his arrival it starts.</summary>
public sealed class RReachMotionData : IRow
{
    [Unique, Asked<RReachMotion>(Except = "Base23OverRun")] public RReachMotion motionName;
    public int index, param1, param2;
    public REACH_ACT_CHECK_TYPE actCheckType;
    /// <summary>How long or how far before the base the motion has to start, in seconds or metres.</summary>
    public float actValue;
    [Valid("0.01..5")] public float motionValue;

    /// <summary>Returns when the motion must start, so that its key moment falls on the arrival at the base.</summary>
    public float CalcPlayTime(float reachTime, float runnerSpeed) => actCheckType switch
    {
        REACH_ACT_CHECK_TYPE.TIME => reachTime - actValue,
        REACH_ACT_CHECK_TYPE.DISTANCE => reachTime - actValue / runnerSpeed,
        _ => reachTime
    };

    public void Read(ref Cells cells)
    {
        motionName = cells.Enum<RReachMotion>();
        index = cells.Int();
        param1 = cells.Int();
        param2 = cells.Int();
        actCheckType = cells.Enum<REACH_ACT_CHECK_TYPE>();
        actValue = cells.Float();
        motionValue = cells.Float();
    }
}
