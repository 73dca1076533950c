using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameMenuUI : UIBase, IGameStateUI
{
    public Action? onTime { get; set; }
    public Action? onPlayerChange { get; set; }
    [Authored] public void OnTime() { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public enum Mode { Simulation = 0, Action = 1, View = 2 }
    public enum Menu { PlayerChange = 0, Tutorial = 1, Pause = 2 }
}
