using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Returns the daily or weekly missions, and how long they last.</summary>
[Serves(PROTOCOL_TYPE.R_MISSION_LIST, PlainAnswer = true)]
sealed class MissionList : Request
{
    byte tab;

    public override void Read(PacketRead body) => tab = body.ReadByte();

    public override ResultCode Run(Call call)
    {
        // Ordered games have continued since the last request.
        Games.Matches.Settle(call, Match.GameMode.Season);
        new MissionTabState(tab, Missions.SecondsToNext(call, tab), Missions.Of(call, tab).ConvertAll(mission =>
        {
            var (count, rewarded) = Missions.At(call, mission);
            return new MissionState(mission.missionTID, count, rewarded != 0);
        })).Write(call.Answer);
        return ResultCode.Success;
    }
}
