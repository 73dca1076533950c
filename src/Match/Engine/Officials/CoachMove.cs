using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CoachMove : CoachAct
{
    public CoachMove(E_PLAYER_POSITION role, Func<Vector3> getPosition, Action<Vector3> setPosition, Action<string, float> setFloat) { }
    public float SetMove(bool fast, Vector3 origin, Vector3 target, float startTime, Vector3 facing) => default!;
    public void SetMoveStop() { }
}
