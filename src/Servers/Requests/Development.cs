/*
 * Holds the common bodies of the requests that begin, shorten and complete a development. Each
 * reads its order, hands it to the Developments object from its constructor, and writes the
 * returned object as the answer; a derived class supplies that object.
 */
using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

// Requests about developments, which are the same for team buffs and upgrades.

abstract class BeginDevelopment(Developments kind) : Request
{
    Begin begin;

    public override void Read(PacketRead body) => begin = Begin.Read(body);

    public override ResultCode Run(Call call)
    {
        // Success follows whenever this call returns, so a refusal inside kind has to be thrown,
        // for example as a RefusedException.
        kind.Begin(call, begin).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Shortens a development.</summary>
abstract class HurryDevelopment(Developments kind) : Request
{
    Hurry hurry;

    public override void Read(PacketRead body) => hurry = Hurry.Read(body);

    public override ResultCode Run(Call call)
    {
        kind.Hurry(call, hurry).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Completes a development whose time is over.</summary>
abstract class CompleteDevelopment(Developments kind) : Request
{
    int number;

    public override void Read(PacketRead body) => number = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        kind.Complete(call, number).Write(call.Answer);
        return ResultCode.Success;
    }
}
