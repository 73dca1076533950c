using Ballclub.Platform.Base;

namespace Ballclub.Manage;

// What the lineup screens ask: who may stand where, who may change places, who could come in.
public static partial class Utility
{
    public delegate bool dgIsEnablePosition(PlayerBase selPlayer, PlayerBase player);

    static CardManager cardMgr => CardManager.Inst;

    // --- Two cards

    public static bool IsEnablePosition(PlayerPosition position, PlayerBase? player) =>
        player != null && LineupRules.CanPlay(position, player.isPitcher, player.GetPositionStat(position));

    public static bool IsEnableSwapPosition(PlayerBase? selPlayer, PlayerBase? player) =>
        IsEnableChangePosition(selPlayer, player) && IsEnableChangePosition(player, selPlayer);

    /// <summary>The second can take the first one's place.</summary>
    public static bool IsEnableChangePosition(PlayerBase? selPlayer, PlayerBase? player) =>
        selPlayer != null && IsEnablePosition(selPlayer.lineupPosition, player);

    // --- Who could come in: cards outside the roster whose man isn't in it, unless he is the one to be replaced

    public static List<PlayerBase> GetNonRosterChangePitchers(int roster) => GetNonRosterChangePitchers(null, roster);
    public static List<PlayerBase> GetNonRosterChangePitchers(PlayerBase? selPlayer, int roster) =>
        Candidates(selPlayer, cardMgr.GetNonRosterPitchers(roster), cardMgr.GetRosterPitchers(roster));

    public static List<PlayerBase> GetNonRosterChangeBatters(int roster) => GetNonRosterChangeBatters(null, roster);
    public static List<PlayerBase> GetNonRosterChangeBatters(PlayerBase? selPlayer, int roster) =>
        Candidates(selPlayer, cardMgr.GetNonRosterBatters(roster), cardMgr.GetRosterBatters(roster));

    static List<PlayerBase> Candidates(PlayerBase? selPlayer, List<PlayerBase> outside, List<PlayerBase> inside)
    {
        var playing = inside.Select(static card => card.playerNO).ToHashSet();
        if (selPlayer != null) playing.Remove(selPlayer.playerNO);
        outside.RemoveAll(card => playing.Contains(card.playerNO));
        return outside;
    }

    // --- Whether there is anybody

    public static bool IsEnableComparePosition(PlayerBase selPlayer, List<PlayerBase> playerList, dgIsEnablePosition isEnable) =>
        playerList.Exists(card => card.playerTID != selPlayer.playerTID && isEnable(selPlayer, card));

    public static bool IsEnableSwapPositionByRoster(PlayerBase selPlayer, int roster) =>
        Anybody(selPlayer.isPitcher ? cardMgr.GetRosterPitchers(roster) : cardMgr.GetRosterBatters(roster), roster) is { } cards
        && IsEnableComparePosition(selPlayer, cards, IsEnableSwapPosition);

    public static bool IsEnableChangePositionByNonRoster(PlayerBase selPlayer, int roster) =>
        Anybody(selPlayer.isPitcher ? GetNonRosterChangePitchers(selPlayer, roster) : GetNonRosterChangeBatters(selPlayer, roster), roster) is { } cards
        && IsEnableComparePosition(selPlayer, cards, IsEnableChangePosition);

    public static bool IsEnableChangePositionByNonRoster(int lineupIndex, int roster) => IsEnableChangePositionByNonRoster(IsPitcher(lineupIndex), roster);
    public static bool IsEnableChangePositionByNonRoster(bool isPitcher, int roster) =>
        Anybody(isPitcher ? GetNonRosterChangePitchers(roster) : GetNonRosterChangeBatters(roster), roster) != null;

    static List<PlayerBase>? Anybody(List<PlayerBase> cards, int roster)
    {
        if (cards.Count > 0) return cards;
        Log.Error($"[Error] lineup({roster}) list error!");
        return null;
    }
}
