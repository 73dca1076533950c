using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Servers.Requests;

/// <summary>Returns the player's opponents. The first time, and after each season, they are new ones.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_LIST)]
sealed class RankedOpponents : Request
{
    public override ResultCode Run(Call call)
    {
        Matches.Settle(call, GameMode.Pvp);
        RankedLeague.Advance(call);
        RankedPlayer.Of(call);
        call.Answer.SerializeList(RankedPlayer.Opponents(call), static (to, opponent) => opponent.Write(to));
        return ResultCode.Success;
    }
}

/// <summary>Searches for other opponents. This is free a few times, and then costs money.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_REROLL)]
sealed class RankedReroll : Request
{
    public override ResultCode Run(Call call)
    {
        RankedLeague.Advance(call);
        int left = RankedPlayer.Of(call).Stock.Rerolls;
        if (left > 0) call.Db.Run("UPDATE ranked SET rerolls = ?2 WHERE account = ?1", call.Account, --left);
        else
        {
            var money = (MoneyType)RankedLeague.Rule(PvpConfigType.PVP_MATCH_REROLL_COST_TYPE);
            if (!Goods.Pay(call, money, RankedLeague.Rule(PvpConfigType.PVP_MATCH_REROLL_COST))) return ResultCode.NotEnoughMoney;
        }
        RankedPlayer.Draw(call);
        new RankedSearch(left, Goods.Gold(call), Goods.Cash(call)).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>
/// Begins a match that costs a free match or an item. If the player couldn't connect to his last match, because the match server
/// couldn't be reached, he gets that one first, without paying again.
/// </summary>
abstract class RankedBegin : Request
{
    RankedStart start;

    public sealed override void Read(PacketRead body) => start = RankedStart.Read(body);

    public sealed override ResultCode Run(Call call)
    {
        Matches.Settle(call, GameMode.Pvp);
        if (Matches.Announce(call, GameMode.Pvp))
        {
            new RankedTicket(RankedPlayer.Of(call).Stock.Tickets, 0, 0).Write(call.Answer);
            return ResultCode.Success;
        }
        var used = RankedPlayer.Pay(call, start.Item);
        Begin(call, start.Place);
        used.Write(call.Answer);
        return ResultCode.Success;
    }

    private protected abstract void Begin(Call call, int place);
}

/// <summary>Begins a match against one of the opponents.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_MATCH_START)]
sealed class RankedMatchStart : RankedBegin
{
    private protected override void Begin(Call call, int place) => RankedMatches.Begin(call, place);
}

/// <summary>Begins a revenge match against the winner of a lost round.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_REVENGE_START)]
sealed class RankedRevengeStart : RankedBegin
{
    private protected override void Begin(Call call, int place) => RankedMatches.BeginRevenge(call, place);
}

// --- Past rounds

[Serves(PROTOCOL_TYPE.R_PVP_ROUND)]
sealed class RankedRounds : Request
{
    public override ResultCode Run(Call call)
    {
        Matches.Settle(call, GameMode.Pvp);
        double now = call.Now.Date.ToOADate();
        var rounds = call.Db.Rows("SELECT round, seconds, rewarded, revenge, ended, sides FROM ranked_round WHERE account = ?1 ORDER BY round DESC", r =>
        {
            var sides = new PacketRead(SERVER_TYPE.GSERVER, (ushort)PROTOCOL_TYPE.A_PVP_ROUND, (byte[])r[5]);
            return new RankedRound(r.GetInt32(0), r.GetInt32(1), r.GetBoolean(2), (RevengeType)r.GetInt32(3), (int)Math.Max(0, (now - r.GetDouble(4)) * 86400), ReadSide(sides), ReadSide(sides));
        }, call.Account);
        call.Answer.SerializeList(rounds, static (to, round) => round.Write(to));
        return ResultCode.Success;
    }

    /// <summary>If an emblem is no longer in the tables, the club's own one is shown instead.</summary>
    static RoundSide ReadSide(PacketRead sides)
    {
        var side = RoundSide.Read(sides);
        return Tables.Badges.Find(side.Badge) != null ? side : side with { Badge = Tables.Teams[MatchTeams.TeamOf(side.Club)].badgeID };
    }
}

/// <summary>Returns the result sheet of a past round.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_ROUND_MATCHRESULT)]
sealed class RankedSheet : Request
{
    int round;

    public override void Read(PacketRead body) => round = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        var sheet = call.Db.Value<byte[]>("SELECT sheet FROM ranked_round WHERE account = ?1 AND round = ?2", call.Account, round);
        if (sheet == null) return ResultCode.NotValid;
        call.Answer.Serialize(round);
        call.Answer.Serialize((byte)1);
        call.Answer._Body.Append(sheet);
        return ResultCode.Success;
    }
}
