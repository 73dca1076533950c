/*
 * Holds the score and the point the game has reached. Runs are entered by inning, and AddScore and
 * SetInningScore then recalculate the team's BaseRecord.runs from its innings, so that the two
 * agree. Reset has to come first, since it sets the inning limit; after that, AddScore and
 * ChangeInning move the game on, and IsGameEnd asks MatchLength whether it is over.
 */
namespace Ballclub.Match;

/// <summary>The current inning and its half, the runs by inning, and each team's totals. Also decides whether the game is over.</summary>
public sealed class GameScoreboard
{
    public int inning { get; private set; }
    public InningType inningType { get; private set; }
    /// <summary>The last regular inning.</summary>
    public int endInning { get; private set; }
    /// <summary>The last extra inning that can be played. If the score is tied after it, the game ends in a tie.</summary>
    public int inningLimit { get; private set; }
    public ScoreInfo awayInningScore { get; private set; } = new(MatchLength.WithExtraInnings);
    public ScoreInfo homeInningScore { get; private set; } = new(MatchLength.WithExtraInnings);
    public BaseRecord awayRecord { get; private set; } = new();
    public BaseRecord homeRecord { get; private set; } = new();

    public int awayScore => awayRecord.runs;
    public int homeScore => homeRecord.runs;
    public int inningScore => GetInningScore(inning, inningType);

    /// <summary>
    /// Replaces the records instead of emptying them, so a reference taken earlier still shows the
    /// old game.
    /// </summary>
    public void Reset(int startInning, int endInning, int maxInning)
    {
        (inning, inningType) = (startInning, InningType.Top);
        (this.endInning, inningLimit) = (endInning, maxInning);
        (awayInningScore, homeInningScore) = (new ScoreInfo(MatchLength.WithExtraInnings), new ScoreInfo(MatchLength.WithExtraInnings));
        (awayRecord, homeRecord) = (new BaseRecord(), new BaseRecord());
    }

    /// <summary>
    /// Nothing is playable before Reset, because inningLimit is still 0.
    /// </summary>
    bool IsPlayable(int inning) => inning >= 1 && inning <= inningLimit;

    public void AddScore(int runs, InningType half)
    {
        // A half other than Top counts for the home team.
        var (innings, line) = half == InningType.Top ? (awayInningScore, awayRecord) : (homeInningScore, homeRecord);
        innings.AddInningScore(inning, runs);
        line.SetRuns(innings.GetTotalScore());
    }

    public void SetInningScore(int inning, InningType half, int score)
    {
        if (!IsPlayable(inning) || half is not (InningType.Top or InningType.Bottom)) return;
        var (innings, line) = half == InningType.Top ? (awayInningScore, awayRecord) : (homeInningScore, homeRecord);
        innings.SetInningScore(inning, score);
        // Summing again keeps corrections right: if an inning with 2 runs is set to 0, a total of
        // 5 becomes 3.
        line.SetRuns(innings.GetTotalScore());
    }

    public int GetInningScore(int inning, InningType half) =>
        half is InningType.Top or InningType.Bottom ? GetInningScore(inning, isAway: half == InningType.Top) : 0;

    /// <summary>
    /// Gives 0 for an inning below 1 or above inningLimit, without asking ScoreInfo.
    /// </summary>
    public int GetInningScore(int inning, bool isAway) =>
        IsPlayable(inning) ? (isAway ? awayInningScore : homeInningScore).GetInningScore(inning) : 0;

    public void SetInning(int value)
    {
        if (IsPlayable(value)) inning = value;
    }

    public void SetInningType(InningType value)
    {
        // Max is ignored, and the current half stays.
        if (value != InningType.Max) inningType = value;
    }

    public void ChangeInning()
    {
        // The top of 3 becomes the bottom of 3, then the top of 4. The limit isn't checked here,
        // so ask IsGameEnd first.
        if (inningType == InningType.Top) inningType = InningType.Bottom;
        else (inning, inningType) = (inning + 1, InningType.Top);
    }

    public bool IsGameEnd(int outs) => MatchLength.IsOver(inning, inningType, outs, awayScore, homeScore, endInning, inningLimit);

    /// <summary>
    /// Clones the scores and records too, so that later play doesn't change the copy.
    /// </summary>
    public GameScoreboard Clone() => new()
    {
        inning = inning,
        inningType = inningType,
        endInning = endInning,
        inningLimit = inningLimit,
        awayInningScore = awayInningScore.Clone(),
        homeInningScore = homeInningScore.Clone(),
        awayRecord = new BaseRecord(awayRecord),
        homeRecord = new BaseRecord(homeRecord),
    };
}
