/*
 * Tunes the end of a run: calibrate stretches the motion per axis, except where motionDelta covers
 * 0.1 or less.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class PlayerRunnerRunEnd : PlayerStateMachineBase
{
    public float translateTime;
    public Vector3 motionDelta;
    public bool calibrate, isOutState;
}
