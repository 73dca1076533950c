/*
 * Lists plays in rows taken from a pool. Init makes the pool, and Apply returns the old rows,
 * hides the list if there is nothing to show, and otherwise adds one row per play.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>All plays of one kind, such as home runs, with player and inning.</summary>
[Authored("plays of one kind")]
public sealed class MatchPlayerRecordUI : UIBase
{
    [Authored] SceneObject? go_Root = null;

    GameObjectPool? go_Pool;

    public override void Init()
    {
        base.Init();
        // A repeated Init keeps the existing pool and its rows.
        go_Pool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "MatchPlayerRecordItemUI").GetObject(), 5, 3);
    }

    public override void Clear()
    {
        ClearPool();
        base.Clear();
    }

    public void ClearPool()
    {
        if (go_Root != null) go_Pool?.Remove(go_Root);
    }

    public void Apply(List<Season.MatchRecord.SimulRecord>? records)
    {
        ClearPool();
        SetActive(records is { Count: > 0 });
        if (records is { Count: > 0 }) SetItem(records);
    }

    void SetItem(List<Season.MatchRecord.SimulRecord> records)
    {
        // This sorts the caller's own list in place. List.Sort isn't stable, so plays of the same
        // inning may change their order.
        records.Sort(CompareByInningNo);
        foreach (var record in records)
        {
            if (go_Root == null || go_Pool?.AddChild<MatchPlayerRecordItemUI>(go_Root) is not { } row) continue;
            row.Init();
            row.Apply(record);
        }
    }

    public static int CompareByInningNo(Season.MatchRecord.SimulRecord left, Season.MatchRecord.SimulRecord right) => left.inningNo.CompareTo(right.inningNo);
}
