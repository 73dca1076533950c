using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The final score, and whether the player has won. It is shown in the ballpark, or for two seconds over the screens of a
/// game mode.
/// </summary>
[Authored("the final score")]
public sealed class MatchEndUI : UIBase, IGameStateUI, IEventAction
{
    const float ShownFor = 2;
    const int Won = 0, Lost = 1, Drawn = 2, Nobodys = -1;
    const string InThePark = "InThePark";

    [Authored] TeamInfo? uiAway = null, uiHome = null;
    [Authored] SceneObject? go_winGroup = null, go_loseGroup = null, go_drawGroup = null, go_winGlow = null, mode = null;
    [Authored("everything that it shows")] SceneObject? score = null;
    [Authored] UILabel? txt_Mode = null, txt_Desc = null;

    /// <summary>True while it is shown over the screens of a game mode.</summary>
    public static bool isOver { get; private set; }

    // --- In the park

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (!isActive) return;
        Apply();
        ShowInThePark();
    }

    /// <summary>Shows the score in a small form, below the celebrating players.</summary>
    public void ShowInThePark()
    {
        UIUtil.SetActive(score, true);
        score?.Get<ClipPlayer>()?.Play(InThePark);
    }

    public void SetActive(GameStateType state)
    {
        if (state == GameStateType.GameExit) Finish();
        SetActive(state == GameStateType.GameEnd && TheMatch.dataMgr?.gameMode != GameMode.Campaign);
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }

    public void Apply()
    {
        if (TheMatch.gameMgr is not { } match || TheMatch.dataMgr is not { } data) return;
        var (away, home, score) = (match.awayTeam.teamInfo, match.homeTeam.teamInfo, match.gameInfo.gameScore);
        uiAway?.Apply(away, score, isHome: false);
        uiHome?.Apply(home, score, isHome: true);
        if (away.myTeam || home.myTeam) ApplyResult(score, away.myTeam);
        else Show(Nobodys);
        ApplyDesc(data.gameMode, isCounted: false);
    }

    // --- Over a mode's screens

    public void Apply(Match.DataManager dataMgr)
    {
        if (MatchNews.Of(dataMgr.gameMode).FinalScoreOf(dataMgr) is { } final)
        {
            var (away, home) = (dataMgr.teamMgr.awayTeam, dataMgr.teamMgr.homeTeam);
            uiAway?.Apply(away?.teamTID ?? 0, final.away, isHome: false, away is { myTeam: true });
            uiHome?.Apply(home?.teamTID ?? 0, final.home, isHome: true, home is { myTeam: true });
            ApplyResult(final.home, final.away, away is { myTeam: true });
            ApplyDesc(dataMgr.gameMode);
        }
        UIUtil.SetActive(score, true);
        isOver = true;
        this.Run(CloseLater(), nameof(CloseLater));
    }

    IEnumerator<Wait> CloseLater()
    {
        yield return Wait.Seconds(ShownFor);
        SetActive(false);
    }

    /// <summary>
    /// Also called if the player leaves the page early. Without this, the popups that wait behind this one would never be
    /// shown.
    /// </summary>
    protected override void OnDisabled()
    {
        isOver = false;
        Finish();
    }

    // --- Both

    public void ApplyResult(GameScoreboard score, bool isAwayUserTeam) => ApplyResult(score.homeScore, score.awayScore, isAwayUserTeam);

    public void ApplyResult(int homeScore, int awayScore, bool isAwayUserTeam) => Show(getMatchResult(homeScore, awayScore, isAwayUserTeam));

    void Show(int result)
    {
        UIUtil.SetActive(go_winGroup, result == Won);
        UIUtil.SetActive(go_winGlow, result == Won);
        UIUtil.SetActive(go_loseGroup, result == Lost);
        UIUtil.SetActive(go_drawGroup, result == Drawn);
    }

    public int getMatchResult(GameScoreboard score, bool isAwayUserTeam) => getMatchResult(score.homeScore, score.awayScore, isAwayUserTeam);

    /// <summary>The result for the player: 0 for a win, 1 for a loss, 2 for a draw.</summary>
    public int getMatchResult(int homeScore, int awayScore, bool isAwayUserTeam) =>
        homeScore == awayScore ? Drawn : homeScore > awayScore == isAwayUserTeam ? Lost : Won;

    /// <param name="isCounted">True if the season already includes this result.</param>
    public void ApplyDesc(GameMode gameMode, bool isCounted = true)
    {
        txt_Mode?.UpdateState((int)gameMode, applyChild: false);
        UIUtil.SetActive(txt_Mode, gameMode == GameMode.Season);
        var line = ModeWords.MatchLine(gameMode, isCounted);
        UIUtil.SetActive(mode, line != null);
        if (line != null) UIUtil.SetText(txt_Desc, line);
        if (gameMode == GameMode.Season) UIUtil.SetText(txt_Mode, TextId.ScoreSeason);
    }

    // --- As a popup in the queue

    public Action<IEventAction>? onFinish { get; set; }
    public int orderNo { get; set; }
    public float nextSeconds { get; set; }
    public EventActionType type => EventActionType.MatchEndUI;

    /// <summary>Does nothing, as this popup is shown when its content is set.</summary>
    public void Action() { }
    public void Finish()
    {
        var finish = onFinish;
        onFinish = null;
        finish?.Invoke(this);
    }
    public bool IsPlay() => true;

    /// <summary>One team's runs.</summary>
    public sealed class TeamInfo
    {
        [Authored] Label? txtScores = null;
        [Authored] RawImage? imgBg = null;
        [Authored] Emblem3DUnit? unitEmblem = null;
        [Authored] SceneObject? goIsMyTeam = null;

        public void Apply(Match.TeamInfo teamInfo, GameScoreboard matchScore, bool isHome) =>
            Apply(teamInfo.teamTID, isHome ? matchScore.homeScore : matchScore.awayScore, isHome, teamInfo.myTeam);

        public void Apply(int teamID, int teamScore, bool isHome, bool isMyTeam)
        {
            if (TeamListTBL.GetData(teamID) is { } team)
            {
                UIUtil.SetText(txtScores, NumberTexts.Of(teamScore));
                ClubArt.ShowEmblem(unitEmblem, teamID, isHome);
                ClubArt.Show(imgBg, "RESULT", team.teamGroupTID);
            }
            UIUtil.SetActive(goIsMyTeam, isMyTeam);
        }
    }
}
