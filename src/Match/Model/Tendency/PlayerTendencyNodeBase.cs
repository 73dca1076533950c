/*
 * Pairs a row of the tendency table with the points that one card has put into it, and collects
 * complete nodes of the same kind. PlayerTendencyBase creates the nodes, sets their points and
 * then sorts the complete ones into a PlayerTendencyKindNodeBaseList for each kind. A node stores
 * only its row and its points; whether it is complete, and how much is missing, is worked out on
 * each read. The list adds up the effect values of its nodes.
 */
using Ballclub.PlayerTendency;

namespace Ballclub;

/// <summary>What screens need to know about a node of a tendency tree.</summary>
public interface IPlayerTendencyNode
{
    PlayerTendencyNodeData? nodeData { get; }
    int nodeNo { get; }
    int tendencyID { get; }
    int nodeLevel { get; }
    string iconName { get; }
    PrevNodeDataList? prevNodes { get; }
    int prevNodeCount { get; }
    int currPoint { get; }
    /// <summary>How many points are missing.</summary>
    int developPoint { get; }
    int maxPoint { get; }
    /// <summary>True if the node has points but isn't complete.</summary>
    bool isDevelop { get; }
    bool isComplete { get; }
    bool Equals(int tendencyID, int nodeNo);
}

/// <summary>A node in the tree of one card, with its points.</summary>
public sealed partial class PlayerTendencyNodeBase : IPlayerTendencyNode, IRating
{
    public PlayerTendencyNodeData? nodeData { get; private set; }
    public int currPoint { get; private set; }

    public PlayerTendencyNodeBase(int tendencyID, int nodeNo) => SetNodeData(TendencyListTBL.GetData(tendencyID, nodeNo));
    public PlayerTendencyNodeBase(PlayerTendencyNodeData? data) => SetNodeData(data);

    /// <summary>
    /// Replaces only the row; the points stay as they are.
    /// </summary>
    public void SetNodeData(PlayerTendencyNodeData? data) => nodeData = data;

    public int nodeNo => nodeData?.nodeNo ?? 0;
    public int tendencyID => nodeData?.tendencyID ?? 0;
    /// <summary>
    /// Without a row, the level is 1, while the other numbers are 0.
    /// </summary>
    public int nodeLevel => nodeData?.nodeLevel ?? 1;
    public string iconName => nodeData?.iconName ?? "";
    public PrevNodeDataList? prevNodes => nodeData?.prevNodes;
    public int prevNodeCount => prevNodes?.Count ?? 0;
    public int maxPoint => nodeData?.maxCount ?? 0;
    public int developPoint => maxPoint - currPoint;
    public bool isDevelop => currPoint >= 1 && currPoint < maxPoint;
    /// <summary>
    /// At least 1 point is needed, so a node with 0 points isn't complete even if its maximum is 0.
    /// With a maximum of 3, 2 points mean in development and 3 mean complete.
    /// </summary>
    public bool isComplete => currPoint >= 1 && currPoint >= maxPoint;
    public int nodeKind => nodeData?.kindType ?? 0;
    public int rating => nodeData?.rating ?? 0;

    public bool Equals(int tendencyID, int nodeNo) => this.tendencyID == tendencyID && this.nodeNo == nodeNo;
    /// <summary>
    /// The rating comes from the row alone and doesn't depend on the points.
    /// </summary>
    public int GetRating() => rating;
    /// <summary>
    /// Points above the maximum are cut off: 5 with a maximum of 3 gives 3. Without a row, the
    /// maximum is 0, so no points can be gained.
    /// </summary>
    public void SetPoint(int point) => currPoint = Math.Min(point, maxPoint);
    public void SetComplete() => currPoint = maxPoint;
    public void ResetCount() => currPoint = Math.Min(0, maxPoint);
}

/// <summary>The complete nodes of one kind. A node that is added twice counts only once.</summary>
public sealed partial class PlayerTendencyKindNodeBaseList(int tendencyID, int kind)
{
    public int tendencyID { get; } = tendencyID;
    /// <summary>A number of TendencyType.</summary>
    public int kind { get; } = kind;
    public List<PlayerTendencyNodeBase> lstNodes { get; } = [];

    /// <summary>
    /// Doesn't check that the node is complete; PlayerTendencyBase.AddFilter_KindNode does so
    /// before the call.
    /// </summary>
    public void AddNodeBase(PlayerTendencyNodeBase? node)
    {
        // Nodes are compared by tree and number, not by reference, so a second object for a node
        // of this tree is turned away, too.
        if (node == null || node.nodeKind != kind || GetNodeBase(node.nodeNo)?.Equals(node.tendencyID, node.nodeNo) == true) return;
        lstNodes.Add(node);
    }

    public PlayerTendencyNodeBase? GetNodeBase(int nodeNo) => lstNodes.Find(n => n.Equals(tendencyID, nodeNo));

    public int totalValue
    {
        get
        {
            int sum = 0;
            // A node without a row adds nothing.
            foreach (var node in lstNodes) sum += node.nodeData?.effectValue ?? 0;
            return sum;
        }
    }
}
