using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>A stretch of a batted ball's way on which it is low enough to be caught. Times count from the hit.</summary>
public readonly struct DHitCatchParseBall(float start, float end, Vector3 vStart, Vector3 vEnd, int boundIdx, BOUNDBALL_LINE_TYPE lineType)
{
    public readonly float Start = start, End = end;
    /// <summary>On the ground below the ball.</summary>
    public readonly Vector3 vStart = vStart with { Y = 0 }, vEnd = vEnd with { Y = 0 };
    /// <summary>Contacts before it: 0 is a catch on the fly.</summary>
    public readonly int BoundIdx = boundIdx;
    public readonly BOUNDBALL_LINE_TYPE LineType = lineType;
}
