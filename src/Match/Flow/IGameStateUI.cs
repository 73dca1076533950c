namespace Ballclub.Match;

/// <summary>A screen that follows the states of a match.</summary>
public interface IGameStateUI
{
    bool isActive { get; }
    void OnEnter(GameStateType state);
    void OnUpdate(GameStateType state);
    void OnExit(GameStateType state);
}
