/*
 * Shows a steal warning and a throw button, each at its own moment of the pitch. When a state
 * begins, OnEnter first decides whether the panel is visible at all, and only then does Apply
 * choose between its two parts. A press on the button goes through OnThrow to
 * TheMatch.gameInterface.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Warns the player of a steal, and has a button that lets the catcher throw to the base.</summary>
[Authored("a steal against the player")]
public sealed class StealStateUI : UIBase, IGameStateUI
{
    const int ThrowText = TextId.Throw, StealText = TextId.MatchSteal;

    [Authored("the warning")] SceneObject? object_isSteal = null;
    [Authored] Label? txtSteal = null;
    [Authored("the throw at the thief")] CommonControlItemUI? button_Throw = null;

    public override void Init()
    {
        base.Init();
        button_Throw?.SetText(ThrowText);
        UIUtil.SetText(txtSteal, StealText);
        // Both parts start hidden, until Apply shows them.
        ApplyActive(false, false);
    }

    [Authored]
    public void OnThrow()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        TheMatch.gameInterface?.OnStealThrow();
    }

    public void ApplyActive(bool marker, bool button)
    {
        UIUtil.SetActive(object_isSteal, marker);
        button_Throw?.SetActive(button);
    }

    /// <summary>
    /// ThrowStart shows the warning alone, Throw adds the button, and ThrowEnd leaves only the
    /// button. With automatic defence the button stays hidden throughout. Control has no case of
    /// its own, so it keeps what the state before it has set.
    /// </summary>
    void Apply(GameStateType state)
    {
        bool isAuto = TheMatch.MatchInfo.isAutoDefense;
        if (state == GameStateType.ThrowStart) ApplyActive(true, false);
        else if (state == GameStateType.Throw) ApplyActive(true, !isAuto);
        else if (state == GameStateType.ThrowEnd) ApplyActive(false, !isAuto);
    }

    /// <summary>
    /// The flag for a steal may also be set when the runners merely start with the pitch, so that
    /// case is excluded here.
    /// </summary>
    public void SetActive(GameStateType state) => SetActive(state is GameStateType.ThrowStart or GameStateType.Throw or GameStateType.ThrowEnd or GameStateType.Control
        && DefenderControlUI.isStealAgainst && !IsRunningAnyway());

    /// <summary>With two outs and a full count, forced runners start with the pitch anyway. That isn't a steal.</summary>
    static bool IsRunningAnyway() => TheMatch.gameInfo is { outCount: 2, ballCount: 3, strikeCount: 2 } && AIFunc.GetBaseRunnerState() switch
    {
        BaseRunnerState.Base1B or BaseRunnerState.Base1B2B or BaseRunnerState.BaseFull => true,
        BaseRunnerState.Base1B3B => !TheMatch.gameMgr!.gameAct.steal.isSteal3BtoHB,
        _ => false,
    };

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (isActive) Apply(state);
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
