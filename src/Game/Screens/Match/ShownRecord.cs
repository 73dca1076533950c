using Ballclub.Match;
using Ballclub.Unit;
using Ballclub.UnitEnum;

namespace Ballclub;

/// <summary>The statistics on the card of a player who comes on. They depend on the game mode.</summary>
static class ShownRecord
{
    public static void SetTypes(UnitRecordUI? rows, PlayerRecord[] types)
    {
        for (int i = 0; i < types.Length; i++) rows?.SetType(types[i], i);
    }

    public static IRecord? Of(Match.Player player, IRecord? season) => TheMatch.dataMgr?.gameMode switch
    {
        GameMode.Season when ModeWords.IsPostSeason => season,
        GameMode.Season or GameMode.Pvp => player.totalRec,
        // Matches outside the game modes have no statistics of their own, so these are from the player's career.
        _ => player.realRec,
    };
}
