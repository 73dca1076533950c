using Ballclub.Net;
using Ballclub.PlayerTendency;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>A request about a node of a card's tendency tree.</summary>
abstract class NodeRequest : Request
{
    protected NodeOfCard node;

    public sealed override void Read(PacketRead body) => node = NodeOfCard.Read(body);
}

/// <summary>Puts the first point into a node of a card's tree.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_TENDENCY_NEW)]
sealed class PlayerTendencyNew : NodeRequest
{
    public override ResultCode Run(Call call)
    {
        new TendencyTree(call, node.Card).Begin(node.Node).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Puts one more point into a node.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LEVELUP)]
sealed class PlayerTendencyLevelup : NodeRequest
{
    public override ResultCode Run(Call call)
    {
        new TendencyTree(call, node.Card).Raise(node.Node).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Completes a node and all nodes before it.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LINE_NEW)]
sealed class PlayerTendencyLineNew : NodeRequest
{
    public override ResultCode Run(Call call)
    {
        new TendencyTree(call, node.Card).CompleteUpTo(node.Node).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Takes all points out of a card's tree.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_TENDENCY_CLEAR)]
sealed class PlayerTendencyClear : Request
{
    TreeReset reset;

    public override void Read(PacketRead body) => reset = TreeReset.Read(body);

    public override ResultCode Run(Call call)
    {
        new TendencyTree(call, reset.Card).Clear(reset.Item).Write(call.Answer);
        return ResultCode.Success;
    }
}
