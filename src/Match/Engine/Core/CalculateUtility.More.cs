/*
 * Answers both base queries with constants whatever the arguments: a distance of zero, and the
 * origin with originalFeet false.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial class CalculateUtility
{
    public static float CalcDistance_Runner2Base(E_PLAYER_POSITION role, MBaseType target) => default!;
    public static Vector3 CalcFeetAdjustBaseCoverPos(MBaseType baseType, Vector3 targetPlayerPos, bool isLeftHand, out bool originalFeet) { originalFeet = default!; return default!; }
}
