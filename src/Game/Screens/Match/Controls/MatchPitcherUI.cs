/*
 * Leads one pitch from the choice to the throw. A choice in the pitcher's controls sets up the aim
 * and the display of the pitch, and the stick moves the aim. OnPitchPress asks gameInterface for
 * the release, and the gauge then calls OnPitchRelease, which collects aim, pitch, timing and
 * speed and hands them to gameInterface in OnPitch. The parts don't know each other here; this
 * class carries the values between them. OnEnter passes a state on to stateUIs only while the
 * group is shown.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>The controls for pitching: the player chooses a pitch, aims, and releases the ball at the right moment.</summary>
[Authored("the controls on the mound")]
public sealed class MatchPitcherUI : StateScreen, IFrame
{
    public enum MatchUI { JoyStick, StrikeZone, PitchSelect, PitchThrowPoint, PitcherControl, PitcherGauge, PitchPoint, Max }

    /// <summary>The distance from the middle of the strike zone to the gauge above it, as a share of the screen's height.</summary>
    const float GaugeHeight = 215f / 720;

    public JoyStickUI? joystickUI { get; private set; }
    public StrikeZoneUI? strikeZoneUI { get; private set; }
    public PitchSelectUI? pitchSelectUI { get; private set; }
    public PitchThrowPointUI? pitchThrowPointUI { get; private set; }
    public PitcherControlUI? pitcherControlUI { get; private set; }
    public PitcherGaugeUI? pitcherGaugeUI { get; private set; }
    public PitchPointUI? pitchPointUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        joystickUI = Take<JoyStickUI>(MatchUI.JoyStick, "JoyStickUI");
        strikeZoneUI = Take<StrikeZoneUI>(MatchUI.StrikeZone, "StrikeZoneUI");
        pitchSelectUI = Take<PitchSelectUI>(MatchUI.PitchSelect, "PitchSelect");
        pitchThrowPointUI = Take<PitchThrowPointUI>(MatchUI.PitchThrowPoint, "PitchThrowPointUI");
        pitcherControlUI = Take<PitcherControlUI>(MatchUI.PitcherControl, "PitcherControlUI");
        pitcherGaugeUI = Take<PitcherGaugeUI>(MatchUI.PitcherGauge, "PitcherGaugeUI");
        pitchPointUI = Take<PitchPointUI>(MatchUI.PitchPoint, "PitchPointUI");

        if (joystickUI != null)
        {
            // Beginning and moving share a handler, so the aim already reacts to the touch itself,
            // before the finger moves.
            joystickUI.onBeginEvent = joystickUI.onMoveEvent = OnStickMoved;
            joystickUI.onEndEvent = OnReleaseStick;
        }
        if (pitcherControlUI != null)
        {
            pitcherControlUI.Init(this);
            pitcherControlUI.onChange = OnSelectPitch;
        }
        if (pitcherGaugeUI != null)
        {
            pitcherGaugeUI.onPitch = OnPitchRelease;
            pitcherGaugeUI.onSetPosition = OnSetGaugePosition;
        }
        // After a change of the camera, the strike zone, the aim and the ring have other places on the screen.
        gameInterface?.AttachDelegate(nameof(GameInterface.OnResizeStrikeZone), _ => OnResizeStrikeZone());
    }

    void OnResizeStrikeZone()
    {
        if (!isActive || TheMatch.MatchInfo.gameState != GameStateType.Ready2Hit) return;
        strikeZoneUI?.Refresh();
        pitchThrowPointUI?.Reposition();
        // The choice hasn't changed, but the ring around the aim is sized by the strike zone's
        // width on the screen, so it has to be worked out again.
        OnSelectPitch();
    }

    // --- The stick: the aim stays where it was let go

    void IFrame.Frame() => joystickUI?.Refresh();

    void OnStickMoved(Joystick_N.Result result) => pitchThrowPointUI?.Refresh(result.deltaPosition);

    public void OnReleaseStick(Joystick_N.Result result)
    {
        if (joystickUI == null) return;
        // Only the stick goes back to the middle. The aim isn't told, so it keeps its last offset.
        // OnEnter sets the flag again for the next pitch.
        joystickUI.isReleaseReset = false;
        joystickUI.MoveStick(Vector3.Zero);
    }

    // --- One pitch

    public void OnSelectPitch()
    {
        int slot = pitcherControlUI?.selectType ?? 0;
        pitchThrowPointUI?.SetActive(true);
        pitchThrowPointUI?.OnSelectedPitchType(slot);
        pitchSelectUI?.OnSelectedPitchType(slot);
    }

    public void OnSetGaugePosition()
    {
        if (pitcherGaugeUI == null || strikeZoneUI == null) return;
        // On a screen 1080 pixels high, the gauge stands 322.5 above the strike zone's position.
        pitcherGaugeUI.Object.Position = strikeZoneUI.Object.Position + new Vector3(0, Screen.Size.Y * GaugeHeight, 0);
    }

    public void OnChangeVelocity(float value) => pitcherGaugeUI?.SetVelocity(value);
    public void OnPitchPress() => gameInterface?.OnThrowRelease();

    public void OnPitchRelease()
    {
        // This is called when the player releases the ball, and also when the gauge reaches its end.
        if (TheMatch.MatchInfo.gameState != GameStateType.ThrowRelease) return;
        pitcherControlUI?.SetActive(false);
        // The gauge is told of the release before its pitchRelease is read in the next line.
        // Without a gauge the pitch counts as a Miss.
        pitcherGaugeUI?.OnRelease();
        OnPitch(pitcherGaugeUI?.pitchRelease ?? PitchRelease.Miss);
    }

    public void OnPitch(PitchRelease pitchRelease)
    {
        // A missing part doesn't stop the pitch: the target falls back to the middle of the strike
        // zone, the pitch to slot 0 and the speed to Normal.
        var target = pitchThrowPointUI?.pitchingPosition ?? MatchUtility.strikeZoneCenter;
        gameInterface?.OnPitch(target.X, target.Y, (PitchType)(pitcherControlUI?.selectType ?? 0), pitchRelease, 1,
            pitcherGaugeUI?.pitchVelocity ?? PitchVelocity.Normal, false);
    }

    public void OnBalls()
    {
        // The stick is switched off before the throw is asked for, since this way of throwing
        // takes no aim from the player.
        joystickUI?.SetEnable(false);
        joystickUI?.SetActive(false);
        gameInterface?.OnIBBThrow();
    }

    // --- States

    public override void OnEnter(GameStateType state)
    {
        // Hit is left out of the range, so the controls vanish as soon as the ball is hit.
        SetActive(isMyDefense && state is >= GameStateType.Ready2Hit and <= GameStateType.ThrowEnd and not GameStateType.Hit);
        if (!isActive) return;
        // Letting go of the stick during the last pitch has cleared this flag, so it is set again
        // before the parts hear of the new state.
        if (state == GameStateType.Ready2Hit && joystickUI != null) joystickUI.isReleaseReset = true;
        stateUIs?.OnEnter(state);
    }
}
