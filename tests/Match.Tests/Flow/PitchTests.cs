/*
 * Checks how a pitch is chosen, aimed, called, flown and caught, and how runners steal or are held
 * meanwhile. Some tests write a situation into GameInfo and call a single method; others step the
 * host with Until and look at what the match has made of it. xUnit creates the class anew for each
 * test, so counts, runners and pitches set on the match don't reach the next one. Where the game
 * decides by chance, a test repeats the call and checks a rule that must hold every time.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Vell.Mechanism;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Tests;

/// <summary>The rules by which a pitch is aimed, judged and caught.</summary>
public sealed class PitchTests : MatchTest
{
    readonly GameManager match;
    GameInfo Info => match.gameInfo;

    public PitchTests()
    {
        TestTables.Load();
        // Only the match is kept of the WatchedMatch, so the tests here step the host themselves.
        match = new WatchedMatch(host, 1, 3103, 3203, 220001).Match;
        // With the computer on both sides, pitches and swings come about without any command,
        // which the tests that wait for a state depend on.
        match.awayTeam.controlType = match.homeTeam.controlType = ControlType.AI;
        Info.SetMainClient(true);
    }

    /// <summary>
    /// A course is one of the nine areas of the strike zone, or one of the four outside its corners. The computer
    /// has to aim at a point in that area.
    /// </summary>
    [Fact]
    public void The_computer_aims_at_a_point_in_the_chosen_course()
    {
        for (int course = 1; course <= 13; course++)
            for (int i = 0; i < 500; i++)
            {
                // The second argument runs from 0 to 99, five times for each course, so that the
                // whole range is covered and any chance within GetPitchPos is tried repeatedly.
                var aim = MatchUtility.GetPitchPos(course, i % 100);
                // The middle lines of the zone separate the four areas outside. Each of them may reach up to these lines.
                if (course <= 9) Assert.Equal(course, (int)MatchUtility.GetStrikeZoneArea(aim.X, aim.Y));
                else
                {
                    Assert.False(GameUtil.IsStrike(aim));
                    Assert.True(MatchUtility.DistanceFromZone(aim) < 0.2f);
                    Assert.Equal(course, (int)MatchUtility.GetStrikeZoneArea(aim.X, aim.Y));
                }
            }
    }

    [Fact]
    public void A_pitch_that_is_set_by_a_tool_is_thrown_exactly_like_that()
    {
        var (force, pitching) = (match.gameForce.pitchForce, match.gameAct.pitching);
        match.playerMgr.CreatePitcher();
        match.playerMgr.CreateBatter();
        (force.isForcePitch, force.pitchType, force.pitchPosition) = (true, PitchType.Pitch02, new Vector3(0.3f, 0.2f, 0));
        // The forced pitch has to be complete before Start is called.
        match.gameForce.Start();
        for (int i = 0; i < 50; i++)
        {
            // The catcher's lead and the pitch info are where the computer would otherwise make
            // its own choice. Fifty rounds show that none of it gets through: type and aim stay as
            // set, the release is Normal, and Max stands for no mistake.
            pitching.CatcherLead();
            pitching.OnPitchInfo();
            Assert.Equal((pitching.pitcher.playerAttribute.GetPitchTID(PitchType.Pitch02), new Vector2(0.3f, 0.2f), PitchRelease.Normal, CarelessPitchType.Max),
                (Info.pitchTID, Info.pitchPos, Info.pitchRelease, Info.carelessPitch));
        }
    }

    /// <summary>
    /// The zone is half open: a point on its minimum edges is a strike, one on its maximum edges is
    /// not. So a point on a line is never counted on both sides.
    /// </summary>
    [Fact]
    public void The_lower_and_left_edges_belong_to_the_zone()
    {
        var zone = MatchUtility.strikeZoneSize;
        Assert.True(GameUtil.IsStrike(new Vector2(zone.xMin, zone.yMin)));
        Assert.True(MatchUtility.IsLinePitch(zone.xMin, zone.yMin));
        // The other coordinate is taken from the center, so that only the edge in question can
        // decide the call.
        Assert.False(GameUtil.IsStrike(new Vector2(zone.xMax, zone.center.Y)));
        Assert.False(GameUtil.IsStrike(new Vector2(zone.center.X, zone.yMax)));
        Assert.False(MatchUtility.IsLinePitch(zone.center.X, zone.center.Y));
    }

    /// <param name="first">Whether there is a runner on first base.</param>
    [Theory]
    [InlineData(0, 0, false, false, true, HitResult.Strike)]
    [InlineData(0, 2, false, false, true, HitResult.StrikeOut)]
    [InlineData(0, 2, false, false, false, HitResult.Ball)]
    [InlineData(3, 2, false, false, false, HitResult.Balls)]
    [InlineData(3, 1, true, false, false, HitResult.Strike)]
    [InlineData(0, 2, true, true, false, HitResult.NotOut)]
    [InlineData(0, 2, true, true, false, HitResult.StrikeOut, true, 1)]
    [InlineData(0, 2, true, true, false, HitResult.NotOut, true, 2)]
    public void A_pitch_that_isn_t_hit_is_called_correctly(int balls, int strikes, bool swing, bool wild, bool inZone, HitResult expected, bool first = false, int outs = 0)
    {
        // The last three rows show the dropped third strike. With two strikes, a swing and a wild
        // pitch, the batter may run (NotOut) if first base is empty. With a runner on first and
        // one out he is out, and with two outs he may run again.
        Info.SetBallCount(balls);
        Info.SetStrikeCount(strikes);
        Info.SetOutCount(outs);
        Info.SetSwing(swing);
        // Max means that the pitch was no mistake, so only the rows with wild give the catcher a
        // ball that he can't hold.
        Info.SetPitchInfo(new PitchInfo { carelessPitch = wild ? CarelessPitchType.WildPitch : CarelessPitchType.Max });
        if (first) match.playerMgr.CreateRunner(ePP_RUNNER_1B, match.attackTeam.batters[3]!.cardTID);
        // The origin lies on the ground below the zone and serves as a pitch outside it.
        Assert.Equal(expected, GameAct.CalcNonHitResult(Info, inZone ? MatchUtility.strikeZoneSize.center : Vector2.Zero));
    }

    /// <summary>
    /// The same foul gives BuntOut only with two strikes and a bunt. With one strike the bunt is a
    /// plain Foul, and with two strikes so is a swing.
    /// </summary>
    [Theory]
    [InlineData(1, true, HitResult.Foul)]
    [InlineData(2, true, HitResult.BuntOut)]
    [InlineData(2, false, HitResult.Foul)]
    public void A_foul_is_a_third_strike_only_if_it_was_a_bunt(int strikes, bool isBunt, HitResult expected)
    {
        Info.SetStrikeCount(strikes);
        Info.SetBuntReady(isBunt);
        Info.SetFoul(true);
        // The ball has to be hit before CalcHitResult is called, since that judges the physics of
        // the hit ball along with the flags in Info.
        match.ballMgr.OnHit(BallYard.Contact);
        match.ballMgr.MakeHitBall(BallYard.Contact, -10, 70, BallPhysicsUtil.RevertForce(15 * BallPhysicsUtil.cfBallMass));
        Assert.Equal(expected, GameAct.CalcHitResult(Info, match.ballMgr.ballPhysics!));
    }

    /// <summary>
    /// The batter swings at the pitch, it hits him, and the catcher drops it. The batter is awarded first base, and there is no play.
    /// </summary>
    [Fact]
    public void A_third_strike_that_hits_the_batter_is_no_strike()
    {
        // The pitch is changed only once it is on its way, when the match has already made its own
        // choice and can't overwrite these values by choosing again.
        Until(GameStateType.Throw);
        var pitch = Info.pitchInfo;
        pitch.carelessPitch = CarelessPitchType.WildPitch;
        Info.SetPitchInfo(pitch);
        // Two strikes, a swing and a wild pitch with first base empty would give NotOut, as in the
        // table of calls above. Only the hit by pitch may change that.
        Info.SetStrikeCount(2);
        Info.SetSwing(true);
        Info.SetHitByPitch(true);
        // The state is checked at every step, since the match could pass through NotOut and still
        // end in TurnEnd with the right result.
        for (; match.GetGameState() != GameStateType.TurnEnd; host.Step()) Assert.NotEqual(GameStateType.NotOut, match.GetGameState());
        Assert.Equal(HitResult.HitByPitch, Info.hitResult);
    }

    /// <summary>
    /// Only a low pitch can become a wild pitch, and only one far inside can hit the batter. A pitch down the middle by
    /// mistake is always a missed release.
    /// </summary>
    [Fact]
    public void The_aim_decides_which_mistakes_are_possible()
    {
        var pitching = match.gameAct.pitching;
        var seen = new HashSet<CarelessPitchType>();
        // Mistakes come by chance and some are rare, so it takes many pitches to see each kind.
        for (int i = 0; i < 20000; i++)
        {
            // The inside of the plate is at positive x for a left-handed batter and at negative x
            // for a right-handed one.
            float inside = (match.attackTeam.curBatter!.isLeftHand ? 1 : -1) * 0.42f;
            // The remainders by 2 and 3 combine to every mix of inside or middle with low or high
            // within six pitches: 0 is inside and low, 1 middle and high, 2 inside and high, 3
            // middle and low.
            var aim = new Vector2(i % 2 == 0 ? inside : 0, i % 3 == 0 ? 0.3f : 0.8f);
            pitching.SelectPitch(match.defenseTeam.pitcher!.playerAttribute.GetFirstPitchTID(), aim, 1, PitchRelease.Max, PitchVelocity.Normal);
            pitching.OnPitchInfo();
            var pitch = Info.pitchInfo;
            seen.Add(pitch.carelessPitch);
            Assert.InRange(pitch.ballReachTime, 0.38f, 0.75f);
            if (pitch.carelessPitch == CarelessPitchType.HitByPitch) Assert.Equal(inside, aim.X);
            // A missed release is left out, because it can end in a wild pitch from a higher aim
            // too.
            if (pitch.carelessPitch == CarelessPitchType.WildPitch && pitch.pitchRelease != PitchRelease.Miss) Assert.Equal(0.3f, aim.Y);
            if (pitch.carelessPitch == CarelessPitchType.CenterPitch) Assert.Equal((PitchRelease.Miss, MatchUtility.strikeZoneSize.center), (pitch.pitchRelease, pitch.pitchPos));
        }
        // The checks above only apply when a mistake occurs. Four different values, with Max for a
        // good pitch among them, show that they weren't passed over.
        Assert.Equal(4, seen.Count);
    }

    /// <summary>
    /// From either hand, the pitch arrives where it was aimed. The mark that shows the batter its break has to be on the correct side.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_curve_breaks_away_from_the_arm_that_throws_it(bool isLeft)
    {
        const int curve = 105;
        var (team, aim) = (match.defenseTeam, new Vector2(0.1f, 0.7f));
        // The pitcher is replaced before the match goes on, by the first man who throws with the
        // wanted arm and has the curve among his pitches. GetPitchTypeByID gives Max for a pitch
        // that he doesn't have, and First throws if nobody fits.
        team.defender[PlayerPosition.P] = team.pitchers.First(man =>
            MatchUtility.IsLeftHand(true, (PlayerHand)man!.playerBase.playerHand) == isLeft && man.playerAttribute.GetPitchTypeByID(curve) != PitchType.Max)!;
        Until(GameStateType.ThrowStart);
        // ThrowStart is late enough for the match to have chosen its pitch and early enough to
        // change it before the path of the ball is read in Throw.
        var pitch = Info.pitchInfo;
        (pitch.pitchTID, pitch.pitchPos, pitch.carelessPitch, pitch.ballMovement) = (curve, aim, CarelessPitchType.Max, 1);
        Info.SetPitchInfo(pitch);
        Until(GameStateType.Throw);
        // Multiplying x by the arm mirrors the left-hander's pitch, so both rows can expect the
        // same signed numbers.
        var (ball, arm) = (match.ballMgr, isLeft ? 1 : -1);
        // The plate is at z = 0, and PartTo(0) gives the part of the path where the ball gets
        // there. The straight line is compared at the z of the middle point: if the hand were at
        // 16 and the middle at 8, that would be (16 - 8) / 16 = 0.5 of the way.
        Vector3 hand = ball.splineBall!.FindPosition(0), middle = ball.splineBall.FindPosition(0.5f), plate = ball.splineBall.FindPosition(ball.PartTo(0));
        Assert.Equal(0, Vector2.Distance(aim, new(plate.X, plate.Y)), 0.03f);
        // The distance between the middle of the path and a straight line.
        Assert.Equal(0.047f, (middle - Vector3.Lerp(hand, plate, (hand.Z - middle.Z) / hand.Z)).X * arm, 0.003f);
        // The mark has to start on the side of the throwing arm, from where the ball curves
        // towards the aim.
        Assert.True((Info.pitchIndicatorStartPos.X - aim.X) * arm > 0);
    }

    /// <summary>
    /// Steps the host until the match is in the given state, and returns at once if it already is.
    /// To wait for the next pitch, a caller has to leave Throw first. There is no limit of steps,
    /// so the state must be one that the match will reach.
    /// </summary>
    void Until(GameStateType state)
    {
        while (match.GetGameState() != state) host.Step();
    }

    [Theory]
    [InlineData(0, 0.9f, 5, 5)]
    [InlineData(0.3f, 1.2f, 1, 1)]
    [InlineData(0.5f, 0.9f, 4, 13)]
    [InlineData(-0.5f, 0.2f, 9, 22)]
    [InlineData(0, -0.1f, 8, 21)]
    public void The_catcher_reaches_every_pitch(float x, float y, int inside, int reached)
    {
        // A fixed zone makes the expected numbers independent of the one in use. A pitch at (0.3,
        // 1.2) gives 1 in both results, while one further out at (0.5, 0.9) gives 4 in the first
        // and 13 in the second.
        Engine.INFO_CONTAINER.StrikeZoneSize = new ZoneRect(-0.25f, 0.5f, 0.5f, 0.6f);
        AIFunc.GetCatcherCatchMotion(new Vector2(x, y), out int motion, out int motionEx, out _, out _);
        Assert.Equal((inside, reached), (motion, motionEx));
    }

    [Fact]
    public void The_catchers_mitt_is_where_the_pitch_arrives()
    {
        for (int caught = 0; caught < 12;)
        {
            Until(GameStateType.Throw);
            while (match.GetGameState() == GameStateType.Throw) host.Step();
            // Pitches that were hit or that hit the batter never get to the mitt. They don't count
            // towards the twelve, and the loop waits for the next throw.
            if (match.GetGameState() != GameStateType.ThrowEnd || Info.isHitByPitch) continue;
            caught++;
            var (mitt, ball) = (Engine.GetDPlayer(ePP_C)!.GlovePos, match.ballMgr);
            // The ball is taken at the depth of the mitt and not at the plate, since its path goes
            // on behind the plate to the catcher.
            Assert.InRange(Vector3.Distance(mitt, ball.splineBall!.FindPosition(ball.PartTo(mitt.Z))), 0, 0.15f);
        }
    }

    /// <summary>A runner can't steal if the next base is taken and the runner there stays.</summary>
    [Fact]
    public void Nobody_steals_a_base_if_the_runner_there_stays()
    {
        for (int i = 0; i < 3; i++) match.playerMgr.CreateRunner(ePP_RUNNER_1B + i, match.attackTeam.batters[3 + i]!.cardTID);
        var steal = match.gameAct.steal;
        (steal.isSteal1Bto2B, steal.isDelayedSteal2Bto3B, steal.isSteal3BtoHB) = (true, true, true);
        steal.OnVerifyStealState();
        // With the bases loaded, everybody may go because the man on third goes too. A plain steal
        // is 1 and a delayed one 2.
        Assert.Equal((1, 2, 1), (steal.runner1BStealType, steal.runner2BStealType, steal.runner3BStealType));
        // If the man on third stays, the man on second has nowhere to go, and so neither has the
        // man on first. The second call also has to clear the types left by the first.
        steal.isSteal3BtoHB = false;
        steal.OnVerifyStealState();
        Assert.Equal((0, 0, 0), (steal.runner1BStealType, steal.runner2BStealType, steal.runner3BStealType));
    }

    [Theory]
    [InlineData(ePP_RUNNER_1B)]
    [InlineData(ePP_RUNNER_2B)]
    [InlineData(ePP_RUNNER_3B)]
    public void Stealing_runners_start_after_the_same_delay_from_every_base(E_PLAYER_POSITION role)
    {
        match.playerMgr.CreateRunner(role, match.attackTeam.batters[3]!.cardTID);
        // The usual delay is the default from the table plus what the runner's own attributes add.
        // The same batter runs in every row, so only the base differs.
        float usual = DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.Steal_DelayTime) + Engine.GetActor(role)!.actorAttrib.GetAttrib(ActorAttributeType.R_AddStat_Steal_DelayTime);
        // The delay varies by chance, so it is drawn fifty times and may lie up to 31 percent off:
        // for a usual delay of 1, between 0.69 and 1.31.
        for (int i = 0; i < 50; i++) Assert.InRange(match.gameAct.steal.CalcStealDelayTime(role), 0.69f * usual, 1.31f * usual);
    }

    [Theory]
    [InlineData("", BaseType.Max)]
    [InlineData("1", BaseType.Base_1)]
    [InlineData("12", BaseType.Base_2)]
    [InlineData("13", BaseType.Base_1)]
    [InlineData("23", BaseType.Max)]
    public void The_computer_picks_off_the_last_free_runner(string bases, BaseType expected)
    {
        // Each digit is a base: '1' puts batters[3] on first and '3' puts batters[5] on third. An
        // empty text leaves the bases empty.
        foreach (char on in bases) match.playerMgr.CreateRunner(ePP_BATTER + (on - '0'), match.attackTeam.batters[on - '0' + 2]!.cardTID);
        // A runner on first or second is a target if the base ahead of him is empty. With "12"
        // that is only the man on second, with "13" the man on first, and with "23" nobody, as
        // third is taken and the man there isn't picked.
        Assert.Equal(expected, match.gameAct.hold.FindRunnerHoldTarget(out _));
        // The same runners are tried again with two outs and a full count, where no row may give a
        // target any more.
        Info.SetOutCount(2);
        Info.SetBallCount(3);
        Info.SetStrikeCount(2);
        Assert.Equal(BaseType.Max, match.gameAct.hold.FindRunnerHoldTarget(out _));
    }
}
