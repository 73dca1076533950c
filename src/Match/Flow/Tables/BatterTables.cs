/*
 * Keeps batter contact rows by key, and fixed hits and outs by kind. The contact tables only name
 * their key word, while PatternHitTBL stores rows itself: Add sorts them into two lists and
 * Destroy empties both.
 */
namespace Ballclub;

public sealed class BatterDefineContactSizeTBL : KeyedTable<BatterDefineContactSizeTBL, BatterDefineContactSizeData>
{
    BatterDefineContactSizeTBL() { }
    protected override string KeyWord => "BatterDefineContactSizeID ";
}

public sealed class BatterDefineContactSpeedTBL : KeyedTable<BatterDefineContactSpeedTBL, BatterDefineContactSpeedData>
{
    BatterDefineContactSpeedTBL() { }
    protected override string KeyWord => "BatterDefineContactSpeedID ";
}

/// <summary>Fixed hits and outs. There is a list for each kind.</summary>
public sealed partial class PatternHitTBL : Table<PatternHitTBL, PatternHitData>
{
    readonly List<PatternHitData>[] lists = [[], []];

    PatternHitTBL() { }

    /// <summary>
    /// Counts the kinds, not the rows, so it is 2 even when the table is empty.
    /// </summary>
    protected override int Count => lists.Length;

    protected override void Add(PatternHitData row)
    {
        // The cast turns a negative kind into a huge number, so one comparison rejects both -1 and
        // 2. Such a row is dropped silently.
        if ((uint)row.kind < (uint)lists.Length) lists[row.kind].Add(row);
    }

    public override void Destroy()
    {
        foreach (var list in lists) list.Clear();
    }

    public override string ToString() =>
        $"PatternHitTBL({Count},{ForcedType.Hit}.{lists[0].Count},{ForcedType.Out}.{lists[1].Count})";
}
