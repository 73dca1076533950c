using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CoachBehaviourInfo
{
    public CoachBehaviourInfo(CoachBehaviour behaviour, int param = 0, float actTime = -1) { }
    public CoachBehaviour behaviour { get; private set; }
    public int param { get; private set; }
    public float actTime { get; private set; }
}
