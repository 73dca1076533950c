namespace Ballclub.Campaign;

/// <summary>A side of a stage: who plays it, and how it stands at the start.</summary>
public sealed class TeamSettingData(FieldType fieldType)
{
    /// <summary>Nobody meets his own club: the team whose number is so much higher comes instead, another club's and as good.</summary>
    const int Guest = 200;

    /// <summary>-1: the player's own roster.</summary>
    [RefersTo<AiTeamData>(Or = "-1")] public int aiTeamID;
    [Valid("0..20")] public int score;
    [Valid("0..8")] public int startBatterIndex;
    /// <summary>A place in the roster.</summary>
    [Valid("14..25")] public int startPitcherIndex;
    public readonly FieldType fieldType = fieldType;
    public bool isControl, isAi;

    /// <summary>The computer's team for a player of this club; -1 on his own side.</summary>
    /// <param name="clubOf">The club that one of the computer's teams is of.</param>
    public int ComputerFor(int club, Func<int, int> clubOf) => aiTeamID > 0 && clubOf(aiTeamID) == club ? aiTeamID + Guest : aiTeamID;

    public void SetMyTeam(bool isMine) => (isControl, isAi) = (isMine, !isMine);
}
