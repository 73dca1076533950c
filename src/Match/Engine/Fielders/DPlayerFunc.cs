using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DPlayerFunc
{
    public static DEFENSE_DIRECTION CalcDirection(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) { fAngle = default!; return default!; }
    public static DEFENSE_DIRECTION CalcDirection(Vector3 from, Vector3 to, bool isLeftHand, Vector3 targetPos) => default!;
    public static DEFENSE_DIRECTION CalcDirection_WideSide(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) { fAngle = default!; return default!; }
    public static DEFENSE_DIRECTION CalcDirection_Narrow_Side(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) { fAngle = default!; return default!; }
    public static DEFENSE_DIRECTION CalcDirection_WideForeHand(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos) => default!;
    public static DEFENSE_DIRECTION CalcDirection_Tag(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) { fAngle = default!; return default!; }
    public static DEFENSE_DIRECTION CalcDirection2(Vector3 forwardVector, bool isLeftHand, Vector3 targetPos, out float fAngle) { fAngle = default!; return default!; }
    public static DEFENSE_DIRECTION CalcDirection_ThrowCatchWide(Vector3 from, Vector3 to, bool isLeftHand, Vector3 targetPos, out float fAngle) { fAngle = default!; return default!; }
    public static int GetDirectionalRunType(DPlayer player, DEFENSE_RUN_TYPE type, Vector3 targetPos, Vector3 forward) => default!;
    public static Vector3 GetRotateTarget_ByRunType(int runType, Vector3 startPos, Vector3 targetPos, bool isLeftHand) => default!;
    public static float GetHeadLookStartTimeByRunType(int runType, float time) => default!;
    public static bool IsFumble(DPlayer player) => default!;
    public static bool IsJuggle(DPlayer player) => default!;
    public static bool IsThrowError(DPlayer player) => default!;
    public static bool IsOutfielderThrow_OffTarget(DPlayer player) => default!;
    public static bool IsOutfielderDivingFail(DPlayer player) => default!;
    public static bool IsOutfielderFenceHitCatchFail(DPlayer player) => default!;
    public static Vector3 GetMoundCheckPosition(Vector3 position, float yModify) => default!;
    public static float Distance(Vector3 first, Vector3 second) => default!;
}
