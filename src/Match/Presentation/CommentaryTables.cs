/*
 * Finds commentary by situation in CommentatorTBL and by group number in CommentatorListTBL. The
 * first returns one row, the second a list that can be null.
 */
namespace Ballclub;

public sealed class CommentatorTBL : ListTable<CommentatorTBL, CommentatorData>
{
    CommentatorTBL() { }

    public static bool TryGetValue(CommentarySituation situation, out CommentatorData? data)
    {
        // If two rows have the same situation, the earlier one wins.
        foreach (var row in Inst.lstData)
            if (row.Type == situation)
            {
                data = row;
                return true;
            }
        data = null;
        return false;
    }

    /// <summary>
    /// Reports a missing row. Where a gap is normal, TryGetValue stays silent.
    /// </summary>
    public static CommentatorData? GetCommentatorData(CommentarySituation situation)
    {
        if (!TryGetValue(situation, out var data)) TableManager.Missing(Inst, "type", situation);
        return data;
    }
}

/// <summary>The recorded lines of the commentary, by group.</summary>
public sealed class CommentatorListTBL : GroupedTable<CommentatorListTBL, CommentatorListData>
{
    CommentatorListTBL() { }

    protected override string KeyWord => "groupTID";
    protected override int KeyOf(CommentatorListData row) => row.groupID;

    public static List<CommentatorListData>? GetCommentatorListData(int groupID) => Find(groupID);
}
