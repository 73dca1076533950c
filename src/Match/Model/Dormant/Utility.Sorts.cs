/*
 * Compares cards for sorting and filters card lists. A negative result puts the left card first,
 * and swapping the arguments of a comparison reverses its order. The multi-key sorts hand their
 * comparisons to First in order of importance. Since these are ordinary arguments, all of them are
 * computed for each pair, even when the first key already decides. The filters build new lists and
 * leave the given one unchanged.
 */
namespace Ballclub.Manage;

public static partial class Utility
{
    public static int CompareByOverall_Down(PlayerBase left, PlayerBase right) => left.overall.CompareTo(right.overall);
    public static int ComparePlayerHighOverall(PlayerBase left, PlayerBase right) => CompareByOverall(left, right);
    public static int DesCompareByName(PlayerBase left, PlayerBase right) => CompareByName(right, left);
    /// <summary>
    /// The higher unique ID comes first: for left 12 and right 7, 7 compared to 12 is negative, so
    /// 12 leads.
    /// </summary>
    public static int ComparePlayerLatest(PlayerBase left, PlayerBase right) => right.uniqueID.CompareTo(left.uniqueID);
    public static int CompareToPitcherIndex(PlayerBase left, PlayerBase right) => left.pitcherIndex.CompareTo(right.pitcherIndex);
    /// <summary>
    /// A node without data counts as kind 0.
    /// </summary>
    public static int CompareByTendencyKind(IPlayerTendencyNode left, IPlayerTendencyNode right) => (left.nodeData?.kindType ?? 0).CompareTo(right.nodeData?.kindType ?? 0);
    public static int CompareBatterContact(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.B_Contact, left, right);
    public static int CompareBatterSpeed(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.R_Sense, left, right);
    public static int CompareBatterDefense(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.D_Defense, left, right);
    public static int CompareBatterThrow(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.D_Throw, left, right);
    public static int ComparePitcherStuff(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_BallPower, left, right);
    public static int ComparePitcherMovement(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Movement, left, right);
    public static int ComparePitcherStamina(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Stamina, left, right);
    public static int ComparePitcherMental(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Mental, left, right);

    /// <summary>
    /// The last key takes its arguments the other way round, so cards equal in overall and name are
    /// ordered by unique ID in reverse of CompareByUniqueID.
    /// </summary>
    public static int GetMultiCompare(PlayerBase left, PlayerBase right) =>
        First(CompareByOverall(left, right), CompareByName(left, right), CompareByUniqueID(right, left));

    /// <summary>
    /// DesCompareByName swaps its arguments itself, so the swap here cancels out and names follow
    /// CompareByName. Team, position and unique ID are swapped once and so run in reverse.
    /// </summary>
    public static int GetAuctionCompare(PlayerBase left, PlayerBase right) =>
        First(DesCompareByName(right, left), CompareByTeam(right, left), CompareByPosition(right, left), CompareByUniqueID(right, left));

    /// <summary>
    /// Stars play no part here: the order is that of MultiSortPlayerByOverall.
    /// </summary>
    public static int MultiSortPlayerByStar(PlayerBase left, PlayerBase right) => MultiSortPlayerByOverall(left, right);

    /// <summary>
    /// Same keys as MultiSortPlayerByLevel, but with rank and level trading places around overall.
    /// </summary>
    public static int MultiSortPlayerByRank(PlayerBase left, PlayerBase right) =>
        First(CompareByRank(left, right), CompareByOverall(left, right), CompareByLevel(left, right), CompareByCardTID(left, right));

    public static int MultiSortPlayerByLevel(PlayerBase left, PlayerBase right) =>
        First(CompareByLevel(left, right), CompareByOverall(left, right), CompareByRank(left, right), CompareByCardTID(left, right));

    /// <summary>Sorts by the place in the lineup: among the pitchers if the left card is one, otherwise among the batters.</summary>
    public static int MultiSortPlayerForSwap(PlayerBase left, PlayerBase right) =>
        left.isPitcher ? CompareToPitcherIndex(left, right) : CompareToBatterIndex(left, right);

    /// <summary>Returns null if no element passes.</summary>
    public static List<T>? Filter<T>(List<T>? list, Filtering<T> filtering) => list?.FindAll(element => filtering(element)) is { Count: > 0 } passed ? passed : null;
    /// <summary>
    /// Unlike Filter, these return an empty list when the input is null or nothing matches, so
    /// callers can loop over the result directly.
    /// </summary>
    public static List<PlayerBase> GetFilterPlayers(List<PlayerBase>? players, PlayerPosition pos) => players?.FindAll(card => card.mainPosition == pos) ?? [];
    public static List<PlayerBase> GetFilterPlayers(List<PlayerBase>? players, bool bPitcher) => players?.FindAll(card => card.isPitcher == bPitcher) ?? [];
    public static List<PlayerBase> GetFilterPlayerType(List<PlayerBase>? players, int cardKind) => players?.FindAll(card => card.cardKind == cardKind) ?? [];
    /// <summary>
    /// A card without playerData has no team to compare and is left out.
    /// </summary>
    public static List<PlayerBase> GetFilterPlayerTeam(List<PlayerBase>? players, int teamTID) => players?.FindAll(card => card.playerData?.teamTID == teamTID) ?? [];
}
