using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public readonly partial record struct ORunnerStateInfo(E_PLAYER_POSITION runnerRole, RunnerState runnerState, RunDirection runDirection, float enterTime, float exitTime)
{
}
