namespace Ballclub;

/// <summary>
/// A motion and the conditions under which a fielder plays it. All of them must hold; a row without any always fits
/// and so ends its table.
/// </summary>
public abstract class MotionCondition<TCondition> : IRow where TCondition : struct, Enum
{
    /// <summary>Number for whoever edits the table.</summary>
    [CountsUp(1)] public int Index;
    /// <summary>Key of the motion.</summary>
    public int Result;
    public int Count;
    public TCondition[] ConditionType = [];
    public int[] ConditionParam = [];

    public void Read(ref Cells cells)
    {
        Index = cells.Int();
        Result = cells.Int();
        ReadOwn(ref cells);
        Count = cells.Int();
        ConditionType = new TCondition[Count];
        ConditionParam = new int[Count];
        for (int i = 0; i < Count; i++)
        {
            ConditionType[i] = cells.Enum<TCondition>();
            ConditionParam[i] = cells.Int();
        }
    }

    /// <summary>A column that only this kind of row has.</summary>
    protected virtual void ReadOwn(ref Cells cells) { }
}
