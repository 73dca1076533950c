namespace Ballclub.Match;

/// <summary>One step of a substitution. Steps are sent to the server and applied to the team in this form.</summary>
public sealed class ChangeData(byte inning, int inCardTID, int outCardTID)
{
    public byte inning = inning;
    public int inCardTID = inCardTID, outCardTID = outCardTID;

    public ChangeData(int inCardTID, int outCardTID) : this(0, inCardTID, outCardTID) { }

    public override string ToString() => $"({inCardTID} for {outCardTID})";
}

/// <summary>A step that has been applied, with what is needed to show it.</summary>
public sealed class ChangeInfo(Player inPlayer, Player outPlayer, ChangeInfo.ChangeType changeType)
{
    public enum ChangeType { None, PlayerChange, PositionChange }

    public Player inPlayer = inPlayer, outPlayer = outPlayer;
    public ChangeType changeType = changeType;

    // These two are only for stable sorts, because the order of the changes must stay the same within both groups.

    /// <summary>Puts the new pitcher and players from the bench first.</summary>
    public static int SortDefense(ChangeInfo left, ChangeInfo right) => IsFirst(right).CompareTo(IsFirst(left));

    /// <summary>Puts the new batter first.</summary>
    public static int SortOffense(ChangeInfo left, ChangeInfo right) => right.inPlayer.isBatter.CompareTo(left.inPlayer.isBatter);

    static bool IsFirst(ChangeInfo change) => change.changeType == ChangeType.PlayerChange || change.inPlayer.isPitcher;
}
