/*
 * Forwards questions about rosters and lineups to the roster list or to the roster with the given
 * number. The lineup getters return null when that roster isn't found, so a null list means no
 * roster, which differs from an empty lineup.
 */
namespace Ballclub;

public sealed partial class UserTeamManager
{
    public int GetTeamUniformID() => teamUniformID;
    public void SetTeamGroupNo(int teamGroupTID) => SetTeamListTID(teamGroupTID);
    /// <summary>
    /// True once the user has at least one roster.
    /// </summary>
    public bool isValid => rosterCount > 0;
    public bool IsValidRoster(int rosterNo) => rosters.IsValidRoster(rosterNo);
    public Roster? NextRoster(int rosterNo, bool isRotation) => rosters.NextRoster(rosterNo, isRotation);
    public PlayerBase? GetLineupPlayer(int rosterNo, int uID) => FindRoster(rosterNo)?.GetLineupPlayer(uID);
    public PlayerBase? GetLineupPlayerByIndex(int rosterNo, int index) => FindRoster(rosterNo)?.GetLineupPlayerByIndex(index);
    public List<PlayerBase>? GetLineupPitchers(int rosterNo) => FindRoster(rosterNo)?.GetLineupPitchers();
    public List<PlayerBase>? GetLineupBatters(int rosterNo) => FindRoster(rosterNo)?.GetLineupBatters();
    public List<PlayerBase>? GetLineupPlayer(int rosterNo) => FindRoster(rosterNo)?.GetLineupPlayers();
}
