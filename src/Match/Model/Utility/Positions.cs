/*
 * Turns card IDs, positions and places of a lineup into texts for the screens, and finds the
 * position that belongs to a place. Most names are found in two steps: a table row gives a string
 * ID, and GetString turns it into text. A place is an index in the lineup and a position is what
 * is played there, so each has its own lookups. What a missing row gives depends on the method: a
 * placeholder, null or the ID 0.
 */
namespace Ballclub.Manage;

// Names of players and positions.
public static partial class Utility
{
    // --- Players

    public static string GetPlayerNameText(int cardTID) => PlayerTBL.GetData(cardTID)?.name ?? "--";

    /// <summary>For example "05' Name".</summary>
    public static string GetPlayerYearNameText(int cardTID)
    {
        // A missing row gives "--" without a log entry, while a row with an empty name is logged
        // and gives "-".
        if (PlayerTBL.GetData(cardTID) is not { } player) return "--";
        if (player.name.Length > 0) return $"{GetPlayerSubYear(player.year)} {player.name}";
        Platform.Base.Log.Error($"GetPlayerNameText Error : {player.year}, {player.name}");
        return "-";
    }

    /// <summary>
    /// Keeps the last two digits and pads them with a zero: 2005 % 100 is 5, which becomes "05'". A
    /// year below 1 gives an empty text.
    /// </summary>
    public static string GetPlayerSubYear(int nYear) => nYear < 1 ? "" : $"{nYear % 100:D2}'";

    // --- Positions. Null if the table has no such position

    public static string? GetPositionName(PlayerPosition position) => PlayerDefineMainPositionTBL.GetData(position) is { } row ? GetString(row.stringID) : null;

    /// <summary>
    /// Reads commonStrID, except for Max, which takes the same stringID as GetPositionName.
    /// </summary>
    public static string? GetPositionNameENG(PlayerPosition position) => PlayerDefineMainPositionTBL.GetData(position) is { } row
        ? GetString(position == PlayerPosition.Max ? row.stringID : row.commonStrID)
        : null;

    /// <summary>
    /// The number is a place in the lineup. A position cast to int would be judged as a place, so
    /// pass it as PlayerPosition to reach the other overload.
    /// </summary>
    public static bool IsPitcher(int lineupIndex) => LineupRules.IsPitcherSlot(lineupIndex);
    public static bool IsPitcher(PlayerPosition position) => PlayerDefineMainPositionTBL.IsPitcher(position);

    // --- Places of a lineup

    public static PlayerPosition GetPlayerPosition(int lineupIndex) => GetPlayerPosition((PlayerLineupIndexType)lineupIndex);
    public static PlayerPosition GetPlayerPosition(PlayerLineupIndexType lineupIndex) => LineupRules.PositionOf(lineupIndex);

    /// <summary>
    /// Returns 0 if the table has no row for the place, and GetLineupIndexName relies on that to
    /// show "-".
    /// </summary>
    public static int GetLineupPositionStringID(PlayerLineupIndexType lineupIndex, bool isShort) =>
        PlayerDefineLineupPositionTBL.GetData(lineupIndex) is { } row ? isShort ? row.shortStrTID : row.fullStrTID : 0;

    public static string GetLineupPositionName(PlayerLineupIndexType lineupIndex, bool isShort) => GetString(GetLineupPositionStringID(lineupIndex, isShort));

    public static string GetLineupIndexName(int lineupIndex, bool isShort) => GetLineupIndexName((PlayerLineupIndexType)lineupIndex, isShort);
    public static string GetLineupIndexName(PlayerLineupIndexType lineupIndex, bool isShort) =>
        GetLineupPositionStringID(lineupIndex, isShort) is var text and not 0 ? GetString(text) : "-";

    /// <summary>For the nine in the order, this is the name of their position, for all others that of their place.</summary>
    public static string? GetLineupPositionName(PlayerPosition position, int lineupIndex, bool isShort) =>
        lineupIndex is >= 0 and < LineupRules.Starters ? GetPositionName(position) : GetLineupIndexName(lineupIndex, isShort);

    /// <summary>The name of a player's role on the field.</summary>
    public static string GetPlayerRoleName(E_PLAYER_POSITION role) => role switch
    {
        E_PLAYER_POSITION.ePP_P => GetString(TextId.Pitcher),
        >= E_PLAYER_POSITION.ePP_C and <= E_PLAYER_POSITION.ePP_RF => GetString(TextId.FielderRoles[role - E_PLAYER_POSITION.ePP_C]),
        E_PLAYER_POSITION.ePP_BATTER => GetString(TextId.Batter),
        >= E_PLAYER_POSITION.ePP_RUNNER_1B and <= E_PLAYER_POSITION.ePP_RUNNER_3B => GetString(TextId.RunnerRoles[role - E_PLAYER_POSITION.ePP_RUNNER_1B]),
        _ => "",
    };
}
