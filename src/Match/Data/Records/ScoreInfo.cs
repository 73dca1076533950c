/*
 * Keeps runs in a flat list that is searched from the front, with an entry made on the first write
 * to an inning. Writes go through FindScoreInfo, which keeps one entry per inning as long as
 * callers don't add to the public list themselves.
 */
namespace Ballclub.Match;

/// <summary>A team's runs by inning. Innings without an entry count 0.</summary>
public sealed class ScoreInfo(int capacity)
{
    public sealed class InningScore
    {
        public int inning, score;
    }

    /// <summary>
    /// A List rejects a negative capacity, so -3 or 0 becomes 1.
    /// </summary>
    public List<InningScore> scores { get; } = new(Math.Max(capacity, 1));

    public InningScore? FindScoreInfo(int inning)
    {
        foreach (var entry in scores)
            if (entry.inning == inning) return entry;
        return null;
    }

    public void SetInningScore(int inning, int score)
    {
        if (FindScoreInfo(inning) is { } entry) entry.score = score;
        else scores.Add(new InningScore { inning = inning, score = score });
    }

    /// <summary>
    /// Two runs and then one more in inning 3 leave a single entry with score 3.
    /// </summary>
    public void AddInningScore(int inning, int score) => SetInningScore(inning, GetInningScore(inning) + score);
    public int GetInningScore(int inning) => FindScoreInfo(inning)?.score ?? 0;

    public int GetTotalScore()
    {
        int total = 0;
        foreach (var entry in scores) total += entry.score;
        return total;
    }

    public ScoreInfo Clone()
    {
        var copy = new ScoreInfo(scores.Count);
        // InningScore is mutable, so sharing entries would let a change in the copy show up here.
        foreach (var entry in scores) copy.scores.Add(new InningScore { inning = entry.inning, score = entry.score });
        return copy;
    }
}
