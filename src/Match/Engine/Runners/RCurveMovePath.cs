/*
 * Covers a curved leg, rescaling the section's straight part when the leg's duration differs.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RCurveMovePath : RMovePath
{
    public RCurveMovePath(List<RunPathData> sections, RunPathData section, float startTime, float duration) { }
}
