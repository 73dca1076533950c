/*
 * Holds the settings of a state that turns the fielder; all switches start off.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerDefenderStateRotate : PlayerStateMachineBase
{
    public float Angle;
    public bool ifLockMove, checkShouldRotate, ClearRotate, DontRecalcRotate;
}
