namespace Ballclub.PlayerTendency;

/// <summary>A node of the tree that is open. It keeps no points: those are asked of the card each time.</summary>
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

/// <summary>
/// The tendency tree that is open: its nodes, the one that the player selected, and all incomplete ones on the way to it.
/// </summary>
public sealed class SetInfo
{
    public PlayerBase? player { get; private set; }
    public int tendencyID { get; private set; }
    /// <summary>In the order of the table.</summary>
    public List<NodeInfo> lstNodes { get; } = [];
    public IPlayerTendencyNode? selNode { get; private set; }
    /// <summary>The selected node first, unless it is complete.</summary>
    public List<IPlayerTendencyNode> lstPreviews { get; } = [];

    public PlayerTendencyBase? tendencyBase => player?.tendencyBase;
    public int selNodeNo => selNode?.nodeNo ?? 0;
    /// <summary>More than the node itself has to be developed.</summary>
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

    /// <summary>False when the node was selected already: it no longer is.</summary>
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

    /// <summary>Also through complete nodes: there may be incomplete ones before them.</summary>
    void Walk(int nodeNo, HashSet<int> passed)
    {
        if (!passed.Add(nodeNo) || GetNodeInfo(nodeNo) is not { } node) return;
        if (!node.isComplete) lstPreviews.Add(node);
        foreach (var before in node.prevNodes!.lstPrevNode) Walk(before.prevNodeNo, passed);
    }

    public bool IsPreviewNode(IPlayerTendencyNode node) => isPreview && lstPreviews.Exists(passed => passed.Equals(node.tendencyID, node.nodeNo));

    /// <summary>Points that the selection costs.</summary>
    public int GetPreviewDevelopPoint() => isPreview ? lstPreviews.Sum(static node => node.developPoint) : selNode?.developPoint ?? 0;
}
