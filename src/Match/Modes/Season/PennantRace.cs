using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Season;

/// <summary>A game of the season, played or to come.</summary>
public sealed class SeasonMatch
{
    public enum Status { Playing, StandBy, MatchEnd }

    /// <summary>In the post-season, the number of the game in its series.</summary>
    public int roundNo { get; set; }
    /// <summary>Its number in the whole schedule.</summary>
    public int matchNo { get; set; }
    public InningType inningType { get; set; }
    public int homeTeamID { get; set; }
    public int awayTeamID { get; set; }
    /// <summary>The starter's place in the rotation.</summary>
    public int homePitcherIdx { get; set; }
    public int awayPitcherIdx { get; set; }
    public int homeScore { get; set; }
    public int awayScore { get; set; }
    public SeriesType postType { get; set; }
    /// <summary>In the post-season, the team's place in its pairing.</summary>
    public int awayPrimaryNo { get; set; }
    public int homePrimaryNo { get; set; }
    public Status status { get; set; }
    public bool isRecvReward { get; set; }
    public int playSecond { get; set; }
    /// <summary>True if the user's team doesn't play in this game.</summary>
    public bool isDayOff { get; set; }

    /// <summary>True if the reward for this game hasn't been taken yet.</summary>
    public bool canReceive => status == Status.MatchEnd && !isRecvReward && !isDayOff;

    /// <summary>The result for the home team.</summary>
    public MatchOutcome matchResult => homeScore > awayScore ? MatchOutcome.Win : homeScore < awayScore ? MatchOutcome.Loss : MatchOutcome.Draw;

    public bool IsTeam(int _teamID) => awayTeamID == _teamID || homeTeamID == _teamID;
}

/// <summary>The schedule of the regular season. The server's results are entered in it.</summary>
public sealed partial class PennantRace
{
    readonly Dictionary<int, List<SeasonMatch>> rounds = [];

    public bool isValid { get; private set; }

    /// <summary>The games of each round, in the order of the schedule.</summary>
    public IReadOnlyDictionary<int, List<SeasonMatch>> dicRound => rounds;

    public bool Initialize(SeasonManager sMgr)
    {
        isValid = false;
        rounds.Clear();
        if (SeasonScheduleTBL.GetSchedule(sMgr.seasonInfo.seasonDifficult) is not { Count: > 0 } rows)
        {
            Log.Error("[PENNANTRACE] schedule initialize failed!");
            return false;
        }
        foreach (var row in rows)
            AddData(new SeasonMatch
            {
                roundNo = row.roundNo,
                matchNo = row.matchNo,
                awayTeamID = row.awayTeamID,
                homeTeamID = row.homeTeamID,
                awayPitcherIdx = row.awayPitcherID,
                homePitcherIdx = row.homePitcherID,
                status = SeasonMatch.Status.StandBy,
                isDayOff = row.awayTeamID != sMgr.myTeamID && row.homeTeamID != sMgr.myTeamID,
            });
        return isValid = true;
    }

    public void AddData(SeasonMatch match)
    {
        if (!rounds.TryGetValue(match.roundNo, out var games)) rounds.Add(match.roundNo, games = []);
        games.Add(match);
    }

    public void Clear() => rounds.Clear();

    public List<SeasonMatch>? GetList(int _round)
    {
        if (rounds.TryGetValue(_round, out var games)) return games;
        Log.Error($"[DATA] {nameof(PennantRace)}({rounds.Count}) : SeasonRound ({_round}) is not exists!");
        return null;
    }

    /// <summary>Returns the team's game in a round. If the team has no game then, returns its next one.</summary>
    public SeasonMatch? FindMatchByTeamID(int _round, int _teamID) => GetList(_round)?.Find(match => match.IsTeam(_teamID)) ?? FindMatchByTeamID(_teamID);

    /// <summary>Returns the team's next game.</summary>
    public SeasonMatch? FindMatchByTeamID(int _teamID) =>
        rounds.Values.SelectMany(static games => games).FirstOrDefault(match => match.status == SeasonMatch.Status.StandBy && match.IsTeam(_teamID));

    public SeasonMatch? FindMatchByMatchNo(int _round, int _matchNo) => GetList(_round)?.Find(match => match.matchNo == _matchNo);

    public List<SeasonMatch> GetRoundByTeamID(int _teamID)
    {
        var games = rounds.Values.SelectMany(static games => games).Where(match => match.IsTeam(_teamID)).ToList();
        games.Sort(CompareByMatchNo);
        return games;
    }

    /// <summary>Returns one game for each round: the user's, or any other if he has none.</summary>
    public List<SeasonMatch> GetMyTeamSeasonMatch(int _myTeamID) => [.. rounds.Values.Select(GetMatchDayOff)];

    public SeasonMatch GetMatchDayOff(List<SeasonMatch> lstMatch) => lstMatch.Find(static match => !match.isDayOff) ?? lstMatch.MinBy(static match => match.matchNo)!;

    /// <summary>True if the user has no game in the next round.</summary>
    public bool IsDayOff(int _round, int _teamID) => rounds.TryGetValue(_round + 1, out var games) && GetMatchDayOff(games).isDayOff;

    public bool IsAllRecvReward() => rounds.Values.All(static games => games.TrueForAll(static match => match.isRecvReward));

    public static int CompareByMatchNo(SeasonMatch left, SeasonMatch right) => left.matchNo.CompareTo(right.matchNo);
}
