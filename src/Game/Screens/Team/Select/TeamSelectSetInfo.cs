namespace Ballclub.TeamSelect;

/// <summary>A team that the player can choose.</summary>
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

/// <summary>The teams to choose from, and the current choice.</summary>
public sealed class SetInfo
{
    public List<TeamBase> lstTeams { get; } = [];

    /// <summary>The team that is in the centre at first. If it isn't valid, the list starts in the middle.</summary>
    public TeamBase startTeam { get; } = new();
    public TeamBase selectedTeam { get; } = new();

    public void Reset()
    {
        lstTeams.Clear();
        startTeam.Reset();
        selectedTeam.Reset();
    }
}
