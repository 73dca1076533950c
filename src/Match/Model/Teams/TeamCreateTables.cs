/*
 * Holds the clubs on offer for a new account and the first lineup of each club. The lineup rows
 * are grouped by teamGroupTID into a TeamCreateLineupDataList, which GetData returns for a chosen
 * club. That list also tells pitchers from batters by the number of a position.
 */
namespace Ballclub;

/// <summary>The clubs from which a new account can choose.</summary>
public sealed partial class TeamCreateListTBL : ListTable<TeamCreateListTBL, TeamCreateListData>
{
    TeamCreateListTBL() { }

    /// <summary>
    /// Returns the table's own list, so callers must not sort or change it.
    /// </summary>
    public static List<TeamCreateListData> GetListData() => Inst.lstData;
}

/// <summary>The first roster of each club.</summary>
public sealed class TeamCreateLineupTBL : GroupedTable<TeamCreateLineupTBL, TeamCreateLineupData, TeamCreateLineupDataList>
{
    TeamCreateLineupTBL() { }

    /// <summary>
    /// Spelled with a capital U, unlike the class name.
    /// </summary>
    protected override string FileName => "TeamCreateLineUp";
    protected override string KeyWord => "team.No";
    protected override int KeyOf(TeamCreateLineupData row) => row.teamGroupTID;
    protected override TeamCreateLineupDataList NewGroup(int key) => new(key);
    protected override void AddTo(TeamCreateLineupDataList group, TeamCreateLineupData row) => group.lstLineupData.Add(row);

    /// <summary>
    /// Counts the clubs that have a lineup, not the lineup rows.
    /// </summary>
    public static new int Count => Inst.dicData.Count;
    public static TeamCreateLineupDataList? GetData(int teamGroupTID) => Find(teamGroupTID);
}

public sealed partial class TeamCreateLineupDataList(int teamGroupTID)
{
    public readonly int teamGroupTID = teamGroupTID;
    public readonly List<TeamCreateLineupData> lstLineupData = [];

    public int Count => lstLineupData.Count;
    /// <summary>
    /// An index past the end gives null, so a caller can ask for more places than the club has
    /// rows. A negative index still throws.
    /// </summary>
    public TeamCreateLineupData? this[int index] => index < lstLineupData.Count ? lstLineupData[index] : null;

    public static bool IsPitcher(int position) => PlayerDefineMainPositionTBL.IsPitcher((PlayerPosition)position);

    /// <summary>Returns false for the bench. <see cref="IsPitcher"/> does so, too.</summary>
    public static bool IsBatter(int position) => (PlayerPosition)position is
        PlayerPosition.DH or >= PlayerPosition.C and <= PlayerPosition.RF or PlayerPosition.Max;
}
