using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DFieldFormationFunction
{
    /// <summary>Like <see cref="Calc_SafeZoneSpeed"/>, for a fielder who runs as fast as he can.</summary>
    public static float Calc_DynamicZoneSpeed(Vector3 start, Vector3 end, DPlayer p)
    {
        float distance = Vector3.Distance(start, end);
        return TimeFor(distance, p.Dynamic_Speed_By_Dist(distance));
    }
}
