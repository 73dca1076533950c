/*
 * Holds one timed runner state; when the arrival changes, RunnerAI rewrites a Run's exitTime and
 * both times of a queued Reach.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RStateInfo : InfoBase
{
    public RStateInfo(RunnerState state, float enterTime, float? exitTime = null) { }
    public override RunnerInfoType InfoType => default!;
    public RunnerState state { get; private set; } = default!;
    public float enterTime, exitTime;
}
