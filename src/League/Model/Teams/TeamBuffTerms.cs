namespace Ballclub.TeamBuff;

/// <summary>A club, a kind of card and a group of players. 0 means any.</summary>
public abstract class Terms
{
    /// <summary>Numbers of groups from this one on are years.</summary>
    protected const int FirstYear = 1001;

    public int teamGroupTID;
    public int cardKind;
    public GroupType groupType;

    /// <summary>1 pitchers, 2 batters, from 1001 on a year.</summary>
    public int groupID;

    /// <summary>Returns true if the other terms fit these.</summary>
    /// <param name="kind">
    /// The row for the card kind of the other terms. It can make these terms ignore club, year or kind. Without a row, nothing fits.
    /// </param>
    public bool IsSatisfy(Terms other, PlayerDefineKindData? kind) => kind != null
        && IsGroup(other.groupType)
        && (teamGroupTID < 1 || kind.teamBuffCheckDeny_Team != 0 || other.teamGroupTID == teamGroupTID)
        && (groupID < FirstYear || kind.teamBuffCheckDeny_Year != 0 || other.groupID == groupID)
        && (cardKind < 1 || kind.teamBuffCheckDeny_Kind != 0 || other.cardKind == cardKind);

    protected virtual bool IsGroup(GroupType other) => groupType is GroupType.None or GroupType.Year || other == groupType;

    public static GroupType GroupOf(int groupID) => groupID switch
    {
        1 => GroupType.Pitcher,
        2 => GroupType.Batter,
        < FirstYear => GroupType.None,
        _ => GroupType.Year,
    };
}

/// <summary>The terms of a buff or of a search.</summary>
public sealed class TermsInfo : Terms
{
    public TermsInfo() { }

    public TermsInfo(int teamGroupTID, int cardKind, GroupType groupType, int groupID) =>
        (this.teamGroupTID, this.cardKind, this.groupType, this.groupID) = (teamGroupTID, cardKind, groupType, groupID);

    public TermsInfo(TeamBuffData data) : this(data.teamGroupTID, data.cardKind, data.groupType, data.groupID) { }
}

/// <summary>The properties of a card, for comparison with the terms.</summary>
public sealed class PlayerInfo : Terms
{
    public PlayerInfo(PlayerData player)
    {
        teamGroupTID = player.teamGroupTID;
        cardKind = player.cardKind;
        groupType = player.IsPitcher ? GroupType.Pitcher : GroupType.Batter;
        groupID = player.year;
    }
}

/// <summary>The cards that get the bonus of a buff's effect. It always names a group; Year means all cards.</summary>
public sealed class EffectTermsInfo : Terms
{
    public EffectTermsInfo(TeamBuffEffectData effect) => (teamGroupTID, groupType) = (effect.teamGroupTID, effect.targetType);

    protected override bool IsGroup(GroupType other) => groupType == GroupType.Year || other == groupType;
}
