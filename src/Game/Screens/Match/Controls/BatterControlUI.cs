/*
 * Turns presses at bat into calls on the match's game interface, and shows the buttons that fit
 * the state of the play. Initialize has to run first, because it attaches the handlers for ready,
 * swing and bunt. OnEnter then offers ready before the pitch, bunt and swing while waiting for the
 * throw, and hides the panel after the hit or the throw. Steal toggles go through OnSteal, which
 * keeps neighbouring runners consistent, and end in Order, which marks the button and informs the
 * match.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// The values are indexes for Item. The three steals must stay consecutive and in base order,
/// because Steal adds a runner number from 0 to 2 to steal1b.
/// </summary>
public enum BatterControlUIItemType { swing = 0, ready = 1, steal1b = 2, steal2b = 3, steal3b = 4, bunt = 5 }

/// <summary>The buttons at bat: ready, swing, bunt, and a steal for each runner.</summary>
[Authored("the buttons at bat")]
public sealed class BatterControlUI : CommonControlUI
{
    const int SwingText = TextId.Swing, ReadyText = TextId.MatchReady, BuntText = TextId.HoldToBunt, SpeedText = TextId.MatchSpeed;

    [Authored("only before the pitch")] Button? btnView = null;

    /// <summary>
    /// Null until Initialize; the handlers then leave out the stick and the aim.
    /// </summary>
    MatchBatterUI? batterUI;

    public CommonControlItemUI? button_Swing => Item(BatterControlUIItemType.swing);
    public CommonControlItemUI? button_Ready => Item(BatterControlUIItemType.ready);
    public CommonControlItemUI? button_Steal1B => Item(BatterControlUIItemType.steal1b);
    public CommonControlItemUI? button_Steal2B => Item(BatterControlUIItemType.steal2b);
    public CommonControlItemUI? button_Steal3B => Item(BatterControlUIItemType.steal3b);
    public CommonControlItemUI? button_Bunt => Item(BatterControlUIItemType.bunt);

    static GameInterface? gameInterface => TheMatch.gameInterface;

    CommonControlItemUI? Item(BatterControlUIItemType type) => Item((int)type);

    public void Initialize(MatchBatterUI batterUI)
    {
        this.batterUI = batterUI;
        if (button_Ready is { } ready) (ready.onPress, ready.onActive) = (OnReady, SetActive_ButtonReady);
        if (button_Bunt is { } bunt) (bunt.onPress, bunt.onRelease) = (OnBuntPress, OnBuntRelease);
        if (button_Swing is { } swing) (swing.onPress, swing.onRelease) = (OnSwingPress, OnSwingRelease);
        button_Ready?.SetText(ReadyText);
        button_Bunt?.SetText(BuntText);
        button_Swing?.SetText(SwingText);
        for (int i = 0; i < 3; i++) Steal(i)?.SetText(SpeedText);
    }

    // --- States

    public override void OnEnter(GameStateType state)
    {
        base.OnEnter(state);
        UIUtil.SetActive(btnView, state == GameStateType.Ready2Hit);
        switch (state)
        {
            case GameStateType.Ready2Hit:
                RefreshSteals();
                button_Ready?.SetActive(true);
                button_Swing?.SetActive(false);
                // Plans from the previous pitch must not carry over, so every new wait for the
                // batter starts with no steal ordered.
                ResetSteals();
                break;
            case GameStateType.ThrowWait:
                button_Ready?.SetActive(false);
                Offer(button_Bunt);
                Offer(button_Swing);
                break;
            // From here on the toggles are locked, so the steals that were chosen before the throw
            // stand.
            case GameStateType.ThrowStart: SetStealsInteractable(false); break;
            case GameStateType.Hit or GameStateType.ThrowEnd or GameStateType.TurnEnd: SetActive(false); break;
        }

        static void Offer(CommonControlItemUI? item)
        {
            item?.SetActive(true);
            item?.SetRewindAniObject();
        }
    }

    public override void OnUpdate(GameStateType state)
    {
        base.OnUpdate(state);
        // An intentional walk leaves nothing to swing at, so the panel that OnEnter has just
        // offered is hidden again.
        if (state == GameStateType.ThrowWait && TheMatch.gameInfo is { isIBB: true }) SetActive(false);
    }

    /// <summary>
    /// Attached to the ready button's onActive. It also hides the bunt button before the pitch,
    /// since OnEnter offers that one only in ThrowWait.
    /// </summary>
    void SetActive_ButtonReady(CommonControlItemUI item, GameStateType state)
    {
        bool isReady = state == GameStateType.Ready2Hit;
        if (isReady) button_Bunt?.SetActive(false);
        item.SetActive(isReady);
    }

    // --- Ready, swing and bunt

    public void OnReady()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        gameInterface?.OnBatterReady();
        batterUI?.joystickUI?.SetActive(false);
    }

    public void OnSwingPress()
    {
        // Before the pitch the same press means that the batter is ready, and no swing is made.
        if (TheMatch.MatchInfo.gameState == GameStateType.Ready2Hit)
        {
            gameInterface?.OnBatterReady();
            return;
        }
        // The press happened a little before this call. Its age is converted to match time: 0.02 s
        // at a time scale of 0.5 is 0.01 s. The aim is moved back to where the box was then,
        // before OnSwing gets the same age. At 0 the current aim is already right.
        float ago = Touches.SincePress * Time.Scale;
        if (ago != 0) batterUI?.predictionUI?.AimAsSeen(ago);
        gameInterface?.OnSwing(false, ago);
        button_Swing?.SetPlayAniObject();
    }

    public void OnSwingRelease() { }

    public void OnBuntPress()
    {
        gameInterface?.OnPressBunt(BuntType.Left);
        button_Bunt?.SetPlayAniObject();
    }

    public void OnBuntRelease() => gameInterface?.OnReleaseBunt(BuntType.Left);

    /// <summary>Changes the camera. The strike zone and the guess box then move to their new places.</summary>
    [Authored] public void OnCameraChange() => gameInterface?.OnViewCamChange();

    // --- Steals

    CommonControlItemUI? Steal(int runner) => Item((int)BatterControlUIItemType.steal1b + runner);

    void RefreshSteals()
    {
        if (TheMatch.attackTeam is not { isMyTeam: true }) return;
        // Runner 0 is the one on first base, so i is added to the position of that runner.
        // ShowRunner's result decides whether the toggle can be used.
        for (int i = 0; i < 3; i++)
            if (Steal(i) is { } item) item.SetToggleEnable(item.ShowRunner(E_PLAYER_POSITION.ePP_RUNNER_1B + i));
    }

    /// <summary>Cancels all planned steals, also in the match itself.</summary>
    void ResetSteals()
    {
        SetStealsInteractable(true);
        for (int i = 0; i < 3; i++)
        {
            Steal(i)?.toggle?.SetQuietly(false);
            // The toggle was changed quietly, so the match has to be told separately.
            Order(i, false);
        }
    }

    void SetStealsInteractable(bool value)
    {
        for (int i = 0; i < 3; i++) UIUtil.SetToggleEnabled(Steal(i)?.toggle, value);
    }

    [Authored] public void OnSteal1B(Toggle toggle) => OnSteal(0, toggle);
    [Authored] public void OnSteal2B(Toggle toggle) => OnSteal(1, toggle);
    [Authored] public void OnSteal3B(Toggle toggle) => OnSteal(2, toggle);

    void OnSteal(int runner, Toggle toggle)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        OnSteal(runner, toggle.IsOn);
    }

    /// <summary>
    /// Plans or cancels a steal. A runner can only go if the one on the next base goes too, so their buttons follow each
    /// other. If that one stays after all, so do those behind him.
    /// </summary>
    void OnSteal(int runner, bool isOn)
    {
        // Turning on the runner on first (0) turns on 1, which turns on 2. The orders go out as 2,
        // 1, 0, so the leading runner is sent first. A disabled toggle ends the chain.
        if (isOn && runner < 2 && Steal(runner + 1)?.toggle is { Enabled: true } ahead)
        {
            ahead.SetQuietly(true);
            OnSteal(runner + 1, true);
        }
        // The other direction: cancelling runner 2 cancels 1 and then 0, but stops at the first
        // toggle that is already off.
        if (!isOn && runner > 0 && Steal(runner - 1)?.toggle is { IsOn: true } behind)
        {
            behind.SetQuietly(false);
            OnSteal(runner - 1, false);
        }
        Order(runner, isOn);
    }

    void Order(int runner, bool isOn)
    {
        Steal(runner)?.SetActiveItemObject(isOn);
        // While the computer plays for the player, it decides about steals itself.
        if (TheMatch.attackTeam is { isAI: false }) gameInterface?.OnSteal(E_PLAYER_POSITION.ePP_RUNNER_1B + runner, isOn);
    }
}
