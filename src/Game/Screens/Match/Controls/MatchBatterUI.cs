/*
 * Turns the finger's movement on the stick into a shift of the guess box, and decides in which
 * states of the match the batting controls are seen. Load takes the parts and hangs the stick's
 * events on the handlers here. The stick is refreshed in every frame, and what it reports goes
 * through OnStickDragging to Guess. OnEnter is the gate: stateUIs hears of a new state only if
 * this group is shown in it.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The controls for batting: the player guesses where the pitch will go, gives the sign that he is ready, and swings.</summary>
[Authored("the controls at bat")]
public sealed partial class MatchBatterUI : StateScreen, IFrame
{
    /// <summary>
    /// The values serve as slot numbers and Max as their count, so a new part has to stand before
    /// Max.
    /// </summary>
    public enum MatchUI { Joystick, StrikeZone, ControlButton, PitchPoint, Prediction, TimingContact, HitTiming, Max }

    /// <summary>The guess box moves by this share of the finger's movement.</summary>
    const float StickReach = 0.8f;

    public JoyStickUI? joystickUI { get; private set; }
    public StrikeZoneUI? strikeZoneUI { get; private set; }
    public BatterControlUI? controlButtonUI { get; private set; }
    public PitchPointUI? pitchPointUI { get; private set; }
    public GuessHitUI? predictionUI { get; private set; }
    public TimingContactUI? timingContactUI { get; private set; }
    public HitTimingUI? hitTimingUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        joystickUI = Take<JoyStickUI>(MatchUI.Joystick, "JoyStickUI");
        strikeZoneUI = Take<StrikeZoneUI>(MatchUI.StrikeZone, "StrikeZoneUI");
        controlButtonUI = Take<BatterControlUI>(MatchUI.ControlButton, "BatterControlUI");
        pitchPointUI = Take<PitchPointUI>(MatchUI.PitchPoint, "PitchPointUI");
        predictionUI = Take<GuessHitUI>(MatchUI.Prediction, "GuessHitUI");
        timingContactUI = Take<TimingContactUI>(MatchUI.TimingContact, "TimingContactUI");
        hitTimingUI = Take<HitTimingUI>(MatchUI.HitTiming, "HitTimingUI");

        controlButtonUI?.Initialize(this);
        if (joystickUI != null)
        {
            joystickUI.isReleaseReset = true;
            joystickUI.onBeginEvent = OnStickPressed;
            joystickUI.onMoveEvent = OnStickDragging;
            joystickUI.onEndEvent = OnStickReleased;
        }
        // After a change of the camera, the strike zone and the guess box have other places on the screen.
        gameInterface?.AttachDelegate(nameof(GameInterface.OnResizeStrikeZone), _ => OnResizeStrikeZone());
    }

    void OnResizeStrikeZone()
    {
        // The places matter only while the batter waits for the pitch, so the event is ignored in
        // other states and while the group is hidden.
        if (!isActive || TheMatch.MatchInfo.gameState != GameStateType.Ready2Hit) return;
        strikeZoneUI?.Refresh();
        predictionUI?.Resize();
        joystickUI?.Center();
    }

    // --- The stick

    void IFrame.Frame() => joystickUI?.Refresh();

    public void OnStickPressed(Joystick_N.Result result) => OnStickDragging(result);

    public void OnStickDragging(Joystick_N.Result result)
    {
        joystickUI?.MoveStick(new Vector3(result.deltaPosition, 0));
        // The guess is scaled per axis by the strike zone's scale, or by 1 without a strike zone.
        // With a scale of (1, 1), a movement of (10, 5) shifts the guess by (8, 4).
        var zone = strikeZoneUI?.GetStrikeZoneScale() ?? Vector3.One;
        Guess(new Vector2(zone.X, zone.Y) * StickReach * result.deltaPosition);
    }

    public void OnStickReleased(Joystick_N.Result result)
    {
        joystickUI?.Center();
        Guess(Vector2.Zero);
    }

    void Guess(Vector2 delta)
    {
        // The stick follows the finger in any case, but the guess changes only while the box is
        // shown and the stick is enabled.
        if (predictionUI is { isActive: true } && joystickUI is { isEnable: true }) predictionUI.Refresh(delta);
    }

    // --- States

    public override void SetActive(bool value)
    {
        if (isActive != value) base.SetActive(value);
    }

    public override void OnEnter(GameStateType state)
    {
        SetActive(isMyAttack && IsShown(state));
        if (isActive) stateUIs?.OnEnter(state);
    }

    /// <summary>
    /// The range relies on the numeric order of GameStateType: a state inserted between ThrowWait
    /// and ThrowEnd would show the controls too.
    /// </summary>
    static bool IsShown(GameStateType state) => state switch
    {
        GameStateType.Ready2Hit or >= GameStateType.ThrowWait and <= GameStateType.ThrowEnd => true,
        // After a pitch that wasn't hit, a steal may still be going on.
        GameStateType.TurnEnd => TheMatch.gameInfo is { isHit: false, isFoul: false, isSteal: true },
        _ => false,
    };
}
