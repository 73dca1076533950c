using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The final score, and what it is to the user: in the park, or over a mode's screens for two seconds.</summary>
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

    /// <summary>It stands over a mode's screens.</summary>
    public static bool isOver { get; private set; }

    // --- In the park

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (!isActive) return;
        Apply();
        ShowInThePark();
    }

    /// <summary>Small, below those who celebrate.</summary>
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

    /// <summary>Also when the player has left the page before the time was over: the popups behind it would wait for ever.</summary>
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

    /// <summary>From the user's side: 0 won, 1 lost, 2 drawn.</summary>
    public int getMatchResult(int homeScore, int awayScore, bool isAwayUserTeam) =>
        homeScore == awayScore ? Drawn : homeScore > awayScore == isAwayUserTeam ? Lost : Won;

    /// <param name="isCounted">The season has this result already.</param>
    public void ApplyDesc(GameMode gameMode, bool isCounted = true)
    {
        txt_Mode?.UpdateState((int)gameMode, applyChild: false);
        UIUtil.SetActive(txt_Mode, gameMode == GameMode.Season);
        var line = ModeWords.MatchLine(gameMode, isCounted);
        UIUtil.SetActive(mode, line != null);
        if (line != null) UIUtil.SetText(txt_Desc, line);
        if (gameMode == GameMode.Season) UIUtil.SetText(txt_Mode, TextId.ScoreSeason);
    }

    // --- As a popup that waits for its turn

    public Action<IEventAction>? onFinish { get; set; }
    public int orderNo { get; set; }
    public float nextSeconds { get; set; }
    public EventActionType type => EventActionType.MatchEndUI;

    /// <summary>It shows itself when it is filled.</summary>
    public void Action() { }
    public void Finish()
    {
        var finish = onFinish;
        onFinish = null;
        finish?.Invoke(this);
    }
    public bool IsPlay() => true;

    /// <summary>One side's runs.</summary>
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
