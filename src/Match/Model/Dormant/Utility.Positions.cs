/*
 * Derives positions and their names from a card's table ID, and decides which positions matter for
 * fielding. The name methods first get the main position, then pass it to the overload that takes
 * a position.
 */
namespace Ballclub.Manage;

public static partial class Utility
{
    /// <summary>
    /// An unknown card gives Max, which IsFormationIgnorePosition also leaves out.
    /// </summary>
    public static PlayerPosition GetPlayerMainPosition(int cardTID) => (PlayerPosition)(PlayerTBL.GetData(cardTID)?.mainposition ?? (int)PlayerPosition.Max);
    public static bool IsPitcherPosition(PlayerPosition position) => PlayerDefineMainPositionTBL.IsPitcher(position);

    /// <summary>Positions that don't count when a lineup's fielding is rated.</summary>
    public static bool IsFormationIgnorePosition(PlayerPosition position) =>
        position is PlayerPosition.DH or PlayerPosition.SP or PlayerPosition.RP or PlayerPosition.CP or PlayerPosition.Max;

    /// <summary>
    /// Slots 0 to 10 have a name; others show as dashes.
    /// </summary>
    public static string GetAllStarPositionPitcherName(int slotIndex) => slotIndex is >= 0 and <= 10 ? GetString(TextId.PitcherRoles[slotIndex]) : "--";

    public static string? GetPositionName(int cardTID) => GetPositionName(GetPlayerMainPosition(cardTID));

    /// <summary>The short code, such as SS.</summary>
    public static string? GetPositionNameENG(int cardTID) => GetPositionNameENG(GetPlayerMainPosition(cardTID));
}
