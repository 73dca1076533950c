/*
 * Plain value record of one runner motion, the argument of MPlaySetter.OnRunnerMotionEvent.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct RunnerMotionEvent
{
    public byte attackerRole;
    public int playerRole, motionType;
    public float playTime;
    public int param, detail;
}
