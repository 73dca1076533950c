namespace Ballclub.Manage.Player;

/// <summary>Questions about one card, for filters of lists.</summary>
public static class Utility
{
    public static bool IsPlayer(PlayerBase card) => true;
    public static bool IsBatter(PlayerBase card) => !card.isPitcher;
    public static bool IsPitcher(PlayerBase card) => card.isPitcher;
    public static bool IsNonRosterPlayer(PlayerBase card) => !card.IsIncludeToRoster();
    public static bool IsNonRosterBatter(PlayerBase card) => IsNonRosterPlayer(card) && IsBatter(card);
    public static bool IsNonRosterPitcher(PlayerBase card) => IsNonRosterPlayer(card) && IsPitcher(card);
}
