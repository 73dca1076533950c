using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The user's season: schedule, bracket, standings and statistics of all players. Each time the server describes the season,
/// all of this is created anew from the tables, and then the results are entered.
/// </summary>
public sealed partial class SeasonManager : Singleton<SeasonManager>
{
    SeasonManager() { }

    public Season.Status seasonStatus { get; private set; }
    public RankRecord seasonRecord { get; private set; } = new();
    public TeamRankList seasonTeamRank { get; private set; } = new();
    public PennantRace pennantRace { get; private set; } = new();
    public DifficultInfo seasonDifficult { get; private set; } = new();
    public PostSeason postSeason { get; private set; } = new();
    public SeasonAwardInfo pennantAwardInfo { get; private set; } = new();
    public xClearSetInfo clearSetInfo { get; private set; } = new();
    public Season.SetInfo seasonInfo { get; private set; } = new();
    /// <summary>True if the results of a series have arrived since the season was last described.</summary>
    public bool isRecvRound { get; private set; }
    /// <summary>The game that is being watched or played.</summary>
    public DataManager matchDataMgr { get; private set; } = new(GameMode.Season);
    /// <summary>Both teams of this game, for the screen that compares them.</summary>
    public MatchDetailTeamManager matchDetail { get; private set; } = new();
    /// <summary>The series that the boxes of the rounds show.</summary>
    public SeriesType roundBoxSeriesType { get; set; }

    public SeriesType seriesType => seasonInfo.seriesType;
    public int myTeamID => seasonInfo.teamID;
    public TeamRankList.Team? myTeam => seasonTeamRank.FindTeam(myTeamID);
    public bool isPlayOff => FindPostSeedByTeamID(myTeamID) != null;

    // --- From one sign-in to the next

    public void Initialize()
    {
        Clear();
        InitMatchData();
        GameData.SetOwner(GameMode.Season, static () => Inst.matchDataMgr);
        MatchNews.Set(GameMode.Season, new SeasonNews(this));
    }

    /// <summary>Called at the sign-out, because another user may sign in next.</summary>
    public void Destroy()
    {
        Clear();
        matchDataMgr.Destroy();
    }

    void Clear()
    {
        seasonStatus = Season.Status.None;
        (clearSetInfo, seasonInfo, seasonTeamRank, seasonRecord) = (new xClearSetInfo(), new Season.SetInfo(), new TeamRankList(), new RankRecord());
        (pennantRace, seasonDifficult, postSeason, pennantAwardInfo, matchDetail) = (new PennantRace(), new DifficultInfo(), new PostSeason(), new SeasonAwardInfo(), new MatchDetailTeamManager());
        isRecvRound = false;
    }

    /// <summary>Creates empty data for the next game.</summary>
    public DataManager InitMatchData()
    {
        var last = matchDataMgr.setInfo;
        matchDataMgr = new DataManager(GameMode.Season);
        matchDataMgr.Initialize();
        matchDataMgr.SetModuleType(GameSubMode.Single, PlayType.Play);
        matchDetail.Reset();
        matchDataMgr.setInfo.KeepCountdown(last);
        return matchDataMgr;
    }

    /// <summary>Starts with a new description of the season. The results are sent separately.</summary>
    public void Apply(Season.SetInfo? _info)
    {
        if (_info == null) return;
        isRecvRound = false;
        seasonInfo = _info;
        InitPennantRaceList();
        InitPostSeason();
        InitTeamRank();
        InitRecorder();
    }

    public bool InitPennantRaceList()
    {
        // There is no schedule before a difficulty has been chosen.
        if (seasonInfo.seasonDifficult == 0 || pennantRace.Initialize(this)) return true;
        Log.Error("[SEASON] matchList initialize failed!!");
        return false;
    }

    public bool InitPostSeason()
    {
        if (postSeason.Initialize(this)) return true;
        Log.Error("[POSTSEASON] matchList initialize failed!!");
        return false;
    }

    public void InitTeamRank() => seasonTeamRank.Initialize(this);
    public void InitRecorder() => seasonRecord.Initialize();

    public void SetRecvRound(bool _recvRound) => isRecvRound = _recvRound;

    // --- Finding games. The season's round is the last one that is over. With isForce, the next round is searched.

    static bool IsPostSeason(SeriesType series) => series is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL;

    public SeasonMatch? FindMatchByTeamID(int _round, int _teamID, bool isForce)
    {
        int round = isForce ? _round + 1 : _round;
        return IsPostSeason(seriesType) ? FindPostMatchByRoundNo(round) : pennantRace.FindMatchByTeamID(round, _teamID);
    }

    public SeasonMatch? FindMatchByMatchNo(int _round, int _matchNo, bool isForce) => FindMatchByMatchNo(_round, _matchNo, seriesType, isForce);

    public SeasonMatch? FindMatchByMatchNo(int _round, int _matchNo, SeriesType _seriesType, bool isForce)
    {
        int round = isForce ? _round + 1 : _round;
        return IsPostSeason(_seriesType) ? FindPostMatchByRoundNo(round, _seriesType) : pennantRace.FindMatchByMatchNo(round, _matchNo);
    }

    public SeasonMatch? FindPostMatchByRoundNo(int _roundNo) => FindPostMatchByRoundNo(_roundNo, seriesType);
    public SeasonMatch? FindPostMatchByRoundNo(int _roundNo, SeriesType _seriesType) => postSeason.FindMatch(_seriesType, _roundNo);

    /// <summary>Returns the user's game in a round that is over, or null if he had none.</summary>
    public SeasonMatch? FindRoundMatch(SeriesType _seriesType, int _round) => _seriesType switch
    {
        SeriesType.PENNANT_RACE => pennantRace.GetList(_round)?.Find(match => match.IsTeam(myTeamID)),
        SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL => postSeason.FindMatch(_seriesType, _round),
        _ => null,
    };

    /// <summary>
    /// Returns the team's pairing in the current series. In the play-offs it depends on the rank, in the final on who has won
    /// the play-offs.
    /// </summary>
    public PostSeason.Seed? FindPostSeedByTeamID(int _teamID) =>
        seasonTeamRank.FindTeam(_teamID) is not { } team ? null
        : seriesType == SeriesType.POSTSEASON_FINAL ? postSeason.FindSeedByTeamID(seriesType, _teamID) : postSeason.FindSeedByRank(seriesType, team.rank);

    /// <summary>Returns the place to which the winner of a pairing goes.</summary>
    public TeamRankList.Team? FindNextSeedTeam(SeriesType _seriesType, int _seedNo) =>
        PostSeasonRuleTBL.GetData(_seriesType, _seedNo) is { } rule ? postSeason.FindSeed(rule.nextSeriesType, rule.nextSeedNo)?.GetTeamByPrimaryNo(rule.nextPrimaryNo) : null;

    public DifficultBaseInfo? GetCurrDifficult() => seasonDifficult.GetBaseInfo(seasonInfo.seasonDifficult);

    /// <summary>True if the user's team plays in the current game.</summary>
    public bool IsMatchMyTeam() =>
        (isPlayOff ? postSeason.FindMatch(seriesType, seasonInfo.roundNo) : FindMatchByMatchNo(seasonInfo.roundNo, seasonInfo.matchNo, isForce: true))?.IsTeam(myTeamID) ?? false;

    // --- Figures

    /// <summary>
    /// Half games count, as in every newspaper. Rounded to whole games, a club at 3-1 would be shown as level with a leader at 4-1.
    /// </summary>
    public float GetGamesBehind(int _teamID) =>
        seasonTeamRank.FindTeam(_teamID) is { } team && seasonTeamRank.FindTeamByRank(1) is { } leader
            ? (leader.winCount + team.loseCount - team.winCount - leader.loseCount) / 2f : 0;

    /// <summary>
    /// The number of rounds in the pennant race; or the games of a series so far, plus the next one until the series is over.
    /// </summary>
    public int GetSeasonMatchCount(SeriesType _seriesType) => _seriesType switch
    {
        SeriesType.PENNANT_RACE => pennantRace.GetMyTeamSeasonMatch(myTeamID).Count,
        SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL =>
            (postSeason.FindSeedByTeamID(_seriesType, myTeamID)?.roundNo ?? 0) + (seriesType > _seriesType ? 0 : 1),
        _ => 0,
    };

    /// <summary>The goals of the difficulty with the values that have been reached so far.</summary>
    SeasonGoals goals => new(myTeamID, seasonRecord.GetAllBatterList(false), seasonRecord.GetAllPitcherList(false),
        myTeam is { } mine ? (mine.winCount, mine.loseCount) : null, postSeason.FindSeed(SeriesType.POSTSEASON_FINAL, 1) is { victoryTeam: > 0 } final && final.victoryTeam == myTeamID);

    public float GetClearValue(SeasonDifficultClearData _data) => goals.ValueOf(_data);
    public bool IsClear(SeasonDifficultClearData _data) => SeasonGoals.IsMet(_data, GetClearValue(_data));
}
