/*
 * Connects the home run display to the match's states and defines the contract for the display
 * itself. MatchGamePlayUI finds the object by name, initializes and hides it, then adds it to its
 * state list, as it has no slot there.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.ZEV3.GamePlay;

public sealed partial class HomerunUI : UICanvasGroup, IGameStateUI
{
    public HomerunUI.IHomerunUI? ui { get; private set; }
    public void Callback_PlayDirection(IngameDirectionType type) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public partial interface IHomerunUI
    {
        void Initialize();
        void Callback_PlayDirection(IngameDirectionType type);
    }
    public abstract partial class CHomerunUI : UICanvasGroup, HomerunUI.IHomerunUI
    {
        public virtual void Initialize() { }
        public virtual void Callback_PlayDirection(IngameDirectionType type) { }
    }
}
