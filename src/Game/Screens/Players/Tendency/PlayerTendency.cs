namespace Ballclub.PlayerTendency;

/// <summary>A node of the open tree. It doesn't store the node's points, but reads them from the card each time.</summary>
public sealed class NodeInfo(PlayerBase? player, PlayerTendencyNodeData? nodeData) : IPlayerTendencyNode
{
    public NodeInfo(PlayerBase? player, int tendencyID, int nodeNo) : this(player, TendencyListTBL.GetData(tendencyID, nodeNo)) { }

    public PlayerBase? player { get; } = player;
    public PlayerTendencyNodeData? nodeData { get; } = nodeData;

    public PlayerTendencyBase? tendencyBase => player?.tendencyBase;
    PlayerTendencyNodeBase? nodeBase => tendencyBase?.GetNodeBase(nodeNo);

    public bool isValid => player != null && nodeData != null;
    public int nodeNo => nodeData?.nodeNo ?? 0;
    public int tendencyID => nodeData?.tendencyID ?? 0;
    public int nodeLevel => nodeData?.nodeLevel ?? 1;
    public string iconName => nodeData?.iconName ?? "-";
    public PrevNodeDataList? prevNodes => nodeData?.prevNodes;
    public int prevNodeCount => prevNodes?.Count ?? 0;
    public int maxPoint => nodeData?.maxCount ?? 0;
    public int currPoint => nodeBase?.currPoint ?? 0;
    public int developPoint => nodeBase?.developPoint ?? maxPoint;
    public bool isDevelop => nodeBase?.isDevelop ?? false;
    public bool isComplete => currPoint >= 1 && currPoint >= maxPoint;
    public bool Equals(int tendencyID, int nodeNo) => this.tendencyID == tendencyID && this.nodeNo == nodeNo;
}

/// <summary>The open tendency tree: its nodes, the selected one, and all incomplete nodes on the way to it.</summary>
public sealed class SetInfo
{
    public PlayerBase? player { get; private set; }
    public int tendencyID { get; private set; }
    /// <summary>In the order of the table.</summary>
    public List<NodeInfo> lstNodes { get; } = [];
    public IPlayerTendencyNode? selNode { get; private set; }
    /// <summary>The incomplete nodes on the way to the selected one, which comes first if it is incomplete itself.</summary>
    public List<IPlayerTendencyNode> lstPreviews { get; } = [];

    public PlayerTendencyBase? tendencyBase => player?.tendencyBase;
    public int selNodeNo => selNode?.nodeNo ?? 0;
    /// <summary>True if other nodes have to be developed before the selected one.</summary>
    public bool isPreview => lstPreviews.Count > 1;
    public int developPoint => GetPreviewDevelopPoint();

    public void SetPlayer(PlayerBase? card)
    {
        ResetNode();
        player = card;
        if (card != null) ApplyNodeInfos(card.tendencyBase?.tendencyID ?? 0);
    }

    public void ApplyNodeInfos(int tendencyID)
    {
        this.tendencyID = tendencyID;
        lstNodes.Clear();
        foreach (var row in TendencyListTBL.GetDataList(tendencyID)?.lstData ?? []) lstNodes.Add(new NodeInfo(player, row));
    }

    public void ResetNode()
    {
        selNode = null;
        lstPreviews.Clear();
    }

    /// <summary>Selects a node. If it is already selected, removes the selection and returns false.</summary>
    public bool SetNode(IPlayerTendencyNode node)
    {
        if (node.nodeNo == selNodeNo)
        {
            ResetNode();
            return false;
        }
        selNode = node;
        GetPreviewNodes(node);
        return true;
    }

    public NodeInfo? GetNode(int tID, int nodeNo) => lstNodes.Find(node => node.Equals(tID, nodeNo));
    public NodeInfo? GetNodeInfo(int nodeNo) => lstNodes.Find(node => node.nodeNo == nodeNo);

    public List<IPlayerTendencyNode> GetPreviewNodes(IPlayerTendencyNode? node)
    {
        lstPreviews.Clear();
        if (node != null) Walk(node.nodeNo, []);
        return lstPreviews;
    }

    /// <summary>
    /// Collects the incomplete nodes on the way. It also follows complete ones, since there may be incomplete nodes
    /// before them.
    /// </summary>
    void Walk(int nodeNo, HashSet<int> passed)
    {
        if (!passed.Add(nodeNo) || GetNodeInfo(nodeNo) is not { } node) return;
        if (!node.isComplete) lstPreviews.Add(node);
        foreach (var before in node.prevNodes!.lstPrevNode) Walk(before.prevNodeNo, passed);
    }

    public bool IsPreviewNode(IPlayerTendencyNode node) => isPreview && lstPreviews.Exists(passed => passed.Equals(node.tendencyID, node.nodeNo));

    /// <summary>Returns how many points it takes to develop the selected node, including those before it.</summary>
    public int GetPreviewDevelopPoint() => isPreview ? lstPreviews.Sum(static node => node.developPoint) : selNode?.developPoint ?? 0;
}
