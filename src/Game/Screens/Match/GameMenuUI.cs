using Ballclub.Match;
using Ballclub.Platform.Base;
using Instance = Ballclub.Match.Instance;

namespace Ballclub;

/// <summary>The button that calls time.</summary>
[Authored("calls time")]
public sealed partial class GameMenuUI : UIBase, IGameStateUI
{
    public enum Mode { Simulation, Action, View }
    public enum Menu { PlayerChange, Tutorial, Pause }

    public Action? onTime { get; set; }

    [Authored]
    public void OnTime()
    {
        Instance.gameMgr?.gameSound.PlaySound(EffectSoundType.CallTime);
        onTime?.Invoke();
    }

    public void OnEnter(GameStateType state) => SetActive(state);
    public void SetActive(GameStateType state) => SetActive(state is >= GameStateType.Ready2Hit and <= GameStateType.Hit or >= GameStateType.Hold and <= GameStateType.ControlEnd);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
