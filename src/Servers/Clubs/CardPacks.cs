using System.Security.Cryptography;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// What comes out of a pack of cards. Its chance is that of the system: one with a seed could be found out by somebody who
/// opens many packs, and he would know the next ones.
/// </summary>
static class CardPacks
{
    /// <summary>Packs with a greater number belong to a club.</summary>
    const int FirstClub = 10;

    /// <summary>Percent of the cards in a club's pack.</summary>
    const int Stars = 10;

    public static int Draw(int pack)
    {
        int kind = pack, club = 0;
        if (pack > FirstClub) (kind, club) = ((int)(RandomNumberGenerator.GetInt32(100) < Stars ? CardKindType.Star : CardKindType.Normal), pack - FirstClub);
        var cards = Tables.Players.All.FindAll(card => card.cardKind == kind && (club == 0 || card.teamGroupTID == club));
        return cards[RandomNumberGenerator.GetInt32(cards.Count)].playerTID;
    }
}
