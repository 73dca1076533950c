namespace Ballclub;

/// <summary>What a tag can depend on.</summary>
public enum TAG_CAST_CONDITION_TYPE
{
    None, ForeHand, Front, BackHand, HeightMin, HeightMax, LeftHand, Hold1B, Hold2B, Hold3B, HomeBase, ThrowCatchMotion,
    Max
}

public sealed class DTagCastMotionCondition : MotionCondition<TAG_CAST_CONDITION_TYPE>;

/// <summary>A way to tag a runner. Times are seconds.</summary>
public sealed class DTagCastMotionInfo : IKeyedRow
{
    [Unique, Needs("1")] public int ParameterValue;
    public string MotionName = "";
    public float MotionTime, DelayTime, MotionEndTime;
    /// <summary>The motion tags by itself; none follows.</summary>
    public bool IncludeActionMotion;

    public int Key => ParameterValue;

    public void Read(ref Cells cells)
    {
        ParameterValue = cells.Int();
        MotionName = cells.Text();
        MotionTime = cells.Float();
        DelayTime = cells.Float();
        MotionEndTime = cells.Float();
        IncludeActionMotion = cells.Flag();
    }
}
