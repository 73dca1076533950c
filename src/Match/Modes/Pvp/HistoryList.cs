namespace Ballclub.Pvp;

/// <summary>Rounds that the user has played, the newest first.</summary>
public sealed class HistoryList
{
    public sealed class History
    {
        /// <summary>The result from the user's view.</summary>
        public enum ResultType { Win, Draw, Lose, Max }

        public int roundNo { get; private set; }
        public Ranker? homeRanker { get; private set; }
        public Ranker? awayRanker { get; private set; }
        /// <summary>Runs, as <see cref="awayScore"/>.</summary>
        public int homeScore { get; private set; }
        public int awayScore { get; private set; }
        public ResultType result { get; private set; }
        public RevengeType revengeType { get; private set; }
        /// <summary>True if the reward has been taken.</summary>
        public bool isReward { get; private set; }
        public bool canReceive => !isReward && result != ResultType.Lose;
        /// <summary>Length of the match in seconds.</summary>
        public int playTime { get; private set; }
        /// <summary>Seconds since the end of the match. The value goes on rising while the list is kept.</summary>
        public int passTime => (int)(Time.Elapsed - ended);

        double ended;

        public void SetRoundNo(int round) => roundNo = round;
        public void SetHomeRanker(Ranker ranker) => homeRanker = ranker;
        public void SetAwayRanker(Ranker ranker) => awayRanker = ranker;
        public void SetHomeScore(int runs) => homeScore = runs;
        public void SetAwayScore(int runs) => awayScore = runs;
        public void SetRevenge(RevengeType type) => revengeType = type;
        public void SetIsReward(bool value) => isReward = value;
        public void SetPlayTime(int seconds) => playTime = seconds;
        public void SetPassTime(int seconds) => ended = Time.Elapsed - seconds;

        public ResultType SetResult(int uID)
        {
            var (own, other) = homeRanker?.uID == uID ? (homeScore, awayScore) : (awayScore, homeScore);
            return result = own > other ? ResultType.Win : own < other ? ResultType.Lose : ResultType.Draw;
        }
    }

    public List<History> lstHistory { get; } = [];

    /// <summary>True if a reward can be received.</summary>
    public bool hasReward => lstHistory.Exists(static round => round.canReceive);

    public void Reset() => lstHistory.Clear();
    public void AddHistory(History round) => lstHistory.Add(round);
    public History? FindHistory(int roundNo) => lstHistory.Find(round => round.roundNo == roundNo);
}
