namespace Ballclub.Manage.Player;

/// <summary>Checks for a single card, for use as filters of lists.</summary>
public static partial class Utility
{
    public static bool IsBatter(PlayerBase card) => !card.isPitcher;
    public static bool IsPitcher(PlayerBase card) => card.isPitcher;
}
