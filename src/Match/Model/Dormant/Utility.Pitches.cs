/*
 * Describes a pitch of the defending team's current pitcher by name, grade and grade colour. Each
 * method goes through PitchOnTheMound, which yields null without a match, a pitcher or a pitch in
 * that slot.
 */
namespace Ballclub.Manage;

// The pitches of the pitcher on the mound, by their place in his repertoire.
public static partial class Utility
{
    static PlayerPitchStat? PitchOnTheMound(PitchType slot) =>
        TheMatch.gameMgr?.defenseTeam.pitcher?.playerAttribute.GetPitch(slot, bAI: false) is { pitchTID: > 0 } pitch ? pitch : null;

    public static string GetPitchTypeEngString(PitchType slot) => PitchOnTheMound(slot) is { } pitch ? GetPitchTypeEngString(pitch.pitchTID) : "";
    /// <summary>
    /// Without a pitch, the grade is looked up for an average of 0.
    /// </summary>
    public static string? GetPitchGradeEngString(PitchType slot) => PlayerDefinePositionGradeTBL.GetGradeName(PitchOnTheMound(slot)?.average ?? 0);
    public static int GetPitchGradeColorID(PitchType slot) => PlayerDefinePositionGradeTBL.GetGradeColorID(PitchOnTheMound(slot)?.average ?? 0);
}
