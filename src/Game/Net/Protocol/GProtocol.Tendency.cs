/*
 * Sends the requests for tendency nodes and writes accepted answers into the card they name. A new
 * node starts with 1 point, while a level-up and a whole line both end in Grown, which takes the
 * points from the answer. Clearing a tree first settles what it cost and then resets the card. If
 * cardMgr doesn't find the card of a new or grown node, no node changes, but the result is still
 * OK.
 */
using Ballclub.Platform.Base;
using Ballclub.PlayerTendency;

namespace Ballclub.Net;

// Tendency trees: spending points on nodes, and getting all of them back.
public static partial class GProtocol
{
    public static Result OnSend_R_PLAYER_TENDENCY_NEW(int nPlayerID, int nNodeNumber) =>
        Request(PROTOCOL_TYPE.R_PLAYER_TENDENCY_NEW, new NodeOfCard(nPlayerID, nNodeNumber).Write);

    public static Result OnRecv_A_PLAYER_TENDENCY_NEW(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var begun = NodeBegun.Read(reader);
        cardMgr.FindCard(begun.Card)?.SetTendencyNodeBase(begun.Node, 1);
        return result;
    }

    public static Result OnSend_R_PLAYER_TENDENCY_LEVELUP(int nPlayerID, int nNodeNumber) =>
        Request(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LEVELUP, new NodeOfCard(nPlayerID, nNodeNumber).Write);

    public static Result OnRecv_A_PLAYER_TENDENCY_LEVELUP(PacketRead reader) => Grown(reader, out _);

    public static Result OnSend_R_PLAYER_TENDENCY_LINE_NEW(int nPlayerID, int nTargetNode) =>
        Request(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LINE_NEW, new NodeOfCard(nPlayerID, nTargetNode).Write);

    /// <param name="data">The node that all points on the way led to.</param>
    public static Result OnRecv_A_PLAYER_TENDENCY_LINE_NEW(PacketRead reader, out PlayerTendencyNodeData? data) => Grown(reader, out data);

    /// <summary>
    /// data stays null if the request was refused, or if the card or its node isn't found, so
    /// callers can't rely on it after an OK result.
    /// </summary>
    static Result Grown(PacketRead reader, out PlayerTendencyNodeData? data)
    {
        data = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var grown = NodeGrown.Read(reader);
        if (cardMgr.FindCard(grown.Card) is not { } card) return result;
        // Set before the lookup below, so that data comes from the tree as it is after the change.
        card.SetTendencyNodeBase(grown.Node, grown.Points);
        data = card.tendencyBase?.GetNodeBase(grown.Node)?.nodeData;
        return result;
    }

    /// <param name="itemID">The item that pays for it, or 0 for money.</param>
    public static Result OnSend_R_PLAYER_TENDENCY_CLEAR(int nPlayerID, int itemID) =>
        Request(PROTOCOL_TYPE.R_PLAYER_TENDENCY_CLEAR, new TreeReset(nPlayerID, itemID).Write);

    public static Result OnRecv_A_PLAYER_TENDENCY_CLEAR(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var cleared = TreeCleared.Read(reader);
        Log.Info($"PlayerID : {cleared.Card}, UseItemID : {cleared.Item}, RemainCount : {cleared.ItemsLeft}, RemainGold : {cleared.Gold}, RemainCash : {cleared.Cash}");
        // Only the means of payment is updated: item 0 sets the money, any item from 1 up sets
        // that item's count. ItemsLeft is what remains, hence SetCount and not UseCount: after
        // paying 1 of 4, the answer brings 3.
        if (cleared.Item < 1) SetMoney(cleared.Gold, cleared.Cash);
        else itemMgr.SetCount(cleared.Item, cleared.ItemsLeft);
        // This also takes off the card's equipment, since the places that the tree had opened are closed again.
        Manage.Utility.ResetTendency(cleared.Card);
        return result;
    }
}
