/*
 * Pairs a start and an end value with a point for each, plus a bounce index and a line type.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DHitCatchParseBall
{
    public DHitCatchParseBall(float start, float end, Vector3 vStart, Vector3 vEnd, int boundIdx, BOUNDBALL_LINE_TYPE lineType) { }
    public float Start, End;
    public Vector3 vStart, vEnd;
    public int BoundIdx;
    public BOUNDBALL_LINE_TYPE LineType;
}
