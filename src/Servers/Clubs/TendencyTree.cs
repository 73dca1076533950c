using Ballclub.Net;
using Ballclub.PlayerTendency;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// The tendency tree of a card. When a player puts a point into a node, he also pays for all points that are missing in the nodes
/// before it. The client fills these nodes by itself.
/// </summary>
sealed class TendencyTree
{
    readonly Call call;
    readonly GrownCard card;
    readonly int tree;
    readonly Dictionary<int, int> points;

    /// <summary>Refuses the request when the account hasn't got the card.</summary>
    public TendencyTree(Call call, int card)
    {
        (this.call, this.card) = (call, GrownCard.Of(call, card));
        tree = Tables.Players[card].tendencyID;
        points = call.Db.Rows("SELECT node, points FROM node WHERE account = ?1 AND card = ?2", static r => (r.GetInt32(0), r.GetInt32(1)), call.Account, card).ToDictionary();
    }

    int Missing(PlayerTendencyNodeData node) => node.maxCount - points.GetValueOrDefault(node.nodeNo);

    IEnumerable<PlayerTendencyNodeData> Complete => points.Keys.Select(node => Tables.Nodes[(tree, node)]).Where(node => Missing(node) <= 0);

    /// <summary>Returns true if a slot for equipment is open. This takes a complete node.</summary>
    public bool IsOpen(int slot) =>
        Complete.Any(node => TendencyRules.OpensPlace((TendencyType)node.kindType) && node.effectValue == slot);

    /// <summary>Adds the first point to a node.</summary>
    public NodeBegun Begin(int node)
    {
        if (points.GetValueOrDefault(node) > 0) throw new RefusedException(ResultCode.AlreadyDone);
        Add(node, 1);
        return new(card.Id, node);
    }

    /// <summary>Adds another point.</summary>
    public NodeGrown Raise(int node) => new(card.Id, node, Add(node, 1));

    /// <summary>Completes the node and all nodes before it.</summary>
    public NodeGrown CompleteUpTo(int node) => new(card.Id, node, Add(node, Tables.Nodes.Find((tree, node)) is { } row ? Missing(row) : 0));

    byte Add(int nodeNo, int count)
    {
        if (Tables.Nodes.Find((tree, nodeNo)) is not { } node) throw new RefusedException(ResultCode.NotValid);
        if (Missing(node) < 1) throw new RefusedException(ResultCode.AlreadyDone);
        var before = new Dictionary<int, PlayerTendencyNodeData>();
        Collect(node);
        int cost = count + before.Values.Sum(Missing);
        if (cost > card.TendencyPoints - points.Values.Sum()) throw new RefusedException(ResultCode.NotEnoughItems);
        foreach (var passed in before.Values) Set(passed.nodeNo, passed.maxCount);
        int now = points.GetValueOrDefault(nodeNo) + count;
        Set(nodeNo, now);
        Missions.Count(call, MissionType.CardTendencyAdd, cost);
        return (byte)now;

        void Collect(PlayerTendencyNodeData of)
        {
            foreach (var link in of.prevNodes.lstPrevNode)
                if (Tables.Nodes[(tree, link.prevNodeNo)] is var found && before.TryAdd(found.nodeNo, found)) Collect(found);
        }
    }

    void Set(int node, int count)
    {
        if (points.GetValueOrDefault(node) == count) return;
        points[node] = count;
        call.Db.Run("INSERT INTO node VALUES (?1, ?2, ?3, ?4) ON CONFLICT DO UPDATE SET points = ?4", call.Account, card.Id, node, count);
    }

    /// <summary>Gives back all points. This closes the slots for equipment, so everything that the card wears is taken off.</summary>
    /// <param name="item">The item that pays for it; 0 for money.</param>
    public TreeCleared Clear(int item)
    {
        if (points.Count == 0) throw new RefusedException(ResultCode.AlreadyDone);
        var price = Tables.TreeResets.All[0];
        if (item < 1)
        {
            if (!Goods.Pay(call, (MoneyType)price.costType, price.costValue)) throw new RefusedException(ResultCode.NotEnoughMoney);
        }
        else if (item != price.itemUnit.itemTID) throw new RefusedException(ResultCode.NotValid);
        else if (!Goods.Take(call, item, price.itemUnit.itemCount)) throw new RefusedException(ResultCode.NotEnoughItems);

        call.Db.Run("DELETE FROM node WHERE account = ?1 AND card = ?2", call.Account, card.Id);
        Equipment.TakeAllOff(call, card.Id);
        return new(card.Id, Math.Max(item, 0), Goods.Held(call, item), Goods.Gold(call), Goods.Cash(call));
    }
}
