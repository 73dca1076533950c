/*
 * Checks the calculations of angles, turns, paths and the flight of the ball against values that
 * can be worked out by hand. The constructor loads the tables and initializes the engine before
 * each case. The tests then call the calculations directly, without letting a game run, and
 * compare most places with Near.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.Vell.Mechanism.CalculateUtility;

namespace Ballclub.Tests;

/// <summary>
/// Directions and paths that all people on the field depend on. A wrong sign in one of these calculations looks like a clumsy player.
/// </summary>
public sealed class GeometryTests : MatchTest
{
    public GeometryTests()
    {
        TestTables.Load();
        Engine.Initialize();
    }

    /// <summary>
    /// The distance must be strictly smaller than the tolerance, so a result with NaN fails as
    /// well.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual, float within = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) < within, $"{actual} instead of {expected}");

    /// <summary>
    /// Turning left counts as positive, so going from z to x, a turn to the right, gives -90. The
    /// opposite direction gives -180 and not 180, which matters to code that compares signs.
    /// </summary>
    [Fact]
    public void Angles_are_measured_from_the_first_direction_to_the_left()
    {
        Near(-Vector3.UnitX, RotateVectorToAngle(Vector3.UnitZ, 90));
        Assert.Equal(-90, GetAngleXZ(Vector3.UnitZ, Vector3.UnitX), 0.01f);
        Assert.Equal(-180, GetAngleXZ(Vector3.UnitZ, -Vector3.UnitZ), 0.01f);
    }

    /// <summary>
    /// The directions before and after a turn, in degrees from centre field towards first base, and the directions halfway if he
    /// turns over his left or his right side.
    /// </summary>
    [Theory]
    [InlineData(-30, -10, -20, 160)]
    [InlineData(30, 10, -160, 20)]
    [InlineData(-20, 40, 10, -170)]
    [InlineData(170, -170, 180, 0)]
    [InlineData(100, -100, 180, 0)]
    public void The_direction_halfway_through_a_turn_depends_on_its_side(float from, float to, float left, float right)
    {
        // Over the left side the angle grows, if need be through 180. From 30 to 10 that is a way
        // of 340 degrees, and half of it leads to 200, which is -160. Over the right side the
        // result is the opposite direction.
        Quaternion start = Turn.FromEuler(0, from, 0), end = Turn.FromEuler(0, to, 0);
        Near(AngleToXZNormal(left), CalcMidRotPosition(true, start, end));
        Near(AngleToXZNormal(right), CalcMidRotPosition(false, start, end));
    }

    [Fact]
    public void A_man_who_covers_second_stands_beside_the_base_on_the_side_of_his_glove()
    {
        Near(new(0.3f, 0, 38.2f), CalcFeetAdjustBaseCoverPos(MBaseType.Base2, Vector3.Zero, isLeftHand: false, out bool isFirst));
        Assert.True(isFirst);
        Near(new(-0.3f, 0, 38.2f), CalcFeetAdjustBaseCoverPos(MBaseType.Base2, Vector3.Zero, isLeftHand: true, out _));
    }

    /// <summary>
    /// The point is the foot of the perpendicular from the fielder to the path. The man at (-10,
    /// 33) is about 0.6 m from it, and the one at (-7, 33) about 3.5 m, which is more than the
    /// reach of 2.5 m.
    /// </summary>
    [Fact]
    public void A_line_drive_is_in_reach_of_a_fielder_near_its_path()
    {
        Vector3 from = new(0, 0, 1), to = new(-20, 0, 61);
        Assert.True(DHitCatchFunc.CheckLineDriveRange(out var point, from, to, new(-10, 0, 33), 2.5f));
        Near(new(-10.6f, 0, 32.8f), point);
        Assert.False(DHitCatchFunc.CheckLineDriveRange(out _, from, to, new(-7, 0, 33), 2.5f));
    }

    [Fact]
    public void A_runner_speeds_up_evenly_and_keeps_his_speed_round_a_bend()
    {
        // The speed starts at 3 and gains 5 within 0.9091 s, which makes an acceleration of 5.5.
        // Half of that time gives 3 * 0.4545 + 5.5 / 2 * 0.4545² = 1.932 m.
        var start = new AccelData(0.9091f, 5, 3);
        Assert.Equal(5.5f, start.accelPower, 0.01f);
        Assert.Equal(1.932f, start.GetDistance(0.9091f / 2), 0.005f);

        var bend = new RunPathData { bezierCurvePos = new(10, 0, 20), endPos = new(0, 0, 27) };
        var before = Vector3.Zero;
        // The curve is measured as eight straight sections. Their lengths and their sum have to be
        // filled in before the path is used, as they turn time into distance.
        for (int i = 1; i <= 8; i++)
        {
            var at = bend.PointAt(i / 8f);
            bend.curveSectionList.Add(Vector3.Distance(before, at));
            bend.totalDist += bend.curveSectionList[^1];
            before = at;
        }
        Assert.Equal(29.487f, bend.totalDist, 0.005f);
        // After 2 of 4 s he must have covered half the length, which is at parameter 0.4 of the
        // curve. Parameter 0.5 would be (5, 0, 16.75), too far along, because the curve isn't
        // evenly spaced.
        Near(new(4.8f, 0, 13.92f), new RCurveMovePath().Setup(new RMoveInfo().Setup(RMoveType.Curve, MBaseType.Base2, default, default, 0, 4, true), bend).GetPathPos(2));
    }

    /// <summary>
    /// The first section takes 4 s and the second 2 s. A time of exactly 4 s already belongs to the
    /// second, which begins at x = 10. After 7 s both are over and the result is the origin, not
    /// the last end.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 0)]
    [InlineData(4, 10, 0)]
    [InlineData(5, 10, 5)]
    [InlineData(7, 0, 0)]
    public void The_place_of_a_runner_can_be_predicted_for_any_time(float time, float x, float z)
    {
        static RunPathData Straight(Vector3 from, Vector3 to, float seconds) =>
            new() { startPos = from, startCurvePos = to, bezierCurvePos = to, endPos = to, totalDist = Vector3.Distance(from, to), linearMoveTime = seconds, reachTime = seconds };
        var way = new RCurveMovePath();
        way.SetForecastPath([Straight(default, new(4, 0, 0), 4), Straight(new(10, 0, 0), new(10, 0, 10), 2)]);
        way.SetTimeToPosition2AllSection(time);
        // The path expects the time within the chosen section, so the 4 s of the first one are
        // taken off.
        Near(new(x, 0, z), way.GetPathPos(time < 4 ? time : time - 4));
    }

    /// <summary>
    /// The points share the way equally, a quarter for each gap. Halfway between two inner points
    /// their weights are 9/16 each and those of the outer neighbours -1/16 each. For part 0.375
    /// that makes y = (9 * 1 + 9 * 3 - 0 - 6) / 16 = 1.875.
    /// </summary>
    [Theory]
    [InlineData(0.125f, 0.5625f, 0.375f, 1.875f)]
    [InlineData(0.375f, 0.4375f, 1.875f, 6.375f)]
    [InlineData(0.625f, 1.0625f, 4.5f, 12)]
    [InlineData(0.875f, 1.125f, 7.1875f, 17.875f)]
    [InlineData(1, 0, 8, 20)]
    public void A_curve_through_five_points_is_smooth(float part, float x, float y, float z)
    {
        var way = new Spline();
        way.Initialize(5, [default, new(1, 1, 4), new(0, 3, 9), new(2, 6, 15), new(0, 8, 20)]);
        Near(new(x, y, z), way.FindPosition(part), 0.0001f);
    }

    /// <summary>A whole flight without a wall. The expected values were calculated by hand from these constants.</summary>
    [Fact]
    public void A_fly_bounces_and_rolls_out()
    {
        var yard = new BallYard("Saltmarch");
        // The outline goes before the hit, so that no wall stops the ball.
        yard.Outline.Object.DestroyNow();
        INumberTable table = BallPhysicsConstantsTBL.Inst;
        float[] constants = [0.999969482421875f, 0.3f, 0.92f, 1.35f, 1.15f, 1.3f, 6];
        // The constants must be in the table before the ball is hit, because the flight is
        // calculated from them.
        for (int i = 0; i < constants.Length; i++) table.Try(i, constants[i]);
        try
        {
            Assert.True(yard.Manager.MakeHitBall(new(0, 1, 0.5f), 30, -10, 400));
            var ball = yard.Ball;
            var first = ball.GetBallBounceItem(0);
            Assert.Equal(46.724f, first.Velocity, 0.05f);
            Assert.Equal(2.3815f, first.Max_Height_Time, 0.005f);
            Assert.Equal(28.82f, ball.GetPosition(2.3815f).Y, 0.05f);
            Assert.Equal(4.8045f, first.EndTime, 0.005f);
            Near(new(-20.78f, 0.02f, 118.32f), ball.GetImpactPosition(0), 0.3f);
            Assert.Equal(34.06f, first.ImpactLHDegree, 0.1f);
            Assert.Equal(5, ball.BallBounce_Array.Count(static item => item.IsUse));
            Assert.Equal(13.683f, ball.LiveTime, 0.03f);
            Near(new(-23.96f, 0.04f, 136.38f), ball.GetPosition(ball.LiveTime), 0.4f);
            // A ball rolls for the same time, however fast it is.
            Assert.Equal(6.8966f, ball.GetBallRollItem(0).ImpactTime, 0.001f);
        }
        finally { BallPhysicsConstantsTBL.Inst.Initialize(); }
    }
}
