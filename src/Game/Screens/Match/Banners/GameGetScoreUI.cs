/*
 * Fills a banner with both clubs and the current score when the match enters the Score state, and
 * hides it on entry to another state. OnEnter sets the visibility first and calls Apply only if
 * the banner is active. Apply reads the clubs and score from TheMatch and passes each club to the
 * static overload, which draws its emblem, background and name. From Init to Clear, the banner's
 * room object is also registered in the shared NameCardUI.Covers.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the score of both clubs side by side after a run.</summary>
[Authored("both clubs' runs after a score")]
public sealed class GameGetScoreUI : UIBase, IGameStateUI
{
    const int Top = TextId.TopOfInningN, Bottom = TextId.BottomOfInningN;

    [Authored] Label? label_Inning = null, label_HomeTeamName = null, label_HomeScore = null, label_AwayTeamName = null, label_AwayScore = null;
    [Authored] RawImage? texture_HomeBg = null, texture_AwayBg = null;
    [Authored] SceneObject? go_HomeTeamIsMine = null, go_AwayTeamIsMine = null;
    [Authored] Emblem3DUnit? unit_HomeEmblem = null, unit_AwayEmblem = null;
    [Authored("where no player's card may lie")] SceneObject? room = null;

    public override void Init()
    {
        base.Init();
        if (room != null) NameCardUI.Covers.Add(room);
    }

    public override void Clear()
    {
        // Takes out what Init added, so the shared collection doesn't keep this banner's object
        // after Clear.
        if (room != null) NameCardUI.Covers.Remove(room);
        base.Clear();
    }

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (isActive) Apply();
    }

    public void SetActive(GameStateType state) => SetActive(state == GameStateType.Score);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }

    public void Apply()
    {
        if (TheMatch.gameMgr is not { } match) return;
        Apply(match.awayTeam.teamInfo, false, texture_AwayBg, unit_AwayEmblem, label_AwayTeamName);
        Apply(match.homeTeam.teamInfo, true, texture_HomeBg, unit_HomeEmblem, label_HomeTeamName);
        // If the computer plays both clubs, the home club is marked.
        UIUtil.SetActive(go_AwayTeamIsMine, match.awayTeam.teamInfo.isUserTeam);
        UIUtil.SetActive(go_HomeTeamIsMine, !match.awayTeam.teamInfo.isUserTeam);
        var score = match.gameInfo.gameScore;
        UIUtil.SetText(label_AwayScore, NumberTexts.Of(score.awayScore));
        UIUtil.SetText(label_HomeScore, NumberTexts.Of(score.homeScore));
        // The visitors bat in the top half, so a run scored there is theirs and queues awayScores.
        // The other half queues homeScores.
        Object.Get<ClipPlayer>()?.Enqueue(score.inningType == InningType.Top ? "awayScores" : "homeScores");
        UIUtil.SetText(label_Inning, score.inningType == InningType.Top ? Top : Bottom, score.inning);
    }

    /// <summary>
    /// Both clubs go through here. The isHome flag only affects the emblem, while the background
    /// and name follow from the team's ids.
    /// </summary>
    static void Apply(TeamInfo team, bool isHome, RawImage? back, Emblem3DUnit? emblem, Label? name)
    {
        ClubArt.ShowEmblem(emblem, team.teamTID, isHome);
        ClubArt.Show(back, "SCOREBOARD", team.teamGroupTID);
        UIUtil.SetText(name, Manage.Utility.GetTeamNameFromTeamTID(team.teamTID, false));
    }
}
