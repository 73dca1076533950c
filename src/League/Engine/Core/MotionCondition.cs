namespace Ballclub;

/// <summary>
/// A motion, and the conditions under which a fielder plays it. All of them must hold. A row without conditions always fits, so
/// it is the last one in its table.
/// </summary>
public abstract class MotionCondition<TCondition> : IRow where TCondition : struct, Enum
{
    /// <summary>Only for people who edit the table.</summary>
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

    /// <summary>Reads the columns that only this kind of row has.</summary>
    protected virtual void ReadOwn(ref Cells cells) { }
}
