/*
 * Checks how a fielder judges a ball, moves along his timeline and is chosen to take the ball.
 * Fielder builds a player with fixed speeds, so that expected times can be worked out by hand, and
 * Dressed adds the animation that tests of motions need. A test of the timeline plans acts with
 * the Add methods or with CatchAct, and Play or Update then carries them out at rising times. For
 * the choice of the taker, Candidate describes one man's chance and Taker returns the role that
 * the catch manager picks. The constructor initializes tables and engine first, because both kinds
 * of test use the engine's managers.
 */
using System.Numerics;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;
using static Ballclub.DEFENSE_DIRECTION;

namespace Ballclub.Tests;

public sealed class FielderTests : MatchTest
{
    /// <summary>
    /// The direction in which a fielder looks towards home plate, which lies at the origin, with
    /// the field along positive z.
    /// </summary>
    static readonly Vector3 home = -Vector3.UnitZ;

    public FielderTests()
    {
        AppTables.Initialize();
        Engine.Initialize();
    }

    /// <summary>A fielder with average values, independent of the tables.</summary>
    static DPlayer Fielder(E_PLAYER_POSITION role, Vector3 place, bool isLeftHand = false)
    {
        var actor = new Actor();
        actor.SetPlayerPosition((int)role);
        actor.SetPlayerDefault(new SceneObject(role.ToString()) { Position = place }, (int)PlayerPitcherHand.R_Over, true, isLeftHand, 1, 1, 1);
        actor.SetDefenseAI();
        // The defence player is read only after SetDefenseAI. His speeds are then overwritten: 1
        // to 5 m/s for safe runs and 1.5 to 8 for tough ones, with full speed reached at 10 m.
        var player = actor.dPlayer!;
        (player.Safe_Zone_Start_Speed, player.Safe_Zone_Speed, player.Tough_Zone_Start_Speed, player.Tough_Zone_Speed) = (1, 5, 1.5f, 8);
        (player.Dynamic_Zone_Start_Speed, player.Dynamic_Zone_Speed, player.Full_Speed_Reach_Dist) = (1.75f, 8.5f, 10);
        return player;
    }

    /// <summary>
    /// The speed grows with the length of the run up to Full_Speed_Reach_Dist and applies to the
    /// whole run. For 5 m a safe run has 1 + (5 - 1) * 0.5 = 3 m/s and takes 1.6667 s, while 20 m
    /// at the full 5 m/s take 4 s. A hustle has 7.5 m/s at each of these lengths. The catcher needs
    /// 0.15 s more.
    /// </summary>
    [Theory]
    [InlineData(5, 1.6667f, 1.0526f, 0.6667f)]
    [InlineData(10, 2, 1.25f, 1.3333f)]
    [InlineData(20, 4, 2.5f, 2.6667f)]
    public void Longer_runs_are_faster_and_pitcher_and_catcher_start_late(float metres, float safe, float tough, float hustle)
    {
        var target = new Vector3(metres, 0, 40);
        foreach (var (role, late) in new[] { (E_PLAYER_POSITION.ePP_SS, 0f), (E_PLAYER_POSITION.ePP_C, 0.15f) })
        {
            var player = Fielder(role, new Vector3(0, 0, 40));
            Assert.Equal(safe + late, player.Catch_Reach_Time(target, HIT_CATCH_SPEED_TYPE.SafeSpeed), 1e-3f);
            Assert.Equal(tough + late, player.Catch_Reach_Time(target, HIT_CATCH_SPEED_TYPE.ToughSpeed), 1e-3f);
            Assert.Equal(hustle + late, player.Catch_Reach_Time(target, HIT_CATCH_SPEED_TYPE.Hustle), 1e-3f);
        }
    }

    /// <summary>
    /// The fielder runs at tough speed to a waiting place, stands there until the ball is at the
    /// wall, judges for 0.5 s and then goes to the rebound at z = 92. From 80 he covers 13.5 m at 8
    /// m/s in 1.6875 s. The last 1.5 m at 2.475 m/s take 0.6061 s, so the result is 3 + 0.5 +
    /// 0.6061 = 4.1061.
    /// </summary>
    [Theory]
    [InlineData(80, 93.5f, 1.6875f, 4.1061f)]
    [InlineData(60, 81.6f, 2.7f, 4.8f)]
    public void A_fielder_waits_before_the_wall_and_then_needs_time_to_judge_the_rebound(float from, float stop, float stopTime, float result)
    {
        var player = Fielder(E_PLAYER_POSITION.ePP_CF, new Vector3(0, 0, from));
        player.Fence_Play_Delay = 1;
        Assert.Equal(result, player.FencePlay_Reach_Time(3, 2.5f, new Vector3(0, 4, 100), new Vector3(0, 0, 92), out var first, out float time, out float delay), 1e-3f);
        Assert.Equal((stop, stopTime, 0.5f), (MathF.Round(first.Z, 3), MathF.Round(time, 4), delay));
    }

    /// <summary>
    /// The delay doesn't shrink gradually with experience: the smallest amount above zero already
    /// removes it.
    /// </summary>
    [Fact]
    public void Only_a_man_who_has_never_been_catcher_throws_late_after_a_steal()
    {
        Assert.True(ActorAttribute.CalcCatcherDelay(0) > 0);
        Assert.Equal(0, ActorAttribute.CalcCatcherDelay(0.01f));
    }

    [Fact]
    public void A_fielder_without_speed_never_arrives_but_has_a_valid_time()
    {
        var player = Fielder(E_PLAYER_POSITION.ePP_SS, new Vector3(0, 0, 40));
        // Both the speed and the distance by which the run is divided are zero here. The time must
        // still be a finite number, since infinity or NaN would spoil later comparisons.
        player.Safe_Zone_Speed = player.Safe_Zone_Start_Speed = player.Full_Speed_Reach_Dist = 0;
        float time = player.Catch_Reach_Time(Vector3.Zero, HIT_CATCH_SPEED_TYPE.SafeSpeed);
        Assert.True(float.IsFinite(time) && time > 100);
    }

    /// <summary>
    /// The run is 10 m along the ground, which takes 2 s at safe and 1.25 s at tough speed. So 2.5
    /// s is neither tough nor dynamic, 1.6 s is tough, and 1.1 s is dynamic. The two flags are
    /// never set together in these cases, and no time at all counts as dynamic.
    /// </summary>
    [Theory]
    [InlineData(2.5f, false, false)]
    [InlineData(1.6f, true, false)]
    [InlineData(1.1f, false, true)]
    [InlineData(0, false, true)]
    public void The_less_time_a_fielder_has_the_harder_the_catch(float time, bool tough, bool dynamic)
    {
        var (from, to) = (new Vector3(0, 0, 40), new Vector3(10, 3, 40));
        var player = Fielder(E_PLAYER_POSITION.ePP_SS, from);
        Assert.Equal((tough, dynamic), (player.IsToughZone(from, to, time), player.IsDynamicZone(from, to, time)));
    }

    /// <summary>
    /// For a man who looks home, positive x is on his left, where a right-hander wears his glove,
    /// so that side is his forehand. A left-hander has the sides swapped. Front and back don't
    /// depend on the hand, and a ball exactly at his place counts as in front.
    /// </summary>
    [Theory]
    [InlineData(1, -0.5f, ForeHand, BackHand)]
    [InlineData(-1, -0.5f, BackHand, ForeHand)]
    [InlineData(1, 1, Back, Back)]
    [InlineData(0, -1, Front, Front)]
    [InlineData(0, 0, Front, Front)]
    public void The_hand_with_the_glove_decides_which_side_is_the_forehand(float x, float z, DEFENSE_DIRECTION right, DEFENSE_DIRECTION left)
    {
        Assert.Equal(right, DPlayerFunc.CalcDirection(home, false, new Vector3(x, 0, z), out _));
        Assert.Equal(left, DPlayerFunc.CalcDirection(home, true, new Vector3(x, 0, z), out _));
    }

    /// <summary>
    /// Positive angles turn to the left. At 35 degrees the glove side is already the forehand,
    /// while the same angle on the other side still counts as front.
    /// </summary>
    [Theory]
    [InlineData(35, false, ForeHand)]
    [InlineData(-35, false, Front)]
    [InlineData(35, true, Front)]
    [InlineData(-35, true, ForeHand)]
    public void A_ball_slightly_to_the_backhand_side_is_caught_in_front(float angle, bool isLeftHand, DEFENSE_DIRECTION expected) =>
        Assert.Equal(expected, DPlayerFunc.CalcDirection_WideForeHand(home, isLeftHand, CalculateUtility.RotateVectorToAngle(home, angle)));

    /// <summary>
    /// The number depends on the role as well as on the path. A run straight away from home plate
    /// gives 32 for the shortstop, 33 for the catcher and 134 for the pitcher, though all stand at
    /// the same place and the same direction is passed in.
    /// </summary>
    [Theory]
    [InlineData(E_PLAYER_POSITION.ePP_SS, 0, 1, 32)]
    [InlineData(E_PLAYER_POSITION.ePP_SS, 1, 0, 33)]
    [InlineData(E_PLAYER_POSITION.ePP_C, 0, 1, 33)]
    [InlineData(E_PLAYER_POSITION.ePP_P, 0, 1, 134)]
    [InlineData(E_PLAYER_POSITION.ePP_P, 1, 0, 131)]
    public void A_fielder_turns_to_the_correct_side_when_he_sets_off(E_PLAYER_POSITION role, float x, float z, int expected)
    {
        var place = new Vector3(0, 0, 18);
        Assert.Equal(expected, DPlayerFunc.GetDirectionalRunType(Fielder(role, place), DEFENSE_RUN_TYPE.Fast, place + new Vector3(x, 0, z) * 10, home));
    }

    /// <summary>
    /// Up to 90 degrees of height the side of the ball decides between 9001 and 9002. Above 90 the
    /// ball is past the point overhead, so the sides change over: -30 gives 9001 at 90 but 9002 at
    /// 91. A ball 70 degrees to either side gives 9003.
    /// </summary>
    [Theory]
    [InlineData(-30, 90, 9001)]
    [InlineData(-30, 91, 9002)]
    [InlineData(30, 90, 9002)]
    [InlineData(30, 91, 9001)]
    [InlineData(70, 90, 9003)]
    [InlineData(-70, 90, 9003)]
    public void The_catcher_turns_to_a_foul_fly(float side, float up, int expected)
    {
        var catcher = Dressed(E_PLAYER_POSITION.ePP_C);
        var plan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
        // The catcher looks for a foul fly, so the shared plan names him as the man for a fly, is
        // marked as ready, and the ball is marked as foul.
        plan.Info!.Setup(catcher, true, Vector3.Zero, 1, 100, HIT_CATCH_SPEED_TYPE.SafeSpeed);
        plan.SetupDone = Engine.INFO_CONTAINER.isFoul = true;
        catcher.SetReady(side, up, 0, false);
        Assert.Equal(expected, catcher.GetParameter("DefenseReadyType"));
        // A ready type other than 0 is used as it is, even with the foul fly still planned.
        catcher.SetReady(side, up, 11, false);
        Assert.Equal(11, catcher.GetParameter("DefenseReadyType"));
    }

    /// <summary>A fielder who can be animated, as he has a body and an animator.</summary>
    static DPlayer Dressed(E_PLAYER_POSITION role)
    {
        var player = Fielder(role, new Vector3(0, 0, 80));
        player.GetActor()!.actorAnim!.Setting(new PlayerAnimation(""));
        return player;
    }

    // --- The timeline

    static void Play(DPlayer player, float from, float to)
    {
        // The tick at the start is left out and the one at the end included. Calls that follow
        // each other, such as 0 to 1 and 1 to 2, therefore run ticks 1 to 60 and 61 to 120 without
        // a gap or a repetition.
        for (int tick = (int)MathF.Round(from * 60) + 1; tick <= (int)MathF.Round(to * 60); tick++) player.Update(tick / 60f, null);
    }

    /// <summary>
    /// At half time he has covered only a third of the 10 m, where an even pace would have brought
    /// him to 85. He makes up for it in the second half and is at his goal exactly after 2 s.
    /// </summary>
    [Fact]
    public void A_run_begins_slowly_and_ends_on_time()
    {
        var player = Fielder(E_PLAYER_POSITION.ePP_CF, new Vector3(0, 0, 80));
        player.AddActMoveAccel(0, 2, new Vector3(0, 0, 80), new Vector3(0, 0, 90));
        player.Update(0.01f, null);
        Assert.Equal(80, player.FootStepPos.Z, 1e-4f);
        Play(player, 0, 1);
        Assert.Equal(83.333f, player.FootStepPos.Z, 1e-2f);
        Play(player, 1, 2);
        Assert.Equal(90, player.FootStepPos.Z, 1e-4f);
    }

    /// <summary>As soon as the fielder had the ball, he used to jump back to the place where he had come near the wall.</summary>
    [Fact]
    public void A_fielder_who_runs_to_a_ball_at_the_wall_stays_there()
    {
        _ = new BallYard("Saltmarch");
        // The wall is found by going outwards in steps of 0.1 m until there is no floor. The goal
        // lies 0.3 m before that point, which is more than one step, so it is still on the field.
        float wall = 100;
        while (Utility.IsFloor(new Vector3(0, 0, wall))) wall += 0.1f;
        var (from, to) = (new Vector3(0, 0, wall - 8), new Vector3(0, 0, wall - 0.3f));
        var player = Dressed(E_PLAYER_POSITION.ePP_CF);
        player.SetPosition(from);
        player.ActiveCheckOutSide(10);
        player.AddActMove(0, 1, from, to);
        // The run ends after 1 s. The other half second shows that the check for the wall doesn't
        // move him afterwards.
        Play(player, 0, 1.5f);
        Assert.Equal(to.Z, player.FootStepPos.Z, 1e-3f);
    }

    /// <summary>
    /// An act begins only when the time is past its start, so nothing happens at exactly 0.5. After
    /// that one motion begins per update, in the order in which they were added. Otherwise the
    /// second trigger would come in the same update as the first.
    /// </summary>
    [Fact]
    public void Motions_that_are_due_together_begin_one_after_the_other()
    {
        var player = Dressed(E_PLAYER_POSITION.ePP_CF);
        player.AddActAnimation(0.5f, "Run", "RunType", 33);
        player.AddActAnimation(0.5f, "RunStop", "RunStopType", 1);
        bool[] Begun() => [.. player.ActList.Select(static a => a.Start)];
        player.Update(0.5f, null);
        Assert.Equal([false, false], Begun());
        player.Update(0.51f, null);
        Assert.Equal([true, false], Begun());
        player.Update(0.52f, null);
        Assert.Equal([true, true], Begun());
    }

    [Fact]
    public void When_the_clock_starts_again_a_planned_turn_comes_earlier_by_the_time_that_has_passed()
    {
        var player = Fielder(E_PLAYER_POSITION.ePP_SS, new Vector3(0, 0, 30));
        player.SetRotation(Quaternion.Identity);
        player.AddActRotation(2.5f, 2.2f, Vector3.Zero, new Vector3(0, 0, -30));
        Play(player, 0, 2);
        // Two seconds are taken off the plan, so a turn due at 2.5 s begins at 0.5 s on the new
        // clock. At 0.4 s he still looks outwards, and by 0.8 s he looks home.
        player.ReCalcCurTime(2);
        Play(player, 0, 0.4f);
        Assert.Equal(1, player.forwardVector().Z, 1e-3f);
        Play(player, 0.4f, 0.8f);
        Assert.Equal(-1, player.forwardVector().Z, 1e-3f);
    }

    /// <summary>The fielder used to swing back to the direction that the older turn alone would have led to.</summary>
    [Fact]
    public void When_two_turns_overlap_the_older_continues_from_where_the_newer_has_ended()
    {
        var player = Fielder(E_PLAYER_POSITION.ePP_1B, new Vector3(0, 0, 30));
        player.SetRotation(Quaternion.Identity);
        player.AddActRotation(0.1f, 1, Vector3.Zero, new Vector3(0, 0, -30), bThrow: true);
        player.AddActRotation(0.1f, 0.3f, Vector3.Zero, new Vector3(0, 0, -30));
        // Both turns begin at 0.1 s. The newer one lasts 0.3 s and is over at 0.4 s, while the
        // older one goes on until 1.1 s. The loop samples that remainder and a little more, and he
        // must look home throughout.
        Play(player, 0, 0.42f);
        for (float time = 0.43f; time < 1.2f; time += 0.1f)
        {
            player.Update(time, null);
            Assert.Equal(-1, player.forwardVector().Z, 1e-2f);
        }
    }

    [Fact]
    public void A_fielder_turns_to_the_ball_in_the_given_time()
    {
        var player = Fielder(E_PLAYER_POSITION.ePP_RF, new Vector3(80, 0, 0));
        // A ball that doesn't fly is at home plate.
        var ball = new SceneObject("ball").Add<BallPhysics>();
        // The turn begins at 0.5 s and lasts 1 s, so 0.6 s gives a tenth of the 90 degrees and 1 s
        // gives half. He starts looking along positive z, and home plate is to his left.
        player.AddActRotationToBall(0.5f, 1);
        foreach (var (time, angle) in new[] { (0.4f, 0), (0.6f, 9), (1, 45), (1.6f, 90), (2, 90) })
        {
            player.Update(time, ball);
            Assert.Equal(angle, CalculateUtility.GetAngleXZ(Vector3.UnitZ, player.forwardVector()), 3f);
        }
    }

    [Fact]
    public void A_fielder_can_walk_to_a_place_while_he_faces_home_plate()
    {
        var player = Dressed(E_PLAYER_POSITION.ePP_CF);
        player.SetRotation(Quaternion.Identity);
        player.AddActCatchWalk(true, new Vector3(10, 0, 80), 0.1f, 5);
        Play(player, 0, 1);
        // He goes along x while he looks along negative z. The animator must therefore get a
        // direction of 90 degrees to one side, at full magnitude.
        Assert.Equal(-1, player.forwardVector().Z, 1e-3f);
        Assert.Equal(1, player.GetParameterFloat("InputMagnitude"));
        Assert.Equal(90, MathF.Abs(player.GetParameterFloat("InputDirection")), 1f);
        Play(player, 1, 9);
        Assert.InRange(Vector3.Distance(player.FootStepPos, new Vector3(10, 0, 80)), 0, 0.5f);
        // A walk of several seconds must not leave a growing list of acts behind.
        Assert.InRange(player.ActList.Count, 1, 4);
        Assert.Equal((0, true), (player.GetParameterFloat("InputMagnitude"), player.GetParameterBool("IsCatchStop")));
    }

    /// <summary>
    /// The time is the end of the owner's way to the base plus a fixed approach time. With no owner
    /// left after the reset it is float.MaxValue, which is later than any real time.
    /// </summary>
    [Fact]
    public void The_time_at_which_a_base_is_covered_is_known()
    {
        var formation = Engine.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER;
        var player = Fielder(E_PLAYER_POSITION.ePP_SS, new Vector3(-5, 0, 30));
        formation.SetBaseOwner(MBaseType.Base2, player);
        formation.AddFormationBehaviour(player, FIELD_FORMATION_BEHAVIOUR.Cover_To_Base, Utility.GetBasePos(MBaseType.Base2), 3);
        Assert.Equal(formation.GetFormationBehaviour(player)!.endTime + DDefine.Approaching_Base_Time, formation.GetOnBaseTime(MBaseType.Base2));
        formation.Reset(true, true);
        Assert.Equal(float.MaxValue, formation.GetOnBaseTime(MBaseType.Base2));
    }

    [Fact]
    public void A_new_plan_cancels_acts_that_have_not_begun_but_never_a_run()
    {
        var player = Dressed(E_PLAYER_POSITION.ePP_CF);
        player.AddActMove(0, 3, new Vector3(0, 0, 80), new Vector3(0, 0, 90));
        player.AddActRotation(1, 0.5f, Vector3.Zero, Vector3.UnitX);
        player.AddActAnimation(2, "Idle");
        // Nothing is cancelled here, as the animation is due at 2 s, before the limit of 2.5 s.
        player.ClearNotStartAct(D_ACT_TYPE.Animation, 2.5f);
        Assert.DoesNotContain(player.ActList, static a => a.End);
        // Without a type and with a limit of -1, the turn and the animation are cancelled. The run
        // stays although no update has started it. Cancelled acts remain in the list with End set.
        player.ClearNotStartAct(D_ACT_TYPE.None, -1);
        Assert.Equal([false, true, true], player.ActList.Select(static a => a.End));
    }

    [Theory]
    [InlineData(5, 3.7f, false)]
    [InlineData(5.2f, 3.7f, true)]
    public void A_fielder_runs_to_a_fly_slows_down_waits_and_calls_if_he_has_time(float time, float callTime, bool calls)
    {
        var player = Dressed(E_PLAYER_POSITION.ePP_CF);
        var ball = new SceneObject("ball").Add<BallPhysics>();
        var plan = new DHitCatchInfo { MotionInfo = new DHitCatchMotionInfo { ParameterValue = 4001, MotionTime = 0.4f }, MoveType = HIT_CATCH_MOVE_TYPE.FLY_ARRIVE_AND_WAIT };
        plan.Setup(player, true, new Vector3(0, 0, 92), time, 200, HIT_CATCH_SPEED_TYPE.SafeSpeed);
        // The result is the time at which he has arrived. He begins to slow down 1 s earlier, at
        // 1.7 s, and the catch motion starts 0.4 s before the ball comes, which is its own length.
        Assert.Equal(2.7f, Engine.DEFENSE_MANAGER.ACT_MANAGER.CatchAct(player, 0, ball, plan, false), 1e-3f);

        // Cancelled motions are left out first. ToDictionary throws if a trigger occurs twice, so
        // each motion may be planned only once.
        var motions = player.ActList.OfType<DActAnimation>().Where(static a => !a.End).ToDictionary(static a => a.Trigger, static a => a.StartTime);
        Assert.Equal(0, motions["Run"]);
        Assert.Equal(1.7f, motions["RunStop"], 1e-3f);
        Assert.Equal(time - 0.4f, motions["HitCatch"], 1e-3f);
        // A call would come at 3.7 s, 1 s after his arrival. With the ball at 5 s the catch motion
        // begins at 4.6, only 0.9 s later, and he stays silent. With 5.2 s there are 1.1 s left
        // and he calls.
        Assert.Equal(calls, motions.TryGetValue("CallPlay", out float call) && MathF.Abs(call - callTime) < 1e-3f);
    }

    /// <summary>A catcher used to be seven metres away a quarter of a second after he had set off.</summary>
    [Fact]
    public void A_fielder_whose_catch_begins_soon_runs_no_faster_than_a_man_can()
    {
        var player = Dressed(E_PLAYER_POSITION.ePP_CF);
        var plan = new DHitCatchInfo { MotionInfo = new DHitCatchMotionInfo { MotionTime = 0.8f }, MoveType = HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP };
        plan.Setup(player, true, new Vector3(0, 0, 87), 1.2f, 200, HIT_CATCH_SPEED_TYPE.ToughSpeed);
        Engine.DEFENSE_MANAGER.ACT_MANAGER.CatchAct(player, 0, new SceneObject("ball").Add<BallPhysics>(), plan, false);
        // The catch motion takes 0.8 of the 1.2 s, which leaves 0.4 s for the run. He covers 4 m
        // in it, or 10 m/s, and the remaining 3 m during the motion, instead of all 7 m at once.
        Play(player, 0, 0.4f);
        Assert.Equal(84, player.FootStepPos.Z, 0.01f);
        Play(player, 0.4f, 1.2f);
        Assert.Equal(87, player.FootStepPos.Z, 0.01f);
    }

    // --- Who takes the ball

    static DHitCatchInfo Candidate(E_PLAYER_POSITION role, float time, Vector3 place, Vector3 catchPos, bool isFly = false)
    {
        var info = new DHitCatchInfo();
        info.Setup(Fielder(role, place), isFly, catchPos, time, 0, HIT_CATCH_SPEED_TYPE.SafeSpeed);
        return info;
    }

    /// <summary>
    /// Gives null if the manager picks nobody, so a test can compare roles without looking into the
    /// plan.
    /// </summary>
    static E_PLAYER_POSITION? Taker(params DHitCatchInfo[] candidates) => Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.Decide_Catch([.. candidates])?.Player?.DefenseRole;

    /// <summary>
    /// The first baseman would have the ball after 1 s. He leaves it to the second baseman as long
    /// as that man needs less than 2 s more: 2.9 s is accepted and 3 s is not. The pitcher with 4 s
    /// is out of the question. The places are equal, so only time and role decide.
    /// </summary>
    [Theory]
    [InlineData(2.9f, E_PLAYER_POSITION.ePP_2B)]
    [InlineData(3, E_PLAYER_POSITION.ePP_1B)]
    public void The_first_baseman_leaves_a_ball_to_a_man_who_needn_t_cover_first(float second, E_PLAYER_POSITION expected)
    {
        (Engine.INFO_CONTAINER.outCount, Engine.INFO_CONTAINER.LRValue) = (2, 25);
        var place = new Vector3(15, 0, 25);
        Assert.Equal(expected, Taker(
            Candidate(E_PLAYER_POSITION.ePP_P, 4, place, place),
            Candidate(E_PLAYER_POSITION.ePP_1B, 1, place, place),
            Candidate(E_PLAYER_POSITION.ePP_2B, second, place, place)));
    }

    /// <summary>
    /// The second baseman would reach the ball only after 8 s and at z = 89, so the first baseman
    /// keeps it with his 2 s.
    /// </summary>
    [Fact]
    public void The_first_baseman_doesn_t_leave_a_ball_to_a_man_who_would_reach_it_in_the_outfield()
    {
        (Engine.INFO_CONTAINER.outCount, Engine.INFO_CONTAINER.LRValue) = (2, 14);
        Assert.Equal(E_PLAYER_POSITION.ePP_1B, Taker(
            Candidate(E_PLAYER_POSITION.ePP_1B, 2, new Vector3(15, 0, 25), new Vector3(12, 0, 35)),
            Candidate(E_PLAYER_POSITION.ePP_2B, 8, new Vector3(12, 0, 40), new Vector3(25, 0, 89))));
    }

    /// <summary>
    /// The pitcher stands 5 m from the fall and the first baseman almost 10 m, yet the infielder is
    /// chosen. The pitcher takes the ball only when he is the sole candidate. Of the two infielders
    /// the nearer one gets it.
    /// </summary>
    [Fact]
    public void A_pop_up_belongs_to_an_infielder_and_not_to_the_pitcher()
    {
        var fall = new Vector3(3, 0, 22);
        var pitcher = Candidate(E_PLAYER_POSITION.ePP_P, 4, new Vector3(0, 0, 18), fall, true);
        Assert.Equal(E_PLAYER_POSITION.ePP_P, Taker(pitcher));
        Assert.Equal(E_PLAYER_POSITION.ePP_1B, Taker(pitcher,
            Candidate(E_PLAYER_POSITION.ePP_1B, 4, new Vector3(12, 0, 26), fall, true), Candidate(E_PLAYER_POSITION.ePP_2B, 4, new Vector3(12, 0, 40), fall, true)));
    }

    /// <summary>
    /// The times are equal and the shortstop is 8 m away against 30 m for the centre fielder, so it
    /// is the role that decides.
    /// </summary>
    [Fact]
    public void A_deep_fly_belongs_to_an_outfielder_even_if_he_is_farther_away()
    {
        var fall = new Vector3(0, 0, 60);
        Assert.Equal(E_PLAYER_POSITION.ePP_CF, Taker(
            Candidate(E_PLAYER_POSITION.ePP_SS, 4, new Vector3(0, 0, 52), fall, true), Candidate(E_PLAYER_POSITION.ePP_CF, 4, new Vector3(0, 0, 90), fall, true)));
    }
}
