/*
 * Holds the view of one pitch type of a pitcher: a stat display and title, and labelled values for
 * control, power, movement and top speed, with scene objects for these four.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PitcherBallItemUI : UIBase
{
    [Authored] public PlayerStatUI? uiBallStat;
    [Authored] public Label? label_Title, label_Value, label_Control, label_ControlVal, label_BallPower, label_BallPowerVal, label_Movement, label_MoveVal, label_VeloMax, label_VeloMaxVal;
    [Authored] public SceneObject? goControl, goBallPower, goMovement, goVeloMax;
    public void Apply(PlayerBase? card, PlayerPitchStat? pitch, PitchType slot) { }
    /// <summary>
    /// The stat arrives as a plain number, so the values set on the buttons must match the ones
    /// used in code.
    /// </summary>
    [Authored] public void OnClickToolTip(int stat) { }
}
