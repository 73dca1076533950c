using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>What comes out of a pack of cards.</summary>
static class CardPacks
{
    /// <summary>Packs with a greater number belong to a club.</summary>
    const int FirstClub = 10;

    /// <summary>Percent of the cards in a club's pack.</summary>
    const int Stars = 10;

    /// <summary>
    /// Refuses packs before they are opened when new cards in them may find no room. Refused afterwards they would come closed
    /// again, and whoever has no room could try until there is a copy of his best card in one.
    /// </summary>
    public static void CheckRoom(Call call, int pack, int count)
    {
        var owned = Goods.Cards(call);
        int club = pack - FirstClub;
        var cards = club > 0 ? [.. Cards((int)CardKindType.Normal, club), .. Cards((int)CardKindType.Star, club)] : Cards(pack);
        int others = Math.Min(count, cards.Count(card => !owned.Contains(card.playerTID)));
        if (others > 0 && others > Goods.FreeCards(call)) throw new RefusedException(ResultCode.Full);
    }

    public static int Draw(Call call, int pack)
    {
        int kind = pack, club = 0;
        if (pack > FirstClub) (kind, club) = ((int)(call.Luck.Range(0, 100) < Stars ? CardKindType.Star : CardKindType.Normal), pack - FirstClub);
        return call.Luck.Of(Cards(kind, club)).playerTID;
    }

    /// <param name="club">0 for all clubs.</param>
    static List<PlayerData> Cards(int kind, int club = 0) => Tables.Players.All.FindAll(card => card.cardKind == kind && (club == 0 || card.teamGroupTID == club));
}
