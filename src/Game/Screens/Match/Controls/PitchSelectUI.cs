/*
 * Looks up the pitch in the chosen slot of the defending pitcher and shows its code with the
 * colours of its grade. Choosing a pitch makes the display visible, and each new state hides it
 * again except ThrowRelease.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the chosen pitch and its grade.</summary>
[Authored("the chosen pitch")]
public sealed partial class PitchSelectUI : UIBase, IGameStateUI
{
    [Authored("coloured by grade")] Image? sprite_ClassBG = null, sprite_PitchBG = null;
    [Authored("the grade")] Label? label_Class = null;
    [Authored("the code")] Label? label_Pitch = null;

    public void OnSelectedPitchType(int slot)
    {
        // Without a pitcher or a valid pitch in the slot, nothing changes, not even the
        // visibility.
        if (TheMatch.defenseTeam?.pitcher?.playerAttribute.GetPitch((PitchType)slot, false) is not { isValid: true } pitch) return;
        SetActive(true);
        // The grade comes from the average of the pitch's values and colours both backgrounds.
        if (MatchUtility.GetPitchGrade(pitch.average) is { } grade)
        {
            UIUtil.SetColor(sprite_ClassBG, grade.gradeColorID);
            UIUtil.SetColor(sprite_PitchBG, grade.gradeColorID);
            UIUtil.SetText(label_Class, grade.gradeStringID);
        }
        UIUtil.SetText(label_Pitch, Manage.Utility.GetPitchTypeEngString(pitch.pitchTID));
    }

    // Only visible while the ball is being thrown. Choosing the next pitch shows it again.
    public void OnEnter(GameStateType state) => SetActive(state == GameStateType.ThrowRelease);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
