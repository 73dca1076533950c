namespace Ballclub.Manage;

public delegate bool Filtering<in T>(T element);

// Orders of cards, as sort comparisons. "Higher first" unless the name or a remark says otherwise; they read the
// present values each time and allocate nothing.
public static partial class Utility
{
    // --- By a single value

    public static int CompareByOverall(PlayerBase left, PlayerBase right) => right.overall.CompareTo(left.overall);
    public static int CompareByOverall_Down(PlayerBase left, PlayerBase right) => left.overall.CompareTo(right.overall);
    public static int ComparePlayerHighOverall(PlayerBase left, PlayerBase right) => CompareByOverall(left, right);
    public static int CompareByRank(PlayerBase left, PlayerBase right) => right.playerRank.CompareTo(left.playerRank);
    public static int CompareByLevel(PlayerBase left, PlayerBase right) => right.playerLevel.CompareTo(left.playerLevel);
    public static int CompareByYear(PlayerBase left, PlayerBase right) => right.year.CompareTo(left.year);
    public static int CompareByCardKind(PlayerBase left, PlayerBase right) => right.cardKind.CompareTo(left.cardKind);
    public static int CompareByTeam(PlayerBase left, PlayerBase right) => right.teamGroupTID.CompareTo(left.teamGroupTID);
    public static int CompareByMainPosition(PlayerBase left, PlayerBase right) => ((int)right.mainPosition).CompareTo((int)left.mainPosition);
    public static int CompareByPosition(PlayerBase left, PlayerBase right) => ((int)right.lineupPosition).CompareTo((int)left.lineupPosition);
    public static int CompareByRating(PlayerBase left, PlayerBase right) => right.GetRating().CompareTo(left.GetRating());
    public static int CompareByName(PlayerBase left, PlayerBase right) => string.Compare(left.name, right.name, StringComparison.CurrentCulture);
    public static int DesCompareByName(PlayerBase left, PlayerBase right) => CompareByName(right, left);
    /// <summary>The latest first.</summary>
    public static int CompareByCreateData(PlayerBase left, PlayerBase right) => right.createData.CompareTo(left.createData);
    public static int ComparePlayerLatest(PlayerBase left, PlayerBase right) => right.uniqueID.CompareTo(left.uniqueID);

    /// <summary>These put the lower value first.</summary>
    public static int CompareByUniqueID(PlayerBase left, PlayerBase right) => left.uniqueID.CompareTo(right.uniqueID);
    public static int CompareByCardTID(PlayerBase left, PlayerBase right) => left.playerTID.CompareTo(right.playerTID);
    public static int CompareToBatterIndex(PlayerBase left, PlayerBase right) => left.batterIndex.CompareTo(right.batterIndex);
    public static int CompareToPitcherIndex(PlayerBase left, PlayerBase right) => left.pitcherIndex.CompareTo(right.pitcherIndex);
    public static int CompareByTendencyKind(IPlayerTendencyNode left, IPlayerTendencyNode right) => (left.nodeData?.kindType ?? 0).CompareTo(right.nodeData?.kindType ?? 0);

    /// <summary>Unlocked cards first, and cards that no roster needs: what can be given away.</summary>
    public static int CompareByLocked(PlayerBase left, PlayerBase right) => left.isLock.CompareTo(right.isLock);
    public static int CompareByRoster(PlayerBase left, PlayerBase right) => left.IsIncludeToRoster().CompareTo(right.IsIncludeToRoster());

    // --- By an ability

    static int CompareBy(PlayerStat stat, PlayerBase left, PlayerBase right) => right.GetStat(stat).CompareTo(left.GetStat(stat));
    static int CompareBy(PlayerDetailStat stat, PlayerBase left, PlayerBase right) => right.GetStat(stat).CompareTo(left.GetStat(stat));

    public static int CompareBatterContact(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.B_Contact, left, right);
    public static int CompareBatterPower(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.B_Power, left, right);
    public static int CompareBatterSpeed(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.R_Sense, left, right);
    public static int CompareBatterDefense(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.D_Defense, left, right);
    public static int CompareBatterThrow(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.D_Throw, left, right);
    public static int ComparePitcherControl(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Control, left, right);
    public static int ComparePitcherStuff(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_BallPower, left, right);
    public static int ComparePitcherMovement(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Movement, left, right);
    public static int ComparePitcherStamina(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Stamina, left, right);
    public static int ComparePitcherMental(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Mental, left, right);

    // --- By several values: the first that differs decides

    static int First(int a, int b, int c, int d = 0) => a != 0 ? a : b != 0 ? b : c != 0 ? c : d;

    public static int GetMultiCompare(PlayerBase left, PlayerBase right) =>
        First(CompareByOverall(left, right), CompareByName(left, right), CompareByUniqueID(right, left));

    public static int GetAuctionCompare(PlayerBase left, PlayerBase right) =>
        First(DesCompareByName(right, left), CompareByTeam(right, left), CompareByPosition(right, left), CompareByUniqueID(right, left));

    public static int MultiSortPlayerByOverall(PlayerBase left, PlayerBase right) =>
        First(CompareByOverall(left, right), CompareByRank(left, right), CompareByLevel(left, right), CompareByCardTID(left, right));

    public static int MultiSortPlayerByStar(PlayerBase left, PlayerBase right) => MultiSortPlayerByOverall(left, right);

    public static int MultiSortPlayerByRank(PlayerBase left, PlayerBase right) =>
        First(CompareByRank(left, right), CompareByOverall(left, right), CompareByLevel(left, right), CompareByCardTID(left, right));

    public static int MultiSortPlayerByLevel(PlayerBase left, PlayerBase right) =>
        First(CompareByLevel(left, right), CompareByOverall(left, right), CompareByRank(left, right), CompareByCardTID(left, right));

    /// <summary>By place in the lineup, of pitchers or of batters as the left card is.</summary>
    public static int MultiSortPlayerForSwap(PlayerBase left, PlayerBase right) =>
        left.isPitcher ? CompareToPitcherIndex(left, right) : CompareToBatterIndex(left, right);

    // --- Filters, each into a new list

    /// <summary>None when nothing passes.</summary>
    public static List<T>? Filter<T>(List<T>? list, Filtering<T> filtering) => list?.FindAll(element => filtering(element)) is { Count: > 0 } passed ? passed : null;

    public static List<PlayerBase> GetFilterPlayers(List<PlayerBase>? players, PlayerPosition pos) => players?.FindAll(card => card.mainPosition == pos) ?? [];
    public static List<PlayerBase> GetFilterPlayers(List<PlayerBase>? players, bool bPitcher) => players?.FindAll(card => card.isPitcher == bPitcher) ?? [];
    public static List<PlayerBase> GetFilterPlayerType(List<PlayerBase>? players, int cardKind) => players?.FindAll(card => card.cardKind == cardKind) ?? [];
    public static List<PlayerBase> GetFilterPlayerTeam(List<PlayerBase>? players, int teamTID) => players?.FindAll(card => card.playerData?.teamTID == teamTID) ?? [];
}
