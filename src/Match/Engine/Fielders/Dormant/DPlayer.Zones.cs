using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

// Other questions about a fielder that nothing asks at present.
public partial class DPlayer
{
    /// <summary>The speed that he needs to be there in time.</summary>
    public float GetAverageSpeed(Vector3 start, Vector3 target, float time) =>
        Vector3.Distance(start, target) / MathF.Max(OnDelay ? time - DDefine.Pitcher_Delay : time, float.Epsilon);

    public bool IsToughZone(Vector3 start, Vector3 target, float time) =>
        Needs(start, target, time, out float distance) is var speed && speed > Safe_Speed_By_Dist(distance) && speed <= Tough_Speed_By_Dist(distance);

    public bool IsDynamicZone(Vector3 start, Vector3 target, float time) => Needs(start, target, time, out float distance) > Tough_Speed_By_Dist(distance);

    float Needs(Vector3 start, Vector3 target, float time, out float distance)
    {
        distance = DPlayerFunc.Distance(start, target);
        return GetAverageSpeed(start with { Y = 0 }, target with { Y = 0 }, time);
    }

    public void SetNoHustle(bool flag) => NoHustleFlag = flag;
    public float GetParameterFloat(string name) => AniParamFunc.GetFloat(actor, name);

    /// <summary>Puts him at a place with exactly this height, whatever the ground is.</summary>
    public void SetPosition_Y(Vector3 position)
    {
        if (model is { } m) m.SetPosition(position, true);
        else SetPosition_Force(position);
    }
}
