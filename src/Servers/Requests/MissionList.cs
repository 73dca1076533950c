using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>The missions of the day or the week, and how long they are on.</summary>
[Serves(PROTOCOL_TYPE.R_MISSION_LIST, PlainAnswer = true)]
sealed class MissionList : Request
{
    byte tab;

    public override void Read(PacketRead body) => tab = body.ReadByte();

    public override ResultCode Run(Call call)
    {
        var missions = Missions.Of(call, tab);
        call.Answer.Serialize(tab);
        call.Answer.Serialize(Missions.SecondsToNext(call, tab));
        call.Answer.Serialize((byte)missions.Count);
        foreach (var mission in missions)
        {
            var (count, rewarded) = Missions.At(call, mission);
            call.Answer.Serialize(mission.missionTID);
            call.Answer.Serialize(count);
            call.Answer.Serialize((byte)(rewarded == 0 ? 0 : 1));
        }
        return ResultCode.Success;
    }
}
