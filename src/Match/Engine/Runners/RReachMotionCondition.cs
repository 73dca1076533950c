using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RReachMotionCondition
{
    public E_PLAYER_POSITION role = default!;
    public MBaseType currentBase = default!, targetBase = default!;
    public RunnerState state = default!;
    public float runnerSpeed, defTime, runTime, LRValue;
    public bool steal, advance, curve, leftHand;
    public RReachMotion forceMotion = default!;
}
