/*
 * Turns touches and keys into a chosen pitch, a throw and its speed, and passes them on through
 * pitcherUI and onChange. Init has to come first, and Clear cuts both links again. OnEnter drives
 * the rest: Ready2Hit rebuilds the pitch buttons for the current pitcher and puts the speed back
 * to the middle, ThrowRelease swaps them for the speed slider, and other states hide the controls.
 * Frame moves the speed only in ThrowRelease. Between calls, selectedIdx keeps the choice from
 * throw to throw, and isPressing pairs a press with its release.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// The buttons for pitching: the pitcher's pitches, the throw, its speed, an intentional walk, and pick-offs for the
/// runners.
/// </summary>
[Authored("the buttons on the mound")]
public sealed class PitcherControlUI : CommonControlUI, IFrame
{
    const int PitchText = TextId.Pitch, WalkText = TextId.MatchWalk, SpeedText = TextId.MatchSpeed;
    const string PitchToggle = "toggle_PitchType_";

    public enum pitcherItem { pitch, ibb, hold1b, hold2b, hold3b }

    [Authored("hidden while the throw is held")] SceneObject? obj_group_pitchType = null, obj_group_center = null;
    [Authored("a pitch each, by its place on the card")] CommonControlItemUI[] item_pitchType = [];
    [Authored("throw, walk, and holds at first, second and third")] CommonControlItemUI[] item_function = [];
    [Authored] Slider? slider_Velocity = null;
    [Authored] Button? btnView = null;

    MatchPitcherUI? pitcherUI;
    /// <summary>
    /// Both a place in item_pitchType and the number of a PitchType, so the order of the buttons
    /// has to match that enum.
    /// </summary>
    int selectedIdx;
    bool isPressing;

    public VelocityUI uiVelocity { get; } = new();
    public Action? onChange { get; set; }
    public int selectType => Math.Max(selectedIdx, 0);

    static Player? pitcher => TheMatch.defenseTeam?.pitcher;
    static bool isPaused => TheMatch.gameMgr is { pause: true };

    /// <summary>
    /// Returns null if the array is too short, so callers need a null check. With four entries,
    /// hold3b (4) gives null while hold2b (3) still works.
    /// </summary>
    CommonControlItemUI? Function(pitcherItem item) => (int)item < item_function.Length ? item_function[(int)item] : null;

    public void Init(MatchPitcherUI pitcherUI)
    {
        this.pitcherUI = pitcherUI;
        uiVelocity.Init(slider_Velocity);
        Function(pitcherItem.pitch)?.SetText(PitchText);
        Function(pitcherItem.ibb)?.SetText(WalkText);
        for (var hold = pitcherItem.hold1b; hold <= pitcherItem.hold3b; hold++) Function(hold)?.SetText(SpeedText);
    }

    public override void Clear()
    {
        pitcherUI = null;
        onChange = null;
    }

    // --- States

    public override void OnEnter(GameStateType state)
    {
        switch (state)
        {
            case GameStateType.Ready2Hit:
                Refresh();
                pitcherUI?.joystickUI?.SetEnable(true);
                SetActive(true);
                uiVelocity.Reset();
                isPressing = false;
                // Set may choose another selectedIdx, so it runs before ResetPitches, which draws
                // the selection.
                Set();
                ResetPitches();
                SetActiveRelease(false);
                break;
            case GameStateType.ThrowRelease:
                pitcherUI?.joystickUI?.SetEnable(false);
                // While the throw button is held, the slider for the speed takes the place of the stick.
                pitcherUI?.joystickUI?.SetActive(false);
                SetActive(true);
                SetActiveRelease(true);
                break;
            default:
                if (state == GameStateType.ThrowWait) pitcherUI?.joystickUI?.SetActive(false);
                SetActive(false);
                break;
        }
    }

    public override void OnUpdate(GameStateType state) { }
    public override void OnExit(GameStateType state) { }

    void SetActiveRelease(bool isHeld)
    {
        UIUtil.SetActive(obj_group_pitchType, !isHeld);
        UIUtil.SetActive(obj_group_center, !isHeld);
        Function(pitcherItem.ibb)?.SetActive(!isHeld);
        // The holds are only hidden here. Refresh, which OnEnter calls in Ready2Hit, hands each of
        // them its runner's position again.
        if (isHeld) for (var hold = pitcherItem.hold1b; hold <= pitcherItem.hold3b; hold++) Function(hold)?.SetActive(false);
        UIUtil.SetActive(slider_Velocity, isHeld);
        UIUtil.SetActive(btnView, !isHeld);
    }

    public void Refresh()
    {
        if (TheMatch.gameMgr is { isLocalGame: true }) Function(pitcherItem.ibb)?.SetButtonEnable(true);
        // Relies on the holds and the runner positions being numbered in the same order: i = 2
        // pairs hold3b with ePP_RUNNER_1B + 2.
        for (int i = 0; i < 3; i++) Function(pitcherItem.hold1b + i)?.ShowRunner(E_PLAYER_POSITION.ePP_RUNNER_1B + i);
    }

    public void Reset()
    {
        ResetPitches();
        isPressing = false;
    }

    // --- Pitches

    /// <summary>The first button in the list of pitches, whichever pitch that is.</summary>
    public CommonControlItemUI? FirstPitch => Array.Find(item_pitchType, static item => item.isActive);

    void Set()
    {
        if (pitcher is not { } man || item_pitchType.Length == 0) return;
        // The same button stays selected from pitch to pitch, but a new pitcher may have no pitch there.
        if (man.playerAttribute.GetPitch((PitchType)selectType, false) is not { isValid: true }) selectedIdx = (int)man.playerAttribute.GetFirstPitchType();
        for (int i = 0; i < item_pitchType.Length; i++)
        {
            var item = item_pitchType[i];
            var pitch = man.playerAttribute.GetPitch((PitchType)i, false);
            item.SetActive(pitch is { isValid: true });
            if (pitch is not { isValid: true }) continue;
            if (MatchUtility.GetPitchGrade(pitch.average) is { } grade)
            {
                item.SetSprite(grade.gradeBGImgName, 0);
                item.SetSprite(grade.gradeSelImgName, 1);
            }
            item.SetText(Manage.Utility.GetPitchTypeEngString(pitch.pitchTID));
        }
        // Raised even if selectedIdx is the same, as another pitcher's pitch may now stand behind
        // it.
        onChange?.Invoke();
    }

    void ResetPitches()
    {
        for (int i = 0; i < item_pitchType.Length; i++)
        {
            item_pitchType[i].toggle?.SetQuietly(i == selectedIdx);
            Light(i, i == selectedIdx);
        }
    }

    void Light(int slot, bool isOn)
    {
        // The cast turns a negative slot into a huge number, so one comparison rejects both ends:
        // -1 becomes 4294967295.
        if ((uint)slot >= (uint)item_pitchType.Length) return;
        item_pitchType[slot].SetActiveItemObject(isOn);
        item_pitchType[slot].SetTextState(isOn ? 1 : 0);
    }

    [Authored] public void OnChangetoggle(Toggle toggle) => Changetoggle(Array.Find(item_pitchType, item => item.toggle == toggle));

    public void Changetoggle(CommonControlItemUI? item)
    {
        if (item?.toggle is not { IsOn: true } toggle) return;
        for (int n = 1; n <= item_pitchType.Length; n++)
        {
            // The slot comes from the object's name, which counts from 1: toggle_PitchType_3
            // selects index 2. A name that fits no n changes nothing.
            if (toggle.Object.Name != PitchToggle + n) continue;
            // Has to run before selectedIdx changes, or the old button would stay lit.
            Light(selectedIdx, false);
            selectedIdx = n - 1;
            AppSound.PlayUISound(UIEffectSound.Select);
            Light(selectedIdx, true);
            item_pitchType[selectedIdx].SetPlayAniObject();
            // Comes after the new selectedIdx, so a listener that reads selectType gets the new
            // pitch.
            onChange?.Invoke();
            return;
        }
    }

    // --- The throw

    [Authored]
    public void OnPitchPress()
    {
        if (isPaused) return;
        AppSound.PlayUISound(UIEffectSound.Ok);
        isPressing = true;
        pitcherUI?.OnPitchPress();
    }

    /// <summary>
    /// Releases the ball. Nothing happens during a pause: the gauge stops, and the player can press the button again
    /// afterwards.
    /// </summary>
    [Authored]
    public void OnPitchRelease()
    {
        if (!isPressing || isPaused) return;
        // Cleared before the call, so a second release without a new press does nothing.
        isPressing = false;
        pitcherUI?.OnPitchRelease();
    }

    [Authored] public void OnCameraChange() => TheMatch.gameInterface?.OnViewCamChange();

    [Authored]
    public void OnIBB()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        pitcherUI?.OnBalls();
    }

    [Authored] public void OnHold1Base() => OnHold(BaseType.Base_1);
    [Authored] public void OnHold2Base() => OnHold(BaseType.Base_2);
    [Authored] public void OnHold3Base() => OnHold(BaseType.Base_3);

    static void OnHold(BaseType baseType)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        TheMatch.gameInterface?.OnHold(baseType);
    }

    // --- The speed of the throw

    void IFrame.Frame()
    {
        if (TheMatch.gameMgr is not { pause: false } match || match.GetGameState() != GameStateType.ThrowRelease) return;
        uiVelocity.Steer((Keys.IsDown(Key.Up) ? 1 : 0) - (Keys.IsDown(Key.Down) ? 1 : 0));
        if (uiVelocity.Move(Time.RealDelta)) pitcherUI?.OnChangeVelocity(uiVelocity.totalValue);
    }

    /// <summary>
    /// The speed of the throw. It follows the slider's last movement by 0.4 of the slider's length per second: upwards
    /// until it reaches the slider, downwards until 0.
    /// </summary>
    public sealed class VelocityUI
    {
        const float rate = 0.4f, Middle = 0.5f;

        Slider? slider;
        /// <summary>
        /// The direction of the arrow key in the last frame: 1, 0 or -1. Steer needs it to notice
        /// that a key was let go.
        /// </summary>
        int steered;
        /// <summary>
        /// adjustValue is the rate with the sign of the last drag. prevValue is the slider's last
        /// known value, against which OnChanged judges the next drag.
        /// </summary>
        float adjustValue, prevValue = Middle;
        bool isStart, isShowing;

        public float totalValue { get; private set; } = Middle;

        public void Init(Slider? slider)
        {
            this.slider = slider;
            slider?.Changed.Add(OnChanged);
        }

        public void Reset()
        {
            (totalValue, adjustValue, isStart, steered) = (Middle, 0, false, 0);
            Show(Middle);
        }

        void Show(float value)
        {
            // Setting Value can call OnChanged. The flag makes it return, so a value set by code
            // doesn't count as a drag and starts no movement.
            isShowing = true;
            if (slider != null) slider.Value = value;
            isShowing = false;
            prevValue = value;
        }

        void OnChanged(float value)
        {
            if (isShowing) return;
            (adjustValue, prevValue, isStart) = (value < prevValue ? -rate : rate, value, true);
        }

        /// <summary>Changes the speed while an arrow key is held.</summary>
        public void Steer(int way)
        {
            // With no key held now or before, a movement started by the slider goes on. Letting go
            // of a key gets past this line and stops the speed.
            if (way == 0 && steered == 0) return;
            (isStart, steered) = (way != 0, way);
        }

        /// <summary>Moves the speed. Returns false if it doesn't change.</summary>
        public bool Move(float seconds)
        {
            if (!isStart) return false;
            // An arrow key overrides the drag. A drag from 0.5 up to 0.7 adds 0.4 per second, so
            // the speed passes 0.7 after about half a second. A drag down to 0.3 goes on to 0
            // instead, in about 1.25 seconds.
            totalValue += seconds * (steered != 0 ? steered * rate : adjustValue);
            // Tested before the clamp: a speed already limited to 0 to 1 could never pass a slider
            // at 1 or fall below 0, and the movement wouldn't end. An upward drag to a place below
            // the speed ends after one step.
            if (steered == 0 && (adjustValue > 0 ? slider?.Value < totalValue : totalValue < 0)) isStart = false;
            totalValue = Math.Clamp(totalValue, 0, 1);
            if (steered != 0) Show(totalValue);
            // True also for the step that ends the movement, so the final speed is still reported.
            return true;
        }
    }
}
