namespace Ballclub.PlayerTendency;

/// <summary>A node that must be complete first, and the direction of the line that leads to it.</summary>
public sealed class PrevNodeData
{
    public NodeLineDirectType dirType = NodeLineDirectType.Max;
    public int prevNodeNo;

    public bool isValid => dirType != NodeLineDirectType.Max && prevNodeNo >= 1;
}

/// <summary>The nodes that come before a node. Unused cells of a row are left out.</summary>
public sealed class PrevNodeDataList
{
    public readonly List<PrevNodeData> lstPrevNode = [];

    public int Count => lstPrevNode.Count;

    public void Add(NodeLineDirectType direction, int nodeNo) => Add(new PrevNodeData { dirType = direction, prevNodeNo = nodeNo });

    public void Add(PrevNodeData? data)
    {
        if (data is { isValid: true }) lstPrevNode.Add(data);
    }

    public PrevNodeData? Get(NodeLineDirectType direction) => lstPrevNode.Find(node => node.dirType == direction);

    public void Clear() => lstPrevNode.Clear();
}
