/*
 * Declares a list of runs by inning with access by inning number; lookups return null or 0, the
 * setters leave the list as it is, and Clone returns null.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class ScoreInfo
{
    public ScoreInfo(int capacity) { }
    public List<InningScore> scores { get; private set; } = [];
    public InningScore? FindScoreInfo(int inning) => default!;
    public void SetInningScore(int inning, int score) { }
    public void AddInningScore(int inning, int score) { }
    public int GetInningScore(int inning) => default!;
    public int GetTotalScore() => default!;
    public ScoreInfo Clone() => default!;
    public sealed partial class InningScore
    {
        public int inning, score;
    }
}
