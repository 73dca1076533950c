namespace Ballclub.Pvp;

/// <summary>A player in the ranking. Also used for an opponent, and for each side of a match that was played.</summary>
public sealed partial class Ranker
{
    public int uID { get; private set; }
    public string userName { get; private set; } = "";
    public int badgeID { get; private set; }
    /// <summary>Below 1 if he hasn't played yet.</summary>
    public int rank { get; private set; }
    /// <summary>The club for which he plays.</summary>
    public int teamGroupID { get; private set; }
    public int rating { get; private set; }
    public int score { get; private set; }
    /// <summary>Points that he has won or lost with one match.</summary>
    public int getScore { get; private set; }

    public void SetUser(int uID, string userName) => (this.uID, this.userName) = (uID, userName);
    public void SetTeam(int teamGroupID, int badgeID, int rank, int rating, int score) =>
        (this.teamGroupID, this.badgeID, this.rank, this.rating, this.score) = (teamGroupID, badgeID, rank, rating, score);
    public void SetScore(int score) => this.score = score;
    public void SetRank(int rank) => this.rank = rank;
    public void SetGetScore(int score) => getScore = score;
}

/// <summary>The ranking of all players. It contains the pages that have been received so far.</summary>
public sealed partial class RankingList
{
    public List<Ranker> lstRanker { get; } = [];

    public void Clear() => lstRanker.Clear();
    public void AddRanker(Ranker ranker) => lstRanker.Add(ranker);
    public static int CompareToRank(Ranker left, Ranker right) => left.rank.CompareTo(right.rank);
}

/// <summary>The opponents that the server has found.</summary>
public sealed partial class MatchingList
{
    public sealed class MatchData
    {
        public int slotNo { get; private set; }
        public Ranker? ranker { get; private set; }
        public OpponentState state { get; private set; } = OpponentState.Play;

        public void SetRanker(int slotNo, Ranker ranker) => (this.slotNo, this.ranker) = (slotNo, ranker);
        public void SetState(OpponentState state) => this.state = state;
    }

    public List<MatchData> lstMatch { get; } = [];

    public void Clear() => lstMatch.Clear();
    public void AddMatch(MatchData match) => lstMatch.Add(match);
    public static int CompareToSlotNo(MatchData left, MatchData right) => left.slotNo.CompareTo(right.slotNo);
}

/// <summary>The ranking of the clubs. A club's score is that of all players who play for it.</summary>
public sealed class TeamRankList
{
    public sealed class Team
    {
        public int teamGroupID { get; private set; }
        public int rankNo { get; private set; }
        public int score { get; private set; }
        public int win { get; private set; }
        public int lose { get; private set; }
        public int draw { get; private set; }
        public float winRate => Utility.WinRate(win, lose);

        public void SetTeam(int teamGroupID, int rank, int score) => (this.teamGroupID, rankNo, this.score) = (teamGroupID, rank, score);
        /// <summary>The order is wins, draws, losses, in spite of the method's name. Messages have them in another order.</summary>
        public void SetWLD(int w, int d, int l) => (win, draw, lose) = (w, d, l);
    }

    public List<Team> lstTeam { get; } = [];

    public void Clear() => lstTeam.Clear();
    public void SetAddTeam(Team team) => lstTeam.Add(team);
}

public static partial class Utility
{
    /// <summary>The score at which a club's bar is full. If the best club has more, its score counts instead.</summary>
    public const int MAX = 150000;

    public static int MaxTeamScore(List<TeamRankList.Team>? teams) => teams is { Count: > 0 } ? Math.Max(MAX, teams.Max(static team => team.score)) : MAX;
    /// <summary>In percent, without draws.</summary>
    public static float WinRate(int win, int lose) => RecordCalc.WinRate(win, lose) * 100;
}
