/*
 * Reads a player's tendency points and nodes, and resets single nodes.
 */
namespace Ballclub;

public sealed partial class PlayerTendencyBase
{
    public int GetUsedTendencyPoint() => usedPoint;
    public List<PlayerTendencyNodeBase> GetCompleteNodeList() => lstCompleteNodes;

    public bool ResetNode(int nodeNo)
    {
        // The node must match both this tendency and the number; otherwise nothing changes and the
        // result is false.
        if (lstNodes.Find(n => n.Equals(tendencyID, nodeNo)) is not { } node) return false;
        node.ResetCount();
        return true;
    }
}

public sealed partial class PlayerTendencyNodeBase
{
    public bool isValid => nodeData != null;
}

public sealed partial class PlayerTendencyKindNodeBaseList
{
    public int GetTotalValue() => totalValue;
}
