namespace Ballclub.TeamBadge;

/// <summary>The properties of a card that an emblem's terms can check.</summary>
public interface ITermsInfo
{
    int teamGroupTID { get; }

    /// <summary>1 pitcher, 2 batter.</summary>
    int positionType { get; }
}

/// <summary>The cards that get an emblem's bonus.</summary>
public sealed class UniformSetTerms : ITermsInfo
{
    /// <summary>Below 1 any club.</summary>
    public int teamGroupTID { get; set; }

    /// <summary>0: nobody, 1: pitchers, 2: batters, 3: all.</summary>
    public int positionType { get; set; }

    public bool IsSatisfy(ITermsInfo info) => (teamGroupTID <= 0 || teamGroupTID == info.teamGroupTID) && IsPosition(info);

    public bool IsPosition(ITermsInfo info) => positionType == 3 || positionType != 0 && positionType == info.positionType;
}

/// <summary>The properties of a card, for comparison with the terms.</summary>
public sealed class PlayerInfo(PlayerData player) : ITermsInfo
{
    public int teamGroupTID => player.teamGroupTID;
    public int positionType => player.IsPitcher ? 1 : 2;
}
