/*
 * Times the return to base: position is interpolated between moveTime and moveEndTime, and outside
 * them the animation's delta moves him.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerRunnerStateLeadReturn : PlayerStateMachineBase
{
    public float moveTime = -1, moveEndTime = -1, distAdjust, moveEndTime_MinimumDist = -1;
}
