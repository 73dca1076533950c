/*
 * Answers with the career of one card of the account.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Returns a card's statistics in the account's matches.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_RECORD)]
sealed class PlayerRecord : Request
{
    int card;

    public override void Read(PacketRead body) => card = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        // The id that selects the statistics comes from the GrownCard, not straight from the
        // request.
        Careers.Of(call, GrownCard.Of(call, card).Id).Write(call.Answer);
        return ResultCode.Success;
    }
}
