/*
 * Adds cards and supplies the predicates by which card lists are filtered. Each combines a check
 * of the roster with one of the card's role, or uses the role alone.
 */
namespace Ballclub;

public sealed partial class PlayerBaseList
{
    public bool AddCard(PlayerBase? card)
    {
        // A missing card is refused, which keeps null out of the list for the predicates.
        if (card == null) return false;
        cards.Add(card);
        return true;
    }

    public static bool IsRosterBatter(PlayerBase card) => IsRosterPlayer(card) && IsBatter(card);
    public static bool IsRosterPitcher(PlayerBase card) => IsRosterPlayer(card) && IsPitcher(card);
    public static bool IsNonRosterBatter(PlayerBase card) => IsNonRosterPlayer(card) && IsBatter(card);
    public static bool IsNonRosterPitcher(PlayerBase card) => IsNonRosterPlayer(card) && IsPitcher(card);
    /// <summary>
    /// Looks only at the role, so cards inside and outside the roster both pass.
    /// </summary>
    public static bool IsUsableAutoOptimizerBatter(PlayerBase card) => IsBatter(card);
    public static bool IsUsableAutoOptimizerPitcher(PlayerBase card) => IsPitcher(card);
}
