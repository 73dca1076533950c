/*
 * Stateless helpers for the estimates of a play: where a fielder starts and where he has to go,
 * how long covering a base takes, and whether an easy throw will do.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DTimeExpectFunc
{
    public static Vector3 GetDefenseTargetPos(DPlayer? baseOwner, MBaseType baseType) => default!;
    public static float GetBaseCoverTime(MBaseType baseType, float curTime, Vector3 playerPos, Vector3 targetPos) => default!;
    public static Vector3 CalcPlayerDefenseStartPos(DPlayer p) => default!;
    /// <summary>
    /// Has no result of its own; both times come back through the out parameters, on the same clock
    /// as curTime.
    /// </summary>
    public static void CalcPlayerDefenseStartTime(DPlayer p, float curTime, bool setupDouble, out float start, out float startRemoveDelay) { start = default!; startRemoveDelay = default!; }
    public static bool EasyThrowCheck(DPlayer p, MBaseType Base, out float easyThrowTime, out float easyThrowTotalTime, float CurTime, float ThrowStartTime, float motionTime, Vector3 StartPos, Vector3 TargetPos) { easyThrowTime = default!; easyThrowTotalTime = default!; return default!; }
}
