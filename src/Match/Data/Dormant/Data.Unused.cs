/*
 * Adds shortcuts and queries to several match types, mostly one-line views of state that their
 * other parts keep. The exception is the second ChangeComplete, which compares the planned batter
 * or pitcher with the one now in the match and gives at most one step.
 */
namespace Ballclub.Match;

public sealed partial class PlayerAttribute
{
    public PitchType GetRandomPitchType() => GetPitchTypeByID(GetRandomPitchTID());
}

public sealed partial class ChangeManager
{
    public void Destroy() => Clear();

    /// <summary>Returns only the step that replaces the current batter or pitcher, with its inning.</summary>
    public bool ChangeComplete(byte inning, out List<ChangeData> changes)
    {
        changes = [];
        var standing = isAttack ? attackTeam?.curBatter : GetDefender(PlayerPosition.P);
        // Reads mainPlayer, which Reset fills and Start doesn't, so without a Reset the list stays
        // empty. The same card on both sides needs no step either.
        if (mainPlayer is { isValid: true } wanted && standing != null && wanted.cardTID != standing.cardTID) changes.Add(new ChangeData(inning, wanted.cardTID, standing.cardTID));
        return changes.Count > 0;
    }
}

public sealed partial class Mission
{
    public bool isReady => state == eState.eReady;
    public bool isClear => state == eState.eClear;
    public void OnDoing() => OnState(eState.eDoing);
}

public sealed partial class DataManager
{
    public void SetPlayType(PlayType type) => playType = type;
    public void SetPlayTypeBegin(PlayType type) => playTypeBegin = type;
    public bool RemoveGameMission(int uID) => gameMission.Remove(uID);
}

public sealed partial class GameMission
{
    public int missionCount => missions.Count;

    public void Doing()
    {
        foreach (var mission in missions) mission.OnDoing();
    }

    /// <summary>
    /// Ready missions count as well as cleared ones, and an empty list gives true.
    /// </summary>
    public bool IsAllClear() => missions.TrueForAll(static mission => mission.isReady || mission.isClear);
    public int ClearCount() => GetClearMissions().Count;
    public List<Mission> GetClearMissions() => missions.FindAll(static mission => mission.isClear);
}

public sealed partial class PlayerChangeData
{
    /// <summary>
    /// Gives -1 without a player, to keep an empty place apart from slot 0.
    /// </summary>
    public int slotIndex => player?.slotIndex ?? -1;
}

public sealed partial class TeamInfo
{
    public int startPitcherUID => startPitcher?.uniqueID ?? 0;
}

public sealed partial class TeamManager
{
    public TeamInfo? GetAITeam() => gameTeams.Find(static team => !team.myTeam);
    /// <summary>
    /// Without a user team the comparison is with null and gives false.
    /// </summary>
    public bool IsUserTeam(int teamTID) => GetUserTeam()?.teamTID == teamTID;
}
