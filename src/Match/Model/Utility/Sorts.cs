namespace Ballclub.Manage;

public delegate bool Filtering<in T>(T element);

// Comparisons for sorting cards. The higher value comes first, unless the name or a comment says otherwise. They read the
// current values each time and allocate no memory.
public static partial class Utility
{
    // --- By a single value

    public static int CompareByOverall(PlayerBase left, PlayerBase right) => right.overall.CompareTo(left.overall);
    public static int CompareByRank(PlayerBase left, PlayerBase right) => right.playerRank.CompareTo(left.playerRank);
    public static int CompareByLevel(PlayerBase left, PlayerBase right) => right.playerLevel.CompareTo(left.playerLevel);
    public static int CompareByYear(PlayerBase left, PlayerBase right) => right.year.CompareTo(left.year);
    public static int CompareByCardKind(PlayerBase left, PlayerBase right) => right.cardKind.CompareTo(left.cardKind);
    public static int CompareByTeam(PlayerBase left, PlayerBase right) => right.teamGroupTID.CompareTo(left.teamGroupTID);
    public static int CompareByMainPosition(PlayerBase left, PlayerBase right) => ((int)right.mainPosition).CompareTo((int)left.mainPosition);
    public static int CompareByPosition(PlayerBase left, PlayerBase right) => ((int)right.lineupPosition).CompareTo((int)left.lineupPosition);
    public static int CompareByRating(PlayerBase left, PlayerBase right) => right.GetRating().CompareTo(left.GetRating());
    public static int CompareByName(PlayerBase left, PlayerBase right) => string.Compare(left.name, right.name, StringComparison.Ordinal);
    /// <summary>Puts the latest card first.</summary>
    public static int CompareByCreateData(PlayerBase left, PlayerBase right) => right.createData.CompareTo(left.createData);

    /// <summary>This one and the next two put the lower value first.</summary>
    public static int CompareByUniqueID(PlayerBase left, PlayerBase right) => left.uniqueID.CompareTo(right.uniqueID);
    public static int CompareByCardTID(PlayerBase left, PlayerBase right) => left.playerTID.CompareTo(right.playerTID);
    public static int CompareToBatterIndex(PlayerBase left, PlayerBase right) => left.batterIndex.CompareTo(right.batterIndex);

    /// <summary>Puts cards first that can be given away: those that aren't locked, or those that are in no roster.</summary>
    public static int CompareByLocked(PlayerBase left, PlayerBase right) => left.isLock.CompareTo(right.isLock);
    public static int CompareByRoster(PlayerBase left, PlayerBase right) => left.IsIncludeToRoster().CompareTo(right.IsIncludeToRoster());

    // --- By an ability

    static int CompareBy(PlayerStat stat, PlayerBase left, PlayerBase right) => right.GetStat(stat).CompareTo(left.GetStat(stat));
    static int CompareBy(PlayerDetailStat stat, PlayerBase left, PlayerBase right) => right.GetStat(stat).CompareTo(left.GetStat(stat));

    public static int CompareBatterPower(PlayerBase left, PlayerBase right) => CompareBy(PlayerStat.B_Power, left, right);
    public static int ComparePitcherControl(PlayerBase left, PlayerBase right) => CompareBy(PlayerDetailStat.P_Control, left, right);

    // --- By several values. The first one that is different decides

    static int First(int a, int b, int c, int d = 0) => a != 0 ? a : b != 0 ? b : c != 0 ? c : d;

    public static int MultiSortPlayerByOverall(PlayerBase left, PlayerBase right) =>
        First(CompareByOverall(left, right), CompareByRank(left, right), CompareByLevel(left, right), CompareByCardTID(left, right));
}
