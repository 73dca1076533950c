using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Begins an upgrade of the team.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW)]
sealed class TeamUpgradeNew : Request
{
    Begin begin;

    public override void Read(PacketRead body) => begin = Begin.Read(body);

    public override ResultCode Run(Call call)
    {
        Developments.Upgrades.Begin(call, begin).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Takes time off an upgrade.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_FAST_PRODUCT)]
sealed class TeamUpgradeFastProduct : Request
{
    Hurry hurry;

    public override void Read(PacketRead body) => hurry = Hurry.Read(body);

    public override ResultCode Run(Call call)
    {
        Developments.Upgrades.Hurry(call, hurry).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Completes an upgrade whose time is over.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE)]
sealed class TeamUpgradeUpdate : Request
{
    int upgrade;

    public override void Read(PacketRead body) => upgrade = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        Developments.Upgrades.Complete(call, upgrade).Write(call.Answer);
        return ResultCode.Success;
    }
}
