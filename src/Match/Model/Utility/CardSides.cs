namespace Ballclub.Manage.Player;

/// <summary>Questions about one card, for filters of lists.</summary>
public static class Utility
{
    public static bool IsPlayer(PlayerBase card) => true;
    public static bool IsBatter(PlayerBase card) => !card.isPitcher;
    public static bool IsPitcher(PlayerBase card) => card.isPitcher;
    public static bool IsNonRostetPlayer(PlayerBase card) => !card.IsIncludeToRoster();
    public static bool IsNonRostetBatter(PlayerBase card) => IsNonRostetPlayer(card) && IsBatter(card);
    public static bool IsNonRostetPitcher(PlayerBase card) => IsNonRostetPlayer(card) && IsPitcher(card);
}
