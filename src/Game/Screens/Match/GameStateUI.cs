using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameStateUI
{
    public List<IGameStateUI> gsUIs { get; private set; } = [];
    public bool isActive { get; private set; }
    public void Add(IGameStateUI? ui) { }
    public void Del(IGameStateUI? ui) { }
    public void Clear() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
