/*
 * Finds the counter and one of its boxes, leaves the decision to Missions.Open, and answers with
 * the item and count from the box's row.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Opens a box for which the player has collected enough points with missions.</summary>
[Serves(PROTOCOL_TYPE.R_MISSION_POINT_REWARD)]
sealed class MissionPointReward : Request
{
    int counter, point;

    public override void Read(PacketRead body) => (counter, point) = BoxClaim.Read(body);

    public override ResultCode Run(Call call)
    {
        // Only boxes of the counter's own tab are searched, and needPoint must match exactly: a
        // request for 50 doesn't find a box for 40.
        if (Missions.Find(call, counter) is not { type: (int)MissionType.MissionPoint } row
            || Missions.Boxes(call, row.missionTab).Find(box => box.needPoint == point) is not { } box) return ResultCode.NotValid;
        if (Missions.Open(call, row, box) is var code and not ResultCode.Success) return code;
        new BoxReward(counter, point, box.rewardItemID, box.rewardItemCount).Write(call.Answer);
        return ResultCode.Success;
    }
}
