namespace Ballclub;

/// <summary>A state of the score, seen by the fielding team.</summary>
public abstract class ScoreCondition : IRow
{
    [Valid("0..12")] public int inning;
    /// <summary>-1 any score, 0 a tie, 1 ahead, 2 not ahead.</summary>
    [Valid("-1..2")] public int IsLead;
    /// <summary>Above 0: the greatest margin; else the margin must be above the other limit.</summary>
    public int scoreBelow, scoreAwove;

    /// <summary>Sides are 0 away and 1 home, 2 for nobody.</summary>
    public bool IsOk(int leadSide, int ownSide, int margin) => IsLead switch
    {
        -1 => true,
        0 => leadSide == 2,
        1 => leadSide == ownSide && IsWithin(margin),
        2 => leadSide != ownSide && IsWithin(margin),
        _ => false
    };

    bool IsWithin(int margin) => scoreBelow > 0 ? margin <= scoreBelow : scoreAwove > 0 && margin > scoreAwove;

    public void Read(ref Cells cells)
    {
        inning = cells.Int();
        IsLead = cells.Int();
        scoreBelow = cells.Int();
        scoreAwove = cells.Int();
        ReadOwn(ref cells);
    }

    protected abstract void ReadOwn(ref Cells cells);
}

/// <summary>The conditions of an inning, in the order of the file.</summary>
public sealed class InningScore<TCondition>(int inning) where TCondition : ScoreCondition
{
    public readonly int inningNo = inning;
    public readonly List<TCondition> lstData = [];

    /// <summary>The first condition that fits.</summary>
    public TCondition? getCondition(int leadSide, int ownSide, int margin) =>
        lstData.Find(condition => condition.IsOk(leadSide, ownSide, margin));
}

public abstract class InningTable<TTable, TCondition> : GroupedTable<TTable, TCondition, InningScore<TCondition>>
    where TTable : InningTable<TTable, TCondition> where TCondition : ScoreCondition, new()
{
    protected override string KeyWord => "data";
    protected override int KeyOf(TCondition row) => row.inning;
    protected override InningScore<TCondition> NewGroup(int key) => new(key);
    protected override void AddTo(InningScore<TCondition> group, TCondition row) => group.lstData.Add(row);

    public static InningScore<TCondition>? GetData(int inning) => Find(inning);
}
