namespace Ballclub.Match;

/// <summary>One step of a substitution, as it is sent and applied.</summary>
public sealed class ChangeData(byte inning, int inCardTID, int outCardTID)
{
    public byte inning = inning;
    public int inCardTID = inCardTID, outCardTID = outCardTID;

    public ChangeData(int inCardTID, int outCardTID) : this(0, inCardTID, outCardTID) { }

    public override string ToString() => $"({inCardTID} for {outCardTID})";
}

/// <summary>A step that has been applied, for its presentation.</summary>
public sealed class ChangeInfo(Player inPlayer, Player outPlayer, ChangeInfo.ChangeType changeType)
{
    public enum ChangeType { None, PlayerChange, PositionChange }

    public Player inPlayer = inPlayer, outPlayer = outPlayer;
    public ChangeType changeType = changeType;

    // Only for stable sorts: within the two groups the order of the changes counts.

    /// <summary>The new pitcher and new men first.</summary>
    public static int SortDefense(ChangeInfo left, ChangeInfo right) => IsFirst(right).CompareTo(IsFirst(left));

    /// <summary>The new batter first.</summary>
    public static int SortOffense(ChangeInfo left, ChangeInfo right) => right.inPlayer.isBatter.CompareTo(left.inPlayer.isBatter);

    static bool IsFirst(ChangeInfo change) => change.changeType == ChangeType.PlayerChange || change.inPlayer.isPitcher;
}
