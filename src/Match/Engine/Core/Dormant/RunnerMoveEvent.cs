/*
 * Plain value record of one runner move, with its time span and end point, the argument of
 * MPlaySetter.OnRunnerMoveEvent.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct RunnerMoveEvent
{
    public byte attackerRole;
    public int playerRole, moveType, targetBase;
    public float startTime, endTime;
    public Vector3 endPos;
    public bool isLookAt;
}
