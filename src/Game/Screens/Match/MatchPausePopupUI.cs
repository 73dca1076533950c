/*
 * Runs the pause menu of a match. Showing it through SetActive(true) refreshes the substitution
 * button from the current game state, and each button handler then picks its own way out. Close
 * hides the menu and ends the pause, while the way to the substitutions hides the menu only. State
 * changes reach it through OnEnter, which can hide the menu but never opens it.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The pause menu: continue, substitute players, or leave the match.</summary>
[Authored("the match rests")]
public sealed partial class MatchPausePopupUI : UIBase, IGameStateUI
{
    [Authored] UnitStringUI? unit_Strings = null;
    [Authored("only before a pitch")] Button? btn_PlayerChange = null;

    public Action? onPlayerChange { get; set; }

    public override void Init()
    {
        base.Init();
        unit_Strings?.Apply();
    }

    public override void SetActive(bool value)
    {
        base.SetActive(value);
        if (!value) return;
        Object.Index = int.MaxValue;
        // Without a game manager the state counts as None, which leaves the button disabled.
        ApplyButton(TheMatch.gameMgr?.GetGameState() ?? GameStateType.None);
    }

    /// <summary>Enables the button for substitutions. A player who only watches the match can't make any.</summary>
    public void ApplyButton(GameStateType state) =>
        UIUtil.SetButtonEnabled(btn_PlayerChange, state == GameStateType.Ready2Hit && TheMatch.gameMgr is { isWatched: false }
            && TheMatch.playModuleType is not (PlayModuleType.CampaignSinglePitcher or PlayModuleType.CampaignSingleBatter));

    public void Close()
    {
        SetActive(false);
        // Ends the pause after hiding. Hiding with SetActive(false) alone would leave the match
        // paused.
        TheMatch.gameInterface?.OnPause(false);
    }

    public override bool Shuts()
    {
        Close();
        return true;
    }

    [Authored]
    public void OnClickContinue()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        Close();
    }

    [Authored]
    public void OnClickExit()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // The menu isn't hidden here and the pause isn't ended. What follows is up to OnGameExit.
        TheMatch.gameInterface?.OnGameExit();
    }

    /// <summary>Opens the substitutions. The match stays paused.</summary>
    [Authored]
    public void OnPlayerChange()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Checked before hiding, so that without a handler the menu stays open instead of leaving
        // a paused match with no menu.
        if (onPlayerChange == null) return;
        SetActive(false);
        onPlayerChange();
    }

    [Authored]
    public void OnCancel() => Close();

    public void OnEnter(GameStateType state) => SetActive(state);

    public void SetActive(GameStateType state)
    {
        // Compares by the order of the enum: states up to and including Wait hide the menu, later
        // ones leave it as it is.
        if (state <= GameStateType.Wait) SetActive(false);
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
