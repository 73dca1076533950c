/*
 * Holds the screen of the attacking team's lineup: its team panel, an array of batter items, and a
 * separate set of labels and an icon with position, rating, kind, level and name. Both arrays and
 * references can be empty, so code that fills them has to check.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameOffLineupUI : UIBase, IGameStateUI
{
    [Authored] public GameMatchTeamInfo? attackTeam;
    [Authored] public Label? label_Index, label_Pos, label_Rating, label_Kind, label_Level, label_Name;
    [Authored] public RawImage? texture_BarBG;
    [Authored] public UISpriteAtlas? img_Icon;
    [Authored] public OffenseItemUI[] items = [];
    public void SetAtteck(Match.Team team) { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
