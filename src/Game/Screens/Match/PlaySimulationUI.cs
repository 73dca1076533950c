/*
 * Holds the screen on which a match is simulated: the countdown, waiting and playing groups, the
 * scoreboard, the cards and both teams. It reports the player's choices through callbacks, so
 * whoever opens the screen decides what entering, cancelling or opening a box does.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlaySimulationUI : UIBase
{
    public const int WAITCOUNT = 5;
    [Authored] public Label? label_Desc, label_EnterStop, label_Time, label_PlayCount, label_PlayTime;
    [Authored] public SceneObject? go_GameCounting, go_Wating, go_Playing, go_ScoreBoardRoot;
    [Authored] public Button? btn_EnterAction, btn_StopAction;
    [Authored] public UISpriteAtlas? img_StopIcon;
    [Authored] public PlaySimulCardUI? simulCardUI;
    [Authored] public SeasonMenuUI? menuUI;
    [Authored] public SeasonScoreBoardUI? scoreBoradUI;
    [Authored] public PlaySimulationUI.TeamInfo? homeTeam, awayTeam;
    /// <summary>
    /// Can be read from outside but set only inside the class.
    /// </summary>
    public MatchDetailTeamManager? matchTeamMgr { get; private set; }
    /// <summary>
    /// Like the other callbacks, null until the owner attaches a handler, so a call has to allow
    /// for none.
    /// </summary>
    public Action? onEnterSimul { get; set; }
    public Action? onEnterAction { get; set; }
    public Action? onCancelAction { get; set; }
    public Action<int>? onOpenRoundBox { get; set; }
    public Action? onOpenCancelBox { get; set; }
    public Action<int>? onChangeRoster { get; set; }
    public Action? onOpenClearBox { get; set; }
    public Action<FieldType>? onOpenTeamInfo { get; set; }
    public Action<int>? onClickTeamRank { get; set; }
    /// <summary>
    /// Has the same signature as the callback in PlaySimulCardUI, so one handler fits both.
    /// </summary>
    public Action<PlayerBase, SceneObject>? onClickCard { get; set; }
    public void Apply(MatchDetailTeamManager? matchTeamMgr) { }
    public void Adjust() { }
    /// <summary>
    /// Both arguments are plain team numbers with the home team first. Swapped arguments would
    /// still compile.
    /// </summary>
    public void SetTeamInfo(int homeTID, int awayTID) { }
    public void SetStopIcon(bool value) { }
    public void SetActiveStopBtn(bool isActive) { }
    [Authored] public void OnEnterAction() { }
    [Authored] public void OnEnterStopAction() { }
    [Authored] public void OnClickCancel() { }
    /// <summary>
    /// Takes the side as a FieldType, the same type that onOpenTeamInfo passes on.
    /// </summary>
    [Authored] public void OnOpenTeamInfoBox(FieldType type) { }
    public sealed partial class TeamInfo
    {
        /// <summary>
        /// One side's emblem. Whether it is the home side comes in through Apply, as the object
        /// itself doesn't store it.
        /// </summary>
        [Authored] public Emblem3DUnit? unit_Emblem;
        [Authored] public SceneObject? go_Root;
        public void Init() { }
        public void Apply(int teamTID, bool isHome) { }
    }
}
