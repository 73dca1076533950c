/*
 * Gathers the batter's controls and aids: stick, strike zone, buttons, pitch point, prediction and
 * timing displays. The three stick handlers take the Result that JoyStickUI's events pass.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchBatterUI : UIManager, IGameStateUI, IFrame
{
    public JoyStickUI? joystickUI { get; private set; }
    public StrikeZoneUI? strikeZoneUI { get; private set; }
    public BatterControlUI? controlButtonUI { get; private set; }
    public PitchPointUI? pitchPointUI { get; private set; }
    public GuessHitUI? predictionUI { get; private set; }
    public TimingContactUI? timingContactUI { get; private set; }
    public HitTimingUI? hitTimingUI { get; private set; }
    public bool isJoystickMove { get; private set; }
    public void OnStickPressed(Joystick_N.Result result) { }
    public void OnStickDragging(Joystick_N.Result result) { }
    public void OnStickReleased(Joystick_N.Result result) { }
    /// <summary>
    /// Every new state hides this group. GameStateUI then skips its OnUpdate and OnExit until
    /// something makes it active again.
    /// </summary>
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public void Frame() { }
    /// <summary>
    /// Max is one more than the last value and so equals the number of entries before it. A new
    /// entry has to go before it, and Max has to grow with it.
    /// </summary>
    public enum MatchUI { Joystick = 0, StrikeZone = 1, ControlButton = 2, PitchPoint = 3, Prediction = 4, TimingContact = 5, HitTiming = 6, Max = 7 }
}
