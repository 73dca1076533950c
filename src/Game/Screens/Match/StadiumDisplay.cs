/*
 * Lays out the stadium's display as a tree of panels: teams, rosters, innings, totals, count,
 * batter and clock. The root follows the match's states as an IGameStateUI and has a Frame call as
 * an IFrame. The nested classes are plain objects, not UIBase, so they are reached only through
 * their owner and, apart from the clock, receive what they show as arguments. Rosters, score
 * columns and player cards are each one class used in several places, so a change to one affects
 * all its uses.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Registry;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class StadiumDisplay : UIBase, Match.IGameStateUI, IFrame
{
    [Authored] public StadiumDisplay.TeamInfoUI? teamInfoUI;
    /// <summary>
    /// Two instances of one class. Which side each stands for depends only on the team passed to
    /// Apply.
    /// </summary>
    [Authored] public StadiumDisplay.TeamRosterUI? awayRosterUI, homeRosterUI;
    [Authored] public StadiumDisplay.InningScoreBoardUI? inningScoreUI;
    [Authored] public StadiumDisplay.RHEBUI? rhebUI;
    [Authored] public StadiumDisplay.CountUI? countUI;
    [Authored] public StadiumDisplay.PlayerUI? batterUI;
    [Authored] public StadiumDisplay.SubDisplayUI? subDisplayUI;
    [Authored] public StadiumDisplay.TimeUI? timeUI;
    public void Initialize() { }
    public void Apply() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public void Frame() { }
    public sealed partial class TeamInfoUI
    {
        [Authored] public Image? image_AwayLogo, image_HomeLogo;
        [Authored] public UIDualText? text_AwayTeam, text_HomeTeam;
        public void Apply(Match.Team away, Match.Team home) { }
        /// <summary>
        /// One method for both logos: the caller picks the image. Image and info may both be null.
        /// </summary>
        public void SetTeamMark(Image? image, Match.TeamInfo? info) { }
    }
    public sealed partial class TeamRosterUI
    {
        public const int PLAYER_MAX = 10;
        [Authored] public Colour color_Default = default!, color_Select = default!;
        /// <summary>
        /// Starts empty rather than null, so a loop over it before it is filled does nothing.
        /// </summary>
        [Authored] public StadiumDisplay.RosterPlayerUI[] players = [];
        public void Init() { }
        /// <summary>
        /// The situation may be null, while the team is required.
        /// </summary>
        public void Apply(Match.Team team, GameSituation? log, int inning, Match.InningType inningType, bool isAttack) { }
    }
    public sealed partial class RosterPlayerUI
    {
        [Authored] public UIDualText? text_PlayerName, text_Position, text_Record;
        /// <summary>
        /// The row receives both colours here, because Apply and SetSelect take none. It therefore
        /// has to be called first.
        /// </summary>
        public void Init(Colour defaultColor, Colour selectColor) { }
        public void Apply(Match.Player player, GameSituationInfo? info) { }
        public void SetRecordResult(Match.Player player) { }
        public void SetSelect(bool value) { }
    }
    public sealed partial class InningScoreBoardUI
    {
        [Authored] public UIDualText? text_Contents, text_TopTeamName, text_BottomTeamName, text_Inning;
        [Authored] public Image? image_TopTeamIcon, image_TopSelect, image_BottomTeamIcon, image_BottomSelect;
        [Authored] public StadiumDisplay.ScoreUI[] scoreUI = [];
        [Authored] public Colour color_Top = default!, color_Bot = default!, color_Atk = default!;
        /// <summary>
        /// Takes the teams by their TIDs, apart from Apply, which gets only the scores and the
        /// current inning.
        /// </summary>
        public void Init(int topTeamTID, int bottomTeamTID) { }
        public void Apply(GameScoreboard? score, int currInning) { }
        public void SetCurrInningText(int inning, bool isTop) { }
        /// <summary>
        /// The side is chosen by isAway, not by top or bottom as in SetCurrInningText.
        /// </summary>
        public int GetScore(int inning, GameScoreboard? score, bool isAway) => default!;
    }
    public sealed partial class ScoreUI
    {
        [Authored] public UIDualText? text_Title, text_Top, text_Bottom;
        public void Init(string title) { }
        /// <summary>
        /// The colours come with the numbers, so a column keeps no colours of its own and can serve
        /// both an inning and a total.
        /// </summary>
        public void Apply(string title, int top, Colour topColor, int bottom, Colour bottomColor) { }
    }
    public sealed partial class RHEBUI
    {
        /// <summary>
        /// The same class as the inning columns, with one column for each total.
        /// </summary>
        [Authored] public StadiumDisplay.ScoreUI? r, h, e;
        [Authored] public Colour color_Top = default!, color_Bot = default!;
        public void Apply(GameScoreboard? score) { }
    }
    public sealed partial class CountUI
    {
        [Authored] public Image[] image_Ball = [], image_Strike = [], image_Out = [];
        [Authored] public UIDualText? text_Ball, text_Strike, text_Out;
        /// <summary>
        /// The @ is needed because out is a keyword in C#; the name itself is out.
        /// </summary>
        public void Apply(int ball, int strike, int @out) { }
    }
    public sealed partial class PlayerUI
    {
        [Authored] public SceneObject? go_CardRoot;
        [Authored] public UIDualText? text_number, text_name, text_position;
        [Authored] public Unit.UnitRecordUI? unitSRecord;
        /// <summary>
        /// Declared here because the class does not inherit it from UIBase.
        /// </summary>
        public void SetActive(bool value) { }
        public void Apply(Match.Player player, Match.GameMode mode) { }
    }
    public sealed partial class SubDisplayUI
    {
        /// <summary>
        /// The same card class as batterUI, here next to a text for the batter's record.
        /// </summary>
        [Authored] public StadiumDisplay.PlayerUI? playerUI;
        [Authored] public UIDualText? txt_BatterRecord;
        public void Apply(Match.Player player, GameSituation? log, Match.InningType inningType, Match.GameMode mode) { }
    }
    public sealed partial class TimeUI
    {
        [Authored] public UIDualText? txt_Hour, txt_Minite;
        [Authored] public SceneObject? go_Dot;
        public void SetTime() { }
    }
}
