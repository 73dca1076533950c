namespace Ballclub.Campaign;

/// <summary>A side of a stage: who plays it, and how it stands at the start.</summary>
public sealed class TeamSettingData(FieldType fieldType)
{
    /// <summary>-1: the player's own roster.</summary>
    [RefersTo<AiTeamData>(Or = "-1")] public int aiTeamID;
    [Valid("0..20")] public int score;
    [Valid("0..8")] public int startBatterIndex;
    /// <summary>A place in the roster.</summary>
    [Valid("14..25")] public int startPitcherIndex;
    public readonly FieldType fieldType = fieldType;
    public bool isControl, isAi;

    public void SetMyTeam(bool isMine) => (isControl, isAi) = (isMine, !isMine);
}
