/*
 * Holds the tendency trees: their definitions, their nodes and the price of a reset.
 * TendencyListTBL passes each node to the PlayerTendencyDataList of its tree, and look-ups take
 * the same way, first by tendencyID and then by nodeNo. A definition that isn't found is reported
 * and comes back as null.
 */
namespace Ballclub;

public sealed class TendencyDefineTBL : ListTable<TendencyDefineTBL, PlayerTendencyDefineData>
{
    TendencyDefineTBL() { }

    public static PlayerTendencyDefineData? GetData(int tendencyID)
    {
        var data = Inst.lstData.Find(row => row.tendencyID == tendencyID);
        if (data == null) TableManager.Missing(Inst, "tendencyID", tendencyID);
        return data;
    }
}

/// <summary>The nodes of every tree.</summary>
public sealed class TendencyListTBL : GroupedTable<TendencyListTBL, PlayerTendencyNodeData, PlayerTendencyDataList>
{
    TendencyListTBL() { }

    protected override string KeyWord => "tendencyID";
    protected override int KeyOf(PlayerTendencyNodeData row) => row.tendencyID;
    protected override PlayerTendencyDataList NewGroup(int key) => new(key);
    protected override void AddTo(PlayerTendencyDataList group, PlayerTendencyNodeData row) => group.Add(row);

    /// <summary>
    /// Opens the protected Add to other code. Nodes added this way go through the same grouping and
    /// the same check for duplicates.
    /// </summary>
    public void AddData(PlayerTendencyNodeData row) => Add(row);

    public static PlayerTendencyDataList? GetDataList(int tendencyID) => Find(tendencyID);
    public static PlayerTendencyNodeData? GetData(int tendencyID, int nodeNo) => Find(tendencyID)?.GetData(nodeNo);
}

/// <summary>The nodes of a tree, in the order of the file.</summary>
public sealed class PlayerTendencyDataList(int tendencyID) : IRating
{
    public readonly int tendencyID = tendencyID;
    public readonly List<PlayerTendencyNodeData> lstData = [];

    public int Count => lstData.Count;
    /// <summary>
    /// The index is the place in the list, not the nodeNo. An index past the end gives null, but a
    /// negative one throws.
    /// </summary>
    public PlayerTendencyNodeData? this[int index] => index < lstData.Count ? lstData[index] : null;

    public void Add(PlayerTendencyNodeData? row)
    {
        if (row == null) return;
        // The first node with a number stays, and a later one is reported and dropped.
        if (GetData(row.nodeNo) == null) lstData.Add(row);
        else TableManager.Overlap(TendencyListTBL.Inst, $"tendencyID({row.tendencyID}, nodeNo {row.nodeNo} )");
    }

    public PlayerTendencyNodeData? GetData(int nodeNo) => lstData.Find(row => row.nodeNo == nodeNo);

    /// <summary>
    /// Adds up all nodes of the tree, whatever a card has learned: ratings of 5, 7 and 8 give 20.
    /// </summary>
    public int GetRating() => lstData.Sum(row => row.rating);
}

/// <summary>The price of a reset. It is kept until the table is loaded again.</summary>
public sealed class TendencyResetTBL : Table<TendencyResetTBL, PlayerTendencyResetData>
{
    /// <summary>
    /// Starts with an empty row, so GetData has an object to return even before the table is
    /// loaded.
    /// </summary>
    PlayerTendencyResetData data = new();

    TendencyResetTBL() { }

    protected override int MostRows => 1;
    /// <summary>
    /// Stays 1 even before loading, because there is a row from the start.
    /// </summary>
    protected override int Count => 1;
    protected override void Add(PlayerTendencyResetData row) => data = row;
    public override void Destroy() { }

    public static PlayerTendencyResetData GetData() => Inst.data;
}
