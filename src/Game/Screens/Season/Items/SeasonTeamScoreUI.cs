/*
 * Shows a club's name, record and rank, and remembers its number so that a tap can report it.
 * Apply(teamID) looks the figures up in the season's standings and hands them to the longer Apply,
 * which callers with their own figures can use directly.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A club beside a game, with its name, rank and record. A tap opens the standings.</summary>
[Authored("a club with its place in the season")]
public sealed partial class SeasonTeamScoreUI : UIBase
{
    const int Home = TextId.Home, Away = TextId.Away;

    [Authored] SceneObject? go_MyTeam = null;
    [Authored] UILabel? label_Field = null;
    [Authored] Label? label_Rank = null, label_Team = null, label_TotalScore = null;
    [Authored("the panel at the home side")] bool isHome = false;

    public int teamTID { get; private set; }
    public Action<int>? onClickTeamRank { get; set; }

    /// <summary>Shows a club with its place in the current season's standings.</summary>
    public void Apply(int teamID)
    {
        var season = SeasonManager.Inst;
        // A club missing from the standings gets zeros, and rank 0 is then shown as "-".
        var team = season.seasonTeamRank.FindTeam(teamID);
        Apply(teamID, team?.winCount ?? 0, team?.loseCount ?? 0, team?.drawCount ?? 0, team?.rank ?? 0, teamID == season.myTeamID);
    }

    public void Apply(int teamID, int win, int lose, int draw, int rank, bool isMyTeam)
    {
        // For an unknown club, the panel and teamTID keep their old values, so a tap still reports
        // the club on show.
        if (TeamListTBL.GetData(teamID) is not { } team) return;
        teamTID = teamID;
        if (TeamGroupTBL.GetData(team.teamGroupTID) is { } club) UIUtil.SetText(label_Team, club.teamNameFullNo);
        UIUtil.SetText(label_Rank, TextId.SeasonNoN, rank < 1 ? "-" : rank);
        UIUtil.SetText(label_TotalScore, TextId.NWNLND, win, lose, draw);
        UIUtil.SetActive(go_MyTeam, isMyTeam);
        UIUtil.SetText(label_Field, isHome ? Home : Away);
        label_Field?.UpdateState(isHome ? 1 : 0, applyChild: false);
    }

    [Authored] public void OnClickTeamRank() => onClickTeamRank?.Invoke(teamTID);
}
