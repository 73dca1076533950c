using System.Numerics;
using Ballclub.Platform.Input;

namespace Ballclub.Match;

/// <summary>
/// Converts between the field and the screens in front of it. Points and sizes on the screen are in pixels, from the lower
/// left corner.
/// </summary>
public static partial class GameUtil
{
    /// <summary>The camera of the running match.</summary>
    public static Camera? gameCam => IUtility.gameMgr?.gameCamera?.camera;

    // --- The picture's size against the one that screens are designed for

    public static float resolutionMax => MathF.Max(Screen.Size.X / Screen.Reference.X, Screen.Size.Y / Screen.Reference.Y);
    public static float resolutionMin => Screen.Zoom;
    public static float resolutionToWorld => 1 / resolutionMin;

    // --- Points

    public static Vector2 GameWorldToScreen(Vector3 point)
    {
        if (gameCam is not { } camera) return Vector2.Zero;
        var seen = Vector3.Transform(point - camera.Object.Position, Quaternion.Inverse(camera.Object.Rotation));
        return Screen.Size / 2 + new Vector2(seen.X, seen.Y) / seen.Z * PixelsAtOneMetre(camera);
    }

    /// <summary>The point behind a pixel in the plane of the plate, where z is 0.</summary>
    public static Vector3 ScreenToGameWorld(Vector2 point)
    {
        if (gameCam is not { } camera) return Vector3.Zero;
        var place = camera.Object.Position;
        var ray = Vector3.Transform(new Vector3((point - Screen.Size / 2) / PixelsAtOneMetre(camera), 1), camera.Object.Rotation);
        return ray.Z == 0 ? place with { Z = 0 } : place - ray * (place.Z / ray.Z);
    }

    static float PixelsAtOneMetre(Camera camera) => Screen.Zoom * Screen.Reference.Y / 2 / MathF.Tan(camera.fieldOfView * MathF.PI / 360);

    // --- The strike zone

    /// <summary>The strike zone on the screen. Its middle is in pixels, its size in the units in which screens are designed.</summary>
    public static ZoneRect GetStrikeZoneSize()
    {
        var (zone, centre) = (MatchUtility.strikeZoneSize, MatchUtility.strikeZoneCenter);
        var middle = GameWorldToScreen(centre);
        var half = new Vector3(zone.width / 2, zone.height / 2, 0);
        var size = Vector2.Abs(GameWorldToScreen(centre + half) - GameWorldToScreen(centre - half)) / resolutionMin;
        return new ZoneRect(middle.X, middle.Y, size.X, size.Y);
    }

    public static bool IsStrike(Vector2 point)
    {
        MatchUtility.CalcStrikeZone();
        return MatchUtility.strikeZoneSize.Contains(point.X, point.Y);
    }

    // --- What the screens show about a pitch

    /// <summary>
    /// Finds the position of the mark that follows the pitch, between two points. Returns false if the pitch hasn't yet flown
    /// as far as it must before the mark appears.
    /// </summary>
    public static bool GetBallPickingPosition(Vector2 start, Vector2 end, bool showAll, float showRatio, out Vector3 point)
    {
        point = Vector3.Zero;
        if (IUtility.gameMgr?.ballMgr is not { splineBall: { } spline } ballMgr) return false;
        var ball = ballMgr.GetBallPos();
        if (ball.Z < 0) return false;
        var plate = new Vector3(ballMgr.splineZeroPos, 0);
        float total = Vector3.Distance(plate, spline.FindPosition(showAll ? 0 : showRatio)), remain = Vector3.Distance(plate, ball);
        if (total < remain) return false;
        point = new Vector3(start + (end - start) * (1 - remain / total), 0);
        return true;
    }

    /// <summary>
    /// Returns the direction in which a pitch breaks, in steps of 45 degrees, and the number of arrows that show how much it
    /// does.
    /// </summary>
    public static void GetPitchDirIndicatorsData(PlayerPitchStat? pitch, out int turn, out int count)
    {
        turn = count = 0;
        if (pitch == null || PlayerDefinePitchTBL.GetData(pitch.pitchTID) is not { } row) return;
        // The rows are for right-handers and are mirrored for left-handers. The result may be more than a whole turn, because
        // 0 means that there is no break.
        turn = IUtility.gameMgr?.defenseTeam.pitcher is { isLeftHand: true } ? 10 - row.pitchTurn : row.pitchTurn;
        for (int i = 0; i < 5 && row.pitchStatSection[i] != 0; i++)
        {
            count = i;
            if (row.pitchStatSection[i] > pitch.movement) return;
        }
    }

    public static void GetPitchDirIndicatorsData(int pitchTID, out int turn, out int count, bool isAI) =>
        GetPitchDirIndicatorsData(IUtility.gameMgr?.defenseTeam.pitcher?.playerAttribute.GetPitch(pitchTID, isAI), out turn, out count);

    public static void GetPitchDirIndicatorsData(PitchType slot, out int turn, out int count) =>
        GetPitchDirIndicatorsData(IUtility.gameMgr?.defenseTeam.pitcher?.playerAttribute.GetPitch(slot, false), out turn, out count);

    /// <summary>Rates a swing by when it met the ball: 0 is the earliest moment for a fair ball, 1 the latest.</summary>
    public static SwingTiming ConvertTiming(float ratio) => ratio switch
    {
        < 0.05f => SwingTiming.VeryFast,
        < 0.4f => SwingTiming.Fast,
        < 0.6f => SwingTiming.Normal,
        < 0.95f => SwingTiming.Slow,
        _ => SwingTiming.VerySlow,
    };

    /// <summary>Speed of the current pitch in km/h.</summary>
    public static int CalcPitchSpeedForUI(float reachTime)
    {
        if (IUtility.gameMgr is not { } gameMgr || BallDataTBL.GetBallData(gameMgr.gameInfo.pitchTID, true) is not { } ball) return 0;
        float speed = gameMgr.ballMgr.throwDistance / (reachTime / 3.6f) * ball.throwSpeedRatio;
        return (int)MathF.Round(MathF.Round(speed, 1, MidpointRounding.AwayFromZero), MidpointRounding.AwayFromZero);
    }
}
