/*
 * Plugs into a match as an IModuleUI, with Initialize and Destroy around its life and the same
 * three state callbacks as the match's other screens.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SeasonSinglePlayModuleUI : IModuleUI
{
    public bool Initialize() => default!;
    public void Destroy() { }
    public PlayModuleType GetModuleType() => default!;
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
