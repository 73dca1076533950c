/*
 * Adds a public rotation offset, initially 30, to a player state machine.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class RunnerSlidingSetLook : PlayerStateMachineBase
{
    public float offsetRot = 30;
}
