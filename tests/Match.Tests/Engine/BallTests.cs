/*
 * Checks how a ball flies, bounces, is judged and is drawn, without opening a window. Park builds
 * a yard on a headless host and collects the reports that the ball's manager sends. A test hits a
 * ball through it, then either asks the ball about its path at once or steps the manager until the
 * end is reported. Other tests let the manager build pitch paths and sample them, or run random
 * hits in each of the named parks.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>A ballpark without a window, which records what the ball reports.</summary>
sealed class Park
{
    public readonly HeadlessHost Host = new();
    public readonly BallYard Yard;
    public readonly List<ObjectReportType> Reports = [];
    public BallManager Manager => Yard.Manager;
    public BallPhysics Ball => Yard.Ball;

    public Park(string name = "Saltmarch")
    {
        Kinds.Register(typeof(BallPhysics).Assembly);
        Yard = new BallYard(name);
        // The callback is bound to this one list, so the list has to be emptied in place and not
        // replaced.
        Manager.SetReportCallBack(Reports.Add);
    }

    public bool Hit(float speed, float up, float side)
    {
        // Cleared before the hit, so that reports sent during the hit itself are kept and those of
        // an earlier ball are gone.
        Reports.Clear();
        return Yard.Hit(speed, up, side);
    }
}

public class BallTests
{
    public static readonly string[] Parks = ["Quillport", "Orrinvale", "Saltmarch", "Moonwick", "Tarnholm"];

    /// <summary>The ball is drawn with a streak behind it, which must not be three times as long on a slow machine.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(30)]
    [InlineData(12)]
    public void The_streak_behind_the_ball_has_the_same_length_at_any_frame_rate(int rate)
    {
        var host = new HeadlessHost();
        var ball = new SceneObject("ball");
        var streak = ball.Add<BallTrail>();
        // The bound is inclusive: rate + 1 frames take the ball from 0 to exactly 40 m. At 12
        // frames per second it moves 3.33 m per frame.
        for (int i = 0; i <= rate; i++)
        {
            ball.Position = new Vector3(0, 0, 40f * i / rate);
            host.Frame(1.0 / rate);
        }
        Assert.Equal(24, streak.Places.Length);
        Assert.Equal(40, streak.Places[0].Z, 0.01f);
        // 24 places have 23 gaps, each worth 1/60 s at 40 m/s: 40 - 15.33 = 24.67 m. At 30 or 12
        // frames per second, this only holds if places between two frames are filled in.
        Assert.Equal(40 - 23 * 40 / 60f, streak.Places[^1].Z, 0.01f);
    }

    [Theory]
    [InlineData(45, 28, 116, 128)]
    [InlineData(35, 28, 74, 90)]
    [InlineData(40, 25, 92, 108)]
    [InlineData(40, 35, 94, 112)]
    public void Flies_carry_as_far_as_real_ones(float speed, float angle, float from, float to)
    {
        var park = new Park();
        Assert.True(park.Hit(speed, angle, 0));
        Assert.InRange(park.Yard.Carry, from, to);
    }

    [Fact]
    public void A_fly_reports_its_impact_once_and_its_end_last()
    {
        var park = new Park();
        park.Hit(30, 40, 10);
        // The limit of 2000 steps is about 33 s of flight, so a ball that never ends fails the
        // comparison below and doesn't hang the test.
        for (int i = 0; i < 2000 && !park.Reports.Contains(ObjectReportType.BallEnd); i++) park.Manager.FixedUpdate(1 / 60f);
        Assert.Equal([ObjectReportType.BallInfieldFlyJudgeTiming, ObjectReportType.BallImpact, ObjectReportType.BallEnd], park.Reports);
        // A time after the end gives the final place, and a time before the start gives zero.
        Assert.Equal(park.Ball.GetPosition(1000), park.Manager.GetBallPos());
        Assert.Equal(Vector3.Zero, park.Ball.GetPosition(-1));
    }

    [Fact]
    public void Over_the_fence_is_a_home_run_when_fair_and_nothing_when_foul()
    {
        var park = new Park();
        park.Hit(50, 30, 0);
        Assert.True(park.Ball.GetOverFenceTime() > 0);
        for (int i = 0; i < 2000 && !park.Reports.Contains(ObjectReportType.BallEnd); i++) park.Manager.FixedUpdate(1 / 60f);
        Assert.Single(park.Reports, r => r == ObjectReportType.BallDead);

        park.Hit(50, 30, 52);
        Assert.True(Vell.BallUtility.CheckFoulBall(park.Ball, -1));
        Assert.Equal(-1, park.Ball.GetOverFenceTime());
        for (int i = 0; i < 2000 && !park.Reports.Contains(ObjectReportType.BallEnd); i++) park.Manager.FixedUpdate(1 / 60f);
        Assert.DoesNotContain(ObjectReportType.BallDead, park.Reports);
    }

    [Theory]
    [InlineData(45, -15, 45.3f, true)]
    [InlineData(45, -15, 46, true)]
    [InlineData(30, 30, 45.3f, true)]
    public void A_ball_past_first_base_is_judged_where_it_comes_down(float speed, float up, float side, bool isFoul)
    {
        var park = new Park();
        park.Hit(speed, up, side);
        Assert.Equal(isFoul, Vell.BallUtility.CheckFoulBall(park.Ball, -1));
        // Being judged foul isn't enough: some bounce in use must also lie outside fair ground and
        // more than 35 m from the origin, which is beyond first base at about 27.4 m.
        Assert.Contains(park.Ball.BallBounce_Array, static item => item.IsUse && item.ImpactPos is var place && place.Length() > 35 && !Vell.BallUtility.IsFair(place));
    }

    /// <summary>A line drive that bounced off the wall beside the dugout used to count as a hit.</summary>
    [Theory]
    [InlineData(35, 5, 90)]
    [InlineData(30, 5, 84)]
    public void A_ball_that_bounces_back_from_a_wall_in_foul_territory_is_foul(float speed, float up, float side)
    {
        var park = new Park();
        park.Hit(speed, up, side);
        // The ball comes to rest in fair ground, so a judgement by its last place alone would be
        // wrong here.
        Assert.True(Vell.BallUtility.IsFair(park.Ball.GetPosition(park.Ball.LiveTime)));
        Assert.True(Vell.BallUtility.CheckFoulBall(park.Ball, -1));
    }

    [Fact]
    public void A_ball_hit_straight_into_the_ground_is_launched_higher_until_it_flies()
    {
        var park = new Park();
        Assert.True(park.Hit(30, -89.9f, 0));
        Assert.True(park.Ball.IsActive);
        // A force that isn't a number must end the flight of the last ball and start no other.
        using (Log.Capture(out _)) Assert.False(park.Manager.MakeHitBall(Vector3.UnitY, 0, 0, float.NaN));
        Assert.False(park.Ball.IsActive);
    }

    /// <summary>If this time weren't a number, the fielders would have no place to run to.</summary>
    [Fact]
    public void A_rolling_ball_has_a_valid_time_for_each_part_of_its_path()
    {
        // The fixed seed repeats the same hits in each run, so the number in the failure message
        // identifies one of them.
        var (park, chance) = (new Park(), new Chance(2));
        for (int i = 0; i < 200; i++)
        {
            Assert.True(park.Hit(chance.Range(8f, 40f), chance.Range(-20f, 60f), chance.Range(-40f, 40f)));
            foreach (var roll in park.Ball.BallRoll_Array)
                if (roll.IsUse) Assert.True(float.IsFinite(roll.Calc_Distance_Time(roll.Calc_Impact_Distance())), $"hit {i}");
        }
    }

    [Fact]
    public void Random_hits_stay_in_the_park()
    {
        foreach (var name in Parks)
        {
            _ = new Park(name);
            var check = new FlightCheck(name, 7);
            for (int i = 0; i < 300; i++) Assert.Null(check.Random());
        }
    }

    [Fact]
    public void Every_kind_of_pitch_reaches_its_target_on_a_path_of_its_own()
    {
        var park = new Park();
        var shapes = new HashSet<(int, int)>();
        foreach (var data in BallDataTBL.Inst.ballList)
            foreach (float ratio in (float[])[0, 0.5f, 1])
                foreach (var hand in (Vector3[])[new(0, 1.7f, 16.5f), new(0.7f, 1.2f, 16.6f), new(-0.6f, 1.95f, 16.8f)])
                    foreach (var end in (Vector3[])[new(0, 0.72f, 0), new(0.3f, 0.4f, 0), new(-0.35f, 1.1f, 0), new(0.1f, 0.05f, 0)])
                    {
                        var way = park.Manager.BuildSplinePoint(data, ratio, hand, end, false)!;
                        Assert.True(Vector3.Distance(hand, way.FindPosition(0)) < 0.001f);
                        // Walks along the path in small steps until it reaches the plate at Z = 0.
                        // A path that stayed in front of the plate would keep this loop running.
                        float f = 0;
                        while (way.FindPosition(f).Z > 0) f += 0.0005f;
                        var plate = way.FindPosition(f);
                        Assert.True(Vector2.Distance(new(plate.X, plate.Y), new(end.X, end.Y)) < 0.06f, $"{data.dataName} at {ratio} misses {end} by {plate - end}");
                        // Of the 36 combinations for a pitch, only one passes: ratio 1, the first
                        // hand and the first end. So each pitch adds one shape.
                        if (ratio != 1 || hand.X != 0 || end.X != 0) continue;
                        // The shape that a batter sees: the distance between the middle of the path and a straight line.
                        var middle = way.FindPosition(0.5f) - Vector3.Lerp(hand, end, (hand.Z - way.FindPosition(0.5f).Z) / hand.Z);
                        // Rounds to cells of 2 cm: 0.10 m becomes 5 and 0.12 m becomes 6. Two
                        // pitches in the same cell would make the set smaller than the list.
                        shapes.Add(((int)MathF.Round(middle.X * 50), (int)MathF.Round(middle.Y * 50)));
                    }
        Assert.Equal(BallDataTBL.Inst.ballList.Count, shapes.Count);
    }

    [Theory]
    [InlineData(0, -18)]
    [InlineData(18, 0)]
    public void A_pitch_of_the_editors_can_fly_from_the_plate_to_any_place(float x, float z)
    {
        var (hand, end) = (new Vector3(0, 1.7f, 0), new Vector3(x, 0.8f, z));
        var way = new Park().Manager.BuildSplinePoint_Tool(BallDataTBL.Inst.ballList[0], 0.5f, hand, end, new Spline())!;
        Assert.Equal(0, Vector3.Distance(hand, way.FindPosition(0)), 1e-3f);
        // These paths start at Z = 0, so the search for a crossing of the plate can't be used. The
        // nearest of 1000 samples counts instead.
        Assert.InRange(Enumerable.Range(0, 1000).Min(part => Vector3.Distance(end, way.FindPosition(part / 1000f))), 0, 0.25f);
    }
}
