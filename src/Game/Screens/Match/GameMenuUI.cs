/*
 * Shows the pause button in the states that allow a pause and reports a press through onTime.
 * Visibility is decided once, on entering a state, and isn't checked again until the next one.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The button that pauses the match.</summary>
[Authored("calls time")]
public sealed partial class GameMenuUI : UIBase, IGameStateUI
{
    public enum Mode { Simulation, Action, View }
    public enum Menu { PlayerChange, Tutorial, Pause }

    public Action? onTime { get; set; }

    [Authored]
    public void OnTime()
    {
        // Without a match manager there is no sound, but onTime is still called.
        TheMatch.gameMgr?.gameSound.PlaySound(EffectSoundType.CallTime);
        onTime?.Invoke();
    }

    public void OnEnter(GameStateType state) => SetActive(state);
    /// <summary>
    /// The two ranges depend on the order of GameStateType: a state inserted between Ready2Hit and
    /// Hit, or between Hold and ControlEnd, shows the button too. The isPlayedOn condition applies
    /// to all of ThrowEnd, ThrowWildPitch and NotOut, but not to the ranges. In ThrowEnd, for
    /// example, the button is hidden if there is no game info.
    /// </summary>
    public void SetActive(GameStateType state) => SetActive(state is >= GameStateType.Ready2Hit and <= GameStateType.Hit or >= GameStateType.Hold and <= GameStateType.ControlEnd
        || state is GameStateType.ThrowEnd or GameStateType.ThrowWildPitch or GameStateType.NotOut && TheMatch.gameInfo is { isPlayedOn: true });
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
