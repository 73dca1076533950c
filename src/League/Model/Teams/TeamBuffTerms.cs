namespace Ballclub.TeamBuff;

/// <summary>A club, card kind and group of players; what is 0 leaves the choice open.</summary>
public abstract class Terms
{
    public int teamGroupTID;
    public int cardKind;
    public GroupType groupType;

    /// <summary>1 pitchers, 2 batters, from 1001 on a year.</summary>
    public int groupID;
}

/// <summary>The terms of a buff, or those of a search.</summary>
public sealed class TermsInfo : Terms
{
    public TermsInfo() { }

    public TermsInfo(int teamGroupTID, int cardKind, GroupType groupType, int groupID) =>
        (this.teamGroupTID, this.cardKind, this.groupType, this.groupID) = (teamGroupTID, cardKind, groupType, groupID);

    public TermsInfo(TeamBuffData data) : this(data.teamGroupTID, data.cardKind, data.groupType, data.groupID) { }
}
