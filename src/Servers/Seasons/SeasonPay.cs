using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>The reward for a round of the season or of the ranked league, including the bonus from upgrades.</summary>
sealed record SeasonPay(int Gold, int Experience, List<(int Card, int Experience)> Cards)
{
    /// <summary>Returns null if there is no reward: the club didn't play, or the reward was taken.</summary>
    public static SeasonPay? Of(Call call, ClubSeason season, SeriesType series, int round)
    {
        if (SeasonBook.Waiting(call, series, round, out var game) is not { } players) return null;
        int by = game.HomeTeam == season.Team ? game.HomeScore - game.AwayScore : game.AwayScore - game.HomeScore;
        var (gold, experience, card) = SeasonAmounts.Game(season.Difficulty, by > 0);
        var cards = Grow(call, players, Goods.Raised(call, card, TeamUpgradeType.SeasonPlayerAddExp));
        return new SeasonPay(Goods.Raised(call, gold, TeamUpgradeType.SeasonResultGoldTakeCount), Goods.Raised(call, experience, TeamUpgradeType.SeasonResultExpTakeCount), cards);
    }

    /// <summary>Gives the reward. Cards get experience if they have played and are in the list. Returns these cards.</summary>
    public List<(int Card, int Experience)> Give(Call call, List<int> named)
    {
        Goods.Earn(call, MoneyType.Gold, Gold);
        Goods.GainExperience(call, Experience);
        var grown = Cards.FindAll(card => named.Contains(card.Card));
        foreach (var (card, experience) in grown)
            call.Db.Run("UPDATE card SET experience = experience + ?3 WHERE account = ?1 AND card = ?2", call.Account, card, experience);
        return grown;
    }

    /// <summary>Returns the experience for each card that the account still has, limited to what the card can still get.</summary>
    public static List<(int Card, int Experience)> Grow(Call call, List<int> players, int experience)
    {
        var owned = Goods.Cards(call);
        return [.. players.Where(owned.Contains).Select(id => GrownCard.Of(call, id))
            .Select(grown => (grown.Id, Math.Min(experience, grown.TopExperience - grown.Experience))).Where(static grown => grown.Item2 > 0)];
    }
}
