/*
 * Plain value record of a runner's state, handed to MPlaySetter.OnRunnerChangeState beside a
 * separate kind byte.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct RunnerStateEvent
{
    public byte attackerRole;
    public int playerRole, state;
    public float enterTime, exitTime;
}
