using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameModule
{
    public GameModule(GameManager gameMgr) { }
    public Module? curModule { get; private set; }
    public PlayModuleType nextModuleType { get; private set; }
    public PlayModuleType nextInningModuleType { get; private set; }
    public PlayModuleType moduleType { get; private set; }
    public Module? Create(PlayModuleType type) => default!;
    public void OnChange() { }
    public void OnChangeInning() { }
    public bool Change(PlayModuleType type, bool force, GameStateType state) => default!;
    public void SetNextModule(PlayModuleType type) { }
    public void SetNextInningModule(PlayModuleType type) { }
    public void Enter(GameStateType state) { }
    public void Update(GameStateType state) { }
    public void Exit(GameStateType state) { }
}
