/*
 * Puts single actors on the scene without a match and checks how their animations, events and
 * bodies behave. Make builds an actor for a role; a test then sets parameters through AniParamFunc
 * and lets time pass, either with host.Step or by advancing the actor's own animator. Events of
 * the animations end up in told, in the order in which they occur. Engine and AnimEvent are static
 * and shared by all tests, so the constructor sets them up anew before each one. A number has to
 * be set before the trigger that starts the motion using it.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

public sealed class ActorTests : MatchTest
{
    readonly List<AnimatorEvent.Type> told = [];

    public ActorTests()
    {
        Engine.Initialize();
        // Handlers that another test registered would otherwise stay and add to a list that nobody
        // looks at.
        ActorAnimation.AnimEvent.Remove();
        for (var type = AnimatorEvent.Type.ThrowStart; type < AnimatorEvent.Type.Max; type++)
        {
            // A for loop has a single variable for all its passes. Without this copy, each handler
            // would see its last value and report Max.
            var own = type;
            ActorAnimation.AnimEvent.Register(type, () => told.Add(own));
        }
    }

    /// <summary>
    /// The role decides which controller and which place the actor gets: 1 is the pitcher, 2 the
    /// catcher, 10 the batter, and 11 to 13 are the runners. Both kinds of AI are set for any role,
    /// so a test can use either.
    /// </summary>
    static Actor Make(int role, PlayerPitcherHand hand = PlayerPitcherHand.R_Over, string motion = "")
    {
        var o = new SceneObject("player");
        o.Add<Figure>();
        var actor = new Actor();
        actor.SetPlayerPosition(role);
        // Hands that come after R_Under in the enum count as left.
        actor.SetPlayerDefault(o, (int)hand, true, hand > PlayerPitcherHand.R_Under, 1, 1, 1);
        actor.actorAnim!.Setting(new PlayerAnimation(motion));
        actor.SetDefenseAI();
        actor.SetRunnerAI();
        return actor;
    }

    /// <summary>
    /// Looks up a slot by the name of its standard clip and returns the name of the clip that is
    /// played there. If nothing was replaced, the same name comes back.
    /// </summary>
    static string Clip(Actor actor, string name) => actor.actorAnim!.animOverrideCtrl![name]!.Name;

    /// <summary>
    /// Everybody starts at (7, 0, 30). Roles 5 and 14 stay there and are only turned, while the
    /// batter and the runners are moved. A runner looks back at the base before his: 12 looks at
    /// the place of 11, and 13 at that of 12.
    /// </summary>
    [Theory]
    [InlineData(5, 7, 30, 0, 0)]
    [InlineData(10, -0.75f, 0, 0, 100)]
    [InlineData(11, 19.1f, 19.4f, 0, 0)]
    [InlineData(12, 0, 38.5f, 19.1f, 19.4f)]
    [InlineData(13, -19.1f, 19.4f, 0, 38.5f)]
    [InlineData(14, 7, 30, 7, 130)]
    public void Before_a_pitch_people_are_put_back_into_their_places(int role, float x, float z, float lookX, float lookZ)
    {
        var actor = Make(role);
        actor.model!.SetPosition(7, 0, 30);
        Utility.ResetPosition(actor);
        var place = actor.model.GetPlayerPos_YZero();
        Assert.Equal(new Vector3(x, 0, z), place);
        var ahead = Vector3.Transform(Vector3.UnitZ, actor.model.gameObject!.Rotation);
        // Both vectors have length 1, so the product is the cosine of the angle between them;
        // 0.999 allows about 2.6 degrees.
        Assert.True(Vector3.Dot(ahead, Vector3.Normalize(new Vector3(lookX, 0, lookZ) - place)) > 0.999f);
    }

    [Fact]
    public void A_pitch_reports_its_start_release_and_end()
    {
        var pitcher = Make(1);
        pitcher.actorAnim!.ForcePlayAnimation("DEFENDER.PITCHER.P_THROW.P_throw_2", 0, 0);
        // The start is reported at once, before any time has passed.
        Assert.Equal([AnimatorEvent.Type.ThrowStart], told);
        Assert.True(host.StepUntil(() => told.Count > 1, 3));
        // StepUntil ends with the first step that adds something, so the other three events must
        // come within one step, in this order.
        Assert.Equal([AnimatorEvent.Type.ThrowStart, AnimatorEvent.Type.Throw, AnimatorEvent.Type.CatcherCatchReady, AnimatorEvent.Type.ThrowEnd], told);
        Assert.True(pitcher.model!.GetPosition().Z > 0.5f);
    }

    [Theory]
    [InlineData(HitResult.Ball, false, true)]
    [InlineData(HitResult.StrikeOut, false, false)]
    [InlineData(HitResult.Ball, true, false)]
    public void The_catcher_returns_the_ball_unless_the_at_bat_is_over_or_the_pitch_got_past_him(HitResult result, bool isPast, bool isReturned)
    {
        var catcher = Make(2);
        // The catcher's states look at the result of the pitch, so it must be set before the catch
        // is triggered.
        Engine.INFO_CONTAINER.hitResult = result;
        AniParamFunc.SetBool(catcher, "bHit", isPast);
        AniParamFunc.SetInt(catcher, "CatcherCatchDetailType", 3);
        AniParamFunc.SetTrigger(catcher, "CatcherCatchTrigger");
        // Long enough for a return to show up, so that an empty list means that none is coming.
        host.Step(300);
        Assert.Equal(isReturned ? [AnimatorEvent.Type.AttachBall2Hand, AnimatorEvent.Type.CatcherReturn] : [], told);
        Assert.Equal(isReturned ? 1 : 0.1f, AniParamFunc.GetFloat(catcher, "CatcherMultiplier"));
    }

    [Fact]
    public void The_catcher_catches_a_pitch_correctly_even_if_it_begins_as_his_sign_ends()
    {
        const string place = "CatcherCatchDetailType";
        var catcher = Make(2);
        host.Step();
        int length = 0;
        // Measures the sign: its end puts the parameter back to 0, and the number of steps until
        // then is its length.
        for (Sign(); AniParamFunc.GetInt(catcher, place) != 0; length++) host.Step();
        // Starts the catch 3, 2, 1 and 0 steps before the sign would end. The five steps
        // afterwards go past that end each time, so a late reset to 0 would wipe out the 17.
        for (int early = 3; early >= 0; early--)
        {
            Sign();
            host.Step(length - early);
            AniParamFunc.SetInt(catcher, place, 17);
            AniParamFunc.SetTrigger(catcher, "CatcherCatchReadyTrigger");
            host.Step(5);
            // The same early stands on both sides only to show in a failure which pass it was.
            Assert.Equal((early, 17), (early, AniParamFunc.GetInt(catcher, place)));
        }

        // Any place other than 0 would do here, since the end of the sign is recognised by the 0.
        void Sign()
        {
            AniParamFunc.SetInt(catcher, place, 5);
            AniParamFunc.SetInt(catcher, "CatcherSignType", 1);
            AniParamFunc.SetTrigger(catcher, "CatcherSign");
        }
    }

    [Fact]
    public void Pitchers_have_the_motions_of_their_delivery_and_batters_those_of_their_own_stance()
    {
        // The slot keeps its name with Right_Overhand for each pitcher; only the clip in it
        // follows the delivery.
        Assert.Equal("P11000004_throw_1", Clip(Make(1, PlayerPitcherHand.L_Side), "Pitcher_Right_Overhand_SetPosition_Throw"));
        Assert.Equal("Batter_Left_Batting_Wait", Clip(Make(10, PlayerPitcherHand.L_Over), "Batter_Left_Batting_Wait"));
        var batter = Make(10, PlayerPitcherHand.L_Over, "B00000002");
        Assert.Equal("B00000002_wait", Clip(batter, "Batter_Left_Batting_Wait"));
        // A left-handed batter's own motion fills only the left slots, and the right ones keep
        // their standard clips.
        Assert.Equal("Batter_Right_Batting_Wait", Clip(batter, "Batter_Right_Batting_Wait"));
    }

    /// <summary>
    /// The same follow-through is used after the wind-up and from the stretch. A delivery that ended in another pose would make
    /// the pitcher jump when the ball leaves his hand.
    /// </summary>
    [Fact]
    public void Each_delivery_ends_in_the_pose_with_which_the_follow_through_begins()
    {
        const string follows = "_throw_end";
        Pose released = new(), next = new();
        foreach (var (name, clip) in MotionLibrary.Main.Clips.Where(static clip => clip.Key.EndsWith(follows)))
            foreach (var delivery in new[] { "_throw_1", "_throw_2" })
            {
                // The name of a delivery differs from that of its follow-through only in the
                // ending, so X_throw_end belongs to X_throw_1 and X_throw_2. Position 1 is the end
                // of the delivery, and 0 below is the beginning of what follows.
                MotionLibrary.Main.Clips[name.Replace(follows, delivery)].Sample(1, released);
                clip.Sample(0, next);
                // Leaves out the first channel and everything from the bat onwards. The other
                // values may differ by up to 0.1.
                for (int i = Pose.Width; i < (int)Channel.Bat * Pose.Width; i++) Assert.Equal(next.Values[i], released.Values[i], 0.1f);
            }
    }

    /// <summary>
    /// With both deliveries, the first is used from the set position and the second after the
    /// wind-up. In the last row the second serves for both although the first is among the clips;
    /// that row has no P_R_wait_1 and adds a P_L_throw_2.
    /// </summary>
    [Theory]
    [InlineData("P_R_throw_1 P_R_wait_1", "P_R_throw_1", "P_R_throw_1", "P_R_wait_1")]
    [InlineData("P_R_throw_2 P_R_wait_2", "P_R_throw_2", "P_R_throw_2", "P_R_wait_2")]
    [InlineData("P_R_throw_1 P_R_throw_2 P_R_wait_1 P_R_wait_2", "P_R_throw_1", "P_R_throw_2", "P_R_wait_2")]
    [InlineData("P_R_throw_1 P_R_throw_2 P_L_throw_2 P_R_wait_2", "P_R_throw_2", "P_R_throw_2", "P_R_wait_2")]
    public void A_pitcher_with_a_single_delivery_uses_it_with_and_without_runners(string clips, string set, string windUp, string wait)
    {
        // Writes a small controller with one state for each clip, such as "P_R_wait_1: State
        // clip=P_R_wait_1", indented below its head.
        var text = "own: Controller\n" + string.Concat(clips.Split(' ').Select(static c => $"  {c}: State clip={c}\n"));
        var pitcher = Make(1);
        var own = new PlayerAnimation("");
        // The actor must be known first, because ReplaceAnimation puts the clips into his slots.
        own.SetActor(pitcher);
        Assert.True(own.ReplaceAnimation(Controller.Read("own", text, MotionLibrary.Main.Clips, [])));
        Assert.Equal(set, Clip(pitcher, "Pitcher_Right_Overhand_SetPosition_Throw"));
        Assert.Equal(windUp, Clip(pitcher, "Pitcher_Right_Overhand_WindUpPosition_Throw"));
        Assert.Equal(wait, Clip(pitcher, "Pitcher_Right_Overhand_WindUpPosition_Wait"));
    }

    [Fact]
    public void Clips_are_only_replaced_when_the_motion_changes()
    {
        var own = new PlayerAnimation("");
        var batter = Make(10);
        batter.actorAnim!.Setting(own);
        Assert.False(own.isRefresh);
        own.SetReplaceMotion("");
        Assert.False(own.isRefresh);
        // Only a different motion raises isRefresh, and Setting lowers it again. That is why the
        // same "B_R" changes nothing the second time.
        own.SetReplaceMotion("B_R");
        Assert.True(own.isRefresh);
        batter.actorAnim.Setting(own);
        own.SetReplaceMotion("B_R");
        Assert.False(own.isRefresh);
        var clips = batter.actorAnim.animOverrideCtrl;
        Assert.True(batter.actorAnim.Refresh(false));
        // A refresh without need succeeds and keeps the very same controller.
        Assert.Same(clips, batter.actorAnim.animOverrideCtrl);
        // An unknown motion is reported in the log and doesn't throw.
        Assert.Contains("[PLAYER] find failed Special Motion : B_X", Errors(() => batter.actorAnim.Setting(new PlayerAnimation("B_X"))));
    }

    /// <summary>
    /// Collects whatever the listener hears while act runs, without regard to its first argument.
    /// The using statement ends the listening even if act throws.
    /// </summary>
    static List<string> Errors(Action act)
    {
        var lines = new List<string>();
        using (Log.Listen((_, line) => lines.Add(line))) act();
        return lines;
    }

    [Fact]
    public void Parameters_are_written_only_while_somebody_is_shown()
    {
        var fielder = Make(4);
        AniParamFunc.SetInt(fielder, "HitCatchType", 7);
        fielder.SetActive(false);
        AniParamFunc.SetInt(fielder, "HitCatchType", 8);
        // The 8 was dropped because the fielder was hidden, but reading still works and gives the
        // last value written.
        Assert.Equal(7, AniParamFunc.GetInt(fielder, "HitCatchType"));
        // An actor without a body answers -1 instead of throwing.
        Assert.Equal(-1, AniParamFunc.GetInt(new Actor(), "HitCatchType"));
        Assert.Contains("[Ani.Event] (Max) event action failed!", Errors(() => ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.Max)));
    }

    [Fact]
    public void Parameters_of_the_last_play_are_reset_before_the_next()
    {
        var batter = Make(10);
        AniParamFunc.SetInt(batter, "nStrikeZone", 2);
        AniParamFunc.SetTrigger(batter, "tEvent");
        batter.Reset();
        Assert.Equal(5, AniParamFunc.GetInt(batter, "nStrikeZone"));
        // A trigger that no state has used up would otherwise start its motion in the next play.
        Assert.False(batter.animator!.IsTriggerSet("tEvent"));

        var pitcher = Make(1);
        pitcher.Reset();
        Assert.Equal(2, AniParamFunc.GetInt(pitcher, "nPitcherThrowType"));
        // Type 2 is for empty bases and type 1 for a runner on base. Reset asks the offense
        // manager, so the runner must be registered there before the second call.
        Engine.OFFENSE_MANAGER.SetRunner(Make(11).aiRunner!);
        pitcher.Reset();
        Assert.Equal(1, AniParamFunc.GetInt(pitcher, "nPitcherThrowType"));
    }

    [Fact]
    public void A_catcher_is_never_left_handed()
    {
        // The first baseman shows that the hand does arrive; only the catcher's is overruled.
        Assert.True(AniParamFunc.GetBool(Make(3, PlayerPitcherHand.L_Over), "LeftHand"));
        Assert.False(AniParamFunc.GetBool(Make(2, PlayerPitcherHand.L_Over), "LeftHand"));
    }

    /// <summary>
    /// The body is turned if the runner has reached his base and the hit is no home run. isForce
    /// turns it regardless of both, as the last row shows. The height becomes 0 in all four rows.
    /// </summary>
    [Theory]
    [InlineData(false, HitResult.None, RunnerState.TagUp, 0)]
    [InlineData(false, HitResult.None, RunnerState.Reach, 90)]
    [InlineData(false, HitResult.Homerun, RunnerState.Reach, 0)]
    [InlineData(true, HitResult.Homerun, RunnerState.TagUp, 90)]
    public void A_runner_who_has_arrived_is_put_on_the_ground_and_turned(bool isForce, HitResult result, RunnerState state, float turned)
    {
        var runner = Make(11);
        (Engine.INFO_CONTAINER.hitResult, Engine.INFO_CONTAINER.OffenseControlType) = (result, MControlType.AI);
        runner.aiRunner!.SetRunnerState(state);
        runner.model!.gameObject!.Position = new Vector3(2, 0.4f, 3);
        var hook = new PlayerObjectSetBodyTransform { rotateYAngle = 90, isForce = isForce };
        hook.Initialize(runner);
        // The hook is called directly, as if its state had just ended, so no animation has to be
        // played.
        hook.OnStateExit(runner.animator!, default, 0);
        Assert.Equal(0, runner.model.GetPosition().Y, 0.001f);
        Assert.Equal(turned, runner.model.gameObject.Euler.Y, 0.01f);
    }

    [Fact]
    public void Hooks_find_their_states_by_number()
    {
        var hook = new PlayerCatcherStateWait();
        Assert.Null(hook.model);
        // The class puts its own path in front of the name. The flag decides whether FindHash
        // knows the number later: HD_wait is found, whereas HD_up, added with false, gives an
        // empty text. Adding HD_wait again with false doesn't remove it.
        int wait = hook.AddHash("HD_wait", true);
        Assert.Equal(PathHash.Of("DEFENDER.CATCHER.C_WAIT.HD_wait"), wait);
        Assert.Equal(wait, hook.AddHash("HD_wait", false));
        Assert.Equal("HD_wait", hook.FindHash(wait));
        Assert.Equal("", hook.FindHash(hook.AddHash("HD_up", false)));
    }

    [Fact]
    public void The_first_bone_with_a_name_is_found_and_a_players_build_changes_only_his_own_bones()
    {
        TestTables.Load(PlayerScaleTBL.Inst);
        var o = Make(4).model!.gameObject!;
        var chest = o.Get<Figure>()!.Bone("chest");
        // A second object with the name of the chest. If the search took this one, the build would
        // change the wrong part and leave the body as it was.
        _ = new SceneObject(chest.Name, o.At("Root_Dummy")!);
        var biped = new PlayerBiped();
        Assert.Null(biped.FindBone(chest.Name));
        biped.LoadBiped(o, true);
        Assert.Same(chest, biped.FindBone(chest.Name));
        // Comes before any build is applied; ResetScale must lead back to a scale of 1.
        biped.SetDefaultScale();
        biped.ApplyPlayerScale(4, 2);
        Assert.Equal(1.12f, chest.LocalScale.X);
        biped.ApplyPlayerScale(-5, 2);
        Assert.Equal(0.95f, chest.LocalScale.X);
        biped.ResetScale();
        Assert.Equal(1, chest.LocalScale.X);
    }

    [Fact]
    public void Every_number_in_the_motion_tables_has_a_motion()
    {
        var fielder = Make(6);
        var runner = Make(11);
        TestTables.Load(DHitCatchMotionInfoTBL.Inst, DThrowMotionInfoTBL.Inst, DThrowCatchMotionInfoTBL.Inst, DTagCastMotionInfoTBL.Inst, RunnerEventMotionTBL.Inst, RunnerReachMotionTBL.Inst);
        Assert.Empty(Errors(() =>
        {
            // A number without a motion shows up as a line in the log, so an empty list means that
            // each one was found.
            foreach (int key in DHitCatchMotionInfoTBL.GetDicData().Keys) Order(fielder, "HitCatch", ("HitCatchType", key));
            foreach (int key in DThrowMotionInfoTBL.GetDicData().Keys) Order(fielder, "Throw", ("ThrowType", key));
            foreach (int key in DThrowCatchMotionInfoTBL.GetDicData().Keys) Order(fielder, "ThrowCatch", ("ThrowCatchType", key));
            foreach (int key in DTagCastMotionInfoTBL.GetDicData().Keys) Order(fielder, "TagReady", ("TagType", key));
            foreach (var row in RunnerEventMotionTBL.Inst.GetTBL()) Order(runner, "EventMotion", ("EventMotionParam", row.param1), ("EventMotionDetail", row.param2));
            // Goes through the motions in the order of the enum and ends at the first one without
            // a row.
            for (var motion = RReachMotion.Base1Normal; RunnerReachMotionTBL.GetData(motion) is { } row; motion++)
                Order(runner, "ReachMotion", ("ReachMotionParam", row.param1), ("ReachMotionDetail", row.param2));
        }));

        static void Order(Actor actor, string trigger, params ReadOnlySpan<(string, int)> numbers)
        {
            foreach (var (name, value) in numbers) AniParamFunc.SetInt(actor, name, value);
            AniParamFunc.SetTrigger(actor, trigger);
            // A whole second, so that the trigger is used up before the next number overwrites
            // this one.
            actor.animator!.Advance(1);
        }
    }

    /// <summary>The fielder used to spring up between lowering his glove and the tag itself.</summary>
    [Theory]
    [InlineData(101), InlineData(202), InlineData(303)]
    public void A_fielder_who_tags_a_sliding_runner_stays_low(int then)
    {
        // The height in metres below which the hips must stay, and the length of one tick in
        // seconds.
        const float down = 0.7f, step = 1 / 60f;
        var actor = Make(6);
        var hips = actor.model!.gameObject!.Get<Figure>()!.Bone("hips");
        Order("TagReady", "TagType", 200);
        // A quarter of a second to get down. The height is checked only after the tag itself has
        // been ordered.
        for (int tick = 0; tick < 15; tick++) actor.animator!.Advance(step);
        Order("TagAction", "TagEndAct", then);
        for (int tick = 0; tick < 25; tick++)
        {
            actor.animator!.Advance(step);
            Assert.True(hips.Position.Y < down, $"{hips.Position.Y:f2} m after {tick * step:f2} s");
        }

        void Order(string trigger, string number, int value)
        {
            AniParamFunc.SetInt(actor, number, value);
            AniParamFunc.SetTrigger(actor, trigger);
        }
    }

    /// <summary>
    /// In this stance, the hips aren't exactly above a fielder's place. When he turned towards home, they
    /// used to jump to the other side at once.
    /// </summary>
    [Fact]
    public void A_fielder_who_turns_home_for_the_next_pitch_doesn_t_jump()
    {
        // 0.03 m in one tick is a speed of 1.8 m/s.
        const float step = 1 / 60f, most = 0.03f;
        var actor = Make(4);
        var hips = actor.model!.gameObject!.Get<Figure>()!.Bone("hips");
        actor.model.SetPosition(9.5f, 0, 42.5f);
        // He looks straight away from home, so he has to turn by about 167 degrees, which makes
        // any offset of the hips show clearly.
        Utility.SetLookAt(actor.model, new(9.5f, 0, 100));
        actor.actorAnim!.ForcePlayAnimation("DEFENDER.DEFENSE.READY.INFIELDER_READY1", 0, 0);
        for (int tick = 0; tick < 12; tick++) actor.animator!.Advance(step);
        var before = hips.Position;
        Utility.ResetPosition(actor);
        for (int tick = 0; tick < 60; tick++)
        {
            // Checked before the animator advances, so the first pass catches a jump that
            // ResetPosition causes at once.
            Assert.InRange(Vector3.Distance(hips.Position, before), 0, most);
            before = hips.Position;
            actor.animator!.Advance(step);
        }
    }

    [Theory]
    [InlineData(4), InlineData(11), InlineData(14), InlineData(15), InlineData(18)]
    public void No_state_nor_any_that_follows_makes_a_body_jump_or_spin(int role)
    {
        // In metres and degrees per second. For one tick that is 0.2 m and 25 degrees.
        const float fastest = 12, quickest = 1500;
        var actor = Make(role);
        var hips = actor.model!.gameObject!.Get<Figure>()!.Bone("hips");
        foreach (var state in actor.animator!.Controller!.StatePaths.ToList())
        {
            // Each state starts from the same place. The 240 ticks are four seconds, time enough
            // to run on into the states that follow.
            Utility.ResetPosition(actor);
            actor.actorAnim!.ForcePlayAnimation(state, 0, 0);
            Vector3 place = default;
            float heading = 0;
            for (int tick = 0; tick < 240; tick++)
            {
                actor.animator.Advance(1 / 60f);
                // The height is left out, so jumping up or sliding down doesn't count as movement
                // across the ground.
                var (now, facing) = (hips.Position with { Y = 0 }, hips.Euler.Y);
                // At the beginning, the body still needs a moment to reach the pose of the first state.
                if (tick > 15)
                {
                    Assert.True(Vector3.Distance(now, place) * 60 < fastest, $"{state} jumps after {tick / 60f:0.00} s");
                    // The remainder brings the difference into the range from -180 to 180: a turn
                    // from 359 to 1 degree counts as 2, not as -358.
                    Assert.True(MathF.Abs(MathF.IEEERemainder(facing - heading, 360)) * 60 < quickest, $"{state} spins after {tick / 60f:0.00} s");
                }
                (place, heading) = (now, facing);
            }
        }
    }
}
