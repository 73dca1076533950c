/*
 * Gives fixed answers about the catcher, the batter and the runners' movements: results and out
 * parameters are the defaults of their types, so numbers and vectors are zero, flags false and
 * enums the member with value 0. The void methods without out parameters leave all state as it is.
 * Nothing here reads the match, so the order of calls doesn't matter.
 */
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

public partial class AIFunc
{
    public static bool IsNoRunner_NoBlock() => default!;
    public static bool CalcWildPitchCatcherBlock() => default!;
    public static CATCHER_SIGN_TYPE GetCatcherSignType() => default!;
    public static bool IsHoldCatchMiss() => default!;
    public static void GetCatcherCatchMotion(Vector2 pitchPos, out int motion, out int motionEx, out float xRate, out float yRate) { motion = default!; motionEx = default!; xRate = default!; yRate = default!; }
    public static float GetCatcherCatchMotionTime(int motion) => default!;
    public static void GetFramingRate(float rateX, float rateY, out float framingX, out float framingY) { framingX = default!; framingY = default!; }
    public static float GetRunStartRotateDelay(E_PLAYER_POSITION role, int runType) => default!;
    public static float GetRunStartRotateDuration(int runType) => default!;
    /// <summary>
    /// The runner comes back as null, so a caller has to test it before use.
    /// </summary>
    public static HOME_BASE_TAG_TYPE IsBangBangPlayAtHomeTag(MBaseType Base, bool throwWide, float remainThrowTime, out RunnerAI? runner) { runner = default!; return default!; }
    public static void SetBatterHitStep(batter_hitstep hitstep, bool rewind = false) { }
    public static void SetBatterNotOut() { }
    /// <summary>
    /// OnHold_RunnerRun calls this last, after the other runners have been held or sent back, and
    /// only for a throw to first, second or third while GetRunner(3) finds somebody.
    /// </summary>
    public static void SetBatterOnHomeSteal() { }
    public static void SetBatterOnWildPitch() { }
    public static void SetBatterSafeSign_WildPitch() { }
    public static void GetSwingMotion(bool isBunt, Vector3 contactPoint, out batter_swing swingType, out strikezoneArea zoneType) { swingType = default!; zoneType = default!; }
    public static Vector3 GetBatterComparePos() => default!;
    public static RReachMotion HomeSlidingLeftCheck() => default!;
}
