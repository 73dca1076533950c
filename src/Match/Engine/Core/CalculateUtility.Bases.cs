using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.Utility;

namespace Ballclub.Vell.Mechanism;

public static partial class CalculateUtility
{
    /// <summary>The batter is assumed to be here, shortly before first base, wherever he is at the moment.</summary>
    static readonly Vector3 BatterBeforeFirst = new(18, 0, 16);

    public static float CalcDistance_Runner2Base(E_PLAYER_POSITION role, MBaseType target) =>
        Engine.GetRunner(role) is { } runner ? Vector3.Distance(runner.GetPosition(), GetBasePos(target)) : 0;

    /// <summary>
    /// Where a fielder who covers a base puts his feet: on the side of the ball, or behind the base if a runner needs that side.
    /// <paramref name="originalFeet"/> is true for the side of the ball.
    /// </summary>
    public static Vector3 CalcFeetAdjustBaseCoverPos(MBaseType baseType, Vector3 targetPlayerPos, bool isLeftHand, out bool originalFeet)
    {
        var bag = GetBasePos(baseType);
        var ball = targetPlayerPos with { Y = 0 };
        float side = isLeftHand ? 1 : -1, angle = GetAngleXZ(Vector3.UnitZ, ball - bag);
        var front = bag + RotateVectorToAngle(new Vector3(0.3f * side, 0, 0.3f), angle);
        var back = bag + RotateVectorToAngle(new Vector3(-0.5f * side, 0, -0.4f), angle);

        originalFeet = !IsInRunnersWay(baseType, bag, ball, front, back);
        if (baseType == MBaseType.Base1 && Engine.DEFENSE_MANAGER.THROW_MANAGER is { IsUnderWay: true, Info.IsCatcherNotoutBlockThrow_L: true }) originalFeet = isLeftHand;
        return originalFeet ? front : back;
    }

    static bool IsInRunnersWay(MBaseType baseType, Vector3 bag, Vector3 ball, Vector3 front, Vector3 back)
    {
        if (AIFunc.GetBaseAheadRunner(baseType, false) is not { model: not null, isBaseReach: false } runner) return false;
        if (baseType == MBaseType.Base1 && ball.Length() > 15) return false;
        bool batter = baseType == MBaseType.Base1 && runner.runState is (RunDirection.RunTo1B or RunDirection.OnBatterBox);
        var from = batter ? BatterBeforeFirst : runner.GetFootStepPos() with { Y = 0 };
        var to = from + bag.Unit() * (Vector3.Distance(bag, from) + 5);
        return DistanceBetweenPointAndLine(front, from, to) < DistanceBetweenPointAndLine(back, from, to);
    }
}
