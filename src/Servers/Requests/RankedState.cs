using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Returns the player's state in the ranked league and the first page of the ranking, and gives him the reward for his rank.
/// </summary>
[Serves(PROTOCOL_TYPE.R_PVP_LOAD)]
sealed class RankedLoad : Request
{
    public override ResultCode Run(Call call)
    {
        // A player who opens this page has left the match that he was watching, even if the match server doesn't know it yet. If
        // he was playing, his last reports may still be on their way, so that match isn't ended here.
        if (Matches.Find(call, GameMode.Pvp) is { State: not MatchState.Played } left && call.Matches.IsJoined(call.Account, left.Number)) Matches.LeaveJoined(call);
        Matches.Settle(call, GameMode.Pvp);
        RankedLeague.Advance(call);
        var state = RankedPlayer.Of(call);
        call.Db.Run("UPDATE ranked SET rating = ?2 WHERE account = ?1", call.Account, ClubRating.Of(call));
        // A player who is still connected to his match is about to leave it.
        bool isPlaying = Matches.Find(call, GameMode.Pvp) is { } match && !call.Matches.IsJoined(call.Account, match.Number);
        if (isPlaying) Matches.Announce(call, GameMode.Pvp);
        else RankedPlayer.PayRank(call, state);
        new RankedState((byte)state.Roster, RankedLeague.RankOf(call, call.Account), state.Score, state.Win, state.Lose, state.Draw, state.Stock,
            RankedLeague.SecondsLeft(call.Now), RankedLeague.Ranking(call, 1), isPlaying).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Another page of the ranking.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_RANKING)]
sealed class RankedRanking : Request
{
    int page;

    public override void Read(PacketRead body) => page = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        new RankingPage(RankedLeague.Ranking(call, page)).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Returns the ranking of the clubs, by the scores of all who play for them.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_TEAM_LIST)]
sealed class RankedClubs : Request
{
    public override ResultCode Run(Call call)
    {
        RankedLeague.Advance(call);
        call.Answer.SerializeList(RankedField.Of(call).Clubs, static (to, club) => club.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>Returns the free matches and searches, when the time for new ones has come.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_REFILL_COUNT)]
sealed class RankedRefill : Request
{
    public override ResultCode Run(Call call)
    {
        RankedPlayer.Of(call).Stock.Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Chooses the roster of ranked matches.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_UPDATE_ROSTERNO)]
sealed class RankedRoster : Request
{
    byte roster;

    public override void Read(PacketRead body) => roster = body.ReadByte();

    public override ResultCode Run(Call call)
    {
        // Refuses a roster that can't play.
        MatchTeams.OfAccount(call, roster);
        RankedPlayer.Of(call);
        call.Db.Run("UPDATE ranked SET roster = ?2 WHERE account = ?1", call.Account, roster);
        call.Answer.Serialize(roster);
        return ResultCode.Success;
    }
}
