using Ballclub.Match;
using Ballclub.Pvp;

namespace Ballclub;

/// <summary>
/// Everything that the server has sent about the user's ranked matches: his results, the ranking, his possible opponents, the
/// matches that he has played, and both sides of the running match.
/// </summary>
public sealed class PvpMatchManager : Singleton<PvpMatchManager>
{
    PvpMatchManager() { }

    public Pvp.SetInfo info { get; private set; } = new();
    /// <summary>True if one of the user's matches is running and he is about to enter it.</summary>
    public bool isPlay { get; private set; }
    /// <summary>True if the user has left a match before its end and doesn't know the result yet.</summary>
    public bool isLeft { get => leftAfter >= 0; set => leftAfter = value ? begunAfter : -1; }
    /// <summary>True if the result of the match that he left has been counted.</summary>
    public bool isOver => counted != leftAfter;
    int leftAfter = -1, begunAfter;
    int counted => info.win + info.draw + info.lose;
    public RankingList rankingList { get; private set; } = new();
    public MatchingList matchList { get; private set; } = new();
    public HistoryList historyList { get; private set; } = new();
    public TeamRankList teamList { get; private set; } = new();
    /// <summary>Both sides of the running match, or of the last one.</summary>
    public Pvp.Match currMatch { get; private set; } = new();
    /// <summary>Each match gets a new object. It is kept afterwards for the screens that show the result.</summary>
    public DataManager? matchDataMgr { get; private set; }
    public MatchDetailTeamManager matchDetail { get; private set; } = new();

    public int ticketCount => info.ticketCount;
    public int challengeCount => info.challengeCount;
    public int rerollCount => info.rerollCount;
    public Ranker? myRank => info.myRank;
    public int userID => myRank?.uID ?? 0;
    public int win => info.win;
    public int draw => info.draw;
    public int lose => info.lose;
    public float winRate => info.winRate;

    public void Initialize()
    {
        Clear();
        GameData.SetOwner(GameMode.Pvp, static () => Inst.matchDataMgr);
        MatchNews.Set(GameMode.Pvp, new PvpNews());
    }

    /// <summary>Called at the sign-out, because another player may sign in next.</summary>
    public void Destroy()
    {
        Clear();
        matchDataMgr = null;
    }

    void Clear()
    {
        (info, isPlay, isLeft, rankingList, matchList, historyList, teamList) = (new Pvp.SetInfo(), false, false, new RankingList(), new MatchingList(), new HistoryList(), new TeamRankList());
        (currMatch, matchDetail) = (new Pvp.Match(), new MatchDetailTeamManager());
    }

    public void SetInfo(Pvp.SetInfo info) => this.info = info;
    public void SetPlay(bool value) => isPlay = value;

    // --- The match that runs

    /// <summary>Prepares the data of a match that the server is about to describe.</summary>
    public DataManager InitMatchData()
    {
        (isLeft, begunAfter) = (false, counted);
        var last = matchDataMgr?.setInfo;
        matchDataMgr = new DataManager(GameMode.Pvp);
        matchDataMgr.Initialize();
        matchDataMgr.SetModuleType(GameSubMode.Single, PlayType.Play);
        matchDetail.Reset();
        if (last != null) matchDataMgr.setInfo.KeepCountdown(last);
        return matchDataMgr;
    }

    /// <summary>Adds the players' statistics in this season to the data of the match.</summary>
    public void SetSeasonRecords()
    {
        matchDataMgr?.SetSeasonRecord(FieldType.Away, currMatch.GetRecord(FieldType.Away));
        matchDataMgr?.SetSeasonRecord(FieldType.Home, currMatch.GetRecord(FieldType.Home));
    }

    public void SetMatchDetailTeam(DataManager? dataMgr)
    {
        if (dataMgr == null) return;
        matchDetail.SetPlayCount(1, 1);
        matchDetail.SetMatchManager(dataMgr, currMatch.awayData.record, currMatch.homeData.record);
    }

    /// <summary>The result sheet of the running match so far.</summary>
    public RoundRecord GetRecordData()
    {
        var round = new RoundRecord { round = 1 };
        if (matchDataMgr is not { gameLoader: { } loader } data) return round;
        var match = new Season.MatchRecord();
        match.SetRoundMatch(1, 1);
        match.SetInningType((int)loader.playInningType);
        match.SetInning(loader.playInning);
        SeasonManager.Fill(match, match.awayRecord, loader.awayTeamInfo, data.teamMgr.awayTeam, isHome: false, card => currMatch.awayData.record.FindPitcherRecord(0, card));
        SeasonManager.Fill(match, match.homeRecord, loader.homeTeamInfo, data.teamMgr.homeTeam, isHome: true, card => currMatch.homeData.record.FindPitcherRecord(0, card));
        round.SetRecord(match);
        return round;
    }

    /// <summary>Copies what the server has sent about a side's players into their statistics on the screen.</summary>
    public void RefreshMatchRecord(TeamInfo? teamInfo, xTeamLoadInfo? xInfo, bool isAway)
    {
        if (teamInfo == null || xInfo == null) return;
        var side = isAway ? matchDetail.matchAwayTeam : matchDetail.matchHomeTeam;
        foreach (var card in teamInfo.GetLineupPitchers().OfType<PlayerBase>())
        {
            if (side.FindPitcherData(card.playerTID) is not { } line) continue;
            for (int type = 0; type < RecordCount.Max; type++)
                if (xInfo.FindPitcherRecord(card.playerTID, type) is { } record) line.SetMatchRecord(record.recordType, record.recordValue);
        }
        foreach (var card in teamInfo.GetLineupBatters().OfType<PlayerBase>())
        {
            if (side.FindBatterData(card.playerTID) is not { } line) continue;
            for (int type = 0; type < (int)BatterRecord.Type.RecordMax; type++)
                if (xInfo.FindBatterRecord(card.playerTID, type) is { } record) line.SetMatchRecord(record.recordType, record.recordValue);
        }
    }
}

/// <summary>What the screens of a match show about a ranked one.</summary>
sealed class PvpNews : MatchNews
{
    static Pvp.Match.Data Of(TeamInfo team) =>
        PvpMatchManager.Inst is var mode && mode.matchDataMgr?.teamMgr.homeTeam == team ? mode.currMatch.homeData : mode.currMatch.awayData;

    public override Standing? StandingOf(TeamInfo team) => new Standing(Of(team).win, Of(team).draw, Of(team).lose);
    public override Ranking? RankingOf(TeamInfo team) => new Ranking(Of(team).rankNo, Of(team).score);
    public override Score? FinalScoreOf(DataManager data) => new Score(data.gameLoader.awayTeamInfo.score, data.gameLoader.homeTeamInfo.score);
}
