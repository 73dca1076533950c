using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>What comes out of a pack of cards.</summary>
static class CardPacks
{
    /// <summary>Packs with a greater number belong to a club.</summary>
    const int FirstClub = 10;

    /// <summary>Percent of the cards in a club's pack.</summary>
    const int Stars = 10;

    public static int Draw(Call call, int pack)
    {
        int kind = pack, club = 0;
        if (pack > FirstClub) (kind, club) = ((int)(call.Luck.Range(0, 100) < Stars ? CardKindType.Star : CardKindType.Normal), pack - FirstClub);
        var cards = Tables.Players.All.FindAll(card => card.cardKind == kind && (club == 0 || card.teamGroupTID == club));
        return call.Luck.Of(cards).playerTID;
    }
}
