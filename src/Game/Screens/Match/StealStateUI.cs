/*
 * Groups a steal marker with a button for the throw and follows the match's states as an
 * IGameStateUI.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class StealStateUI : UIBase, IGameStateUI
{
    [Authored] public SceneObject? object_isSteal;
    [Authored] public Button? button_Throw;
    [Authored] public Label? txt_Throw;
    /// <summary>
    /// Marker and button have separate flags, so either can be shown without the other.
    /// </summary>
    public void ApplyActive(bool marker, bool button) { }
    [Authored] public void OnThrow() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
