/*
 * Adds an index by stadium to the list of rows, so that a lookup goes through the rows of one
 * stadium only. Add and Destroy change the list and the index together, and the static lookups
 * read the index through Inst.
 */
namespace Ballclub;

/// <summary>Formations of each stadium.</summary>
public sealed partial class DefenseFormationTBL : ListTable<DefenseFormationTBL, FormationData>
{
    readonly Dictionary<int, List<FormationData>> List_ByStadiumTID = [];

    DefenseFormationTBL() { }

    protected override void Add(FormationData row)
    {
        base.Add(row);
        // The first row of a stadium creates its list, and later rows join it in the order in
        // which they are added.
        if (!List_ByStadiumTID.TryGetValue(row.stadiumTID, out var list)) List_ByStadiumTID.Add(row.stadiumTID, list = []);
        list.Add(row);
    }

    public override void Destroy()
    {
        base.Destroy();
        List_ByStadiumTID.Clear();
    }

    /// <summary>
    /// If a stadium has two rows with the same groupTID, the one added first wins. An unknown
    /// stadium or group gives null.
    /// </summary>
    public static FormationData? GetFormationData_ByGroupTID(int stadiumTID, int groupTID)
    {
        if (GetDataList_ByStadium(stadiumTID) is { } list)
            foreach (var row in list)
                if (row.groupTID == groupTID) return row;
        return null;
    }

    /// <summary>
    /// Returns the list of the index itself, so a caller who changes it changes later lookups; null
    /// if the stadium has no rows.
    /// </summary>
    public static List<FormationData>? GetDataList_ByStadium(int stadiumTID) =>
        Inst.List_ByStadiumTID.GetValueOrDefault(stadiumTID);
}
