namespace Ballclub.Match;

/// <summary>The screens that belong to a play module.</summary>
public interface IModuleUI
{
    bool Initialize();
    void Destroy();
    PlayModuleType GetModuleType();
    void OnEnter(GameStateType state);
    void OnUpdate(GameStateType state);
    void OnExit(GameStateType state);
}
