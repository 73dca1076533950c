/*
 * Holds the final result of a match: a panel for either team, groups for win, loss and draw, and
 * labels for mode and description. It is both a state screen, loaded by MatchGameCamUI, and an
 * IEventAction with an order number, a delay and a finish callback.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchEndUI : UIBase, IGameStateUI, IEventAction
{
    [Authored] public MatchEndUI.TeamInfo? uiAway, uiHome;
    [Authored] public SceneObject? go_winGroup, go_loseGroup, go_drawGroup;
    [Authored] public UILabel? txt_Mode, txt_Desc;
    public Action<IEventAction>? onFinish { get; set; }
    public int orderNo { get; set; }
    public float nextSeconds { get; set; }
    public void Apply(Match.DataManager dataMgr) { }
    public void Apply() { }
    public void SetActive(GameStateType state) { }
    /// <summary>
    /// The home score comes first here, although uiAway precedes uiHome above. Both are ints, so
    /// swapped arguments would compile.
    /// </summary>
    public void ApplyResult(int homeScore, int awayScore, bool isAwayUserTeam) { }
    public void ApplyResult(GameScoreboard score, bool isAwayUserTeam) { }
    public int getMatchResult(int homeScore, int awayScore, bool isAwayUserTeam) => default!;
    public int getMatchResult(GameScoreboard score, bool isAwayUserTeam) => default!;
    public void ApplyDesc(Match.GameMode gameMode) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public EventActionType type { get; private set; } = default!;
    public void Action() { }
    public void Finish() { }
    public bool IsPlay() => default!;
    public sealed partial class TeamInfo
    {
        [Authored] public Label? txtScores;
        [Authored] public RawImage? imgBg;
        [Authored] public Emblem3DUnit? unitEmblem;
        [Authored] public SceneObject? goIsMyTeam;
        public void Apply(int teamID, int teamScore, bool isHome, bool isMyTeam) { }
        public void Apply(Match.TeamInfo teamInfo, GameScoreboard matchScore, bool isHome) { }
    }
}
