namespace Ballclub.Campaign;

/// <summary>One team of a stage: who plays for it, and its score and players at the start.</summary>
public sealed class TeamSettingData(FieldType fieldType)
{
    /// <summary>
    /// The player must not meet his own club. In that case, he plays against the team whose number is higher by this. It belongs
    /// to another club and is equally good.
    /// </summary>
    const int Guest = 200;

    /// <summary>-1: the player's own roster.</summary>
    [RefersTo<AiTeamData>(Or = "-1")] public int aiTeamID;
    [Valid("0..20")] public int score;
    [Valid("0..8")] public int startBatterIndex;
    /// <summary>A place in the roster.</summary>
    [Valid("14..25")] public int startPitcherIndex;
    public readonly FieldType fieldType = fieldType;
    public bool isControl, isAi;

    /// <summary>Returns the computer's team for a player of this club; -1 for the player's own team.</summary>
    /// <param name="clubOf">Returns the club of one of the computer's teams.</param>
    public int ComputerFor(int club, Func<int, int> clubOf) => aiTeamID > 0 && clubOf(aiTeamID) == club ? aiTeamID + Guest : aiTeamID;

    public void SetMyTeam(bool isMine) => (isControl, isAi) = (isMine, !isMine);
}
