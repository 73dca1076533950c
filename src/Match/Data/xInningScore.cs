/*
 * Pairs an inning with a score, both as unsigned 16-bit numbers.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial struct xInningScore
{
    public xInningScore(int inning, int score) { }
    public ushort inning, score;
    public void SetScore(int score) { }
}
