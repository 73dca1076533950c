namespace Ballclub.TeamBuff;

/// <summary>A club, card kind and group of players; what is 0 leaves the choice open.</summary>
public abstract class Terms
{
    /// <summary>Groups from here on are seasons.</summary>
    protected const int FirstYear = 1001;

    public int teamGroupTID;
    public int cardKind;
    public GroupType groupType;

    /// <summary>1 pitchers, 2 batters, from 1001 on a year.</summary>
    public int groupID;

    /// <summary>Whether these terms accept the others.</summary>
    /// <param name="kind">The row of the others' card kind, which may lift single terms; without one nothing is accepted.</param>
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

/// <summary>The terms of a buff, or those of a search.</summary>
public sealed class TermsInfo : Terms
{
    public TermsInfo() { }

    public TermsInfo(int teamGroupTID, int cardKind, GroupType groupType, int groupID) =>
        (this.teamGroupTID, this.cardKind, this.groupType, this.groupID) = (teamGroupTID, cardKind, groupType, groupID);

    public TermsInfo(TeamBuffData data) : this(data.teamGroupTID, data.cardKind, data.groupType, data.groupID) { }
}

/// <summary>A card as the terms see it.</summary>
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

/// <summary>Whom one effect of a buff reaches. Unlike a buff it always names a group, or the year for everyone.</summary>
public sealed class EffectTermsInfo : Terms
{
    public EffectTermsInfo(TeamBuffEffectData effect) => (teamGroupTID, groupType) = (effect.teamGroupTID, effect.targetType);

    protected override bool IsGroup(GroupType other) => groupType == GroupType.Year || other == groupType;
}
