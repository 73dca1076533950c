/*
 * Declares a stateless call for the pickup time of a loose ball.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DLoseBallCatchFunc
{
    public static float CalcLoseBallCatchTime(DPlayer player, BallPhysics ball, float delay) => default!;
}
