/*
 * Looks up the mission, lets Missions.Reward pay or refuse it, and passes a refusal on unchanged.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Gives the reward of a mission, once in its day or week.</summary>
[Serves(PROTOCOL_TYPE.R_MISSION_REWARD)]
sealed class MissionReward : Request
{
    int mission;

    public override void Read(PacketRead body) => mission = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Missions.Find(call, mission) is not { } row) return ResultCode.NotValid;
        if (Missions.Reward(call, row) is var code and not ResultCode.Success) return code;
        // Gold and cash are read after Missions.Reward has run, so moving these reads before it
        // could report old balances.
        new MissionPaid(mission, row.missionPoint, Goods.Gold(call), Goods.Cash(call)).Write(call.Answer);
        return ResultCode.Success;
    }
}
