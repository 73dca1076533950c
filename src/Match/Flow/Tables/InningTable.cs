namespace Ballclub;

/// <summary>A condition for the score, as the fielding team sees it.</summary>
public abstract class ScoreCondition : IRow
{
    [Valid("0..12")] public int inning;
    /// <summary>-1 any score, 0 a tie, 1 ahead, 2 not ahead.</summary>
    [Valid("-1..2")] public int IsLead;
    /// <summary>
    /// If the first value is above 0, the lead must not be greater. Otherwise the lead must be greater than the second one.
    /// </summary>
    public int scoreBelow, scoreAbove;

    /// <param name="margin">Runs by which the team is ahead; below 0 if it is behind</param>
    public bool IsOk(int margin) => Match.ReliefRules.IsScore(IsLead, scoreBelow, scoreAbove, margin);

    public void Read(ref Cells cells)
    {
        inning = cells.Int();
        IsLead = cells.Int();
        scoreBelow = cells.Int();
        scoreAbove = cells.Int();
        ReadOwn(ref cells);
    }

    protected abstract void ReadOwn(ref Cells cells);
}

/// <summary>The conditions for an inning, in the order of the file.</summary>
public sealed class InningScore<TCondition>(int inning) where TCondition : ScoreCondition
{
    public readonly int inningNo = inning;
    public readonly List<TCondition> lstData = [];

    /// <summary>The first condition that fits.</summary>
    public TCondition? getCondition(int margin) => lstData.Find(condition => condition.IsOk(margin));
}

public abstract class InningTable<TTable, TCondition> : GroupedTable<TTable, TCondition, InningScore<TCondition>>
    where TTable : InningTable<TTable, TCondition> where TCondition : ScoreCondition, new()
{
    protected override string KeyWord => "data";
    protected override int KeyOf(TCondition row) => row.inning;
    protected override InningScore<TCondition> NewGroup(int key) => new(key);
    protected override void AddTo(InningScore<TCondition> group, TCondition row) => group.lstData.Add(row);

    /// <summary>Returns null if the file has no row for this inning. Early innings need no condition.</summary>
    public static InningScore<TCondition>? GetData(int inning) => Inst.dicData.GetValueOrDefault(inning);
}
