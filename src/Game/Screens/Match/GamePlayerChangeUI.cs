/*
 * Ties together the substitution screen: a line-up list, a list of substitutes and a comparison
 * panel, along with the buttons to change and complete. MatchActionPlayUI loads it hidden into its
 * PlayerChange slot and passes on a new state only while its own group is active. GameStateUI then
 * calls OnEnter even on a hidden screen, but OnUpdate and OnExit only on a visible one.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Unit;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlayerChangeUI : UIBase, IGameStateUI
{
    [Authored] public SceneObject? goWaitGroup, goChangeGroup, go_ChangeableDesc, go_NotChangeableDesc;
    [Authored] public GamePlayerChangeLineupUI? uiLineup;
    [Authored] public GamePlayerChangeSubPlayerUI? uiSubPlayers;
    [Authored] public GamePlayerChangeCompareUI? uiCompare;
    [Authored] public Button? button_Complete, button_Change, button_OutPlayerChange;
    [Authored] public Image? img_InPlayerSlot;
    [Authored] public Label? txt_OutName;
    [Authored] public UnitStringUI? unit_Strings;
    public void Apply() { }
    /// <summary>
    /// Has the signature of GamePlayerChangeLineupUI.onSelectPlayer. The data may be null, so the
    /// index can't be taken as a sign that there is a player.
    /// </summary>
    public void OnSelectMainPlayer(PlayerChangeData? data, int index) { }
    public void OnSelectSubPlayer(PlayerChangeData? data) { }
    [Authored] public void OnClickChangeOutPlayer() { }
    [Authored] public void OnClickChange() { }
    [Authored] public void OnClickComplete() { }
    [Authored] public void OnClickReset() { }
    [Authored] public void OnClickClose() { }
    public void OnCancel() { }
    public void Close() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
