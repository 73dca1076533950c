using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial interface IModuleUI
{
    bool Initialize();
    void Destroy();
    PlayModuleType GetModuleType();
    void OnEnter(GameStateType state);
    void OnUpdate(GameStateType state);
    void OnExit(GameStateType state);
}
