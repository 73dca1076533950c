/*
 * When its state starts, hands the fielder a time and type for throwing the ball around, provided
 * his role and last catch motion match.
 */
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerDefenderRoundingStartTime : PlayerStateMachineBase
{
    public float Time;
    public ROUNDING_TYPE ForceRoundingType;
    public int ForceRoundingParameter = -1, hitCatchParam = -1;
    public bool isOnlyOutfielder, isOnlyInfielder;
}
