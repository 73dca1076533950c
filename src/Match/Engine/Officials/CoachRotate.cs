using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CoachRotate : CoachAct
{
    public CoachRotate(E_PLAYER_POSITION role, Action<string, float> setFloat, Action<string> setTrigger) { }
    public float SetRotate(bool fast, bool forced, Vector3 foot, Vector3 facing, Vector3 target, float startTime) => default!;
    public void SetStopRotate() { }
}
