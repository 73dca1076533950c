namespace Ballclub;

/// <summary>
/// A card's tendency tree. A node is complete when it has enough points. If a node has points, all nodes before it are
/// complete.
/// </summary>
public sealed partial class PlayerTendencyBase(int tendencyID) : IRating
{
    public int tendencyID { get; } = tendencyID;
    /// <summary>The nodes in the order in which the card has reached them.</summary>
    public List<PlayerTendencyNodeBase> lstNodes { get; } = [];
    /// <summary>The points that the card has from its level.</summary>
    public int totalPoint { get; private set; }
    /// <summary>The complete nodes, by the number of their TendencyType.</summary>
    public Dictionary<int, PlayerTendencyKindNodeBaseList> dicKindNodes { get; } = [];

    public int usedPoint
    {
        get
        {
            int sum = 0;
            foreach (var node in lstNodes) sum += node.currPoint;
            return sum;
        }
    }

    public int remainPoint => totalPoint - usedPoint;
    public bool isUpgradeAble => remainPoint > 0;
    public List<PlayerTendencyNodeBase> lstCompleteNodes => lstNodes.FindAll(static n => n.isComplete);
    public bool IsEnoughPoint(int needPoint) => remainPoint >= needPoint;
    public void SetTendencyPoint(int point) => totalPoint = point;

    public PlayerTendencyNodeBase? GetNodeBase(int nodeNo) => lstNodes.Find(n => n.nodeNo == nodeNo);

    /// <summary>
    /// Returns the node. If the card hasn't reached it yet, it is added with 0 points. Returns null if the tree has no such
    /// node.
    /// </summary>
    public PlayerTendencyNodeBase? AddNodeBase(int nodeNo)
    {
        if (GetNodeBase(nodeNo) is { } held) return held;
        if (TendencyListTBL.GetData(tendencyID, nodeNo) is not { } data) return null;
        var node = new PlayerTendencyNodeBase(data);
        lstNodes.Add(node);
        return node;
    }

    public void SetNodeBase(int nodeNo, int count)
    {
        if (AddNodeBase(nodeNo) is { } node)
        {
            node.SetPoint(count);
            CompleteBefore(node, [nodeNo]);
        }
        SetFilter_KindNodes();
    }

    // Each node is visited only once. Otherwise a circle in the table would cause an endless loop.
    void CompleteBefore(PlayerTendencyNodeBase node, HashSet<int> passed)
    {
        foreach (var before in node.prevNodes!.lstPrevNode)
        {
            if (!passed.Add(before.prevNodeNo) || AddNodeBase(before.prevNodeNo) is not { } found) continue;
            found.SetComplete();
            CompleteBefore(found, passed);
        }
    }

    public void ResetTendency()
    {
        foreach (var node in lstNodes) node.ResetCount();
        lstNodes.Clear();
        dicKindNodes.Clear();
    }

    public void SetFilter_KindNodes()
    {
        dicKindNodes.Clear();
        foreach (var node in lstNodes) AddFilter_KindNode(node);
    }

    public void AddFilter_KindNode(PlayerTendencyNodeBase node)
    {
        if (!node.isComplete) return;
        if (!dicKindNodes.TryGetValue(node.nodeKind, out var list)) dicKindNodes.Add(node.nodeKind, list = new PlayerTendencyKindNodeBaseList(tendencyID, node.nodeKind));
        list.AddNodeBase(node);
    }

    /// <summary>All nodes count that the card has reached, however many points they have.</summary>
    public int GetRating()
    {
        int sum = 0;
        foreach (var node in lstNodes) sum += node.GetRating();
        return sum;
    }

    /// <summary>The copy has the same nodes with 0 points, because a copied card gets its stats separately.</summary>
    public PlayerTendencyBase Clone()
    {
        var copy = new PlayerTendencyBase(tendencyID);
        foreach (var node in lstNodes) copy.AddNodeBase(node.nodeNo);
        return copy;
    }
}
