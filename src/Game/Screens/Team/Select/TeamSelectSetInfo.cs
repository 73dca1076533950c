namespace Ballclub.TeamSelect;

/// <summary>A team that can be picked.</summary>
public sealed class TeamBase
{
    public int teamTID, teamGroupTID;

    public bool isValid => teamTID >= 1 && teamGroupTID > 0;

    public void Reset() => teamTID = teamGroupTID = 0;

    public void Set(TeamBase? other)
    {
        if (other != null) (teamTID, teamGroupTID) = (other.teamTID, other.teamGroupTID);
    }
}

/// <summary>What the picker offers, one team a page, and what it stands at.</summary>
public sealed class SetInfo
{
    public List<TeamBase> lstTeams { get; } = [];

    /// <summary>In the centre at first; the middle one when it isn't valid.</summary>
    public TeamBase startTeam { get; } = new();
    public TeamBase selectedTeam { get; } = new();

    public void Reset()
    {
        lstTeams.Clear();
        startTeam.Reset();
        selectedTeam.Reset();
    }
}
