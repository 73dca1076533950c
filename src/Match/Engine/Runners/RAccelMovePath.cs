/*
 * Covers a straight leg whose distance over time comes from AccelData, seeded with startSpeed.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RAccelMovePath : RMovePath
{
    public RAccelMovePath(RMoveInfo info, float startSpeed) { }
}
