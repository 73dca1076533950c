/*
 * Hands batter motion requests on to batterMotion and does nothing when that is null; it also
 * gives a runner's heading and a default for the time left in a record.
 */
using System.Numerics;

namespace Ballclub;

public partial class RunnerAI
{
    /// <summary>
    /// Turns +Z by the object's rotation, so no rotation gives (0, 0, 1). Without a model or object
    /// the result is (1, 1, 1), which isn't of unit length.
    /// </summary>
    public Vector3 GetForwardVector() => model?.gameObject is { } o ? Vector3.Transform(Vector3.UnitZ, o.Rotation) : Vector3.One;
    public void SetClearBatterBoxMotion(int clearType) => batterMotion?.SetClearBatterBoxMotion(clearType);
    public void OnBatterHitStepMotion(batter_hitstep hitStep) => batterMotion?.OnBatterHitStepMotion(hitStep);
    public void OnBatterNotOutMotion() => batterMotion?.OnBatterNotOutMotion();

    public void GetHitSwingMotion(bool isBunt, Vector3 hitPos, out batter_swing swingType, out strikezoneArea zoneType)
    {
        (swingType, zoneType) = (batter_swing.none, strikezoneArea.mid_center);
        // This call is skipped when batterMotion is null, so both results need their values
        // beforehand.
        batterMotion?.GetHitSwingMotion(isBunt, hitPos, out swingType, out zoneType);
    }
}

public abstract partial class Runner_Ref<T>
{
    /// <summary>Seconds until the present record is over; -1 without one.</summary>
    public virtual float GetRemainTime(float time) => -1;
}
