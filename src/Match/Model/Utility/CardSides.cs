namespace Ballclub.Manage.Player;

/// <summary>Questions about one card, for filters of lists.</summary>
public static partial class Utility
{
    public static bool IsBatter(PlayerBase card) => !card.isPitcher;
    public static bool IsPitcher(PlayerBase card) => card.isPitcher;
}
