using System.Numerics;
using Ballclub.Match;

namespace Ballclub.Tests;

/// <summary>The results of swings and bunts.</summary>
public sealed class SwingTests : MatchTest
{
    readonly GameManager match;
    GameInfo Info => match.gameInfo;
    GameAct.Batting Batting => match.gameAct.batting;

    public SwingTests()
    {
        TestTables.Load();
        match = new WatchedMatch(host, 1, 3103, 3203, 220001).Match;
        match.playerMgr.CreatePitcher();
        match.playerMgr.CreateBatter();
    }

    /// <summary>Swings at a fastball down the middle. The bat meets the ball when it is so many metres before the plate.</summary>
    /// <param name="ago">Seconds between the press and the moment at which the match hears of it.</param>
    /// <param name="height">The height of the pitch above the plate, if it isn't down the middle.</param>
    HitInfo Swing(float depth, float up = 0, float ago = 0, float? height = null)
    {
        Info.ResetResult();
        Batting.CalcPredictionSize();
        var middle = MatchUtility.strikeZoneSize.center;
        middle.Y = height ?? middle.Y;
        int pitch = match.defenseTeam.pitcher!.playerAttribute.GetFirstPitchTID();
        Info.SetPitchInfo(new PitchInfo { pitchTID = pitch, pitchPos = middle, ballReachTime = 0.45f, pitchRelease = PitchRelease.Good, carelessPitch = CarelessPitchType.Max });
        var spline = match.ballMgr.BuildSplinePoint(BallDataTBL.GetBallData(pitch, true)!, 0.5f, new Vector3(-0.5f, 1.75f, 17), new Vector3(middle, 0), true)!;
        float time = 0;
        while (spline.FindPosition((time + GameGlobal.Inst.swingHitTiming) / Info.ballReachTime).Z > depth) time += 0.0002f;
        match.ballMgr.UpdateBallLocation(time + ago, Info.ballReachTime);
        var ball = match.ballMgr.PitchAt((time + GameGlobal.Inst.swingHitTiming) / Info.ballReachTime);
        Batting.SetHitIndicatorPos(new Vector2(ball.X, ball.Y - up));
        Batting.OnSwing(match.ballMgr, ago);
        return Info.hitInfo;
    }

    /// <summary>
    /// Early swings pull the ball to the batter's own side, and late ones push it to the other. If a swing is much too early or
    /// late, the ball can't stay fair.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_later_swing_goes_to_the_opposite_field(bool leftHanded)
    {
        var team = match.attackTeam;
        int order = Array.FindIndex(team.batters, 0, 9, batter => MatchUtility.IsLeftHand(false, (PlayerHand)batter!.playerBase.playerHand) == leftHanded && !batter.IsSwitchBatter());
        team.SetBattingOrder(order);
        match.playerMgr.CreateBatter();
        float before = float.NegativeInfinity;
        foreach (float depth in (float[])[1.2f, 0.9f, 0.3f, 0, -0.6f])
        {
            var hit = Swing(depth);
            Assert.True(hit.active);
            float away = leftHanded ? -hit.LRValue : hit.LRValue;
            Assert.True(away > before);
            before = away;
        }
        Assert.InRange(Swing(0.4f).LRValue, -6, 6);
        foreach (float outside in (float[])[2.2f, -1.3f])
            for (int i = 0; i < 20; i++)
            {
                var hit = Swing(outside);
                if (hit.active) Assert.True(Info.isFoul);
            }
        Assert.False(Swing(6).active);
        // Long frames don't matter, since the moment of the press counts.
        Assert.Equal(Swing(0.65f).hitTiming, Swing(0.65f, ago: 0.06f).hitTiming, 0.01f);
    }

    [Fact]
    public void A_bat_below_the_ball_lifts_it_and_one_beside_it_misses()
    {
        Assert.InRange(Swing(0.65f, 0.055f).LHValue, 10, 25);
        Assert.True(Swing(0.65f, 0.1f).LHValue > 25);
        Assert.True(Swing(0.65f).LHValue < 0);
        Assert.False(Swing(0.65f, 0.4f).active);
    }

    /// <summary>The lowest pitches are already on the ground behind the plate, where a late swing may still touch them.</summary>
    [Fact]
    public void No_ball_is_hit_below_the_ground()
    {
        var hit = Swing(-1.3f, height: 0.1f);
        Assert.True(hit is { active: true, hitPos.Y: > 0 });
        Assert.Equal(hit.hitPos, match.ballMgr.ballPhysics!.StartPos);
        Assert.Equal(hit.LHValue, match.ballMgr.ballPhysics.LHDegree);
    }

    /// <summary>Both ends of the bat are weaker. For a left-handed batter, they are reversed.</summary>
    [Theory]
    [InlineData(0.075f, -0.06f, false, 0.525f, 0.455f)]
    [InlineData(0.02f, 0.06f, false, 0.63f, 0.56f)]
    [InlineData(0.025f, 0.02f, true, 0.87875f, 0.8325f)]
    public void Force_is_lost_away_from_the_middle_of_the_bat(float x, float y, bool inSpot, float right, float left)
    {
        var loss = new GameAct.Batting.HitPointLoss(0.9f, 0.8f, 0.85f, 0.6f, 0.5f, 0.55f);
        float Scale(bool leftHanded) => GameAct.Batting.HitPointScale(new Vector2(x, y), new Vector2(0.1f, 0.08f), new Vector2(0.2f, 0.16f), inSpot, leftHanded, loss);
        Assert.Equal(right, Scale(false), 4);
        Assert.Equal(left, Scale(true), 4);
    }

    [Fact]
    public void A_swing_that_is_set_by_a_tool_has_exactly_this_result()
    {
        var force = match.gameForce.hitForce;
        (force.isForceHit, force.hitPosition, force.LHValue, force.LRValue, force.hitForce) = (true, new Vector3(0, 1, 0.5f), 31, -20, 250);
        Assert.False(Swing(6).active);
        match.gameForce.Start();
        var hit = Swing(6);
        Assert.Equal((true, force.hitPosition, 31, -20, 250), (hit.active, hit.hitPos, hit.LHValue, hit.LRValue, hit.hitForce));
        force.Reset();
        Assert.True(Swing(0.65f).active);
        force.isHitMiss = true;
        Assert.False(Swing(0.65f).active);
        Assert.False(Batting.CalcHitInfoByBunt(match.attackTeam.curBatter!, new Vector3(0, 1, 0)).active);
    }

    [Fact]
    public void Bunts_stay_in_the_infield()
    {
        var ball = match.ballMgr;
        int fouls = 0;
        for (int i = 0; i < 300; i++)
        {
            var hit = Batting.CalcHitInfoByBunt(match.attackTeam.curBatter!, new Vector3(0, i % 2 == 0 ? 0.6f : 1, 0));
            ball.MakeHitBall(hit.hitPos, hit.LHValue, hit.LRValue, hit.hitForce);
            if (Vell.BallUtility.CheckFoulBall(ball.ballPhysics, -1)) fouls++;
            else Assert.InRange(ball.ballPhysics!.GetPosition(ball.ballPhysics.LiveTime).Length(), 1, 38);
        }
        Assert.InRange(fouls, 30, 150);
    }
}
