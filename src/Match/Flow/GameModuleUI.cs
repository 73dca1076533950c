using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameModuleUI
{
    public Func<PlayModuleType, IModuleUI?>? onGetModuleUI { get; set; }
    public IModuleUI? curModuleUI { get; private set; }
    public bool Change(PlayModuleType type, bool force, GameStateType state) => default!;
    public IModuleUI? Create(PlayModuleType type) => default!;
    public void Enter(GameStateType state) { }
    public void Update(GameStateType state) { }
    public void Exit(GameStateType state) { }
}
