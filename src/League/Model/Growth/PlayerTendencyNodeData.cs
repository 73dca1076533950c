/*
 * Holds one node of a tendency tree as a table row, with links to the nodes before it. Read fills
 * the fields cell by cell, and the links gather in prevNodes, to which AddPrevNode can add more.
 * Nodes are numbered within their tree, so nodeNo identifies one only together with tendencyID.
 */
namespace Ballclub;

/// <summary>A node of a tendency tree: its effect, its price in points and the nodes before it.</summary>
public sealed class PlayerTendencyNodeData : IRow, IRating
{
    [Unique(nameof(nodeNo)), RefersTo<PlayerTendencyDefineData>] public int tendencyID;
    [CountsUp(1, Per = [nameof(tendencyID)])] public int nodeNo;
    public int nodeLevel;
    [TextId] public int nodeNameID;
    [TextId] public int nodeDescID;
    [NumberOf<PlayerTendency.RangeType>, Valid("1..3")] public int rangeType;
    [TextId] public int rangeDesc;
    [NumberOf<TendencyType>, Valid("0..15 31 41..46 51..56 71..76 81..90 201..210")] public int kindType;
    [NumberOf<PlayerTendency.ValueType>, Valid("0..2")] public int valueType;
    /// <summary>The strength of the effect. For nodes that unlock equipment, the number of the slot.</summary>
    [Valid("0..")] public int effectValue;
    /// <summary>Points that complete the node.</summary>
    [Valid("1..255")] public int maxCount;
    [Asset("SpriteAtlas/PlayerTendencyIcon")] public string iconName = "";
    public int rating;
    [Valid("1 2")] public int nodeColorID;
    [TextId(1)] public int kindDesc;
    public readonly PlayerTendency.PrevNodeDataList prevNodes = new();

    /// <summary>
    /// The calls must keep the order of the table's columns, 22 cells in all; a call moved or left
    /// out shifts each value after it.
    /// </summary>
    public void Read(ref Cells cells)
    {
        tendencyID = cells.Int();
        nodeNo = cells.Int();
        // Passes over a column that isn't kept, so that nodeLevel gets its own cell.
        cells.Skip();
        nodeLevel = cells.Int();
        nodeNameID = cells.Int();
        nodeDescID = cells.Int();
        rangeType = cells.Int();
        rangeDesc = cells.Int();
        kindType = cells.Int();
        valueType = cells.Int();
        effectValue = cells.Int();
        maxCount = cells.Int();
        iconName = cells.Text();
        // Three pairs of cells, each a node number and then a line direction. Initializers run in
        // written order, so swapping the two would swap the cells. The list isn't cleared first,
        // so a second Read on the same object would add to it.
        for (int i = 0; i < 3; i++) prevNodes.Add(new() { prevNodeNo = cells.Int(), dirType = (PlayerTendency.NodeLineDirectType)cells.Int() });
        rating = cells.Int();
        nodeColorID = cells.Int();
        kindDesc = cells.Int();
    }

    public int prevNodeCount => prevNodes.Count;

    public void AddPrevNode(PlayerTendency.PrevNodeData? prevNode) => prevNodes.Add(prevNode);

    public int GetRating() => rating;
}
