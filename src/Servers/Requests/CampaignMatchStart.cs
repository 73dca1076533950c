using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Servers.Requests;

/// <summary>Begins the match of a stage that is open.</summary>
[Serves(PROTOCOL_TYPE.R_CAMPAIGN_MATCH_START)]
sealed class CampaignMatchStart : Request
{
    StageStart start;

    public override void Read(PacketRead body) => start = StageStart.Read(body);

    public override ResultCode Run(Call call)
    {
        if (Tables.Stages.Find(start.Stage) is not { } stage || start.LineupIndex >= LineupRules.Slots) return ResultCode.NotValid;
        if (!Stages.IsOpen(call, stage)) return ResultCode.NotOpen;
        if (new Lineup(call, start.Roster).CardAt(start.LineupIndex) < 1) return ResultCode.NotValid;
        // If there is an unfinished match, for example after a lost connection, it counts as lost.
        if (Matches.Find(call, GameMode.Campaign) is { } left) Matches.Leave(call, left);
        Matches.Begin(call, new MatchOrder(GameMode.Campaign, start.Stage, CampaignMatches.SetupOf(call, start)));
        Matches.Announce(call, GameMode.Campaign);
        start.Write(call.Answer);
        return ResultCode.Success;
    }
}
