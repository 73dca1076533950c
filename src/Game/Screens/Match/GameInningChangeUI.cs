/*
 * Holds the screen between two innings: a score table with one TeamInfo for each side, the
 * inning's label, and the next batters with the background of their team. The nested types group
 * the parts of one table row and of one batter, so that both sides and all batters share the same
 * layout.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameInningChangeUI : UIBase, IGameStateUI
{
    [Authored] public GameInningChangeUI.TeamInfo? uiAway, uiHome;
    [Authored] public Label? txtInnning;
    [Authored] public GameInningChangeUI.NextBatter[] nextBatters = [];
    [Authored] public RawImage? texNextTeamBg;
    public void Apply() { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public sealed partial class TeamInfo
    {
        [Authored] public Label? txtTeamName, txtBigR, txtR, txtH, txtE, txtB;
        [Authored] public Label[] txtScores = [];
        [Authored] public RawImage? textureBg;
        [Authored] public Emblem3DUnit? unitEmblem;
        [Authored] public SceneObject? goIsMyTeam;
        /// <summary>
        /// The qualifier is needed: within this screen, plain TeamInfo means the nested row and not
        /// the match's team data.
        /// </summary>
        public void Apply(Match.TeamInfo teamInfo, bool isHome) { }
    }
    public sealed partial class NextBatter
    {
        [Authored] public SceneObject? goCardRoot;
        [Authored] public Label? txtBatterRecord;
        public void Apply(Match.Player? player) { }
    }
}
