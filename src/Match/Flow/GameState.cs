using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameState
{
    public GameState(GameManager gameMgr) { }
    public GameStateType state { get; private set; } = default!;
    public GameStateType nextState { get; private set; } = default!;
    public void SetState(GameStateType type, bool force) { }
    public void OnNextState() { }
    public void Update() { }
    public void FixedUpdate() { }
}
