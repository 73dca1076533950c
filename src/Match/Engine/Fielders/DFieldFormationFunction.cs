using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DFieldFormationFunction
{
    public static float Calc_SafeZoneSpeed(Vector3 start, Vector3 end, DPlayer p) => default!;
    public static float Calc_SpeedBaseCover(Vector3 start, Vector3 end) => default!;
    public static float Calc_WalkBaseCover(Vector3 start, Vector3 end) => default!;
    public static float Calc_Walk(Vector3 start, Vector3 end) => default!;
    public static Vector3 CalcRelayPos(DPlayer relayPlayer, float StartTime, float CatchTime, Vector3 CatchPos) => default!;
    public static MBaseType GetRelayTarget() => default!;
    public static Vector3 BestRelayPos(MBaseType relayTarget, Vector3 CatchPos) => default!;
    public static float GetSecondPlayStartTime(DFieldFormationBehaviour? behav) => default!;
    public static Vector3 CalcOutfielderHustlePos(DPlayer player, BallPhysics ball, DHitCatchManager hitCatchManager) => default!;
    public static bool CalcInfielderHustle(DPlayer? player, out Vector3 hustlePos, out Vector3 hustlePlayerPos, out float ballTime, out bool TexasFlyHustle) { hustlePos = default!; hustlePlayerPos = default!; ballTime = default!; TexasFlyHustle = default!; return default!; }
    public static bool CalcInfielderLinedriveHustle(DPlayer? player, out Vector3 hustlePos, out float ballTime) { hustlePos = default!; ballTime = default!; return default!; }
    public static bool CalcPitcherLinedriveHustle(DPlayer? player, out Vector3 hustlePos, out float ballTime) { hustlePos = default!; ballTime = default!; return default!; }
    public static bool IsEndMotionPlay(DPlayer p) => default!;
}
