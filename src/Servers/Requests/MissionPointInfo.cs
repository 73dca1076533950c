/*
 * Turns the bits stored for a point counter into the needed points of its opened boxes; for any
 * other mission the list stays empty.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Which boxes of a point counter were opened.</summary>
[Serves(PROTOCOL_TYPE.R_MISSION_POINT_INFO, PlainAnswer = true)]
sealed class MissionPointInfo : Request
{
    int counter;

    public override void Read(PacketRead body) => counter = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        var opened = new List<MissionPointData>();
        if (Missions.Find(call, counter) is { type: (int)MissionType.MissionPoint } mission)
        {
            int rewarded = Missions.At(call, mission).Rewarded;
            // The bit at position step marks a box as opened, so a value of 5 (binary 101) selects
            // the boxes with steps 0 and 2.
            opened = Missions.Boxes(call, mission.missionTab).FindAll(box => (rewarded & 1 << box.step) != 0);
        }
        new OpenedBoxes(counter, opened.ConvertAll(static box => box.needPoint)).Write(call.Answer);
        return ResultCode.Success;
    }
}
