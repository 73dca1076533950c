namespace Ballclub.Season;

/// <summary>The standings, in the order that the server has sent.</summary>
public sealed partial class TeamRankList
{
    /// <summary>A club in the standings, or in a pairing of the post-season.</summary>
    public sealed partial class Team(int teamID)
    {
        public int teamID { get; private set; } = teamID;
        /// <summary>Counted from 1. 0 means that the club has no rank.</summary>
        public int rank { get; private set; }
        /// <summary>Its place in the pairing, 1 or 2.</summary>
        public int primaryNo { get; private set; }
        public int winCount { get; private set; }
        public int loseCount { get; private set; }
        public int drawCount { get; private set; }

        public float winRate => GetWinRate();
        public float GetWinRate() => winCount + loseCount < 1 ? 0 : (float)winCount / (winCount + loseCount);

        public void SetTeamID(int _teamID) => teamID = _teamID;
        public void SetRank(int _rank) => rank = _rank;
        public void SetPrimaryNo(int _primaryNo) => primaryNo = _primaryNo;
        public void SetWinCount(int _winCount) => winCount = _winCount;
        public void SetLoseCount(int _loseCount) => loseCount = _loseCount;
        public void SetDrawCount(int _drawCount) => drawCount = _drawCount;
    }

    public List<Team> teamRanks { get; } = [];

    /// <summary>Keeps the old standings until the user has chosen a club.</summary>
    public void Initialize(SeasonManager sMgr)
    {
        if (sMgr.myTeamID < 1) return;
        Clear();
        teamRanks.AddRange(SeasonTeamCreateTBL.GetList().Select(static row => new Team(row.teamID)));
    }

    /// <summary>Adds a club, or replaces its former entry.</summary>
    public void Add(Team _team)
    {
        if (FindTeam(_team.teamID) is { } before) teamRanks.Remove(before);
        teamRanks.Add(_team);
    }

    public Team? FindTeam(int _teamID) => teamRanks.Find(team => team.teamID == _teamID);
    public Team? FindTeamByRank(int _rank) => teamRanks.Find(team => team.rank == _rank);
    public int GetTeamRank(int _teamID) => FindTeam(_teamID)?.rank ?? 0;
    public void Clear() => teamRanks.Clear();

    /// <summary>Clubs without a rank come last.</summary>
    public static int GetCompareByRank(Team left, Team right) => (left.rank == 0 ? int.MaxValue : left.rank).CompareTo(right.rank == 0 ? int.MaxValue : right.rank);
}
