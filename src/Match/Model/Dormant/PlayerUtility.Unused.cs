/*
 * Sorts cards by whether they are outside a roster, then by batter or pitcher; IsPlayer accepts
 * every card without looking at it.
 */
namespace Ballclub.Manage.Player;

public static partial class Utility
{
    public static bool IsPlayer(PlayerBase card) => true;
    public static bool IsNonRosterPlayer(PlayerBase card) => !card.IsIncludeToRoster();
    public static bool IsNonRosterBatter(PlayerBase card) => IsNonRosterPlayer(card) && IsBatter(card);
    public static bool IsNonRosterPitcher(PlayerBase card) => IsNonRosterPlayer(card) && IsPitcher(card);
}
