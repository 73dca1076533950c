using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>Picks the cards in a pack.</summary>
static class CardPacks
{
    /// <summary>Packs with a higher number only have cards of one club.</summary>
    const int FirstClub = 10;

    /// <summary>The chance of a star card in a club's pack, in percent.</summary>
    const int Stars = 10;

    /// <summary>
    /// Refuses to open packs if there may be no room for new cards. This must happen before the cards are picked: otherwise a
    /// player without room could try again and again, until the pack has a copy of his best card.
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
