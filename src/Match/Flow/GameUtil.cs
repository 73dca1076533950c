using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Match;

public static partial class GameUtil
{
    public static Camera? canvasCam { get; private set; }
    public static Camera? gameCam { get; private set; }
    public static float resolutionMax { get; private set; }
    public static float resolutionMin { get; private set; }
    public static float resolutionToWorld { get; private set; }
    public static float resolutionToUI { get; private set; }
    public static Vector2 GameWorldToScreen(Vector3 point) => default!;
    public static Vector3 ScreenToGameWorld(Vector2 point) => default!;
    public static Vector2 CanvasWorldToScreen(Vector3 point) => default!;
    public static Vector3 ScreenToCanvasWorld(Vector2 point) => default!;
    public static Vector3 WorldToCanvasWorld(Vector3 point) => default!;
    public static Vector3 CanvasWorldToWorld(Vector3 point) => default!;
    public static int ConvertMileToKM(float value) => default!;
    public static ZoneRect GetStrikeZoneSize() => default!;
    public static bool IsStrike(Vector2 point) => default!;
    public static bool GetBallPickingPosition(Vector2 start, Vector2 end, bool showAll, float showRatio, out Vector3 point) { point = default!; return default!; }
    public static void GetPitchDirIndicatorsData(PlayerPitchStat? pitch, out int turn, out int count) { turn = default!; count = default!; }
    public static void GetPitchDirIndicatorsData(int pitchTID, out int turn, out int count, bool isAI) { turn = default!; count = default!; }
    public static void GetPitchDirIndicatorsData(PitchType slot, out int turn, out int count) { turn = default!; count = default!; }
    public static SwingTiming ConvertTiming(float ratio) => default!;
    public static int CalcPitchSpeedForUI(float reachTime) => default!;
}
