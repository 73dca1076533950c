/*
 * Holds the state of a runner's path; only the class itself can replace its list of curve
 * sections, but other code can still change the contents.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class RunPathData
{
    public Vector3 bazierCurvePos, startCurvePos;
    public float totalDist, linearMoveTime, reachTime;
    public List<float> curveSectionList { get; private set; } = [];
}
