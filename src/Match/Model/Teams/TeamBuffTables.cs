/*
 * Sorts the rows of the buff trees and of their panels into one group object for each club. For
 * both tables, KeyOf names the group of a row, NewGroup creates it and AddTo puts the row into it.
 * A buff group also notes, while rows arrive, which group numbers belong to each card kind. The
 * static lookups then go from the club to its group, and from there to a single row.
 */
namespace Ballclub;

/// <summary>The buff trees, one for each club.</summary>
public sealed class TeamBuffTBL : GroupedTable<TeamBuffTBL, TeamBuffData, TeamBuffListData>
{
    TeamBuffTBL() { }

    protected override string KeyWord => "teamID";
    /// <summary>
    /// The key is the row's teamGroupTID, so the teamID given to GetDataListByTeamID must be a
    /// club's number, not the teamTID of one of its years.
    /// </summary>
    protected override int KeyOf(TeamBuffData row) => row.teamGroupTID;
    protected override TeamBuffListData NewGroup(int key) => new(key);
    protected override void AddTo(TeamBuffListData group, TeamBuffData row) => group.Add(row);

    public static TeamBuffListData? GetDataListByTeamID(int teamID) => Find(teamID);

    public static TeamBuffData? GetData(int buffTID)
    {
        // A buff number doesn't tell its club, so the trees are searched one after the other until
        // one has it.
        foreach (var team in Inst.dicData.Values)
            if (team.GetData(buffTID) is { } row) return row;
        return null;
    }
}

/// <summary>A club's buffs, and the groups in each panel.</summary>
public sealed class TeamBuffListData(int teamID)
{
    public readonly int teamID = teamID;
    public readonly List<TeamBuffData> lstData = [];
    public readonly List<TeamBuffSortData> lstSortData = [];

    public int count => lstData.Count;

    public TeamBuffData? GetData(int buffTID) => lstData.Find(row => row.buffTID == buffTID);

    /// <summary>
    /// Keeps the rows and the panels in step; a row put straight into lstData would be missing from
    /// its panel. For example, rows with card kind and group (1, 10), (1, 10) and (2, 11) give
    /// three rows, but only two panels, with the groups [10] and [11].
    /// </summary>
    public void Add(TeamBuffData row)
    {
        lstData.Add(row);
        var panel = lstSortData.Find(sort => sort.cardKind == row.cardKind);
        if (panel == null) lstSortData.Add(panel = new TeamBuffSortData(row.cardKind));
        if (!panel.lstGroupID.Contains(row.groupID)) panel.lstGroupID.Add(row.groupID);
    }
}

/// <summary>The groups in the panel of a card kind, in the order of the file.</summary>
public sealed partial class TeamBuffSortData(int cardKind)
{
    public readonly int cardKind = cardKind;
    public readonly List<int> lstGroupID = [];
}

/// <summary>The panels of each buff tree.</summary>
public sealed partial class TeamBuffCardKindTBL : GroupedTable<TeamBuffCardKindTBL, TeamBuffCardKindData, TeamBuffCardKindListData>
{
    TeamBuffCardKindTBL() { }

    protected override string KeyWord => "teamID";
    protected override int KeyOf(TeamBuffCardKindData row) => row.teamID;
    protected override TeamBuffCardKindListData NewGroup(int key) => new(key);
    protected override void AddTo(TeamBuffCardKindListData group, TeamBuffCardKindData row) => group.lstData.Add(row);

    /// <summary>
    /// Null if the club has no panels, or none for this card kind.
    /// </summary>
    public static TeamBuffCardKindData? GetData(int teamID, int cardKind) => Find(teamID)?.GetData(cardKind);
}

public sealed class TeamBuffCardKindListData(int teamID)
{
    public readonly int teamID = teamID;
    public readonly List<TeamBuffCardKindData> lstData = [];

    public TeamBuffCardKindData? GetData(int cardKind) => lstData.Find(row => row.cardKind == cardKind);
}

public sealed partial class TeamDeckTBL : ListTable<TeamDeckTBL, TeamDeckData>
{
    TeamDeckTBL() { }
}
