using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchPausePopupUI : UIBase, IGameStateUI
{
    [Authored] public UnitStringUI? unit_Strings;
    [Authored] public Button? btn_PlayerChange;
    public Action? onPlayerChange { get; set; }
    public Action? onClickContinue { get; set; }
    public Action? onClickExit { get; set; }
    public void ApplyButton(GameStateType state) { }
    public void SetActive(GameStateType state) { }
    public void Close() { }
    [Authored] public void OnClickContinue() { }
    [Authored] public void OnClickExit() { }
    [Authored] public void OnPlayerChange() { }
    [Authored] public void OnCancel() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
