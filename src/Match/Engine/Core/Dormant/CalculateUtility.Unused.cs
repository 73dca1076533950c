/*
 * Works out where a batted ball passes a fielder or meets the bat, and how far the fence is. The
 * fielder methods first reduce the places to the ground, get a distance along the ball's path, and
 * then turn that distance into a point and a time. Angles are in degrees and are multiplied by
 * Radian before a cosine is taken.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;

namespace Ballclub.Vell.Mechanism;

public static partial class CalculateUtility
{
    const float FenceReach = 300;
    /// <summary>
    /// A scale of 0 gives start and 1 gives end; it isn't clamped, so 1.5 lies half a length beyond
    /// end.
    /// </summary>
    public static Vector3 GetScale(Vector3 start, Vector3 end, float scale) => start + (end - start) * scale;

    public static Vector3 GetNearestPosition(BallPhysics ball, int index, Vector3 playerPos, out float fballTime)
    {
        // The one distance serves twice: for the time at which the ball has gone that far, and as
        // a length on the z axis that the ball's rotation turns into its direction. The point is
        // measured from the origin, as no start position is added.
        float distance = AlongBall(Flat(playerPos), Flat(ball.GetImpactPosition(index)));
        fballTime = ball.Calc_Distance_Time(index, distance);
        return Vector3.Transform(new Vector3(0, 0, distance), ball.Rotate);
    }

    public static bool GetNearestPosition_Roll(BallPhysics ball, Vector3 playerPos, out Vector3 v3NearPos, out float fballTime)
    {
        var start = Flat(ball.GetBallRollItem(0).StartPos);
        var way = Flat(playerPos) - start;
        // The angle between the line to the fielder and the line from the origin to the start of
        // the roll. With the start 30 out and the fielder 40 further along and 30 aside, the way
        // is 50 long and its cosine 0.8, so the distance is 40 + 30 = 70.
        float between = Vector2Angle(Vector2.Zero, way) - Vector2Angle(Vector2.Zero, start);
        return Reached(ball, way.Length() * MathF.Abs(MathF.Cos(between * Radian)) + start.Length(), out v3NearPos, out fballTime);
    }

    /// <summary>Where a ball passes a fielder. If it comes to rest in front of him, the place where it lies.</summary>
    public static Vector3 GetNearestPosition2(BallPhysics ball, Vector3 playerPos, out float fTime)
    {
        // Set before the early return, so a ball that lies still reports 0 and not the time at
        // which it stopped.
        fTime = 0;
        var rest = ball.GetPosition(ball.LiveTime);
        if (rest.Length() < playerPos.Length()) return rest;
        float distance = AlongBall(Flat(playerPos), Flat(ball.GetImpactPosition(0)));
        fTime = ball.Calc_Distance_Time(distance);
        return Vector3.Transform(new Vector3(0, 0, distance), ball.Rotate) + ball.StartPos;
    }

    /// <summary>The point of the bat that the ball meets, seen from the pitcher.</summary>
    public static Vector3 GetMeetPos(Vector3 BatStart, Vector3 BatEnd, Vector3 Ball)
    {
        Vector2 start = new(BatStart.X, BatStart.Y), end = new(BatEnd.X, BatEnd.Y), ball = new(Ball.X, Ball.Y);
        float between = Vector2Angle(start, ball) - Vector2Angle(start, end);
        // Projects the ball onto the line of the bat, in x and y only. For a bat from (0, 0) to
        // (1, 0) and a ball at (0.6, 0.2) this is 0.6. It isn't limited to the bat's length, and
        // the result keeps the z of BatStart.
        float along = MathF.Abs((ball - start).Length() * MathF.Cos(between * Radian));
        return BatStart + new Vector3((end - start).Unit() * along, 0);
    }

    /// <summary>Distance over the ground to the fence in a direction, -1 where none stands within 300 m.</summary>
    public static float GetFenceImpactDistance(Vector3 startPos, float fLRAngle, out Vector3 pos)
    {
        // Stays the zero vector when -1 is returned, so check the distance before using the point.
        pos = Vector3.Zero;
        var way = RotateVectorToAngle(new Vector3(0, 0, FenceReach), -fLRAngle);
        if (!Surfaces.Current.Ray(startPos, startPos + way, MakeLayer(GameObjectLayer.VisCollision), out var hit)) return -1;
        // Height is dropped from both ends before measuring, so a hit high on the fence is no
        // further away than one at its foot.
        pos = hit.Point with { Y = 0 };
        return Vector3.Distance(startPos with { Y = 0 }, pos);
    }
}
