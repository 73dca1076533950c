using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DFieldFormationBehaviour
{
    public FIELD_FORMATION_BEHAVIOUR actionType { get; private set; }
    public DPlayer? Player { get; private set; }
    public float startTime, endTime, NeverPlayAfter, motionActivateTime;
    public Vector3 endPos;
    public bool needPlayAction;
    public int parameter;
    public void Setup(DPlayer p, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float StartTime, int param) { }
}
