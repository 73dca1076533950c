/*
 * Carries a runner's arrival at a base as four integers.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct EventRunnerBaseReach
{
    public int attackerRole, position, runState, reachBase;
}
