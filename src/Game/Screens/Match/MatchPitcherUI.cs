/*
 * Groups the seven screens used while pitching and receives their input events and the game's
 * state changes. Entering any state hides the whole group, so showing it has to happen after
 * OnEnter.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchPitcherUI : UIManager, IGameStateUI, IFrame
{
    /// <summary>
    /// This and the other screen properties can be null and are set only from inside the class, so
    /// callers must check them.
    /// </summary>
    public JoyStickUI? joystickUI { get; private set; }
    public StrikeZoneUI? strikeZoneUI { get; private set; }
    public PitchSelectUI? pitchSelectUI { get; private set; }
    public PitchThrowPointUI? pitchThrowPointUI { get; private set; }
    public PitcherControlUI? pitcherControlUI { get; private set; }
    public PitcherGaugeUI? pitcherGaugeUI { get; private set; }
    public PitchPointUI? pitchPointUI { get; private set; }
    public void OnSelectPitch() { }
    public void OnSetGaugePosition() { }
    public void OnChangeVelocity(float value) { }
    public void OnPitchPress() { }
    public void OnPitchRelease() { }
    public void OnPitch(PitchRelease pitchRelease) { }
    public void OnBalls() { }
    public void OnReleseStick(Joystick_N.Result result) { }
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public void Frame() { }
    /// <summary>
    /// The values run from 0 without gaps, so Max equals the number of screens, 7. A new screen
    /// goes before Max, which then rises by one.
    /// </summary>
    public enum MatchUI { JoyStick = 0, StrikeZone = 1, PitchSelect = 2, PitchThrowPoint = 3, PitcherControl = 4, PitcherGauge = 5, PitchPoint = 6, Max = 7 }
}
