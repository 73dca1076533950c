using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Seasons;

namespace Ballclub.Servers.Requests;

/// <summary>
/// The reward of a round that wasn't lost. It is the same as for a season game at the difficulty that fits the opponent's strength.
/// </summary>
abstract class RankedReward : Request
{
    private protected int round;

    /// <summary>Refuses a round that was lost, or whose reward was already taken.</summary>
    private protected SeasonPay Find(Call call)
    {
        var found = call.Db.Rows("SELECT level, outcome, rewarded, players FROM ranked_round WHERE account = ?1 AND round = ?2",
            static r => (Level: r.GetInt32(0), Outcome: (MatchOutcome)r.GetInt32(1), IsRewarded: r.GetBoolean(2), Players: r.GetString(3)),
            call.Account, round);
        if (found is not [var played]) throw new RefusedException(ResultCode.NotValid);
        if (played.IsRewarded) throw new RefusedException(ResultCode.AlreadyDone);
        if (played.Outcome == MatchOutcome.Loss) throw new RefusedException(ResultCode.NotOpen);
        var (gold, experience, card) = SeasonAmounts.Game((played.Level + 1) / 2, played.Outcome == MatchOutcome.Win);
        var players = played.Players.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToList();
        return new SeasonPay(Goods.Raised(call, gold, TeamUpgradeType.VersusResultGoldTakeCount), Goods.Raised(call, experience, TeamUpgradeType.VersusResultExpTakeCount),
            SeasonPay.Grow(call, players, Goods.Raised(call, card, TeamUpgradeType.PvpPlayerAddExp)));
    }
}

/// <summary>Returns the reward of a round without giving it yet.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_ROUND_REWARD)]
sealed class RankedRewardOffer : RankedReward
{
    public override void Read(PacketRead body) => round = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        var pay = Find(call);
        new RankedPayOffer(round, pay.Gold, pay.Experience, new RoundReward([], pay.Cards)).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Gives the reward of a round. Only cards that played in it get experience.</summary>
[Serves(PROTOCOL_TYPE.R_PVP_ROUND_REWARD_UPDATE)]
sealed class RankedRewardTake : RankedReward
{
    List<int> cards = [];

    public override void Read(PacketRead body) => (round, cards) = RankedPayClaim.Read(body);

    public override ResultCode Run(Call call)
    {
        var pay = Find(call);
        call.Db.Run("UPDATE ranked_round SET rewarded = 1 WHERE account = ?1 AND round = ?2", call.Account, round);
        call.Forget(NType.nPVP, round);
        var grown = pay.Give(call, cards);
        new RankedPayTaken(round, Goods.Gold(call), Goods.Cash(call), Goods.Experience(call), new RoundReward([], grown)).Write(call.Answer);
        return ResultCode.Success;
    }
}
