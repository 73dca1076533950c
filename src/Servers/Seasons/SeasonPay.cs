using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>What a round of the season pays, with all that upgrades add to it.</summary>
sealed record SeasonPay(int Gold, int Experience, List<(int Card, int Experience)> Cards)
{
    /// <summary>Null when nothing waits: the club rested, or has been paid.</summary>
    public static SeasonPay? Of(Call call, ClubSeason season, SeriesType series, int round)
    {
        if (SeasonBook.Waiting(call, series, round, out var game) is not { } players) return null;
        int by = game.HomeTeam == season.Team ? game.HomeScore - game.AwayScore : game.AwayScore - game.HomeScore;
        var (gold, experience, card) = SeasonAmounts.Game(season.Difficulty, by > 0);
        var cards = Grow(call, players, Goods.Raised(call, card, TeamUpgradeType.SeasonPlayerAddExp));
        return new SeasonPay(Goods.Raised(call, gold, TeamUpgradeType.SeasonResultGoldTakeCount), Goods.Raised(call, experience, TeamUpgradeType.SeasonResultExpTakeCount), cards);
    }

    /// <summary>The same for each card that the account still has, as far as it can still grow.</summary>
    public static List<(int Card, int Experience)> Grow(Call call, List<int> players, int experience)
    {
        var owned = Goods.Cards(call);
        return [.. players.Where(owned.Contains).Select(id => GrownCard.Of(call, id))
            .Select(grown => (grown.Id, Math.Min(experience, grown.TopExperience - grown.Experience))).Where(static grown => grown.Item2 > 0)];
    }
}
