/*
 * Holds the background, icon and labels of a notice about an outgoing and an incoming player.
 * MatchActionPlayUI loads it hidden into its PlayerChangeInfo slot, and GameStateUI leaves hidden
 * screens out of OnUpdate and OnExit.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlayerChangeInfoUI : UIBase, IGameStateUI
{
    [Authored] public RawImage? texture_BarBG;
    [Authored] public UISpriteAtlas? img_Icon;
    [Authored] public Label? txtTitle, txtPosition, txtOutPlayer, txtInPlayer;
    public void Apply() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
