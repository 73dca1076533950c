/*
 * Covers a straight leg evenly; with a zero reachTime, endPos applies from startTime on.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RLinearMovePath : RMovePath
{
    public RLinearMovePath(RMoveInfo info) { }
}
