using Ballclub.Platform.Base;

namespace Ballclub.Season;

/// <summary>
/// The bracket of the post-season: which clubs play each other, and where the winner goes. The server's results are entered
/// in it.
/// </summary>
public sealed partial class PostSeason
{
    /// <summary>Identifies a pairing.</summary>
    public readonly record struct SeedType(SeriesType type, int seedNo);

    /// <summary>A pairing of two clubs in one series.</summary>
    public sealed class Seed(PostSeasonSeedData _data)
    {
        public PostSeasonSeedData data { get; } = _data;
        public SeedType seedType { get; } = new(_data.type, _data.seedNo);
        /// <summary>The clubs in places 1 and 2.</summary>
        public List<TeamRankList.Team> lstTeam { get; } = [new(0), new(0)];
        public bool isEnd { get; set; }
        /// <summary>How many games have been played.</summary>
        public int roundNo { get; set; }
        /// <summary>0 as long as nobody has won.</summary>
        public int victoryTeam { get; set; }

        public int seedNo => seedType.seedNo;
        public SeriesType type => seedType.type;

        public TeamRankList.Team? GetTeamByPrimaryNo(int _primaryNo) => _primaryNo is 1 or 2 ? lstTeam[_primaryNo - 1] : null;
        public TeamRankList.Team? GetTeamByTeamID(int _teamID) => lstTeam.Find(team => team.teamID == _teamID);
        public TeamRankList.Team? GetVictoryTeam() => GetTeamByTeamID(victoryTeam);
    }

    readonly Dictionary<SeedType, Seed> seeds = [];

    /// <summary>The pairings in the order of their table.</summary>
    public IReadOnlyDictionary<SeedType, Seed> dicSeed => seeds;

    /// <summary>One game for each round of a series, which is that of the user's pairing.</summary>
    public List<SeasonMatch> lstRound { get; } = [];

    public bool Initialize(SeasonManager seasonMgr)
    {
        seeds.Clear();
        lstRound.Clear();
        if (PostSeasonSeedTBL.GetList() is not { Count: > 0 } rows)
        {
            Log.Error("[POST_SEASON] Not Found SeedList!");
            return false;
        }
        foreach (var row in rows)
        {
            var key = new SeedType(row.type, row.seedNo);
            if (!seeds.TryGetValue(key, out var seed)) seeds.Add(key, seed = new Seed(row));
            if (seed.GetTeamByPrimaryNo(row.primaryNo) is not { } place) continue;
            place.SetRank(row.teamRank);
            place.SetPrimaryNo(row.primaryNo);
        }

        if (PostSeasonScheduleTBL.GetListData() is not { Count: > 0 } games)
        {
            Log.Error("[POST_SEASON] schedule initialize failed!");
            return false;
        }
        foreach (var row in games) AddPostSeasonRound(row.type, row.matchNo);
        return true;
    }

    public SeasonMatch? AddPostSeasonRound(SeriesType _seriesType, int _matchNo)
    {
        if (PostSeasonScheduleTBL.GetData(_seriesType, _matchNo) is not { } row) return null;
        var match = new SeasonMatch
        {
            postType = row.type, roundNo = _matchNo, matchNo = _matchNo, status = SeasonMatch.Status.StandBy, awayPrimaryNo = row.awayPrimaryNo, homePrimaryNo = row.homePrimaryNo,
        };
        lstRound.Add(match);
        return match;
    }

    /// <summary>The server decides how long a series lasts, so a game that doesn't exist yet is created.</summary>
    public SeasonMatch? FindMatch(SeriesType _seriesType, int _roundNo) =>
        _roundNo == 0 ? null : lstRound.Find(match => match.postType == _seriesType && match.roundNo == _roundNo) ?? AddPostSeasonRound(_seriesType, _roundNo);

    public Seed? FindSeed(SeriesType _seriesType, int _seedNo) => seeds.GetValueOrDefault(new SeedType(_seriesType, _seedNo));
    public Seed? FindSeedByRank(SeriesType _seriesType, int _rank) => Find(_seriesType, team => team.rank == _rank);
    public Seed? FindSeedByTeamID(SeriesType _seriesType, int _teamID) => Find(_seriesType, team => team.teamID == _teamID);

    Seed? Find(SeriesType _seriesType, Predicate<TeamRankList.Team> isWanted)
    {
        foreach (var seed in seeds.Values)
            if (seed.type == _seriesType && seed.lstTeam.Exists(isWanted)) return seed;
        return null;
    }

    /// <summary>Returns the pairing that is being played, or the last one after the end.</summary>
    public Seed? FindCurrSeed()
    {
        Seed? seed = null;
        foreach (var rule in PostSeasonRuleTBL.GetList())
        {
            seed = FindSeed(rule.seriesType, rule.seedNo);
            if (seed is { isEnd: false }) return seed;
        }
        return seed;
    }

    /// <summary>Returns a team's games in the order of play, which isn't that of <see cref="lstRound"/> after several ties.</summary>
    public List<SeasonMatch> GetMyTeamSeasonMatch(SeriesType _seriesType, int _myTeamID) =>
        [.. lstRound.Where(match => match.postType == _seriesType && match.IsTeam(_myTeamID)).OrderBy(static match => match.roundNo)];

    /// <summary>Games of a series that didn't have to be played have no reward.</summary>
    public bool IsAllRecv() => lstRound.TrueForAll(static match => match.isRecvReward || match.status != SeasonMatch.Status.MatchEnd);
}
