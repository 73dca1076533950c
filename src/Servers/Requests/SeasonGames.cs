/*
 * Handles the player's requests about season games: ordering and stopping a run of them, looking
 * up past rounds, and showing or taking a round's reward. Read fills the fields from the request
 * body, and Run depends on them, so Read must come first. The orders live in the season's Ordered
 * and Remaining, which start and stop change and save. The later handlers work from a series and
 * mostly a round, using SeasonBook for results and SeasonPay for rewards.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Seasons;

namespace Ballclub.Servers.Requests;

/// <summary>Orders a number of games, which are then played one after another.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_MATCHSTART)]
sealed class SeasonMatchStart : SeasonRequest
{
    byte count;

    public override void Read(PacketRead body) => count = body.ReadByte();

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (!season.HasGames) return ResultCode.NotOpen;
        // The upper limit is the common table's value plus what the club's upgrade adds, so 0 and
        // anything above that sum are refused.
        if (count < 1 || count > Tables.Common(GameCommonType.SeasonAutoPlayCount) + Goods.Upgraded(call, TeamUpgradeType.SeasonAutoPlayCount)) return ResultCode.NotValid;
        // In a round without a game of the player's club, the lobby may send the request twice.
        if (season.Remaining == 0)
        {
            // In the pennant race the order is cut to the rounds left: asking for 10 at round 140
            // of 144 gives 4. Other series take the count as asked. Both numbers are set before
            // Begin gets the season.
            season.Ordered = season.Remaining = season.Series == SeriesType.PENNANT_RACE ? Math.Min(count, season.Level.totalRound - season.Round) : count;
            SeasonMatches.Begin(call, season);
            season.Save(call);
            Matches.Announce(call, GameMode.Season);
        }
        // A repeated request skips the block above and still gets a full answer, with the games
        // remaining from the running order instead of its own count.
        call.Answer.Serialize((byte)season.Remaining);
        call.Answer.Serialize(SeasonMatches.GameSeconds(call, season));
        return ResultCode.Success;
    }
}

/// <summary>Cancels all ordered games after the current one.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_MATCHSTOP)]
sealed class SeasonMatchStop : SeasonRequest
{
    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        // The tuple's right side is evaluated first, so the old Remaining is used. With 10 ordered
        // and 4 remaining, 6 are done; Ordered becomes 7 and Remaining 1, which leaves only the
        // current game.
        if (season.Remaining == 0) return ResultCode.TooLate;
        (season.Ordered, season.Remaining) = (season.Ordered - season.Remaining + 1, 1);
        season.Save(call);
        return ResultCode.Success;
    }
}

// --- Past rounds

[Serves(PROTOCOL_TYPE.R_SEASON_ROUND)]
sealed class SeasonRounds : SeasonRequest
{
    SeriesType series;

    public override void Read(PacketRead body) => series = (SeriesType)body.ReadInt32();

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        new RoundResults(series, SeasonBook.Games(call, series)).Write(call.Answer);
        return ResultCode.Success;
    }
}

[Serves(PROTOCOL_TYPE.R_SEASON_ROUND_MATCHRESULT)]
sealed class SeasonRoundSheets : SeasonRequest
{
    SeriesType series;
    int round;

    public override void Read(PacketRead body) => (series, round) = SeasonRound.Read(body);

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        var sheets = SeasonBook.Sheets(call, series, round);
        // A round without any stored sheets is refused instead of answered with an empty list.
        if (sheets.Count == 0) return ResultCode.NotValid;
        new RoundSheets(series, round, sheets).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Returns the reward of a round without giving it yet.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_ROUNDREWARD)]
sealed class SeasonRewardOffer : SeasonRequest
{
    SeriesType series;
    int round;

    public override void Read(PacketRead body) => (series, round) = SeasonRound.Read(body);

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        // No pay means there is nothing to offer, which is answered as AlreadyDone. Nothing is
        // marked here, so the offer can be requested again.
        if (SeasonPay.Of(call, season, series, round) is not { } pay) return ResultCode.AlreadyDone;
        new RoundRewardOffer(series, round, pay.Gold, pay.Experience, new RoundReward([], pay.Cards)).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Gives the reward of a round, once. Cards in the request get experience if they have played.</summary>
[Serves(PROTOCOL_TYPE.R_SEASON_ROUNDREWARDUPDATE)]
sealed class SeasonRewardTake : SeasonRequest
{
    SeriesType series;
    int round;
    List<int> cards = [];

    public override void Read(PacketRead body) => ((series, round), cards) = SeasonRewardClaim.Read(body);

    private protected override ResultCode Run(Call call, ClubSeason season)
    {
        if (SeasonPay.Of(call, season, series, round) is not { } pay) return ResultCode.AlreadyDone;
        // The same lookup as in the offer guards this step, and the round is marked before
        // anything is given.
        SeasonBook.SetRewarded(call, series, round);
        var grown = pay.Give(call, cards);
        // The gold, cash and experience totals are read after Give has run, so the client gets the
        // new balances.
        new RoundRewardTaken(series, round, Goods.Gold(call), Goods.Cash(call), Goods.Experience(call), new RoundReward([], grown)).Write(call.Answer);
        return ResultCode.Success;
    }
}
