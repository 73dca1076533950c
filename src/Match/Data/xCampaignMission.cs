/*
 * Pairs a campaign quest type with a number; both can be changed later.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xCampaignMission
{
    public xCampaignMission(Campaign.QuestType type, int value) { }
    public Campaign.QuestType type { get; set; } = default!;
    public int value { get; set; }
}
