/*
 * Holds the settings of a turn; only clearStartRotation is on by default.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerDefenderStateRotateOnExit : PlayerStateMachineBase
{
    public float Angle;
    public bool ifLockMove, forceTurn, clearStartRotation = true;
}
