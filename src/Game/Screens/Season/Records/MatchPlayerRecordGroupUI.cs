/*
 * Splits a game's record by kind of play and hands each list to the group that shows it, then
 * builds the substitution rows from a pool. Init has to run before Apply, since it makes the pool
 * that the rows come from and prepares the groups.
 */
using Ballclub.Platform.Base;
using Ballclub.Unit;
using SimulRecordType = Ballclub.Season.MatchRecord.SimulRecord.SimulRecordType;

namespace Ballclub.Season;

/// <summary>The decisive plays of a game, and the substitutions. Kinds of plays that didn't happen have no line.</summary>
[Authored("the plays that made a game")]
public sealed class MatchPlayerRecordGroupUI : UIBase
{
    [Authored] MatchPlayerRecordUI? finalUI = null, homeRunUI = null, base3UI = null, base2UI = null, stealUI = null;
    [Authored("substitutions")] SceneObject? go_ChangePlayer = null;
    [Authored("their lines")] SceneObject? root_ChangePlayer = null;
    [Authored("the captions")] UnitStringUI? stringUI = null;

    GameObjectPool? goChangePool;

    public override void Init()
    {
        // Made only once, so a repeated Init keeps the pool and its rows.
        goChangePool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "MatchPlayerChangeRecordItemUI").GetObject(), 3, 5);
        foreach (var list in new[] { finalUI, homeRunUI, base3UI, base2UI, stealUI }) list?.Init();
        stringUI?.Apply();
    }

    public void Apply(MatchRecord record)
    {
        finalUI?.Apply(record.GetListByType(SimulRecordType.FinalHit));
        homeRunUI?.Apply(record.GetListByType(SimulRecordType.HomeRun));
        base3UI?.Apply(record.GetListByType(SimulRecordType.Hit3));
        base2UI?.Apply(record.GetListByType(SimulRecordType.Hit2));
        stealUI?.Apply(record.GetListByType(SimulRecordType.Steal));
        SetChangePlayerItem(record);
    }

    void SetChangePlayerItem(MatchRecord record)
    {
        if (root_ChangePlayer == null) return;
        // Takes back the rows of the last game first; otherwise they would pile up with the new
        // ones.
        goChangePool?.Remove(root_ChangePlayer);
        // OrderBy is stable, so within an inning the away side's changes come before the home
        // side's. Away 7 with home 5 and 7 gives home 5, away 7, home 7.
        var changes = new[] { record.awayRecord, record.homeRecord }.SelectMany(static side => side.changeRecords.Select(change => (side.teamTID, change)))
            .OrderBy(static entry => entry.change.inning).ToList();
        UIUtil.SetActive(go_ChangePlayer, changes.Count > 0);
        foreach (var (team, change) in changes)
        {
            if (goChangePool?.AddChild<MatchPlayerChangeRecordItemUI>(root_ChangePlayer) is not { } row) continue;
            row.Init();
            row.Apply(team, change);
        }
    }
}
