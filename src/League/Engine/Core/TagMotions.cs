namespace Ballclub;

/// <summary>The conditions that can decide which motion tags a runner.</summary>
public enum TAG_CAST_CONDITION_TYPE
{
    None, ForeHand, Front, BackHand, HeightMin, HeightMax, LeftHand, Hold1B, Hold2B, Hold3B, HomeBase, ThrowCatchMotion,
    Max
}

public sealed class DTagCastMotionCondition : MotionCondition<TAG_CAST_CONDITION_TYPE>;

/// <summary>A motion for tagging a runner. Times are in seconds.</summary>
public sealed class DTagCastMotionInfo : IKeyedRow
{
    [Unique, Needs("1")] public int ParameterValue;
    public string MotionName = "";
    public float MotionTime, DelayTime, MotionEndTime;
    /// <summary>True if this motion already contains the tag, so that no second motion follows.</summary>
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
