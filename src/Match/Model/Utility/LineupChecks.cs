/*
 * Answers whether lineup changes are possible and builds the lists of cards that could come in.
 * The pair checks test one card against the other's lineup position, and the roster checks run
 * such a test over a list from the card manager until one card passes. Pitchers and batters stay
 * apart, by the selected card or by the index of a place. An empty list is logged and counts as
 * no.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Manage;

// Checks for the lineup screens: who can play where, who can change places, and who could come into the lineup.
public static partial class Utility
{
    public delegate bool dgIsEnablePosition(PlayerBase selPlayer, PlayerBase player);

    static CardManager cardMgr => CardManager.Inst;

    // --- Two cards

    public static bool IsEnablePosition(PlayerPosition position, PlayerBase? player) =>
        player != null && LineupRules.CanPlay(position, player.isPitcher, player.GetPositionStat(position));

    /// <summary>
    /// Each card has to be able to play at the other's lineup position. A null on either side gives
    /// false.
    /// </summary>
    public static bool IsEnableSwapPosition(PlayerBase? selPlayer, PlayerBase? player) =>
        IsEnableChangePosition(selPlayer, player) && IsEnableChangePosition(player, selPlayer);

    /// <summary>Returns whether the second card can take the place of the first one.</summary>
    public static bool IsEnableChangePosition(PlayerBase? selPlayer, PlayerBase? player) =>
        selPlayer != null && IsEnablePosition(selPlayer.lineupPosition, player);

    // --- Cards that could come in. They aren't in the roster, and neither is another card of the same player, unless that one is replaced

    public static List<PlayerBase> GetNonRosterChangePitchers(int roster) => GetNonRosterChangePitchers(null, roster);
    public static List<PlayerBase> GetNonRosterChangePitchers(PlayerBase? selPlayer, int roster) =>
        Candidates(selPlayer, cardMgr.GetNonRosterPitchers(roster), cardMgr.GetRosterPitchers(roster));

    public static List<PlayerBase> GetNonRosterChangeBatters(int roster) => GetNonRosterChangeBatters(null, roster);
    public static List<PlayerBase> GetNonRosterChangeBatters(PlayerBase? selPlayer, int roster) =>
        Candidates(selPlayer, cardMgr.GetNonRosterBatters(roster), cardMgr.GetRosterBatters(roster));

    static List<PlayerBase> Candidates(PlayerBase? selPlayer, List<PlayerBase> outside, List<PlayerBase> inside)
    {
        var playing = inside.Select(static card => card.playerNO).ToHashSet();
        // The replaced card's number no longer bars anyone. If players 7 and 9 are in the roster
        // and 9 is replaced, other cards of 9 stay in the list and only those of 7 are removed.
        if (selPlayer != null) playing.Remove(selPlayer.playerNO);
        outside.RemoveAll(card => playing.Contains(card.playerNO));
        return outside;
    }

    // --- Whether there are any such cards

    public static bool IsEnableComparePosition(PlayerBase selPlayer, List<PlayerBase> playerList, dgIsEnablePosition isEnable) =>
        playerList.Exists(card => card.playerTID != selPlayer.playerTID && isEnable(selPlayer, card));

    /// <summary>
    /// The roster list can contain the selected card itself, which the playerTID check in
    /// IsEnableComparePosition leaves out.
    /// </summary>
    public static bool IsEnableSwapPositionByRoster(PlayerBase selPlayer, int roster) =>
        Anybody(selPlayer.isPitcher ? cardMgr.GetRosterPitchers(roster) : cardMgr.GetRosterBatters(roster), roster) is { } cards
        && IsEnableComparePosition(selPlayer, cards, IsEnableSwapPosition);

    public static bool IsEnableChangePositionByNonRoster(PlayerBase selPlayer, int roster) =>
        Anybody(selPlayer.isPitcher ? GetNonRosterChangePitchers(selPlayer, roster) : GetNonRosterChangeBatters(selPlayer, roster), roster) is { } cards
        && IsEnableComparePosition(selPlayer, cards, IsEnableChangePosition);

    public static bool IsEnableChangePositionByNonRoster(int lineupIndex, int roster) => IsEnableChangePositionByNonRoster(IsPitcher(lineupIndex), roster);
    /// <summary>
    /// No card is selected here, so this only asks whether a candidate exists, without checking
    /// positions.
    /// </summary>
    public static bool IsEnableChangePositionByNonRoster(bool isPitcher, int roster) =>
        Anybody(isPitcher ? GetNonRosterChangePitchers(roster) : GetNonRosterChangeBatters(roster), roster) != null;

    /// <summary>
    /// Null for an empty list makes the callers' patterns fail, so they return false. The roster
    /// number is only for the log.
    /// </summary>
    static List<PlayerBase>? Anybody(List<PlayerBase> cards, int roster)
    {
        if (cards.Count > 0) return cards;
        Log.Error($"[Error] lineup({roster}) list error!");
        return null;
    }
}
