namespace Ballclub;

/// <summary>
/// A card's tendency tree. Points complete a node; a node with points means that every node before it is complete.
/// </summary>
public sealed partial class PlayerTendencyBase(int tendencyID) : IRating
{
    public int tendencyID { get; } = tendencyID;
    /// <summary>Nodes in the order in which the card came to them.</summary>
    public List<PlayerTendencyNodeBase> lstNodes { get; } = [];
    /// <summary>What the card's level gives it.</summary>
    public int totalPoint { get; private set; }
    /// <summary>Complete nodes by their TendencyType.</summary>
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

    /// <summary>The node, at 0 points when the card comes to it now; none where the tree has no such node.</summary>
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

    // Nodes already passed are left alone, or a circle in the table would never end.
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

    /// <summary>Every node that the card has come to counts, whatever its points.</summary>
    public int GetRating()
    {
        int sum = 0;
        foreach (var node in lstNodes) sum += node.GetRating();
        return sum;
    }

    /// <summary>The same nodes at 0 points: a copied card brings its own values along.</summary>
    public PlayerTendencyBase Clone()
    {
        var copy = new PlayerTendencyBase(tendencyID);
        foreach (var node in lstNodes) copy.AddNodeBase(node.nodeNo);
        return copy;
    }
}
