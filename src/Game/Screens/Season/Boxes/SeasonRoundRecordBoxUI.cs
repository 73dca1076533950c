/*
 * Fills a window with one result sheet for each game of a round. Open shows the box, and Apply
 * clears the pooled rows, adds one for each game in the record and sets the title. A row hands its
 * match on to its parts: two headers with emblem, pitcher and result, two line scores, and the
 * player group. Init must run before Apply on the box, the rows and the line scores, because it
 * creates the pools that Apply draws from. The isSeason flag is passed down and decides how the
 * player's own side is recognised and which pitcher record is shown.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows the results of all games of a round. It is also used for ranked matches.</summary>
[Authored("the result sheets of a round")]
public sealed class SeasonRoundRecordBoxUI : SeasonBoxUI<SeasonRoundRecordBoxUI>
{
    [Authored("the games")] SceneObject go_Root = null!;
    [Authored] ScrollView? infiniteRect = null;
    [Authored] BoxFrameUI frameUI = null!;
    [Authored] Label? label_OK = null;

    GameObjectPool? goPool;

    /// <param name="roundNo">The number for the title; 0 to use the one in the record.</param>
    public static SeasonRoundRecordBoxUI? Open(RoundRecord? roundRecord, int roundNo, bool isSeason)
    {
        // Without a record no window is shown, and the caller gets null.
        if (roundRecord == null) return null;
        var box = Show(UI.SeasonRoundRecordBoxUI);
        box?.Apply(roundRecord, roundNo, isSeason);
        return box;
    }

    public override void Init()
    {
        // The pool is made once and kept, so calling Init again neither rebuilds it nor loses
        // rows.
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "SeasonRoundRecordItemUI").GetObject(), 2, 3);
        UIUtil.SetText(label_OK, TextId.OK);
    }

    public void Apply(RoundRecord roundRecord, int roundNo, bool isSeason)
    {
        goPool?.Remove(go_Root);
        // In a season the club comes from SeasonManager, otherwise from the record. IsMine
        // compares this number only for a season.
        int myTeamID = isSeason ? SeasonManager.Inst.myTeamID : roundRecord.myTeamID;
        foreach (var game in roundRecord.lstTeamRecord)
        {
            if (goPool?.AddChild<SeasonRoundRecordItemUI>(go_Root) is not { } row) continue;
            // Must come before Apply: it creates the cell pools of both line scores. Without them
            // Apply would add no cells and report nothing.
            row.Init();
            row.Apply(game, myTeamID, isSeason);
        }
        // Three sources in order: the argument if positive, then the first game's number, then the
        // record's own. The last one is reached only when the list of games is empty, because a
        // first game's 0 is not null.
        int round = roundNo > 0 ? roundNo : roundRecord.lstTeamRecord.FirstOrDefault()?.roundNo ?? roundRecord.round;
        frameUI.SetTitle(isSeason ? Manage.Utility.GetStringFormat(TextId.RoundNResults, round) : Manage.Utility.GetString(TextId.Results));
        // Stopped before the position is reset, so that a scroll still in motion doesn't move the
        // list away from its start.
        infiniteRect?.StopMovement();
        infiniteRect?.SetContentPosition(default);
    }

    [Authored] public void OnClickOk() => CloseWith(UIEffectSound.Ok);
}

/// <summary>A game: both clubs, the line score as on the scoreboard in the ballpark, and the decisive plays.</summary>
[Authored("the result sheet of a game")]
public sealed class SeasonRoundRecordItemUI : UIBase
{
    /// <summary>Columns after the twelve innings.</summary>
    public enum InningType { Inning = 11, Result, Hit, Error, Ball, Max }

    [Authored] TeamInfo? awayTeamInfo = null, homeTeamInfo = null;
    [Authored] SeasonMatchScoreGroupUI? awayGroupUI = null, homeGroupUI = null;
    [Authored] Season.MatchPlayerRecordGroupUI? playerGroupUI = null;
    [Authored] Label? label_time = null, label_Team = null;
    [Authored("heads of the columns")] Label[] label_Inning = [];

    public override void Init()
    {
        awayGroupUI?.Init();
        homeGroupUI?.Init();
        playerGroupUI?.Init();
        UIUtil.SetText(label_Team, TextId.SeasonClub);
        // Columns 0 to 11 are headed 1 to 12. From column 12 on, the index into ScoreTotals starts
        // again at 0, so column 14 takes entry 2. ScoreTotals must therefore have an entry for
        // each label after the twelfth.
        for (int column = 0; column < label_Inning.Length; column++)
            UIUtil.SetText(label_Inning[column], column <= (int)InningType.Inning ? NumberTexts.Of(column + 1) : Manage.Utility.GetString(TextId.ScoreTotals[column - (int)InningType.Result]));
    }

    public void Apply(MatchRecord record, int myTeamID, bool isSeason)
    {
        awayTeamInfo?.Apply(record, isHome: false, IsMine(record.awayRecord, myTeamID, isSeason), isSeason);
        homeTeamInfo?.Apply(record, isHome: true, IsMine(record.homeRecord, myTeamID, isSeason), isSeason);
        awayGroupUI?.Apply(record.awayRecord, record.lastInning);
        // If the home team leads after the top of the last inning, it doesn't bat any more.
        homeGroupUI?.Apply(record.homeRecord, record.inningType == (int)Match.InningType.Top ? record.lastInning - 1 : record.lastInning);
        playerGroupUI?.Apply(record);
        // The pattern also proves that seasonMatch is not null, which the use of playSecond below
        // relies on. A match that has not ended, or has 0 seconds, hides the label.
        bool hasTime = record.seasonMatch is { status: SeasonMatch.Status.MatchEnd, playSecond: > 0 };
        UIUtil.SetActive(label_time, hasTime);
        if (hasTime) UIUtil.SetText(label_time, TextId.SeasonTimeN, Manage.Utility.ToExpireTimerString_Colon(record.seasonMatch!.playSecond));
    }

    /// <summary>
    /// A season identifies the player's side by its club, other matches by the account that played
    /// it.
    /// </summary>
    static bool IsMine(MatchRecord.TeamRecord side, int myTeamID, bool isSeason) => isSeason ? side.teamTID == myTeamID : side.userID == UserInfo.Inst.accountID;

    /// <summary>One team in the header, in the club's colour.</summary>
    public sealed class TeamInfo
    {
        /// <summary>
        /// These are state numbers of img_ResultBG and must keep the order in which its states are
        /// authored.
        /// </summary>
        const int WonState = 0, LostState = 1, Open = 2;

        [Authored] Graphic? img_Mask = null;
        [Authored] RawImage? tex_TeamEmblem = null;
        [Authored] SceneObject? img_MyTeam = null;
        [Authored("0 won, 1 lost, 2 neither")] UISpriteAtlas? img_ResultBG = null;
        [Authored] Label? label_Result = null, label_TeamName = null, label_PitcherInfo = null, label_Score = null;

        public void Apply(MatchRecord record, bool isHome, bool isMine, bool isSeason)
        {
            var side = isHome ? record.homeRecord : record.awayRecord;
            UIUtil.SetActive(img_MyTeam, isMine);
            // The colour and name need a second lookup, from the team to its group. If either
            // lookup finds nothing, the parts that depend on it are left untouched.
            if (TeamListTBL.GetData(side.teamTID) is { } team)
            {
                UIUtil.SetRawImage(tex_TeamEmblem, Manage.Utility.GetBadgeImage(team.teamEmblemName));
                if (TeamGroupTBL.GetData(team.teamGroupTID) is { } club)
                {
                    UIUtil.SetColor(img_Mask, club.simulTeamBG);
                    UIUtil.SetText(label_TeamName, club.teamNameFullNo);
                }
            }
            SetPitcher(record, side, isHome, isSeason);
            UIUtil.SetText(label_Score, NumberTexts.Of(isHome ? record.homeScore : record.awayScore));
            UIUtil.SetColor(label_Score, isMine ? ColourId.Gold : ColourId.Plain);
            UIUtil.SetActive(img_ResultBG, record.seasonMatch != null);
            if (record.seasonMatch is { } match) SetResult(match, isHome);
        }

        void SetPitcher(MatchRecord record, MatchRecord.TeamRecord side, bool isHome, bool isSeason)
        {
            if (PlayerTBL.GetDicData().GetValueOrDefault(side.pitcherID) is not { } pitcher)
            {
                UIUtil.SetText(label_PitcherInfo, "-");
                return;
            }
            // Starts from the record stored with the match; for a decided post-season game it is
            // replaced by 1-0 or 0-1, and for a draw by 0-0.
            var (win, lose) = (side.pitcherWin, side.pitcherLose);
            // In the post-season, the pitcher's record in the regular season is complete, so only the result of this game is shown.
            if (isSeason && record.seasonMatch is { postType: SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL, matchResult: var result })
                (win, lose) = result == MatchOutcome.Draw ? (0, 0) : result == MatchOutcome.Win == isHome ? (1, 0) : (0, 1);
            UIUtil.SetText(label_PitcherInfo, TextId.ScoreLine, $"{pitcher.year % 100}'", pitcher.name, win, lose);
        }

        void SetResult(SeasonMatch match, bool isHome)
        {
            // matchResult is seen from the home side, so comparing "is a win" with isHome gives
            // each side its own result. After a home win, home gets true == true and a W, away
            // gets true == false and an L. A draw is only written as such once the match has
            // ended; before that, text is 0 and a dash appears.
            var (state, text) = match.matchResult == MatchOutcome.Draw ? (Open, match.status == SeasonMatch.Status.MatchEnd ? TextId.D : 0)
                : match.matchResult == MatchOutcome.Win == isHome ? (WonState, TextId.SeasonW) : (LostState, TextId.SeasonL);
            UIUtil.SetText(label_Result, text == 0 ? "-" : Manage.Utility.GetString(text));
            img_ResultBG?.UpdateState(state, applyChild: false);
        }
    }
}

/// <summary>A team's line score: twelve innings, then runs, hits, errors and walks.</summary>
[Authored("a side's line score")]
public sealed class SeasonMatchScoreGroupUI : UIBase
{
    const int Innings = 12;

    [Authored("the cells")] SceneObject goRoot = null!;
    [Authored] Label? label_TeamName = null;

    GameObjectPool? goPool;

    public override void Init() =>
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("Season/ItemUI", "MatchScoreRoundItemUI").GetObject(), 16, 5);

    /// <summary>
    /// Innings after lastInning get -1 instead of a score. If a game ends in the top of the ninth,
    /// the away side is called with 9, the home side with 8, so the home side's ninth cell gets -1.
    /// </summary>
    public void Apply(MatchRecord.TeamRecord side, int lastInning)
    {
        goPool?.Remove(goRoot);
        for (int column = 0; column < Innings; column++) Add(column, column < lastInning ? side.scoreBoard.GetInningScore(column + 1) : -1);
        // The order must follow Result, Hit, Error, Ball in InningType: entry i goes to column 12
        // + i, so errors land in column 14.
        ReadOnlySpan<int> totals = [side.scoreBoard.GetTotalScore(), side.baseRecord.hits, side.baseRecord.errors, side.baseRecord.balls];
        for (int i = 0; i < totals.Length; i++) Add(Innings + i, totals[i]);
        if (TeamGroupTBL.GetData(TeamListTBL.GetData(side.teamTID)?.teamGroupTID ?? 0) is { } club) UIUtil.SetText(label_TeamName, club.teamTeamNameNo);
    }

    void Add(int column, int value) => goPool?.AddChild<MatchScoreRoundItemUI>(goRoot)?.Apply(column, value);
}
