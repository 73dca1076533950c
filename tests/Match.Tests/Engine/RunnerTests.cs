using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

public sealed class RunnerTests : MatchTest
{
    static OffenseManager Offense => Engine.OFFENSE_MANAGER;
    static InfoContainer Info => Engine.INFO_CONTAINER;

    public RunnerTests()
    {
        TestTables.Load(DefaultRunnerConstTBL.Inst, AddRunnerConstTBL.Inst, OffenseConstTBL.Inst, BatterConstTBL.Inst, RunnerMotionConstTBL.Inst,
            RunnerEventMotionTBL.Inst, RunnerReachMotionTBL.Inst, RunPathTBL.Inst);
        Engine.Initialize();
        ActorAnimation.AnimEvent.Remove();
        ActorAnimation.AnimEvent.Register(AnimatorEvent.Type.RunToFirstBase, static () => { });
        Info.OffenseControlType = MControlType.AI;
    }

    /// <param name="ratio">The runner's speed, from 0 for the slowest to 1 for the fastest.</param>
    static RunnerAI Put(int role, float ratio = 0.5f, bool left = false)
    {
        var o = new SceneObject("player");
        o.Add<Figure>();
        var actor = Engine.CreateActor(true, role, o, (E_PLAYER_POSITION)role, left, (int)PlayerPitcherHand.R_Over, new PlayerAnimation(""), 1, role, role)!;
        for (var type = ActorAttributeType.R_Default_Speed; type <= ActorAttributeType.R_Hold_Out_Percentage; type++) actor.actorAttrib.SetAttrib(type, ratio);
        Engine.SetupAI(actor);
        return actor.aiRunner!;
    }

    void Tick(Action? eachTick = null)
    {
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.FixedUpdate);
        host.Step(1);
        eachTick?.Invoke();
    }

    /// <summary>Sets the seconds from now until the defence can make a play at each base, with home as the last one.</summary>
    static void DefenseAt(params ReadOnlySpan<float> bases)
    {
        for (int i = 0; i < bases.Length; i++) Engine.DEFENSE_MANAGER.TIME_EXPECT_MANAGER.TimeExpectPerBase[i + 1]!.ReachTime = bases[i];
    }

    /// <summary>Lets the runners take their leads and the pitcher throw.</summary>
    /// <param name="wait">Ticks that the runners have to take their leads before the pitcher begins.</param>
    void Pitch(int wait = 0, Action? eachTick = null)
    {
        Info.outCount = 0;
        Info.hitResult = HitResult.None;
        Info.isHit = Info.isFoul = false;
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.Reset);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.CalcRunnerLead);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.EnterPitchAndSteal, 1);
        for (int i = 0; i < wait; i++) Tick();
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.PitcherThrowMotionStart);
        for (int i = 0; i < 100; i++) Tick(eachTick);
    }

    void Hit(HITBALL_CATCH_TYPE type)
    {
        (Info.isHit, Info.hitResult, Info.hitBallCatchType, Info.hitBallCatchType_FirstDecision) = (true, HitResult.GroundBall, type, type);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.Hit);
    }

    float SecondsUntil(Func<bool> isSo, float atMost = 12)
    {
        float from = Offense.curTime;
        while (!isSo())
        {
            Assert.True(Offense.curTime - from < atMost);
            Tick();
        }
        return Offense.curTime - from;
    }

    /// <summary>The camera behind the plate shows the runner on second, who used to jump to his lead from one frame to the next.</summary>
    [Fact]
    public void A_lead_counts_as_soon_as_the_pitcher_begins_and_the_runner_walks_there_visibly()
    {
        var runner = Put(12);
        var (bag, body) = (Utility.GetBasePos(MBaseType.Base2), Vector3.Zero);
        Pitch(2, () =>
        {
            var last = body == Vector3.Zero ? bag : body;
            body = runner.model!.body!.Position with { Y = 0 };
            Assert.InRange(Vector3.Distance(runner.GetFootStepPos(), bag), 4, 7);
            Assert.InRange(Vector3.Distance(last, body), 0, 0.3f);
        });
        Assert.InRange(Vector3.Distance(runner.GetFootStepPos(), body), 0, 0.3f);
    }

    [Theory]
    [InlineData(0.5f, false, 4.4f, 4.6f)]
    [InlineData(1, false, 4, 4.2f)]
    [InlineData(1, true, 3.9f, 4.1f)]
    public void The_batter_reaches_first_base_in_a_realistic_time(float ratio, bool left, float least, float most)
    {
        var batter = Put(10, ratio, left);
        Pitch();
        Hit(HITBALL_CATCH_TYPE.EasyInfieldGround);
        Info.strikezoneType = strikezoneArea.mid_center;
        float swing = AIFunc.GetSwingTime(batter_swing.hit_normal, left);
        SecondsUntil(() => Offense.curTime - Offense.hitTime > swing);
        Offense.OnRun();
        SecondsUntil(() => batter.currentBase == MBaseType.Base1);
        Assert.InRange(Offense.curTime - Offense.hitTime, least, most);
        Assert.True(Vector3.Distance(batter.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base1)) < 0.3f);
    }

    // The last distance below is half the width of a base, plus a small tolerance.
    [Theory]
    [InlineData(HITBALL_CATCH_TYPE.EasyInfieldGround, RReachMotion.Base23LegFirst)]
    [InlineData(HITBALL_CATCH_TYPE.OutfieldHit_Short, RReachMotion.Base23Normal)]
    public void Runners_stop_on_their_base(HITBALL_CATCH_TYPE type, RReachMotion motion)
    {
        Put(10);
        var runner = Put(11);
        Pitch();
        Hit(type);
        SecondsUntil(() => runner.currState == RunnerState.Reach);
        Assert.Equal((int)motion, AniParamFunc.GetInt(runner.actor, "ReachMotionDetail"));
        // His foot reaches the base before he comes to rest, with his body a leg's length before it. Then he gets up on the base.
        const int slide = 10, up = 90;
        const float leg = 0.9f;
        var (bag, first) = (Utility.GetBasePos(MBaseType.Base2), Utility.GetBasePos(MBaseType.Base1));
        for (int i = 0; i < 150; i++)
        {
            Tick();
            var place = runner.GetFootStepPos();
            bool lies = motion == RReachMotion.Base23LegFirst && i < up;
            if (i >= slide) Assert.InRange(Vector3.Distance(place, bag), 0, lies ? leg : 0.19f + 0.3f);
            if (lies) Assert.True(Vector3.Distance(place, first) < Vector3.Distance(bag, first), "His feet are beyond the bag.");
        }
    }

    /// <summary>A runner who was out used to stay on the base as if he were safe.</summary>
    [Theory]
    [InlineData(RReachMotion.Base23Normal)]
    [InlineData(RReachMotion.Base23LegFirst)]
    [InlineData(RReachMotion.Base23HeadFirst)]
    [InlineData(RReachMotion.Base23LegPopUp)]
    [InlineData(RReachMotion.Base2CeremonySliding)]
    [InlineData(RReachMotion.Base2CeremonyStand)]
    public void A_runner_who_is_out_at_second_leaves_however_he_has_arrived(RReachMotion motion)
    {
        Put(10);
        var runner = Put(11);
        Pitch();
        Hit(HITBALL_CATCH_TYPE.EasyInfieldGround);
        runner.ChangeReachMotion(motion);
        SecondsUntil(() => runner.currState == RunnerState.Reach);
        Assert.Equal((int)motion, AniParamFunc.GetInt(runner.actor, "ReachMotionDetail"));
        runner.SetOut(true);
        SecondsUntil(() => runner.currState == RunnerState.MoveDugOut, 4);
    }

    /// <summary>
    /// When a runner had only feinted a start and was on his way back, he used to continue for some steps and then jumped by a metre.
    /// </summary>
    [Fact]
    public void A_runner_on_his_way_back_turns_without_a_jump_when_a_fly_is_hit()
    {
        Put(10);
        var runner = Put(11, 1);
        Pitch();
        runner.SetRunnerState(RunnerState.Returnbase);
        for (int i = 0; i < 25; i++) Tick();
        runner.SetRunnerState(RunnerState.HalfWay);
        var before = runner.GetFootStepPos();
        for (int i = 0; i < 40; i++)
        {
            Tick();
            Assert.InRange(Vector3.Distance(before, runner.GetFootStepPos()), 0, 0.3f);
            before = runner.GetFootStepPos();
        }
    }

    /// <summary>The runner used to jump onto the base in the middle of his slide.</summary>
    [Fact]
    public void A_runner_who_slides_past_a_fielder_arrives_without_a_jump()
    {
        Put(10);
        var runner = Put(11, 1);
        Put((int)E_PLAYER_POSITION.ePP_2B);
        var (bag, first) = (Utility.GetBasePos(MBaseType.Base2), Utility.GetBasePos(MBaseType.Base1));
        Engine.GetActor(E_PLAYER_POSITION.ePP_2B)!.model!.SetPosition(Maths.MoveTowards(bag, first, 4));
        Engine.DEFENSE_MANAGER.SetupDefensePlayer();
        Pitch();
        Hit(HITBALL_CATCH_TYPE.EasyInfieldGround);
        runner.ChangeReachMotion(RReachMotion.Base23DynamicHeadFirst);
        var before = runner.GetFootStepPos();
        float aside = 0;
        for (int i = 0; i < 300; i++)
        {
            Tick();
            var place = runner.GetFootStepPos();
            Assert.InRange(Vector3.Distance(before, place), 0, 0.4f);
            before = place;
            aside = MathF.Max(aside, runner.move!.Aside.Length());
            if (runner.currState == RunnerState.Reach) break;
        }
        Assert.True(aside > 0.5f && runner.currState == RunnerState.Reach, $"{aside} {runner.currState} {before}");
    }

    [Theory]
    [InlineData(HITBALL_CATCH_TYPE.EasyInfieldGround)]
    [InlineData(HITBALL_CATCH_TYPE.OutfieldHit_Short)]
    [InlineData(HITBALL_CATCH_TYPE.OutfieldHit_Long)]
    [InlineData(HITBALL_CATCH_TYPE.EasyOutfieldFly_Long)]
    [InlineData(HITBALL_CATCH_TYPE.EasyInfieldFly)]
    [InlineData(HITBALL_CATCH_TYPE.InfieldLineDrive)]
    public void A_play_that_is_taken_back_repeats_exactly(HITBALL_CATCH_TYPE type)
    {
        RunnerAI[] men = [Put(11), Put(12, 0.9f), Put(13, 0.2f)];
        Put(10);
        DefenseAt(3, 4, 5, 6);
        Pitch();
        Hit(type);
        var seen = new List<Vector3[]> { Places() };
        while (Offense.curTime < Offense.hitTime + 0.7f)
        {
            Tick();
            seen.Add(Places());
        }
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.HitRewind);
        foreach (var places in seen)
        {
            for (int i = 0; i < men.Length; i++)
                Assert.True(Vector3.Distance(men[i].GetPosition(), places[i]) < 0.05f, $"{men[i].playerRole} {men[i].currState} is {Vector3.Distance(men[i].GetPosition(), places[i])} off after {Offense.curTime - Offense.hitTime}");
            Tick();
        }
        SecondsUntil(AIFunc.IsRunnerTurnEnd, 20);

        Vector3[] Places() => [.. men.Select(static m => m.GetPosition())];
    }

    // --- Bases. Each test tries all eight combinations of taken bases.

    static void PutAll(int taken)
    {
        Offense.ClearRunner(true);
        Put(10);
        for (int i = 0; i < 3; i++)
            if ((taken >> i & 1) != 0) Put(11 + i, 0.3f + 0.2f * i);
    }

    /// <summary>Ends the turn, and returns the taken bases and the runs.</summary>
    static (int Taken, int Runs) After()
    {
        int runs = AIFunc.GetRunnerCount(RunnerCountType.score), men = Enumerable.Range(0, 4).Count(static i => Offense.GetRunner(i) != null);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.TurnEnd);
        int taken = 0, left = 0;
        for (int i = 0; i < 4; i++)
        {
            if (Offense.GetRunner(i) == null) continue;
            left++;
            if (i > 0) taken |= 1 << i - 1;
        }
        Assert.Equal(men, left + runs);
        return (taken, runs);
    }

    /// <summary>The expected result if everybody moves up by so many bases.</summary>
    static (int, int) Up(int taken, int bases)
    {
        int all = (taken << 1 | 1) << bases;
        return (all >> 1 & 7, int.PopCount(all >> 4));
    }

    [Theory]
    [InlineData(HitResult.Balls, OFFENSE_EVENT_TYPE.BaseOnBalls)]
    [InlineData(HitResult.HitByPitch, OFFENSE_EVENT_TYPE.HitByPitch)]
    public void A_walk_moves_only_the_runners_who_are_forced(HitResult result, OFFENSE_EVENT_TYPE told)
    {
        for (int taken = 0; taken < 8; taken++)
        {
            PutAll(taken);
            Pitch();
            Info.hitResult = result;
            Engine.EVENT_MANAGER.OnEvent_Offense(told);
            for (int i = 0; i < 60; i++) Tick();
            int free = 0;
            while ((taken >> free & 1) != 0) free++;
            Assert.Equal(free == 3 ? (7, 1) : (taken | 1 << free, 0), After());
        }
    }

    [Theory]
    [InlineData(HitResult.GroundDouble, OFFENSE_EVENT_TYPE.GroundDouble, 2)]
    [InlineData(HitResult.Homerun, OFFENSE_EVENT_TYPE.HomeRun, 4)]
    public void A_ball_that_leaves_the_field_moves_everybody_by_the_same_number_of_bases(HitResult result, OFFENSE_EVENT_TYPE told, int bases)
    {
        for (int taken = 0; taken < 8; taken++)
            // Everybody runs until the ball leaves the field. This may happen at any moment, and wherever the runners are then.
            for (int ticks = 0; ticks < 60 * 8; ticks += 45)
            {
                PutAll(taken);
                Pitch();
                Hit(HITBALL_CATCH_TYPE.HomeRun);
                DefenseAt(60, 60, 60, 60);
                for (int i = 0; i < ticks; i++) Tick();
                Info.hitResult = result;
                Engine.EVENT_MANAGER.OnEvent_Offense(told);
                for (int i = 0; i < ticks / 2; i++) Tick();
                Assert.Equal((ticks, Up(taken, bases)), (ticks, After()));
            }
    }

    /// <summary>The runner used to be at second base in the middle of the celebration.</summary>
    [Fact]
    public void A_runner_who_celebrates_a_home_run_at_the_plate_stays_there()
    {
        Put(10);
        var runner = Put(11);
        Pitch();
        Hit(HITBALL_CATCH_TYPE.HomeRun);
        SecondsUntil(() => runner.currState == RunnerState.Run);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.HomeRun);
        runner.SetActive(true);
        runner.SetPosition(Vector3.Zero);
        for (int i = 0; i < 400; i++) Tick();
        // In a match the scene would stop him; here he takes a few more steps.
        const float someSteps = 5;
        Assert.InRange(runner.GetPosition().Length(), 0, someSteps);
    }

    // With average speed, a runner needs 3.3 s from his lead to the next base, and about 3.6 s for each further one.
    [Theory]
    [InlineData(1, 5.5f)]
    [InlineData(2, 9.3f)]
    [InlineData(3, 13)]
    public void Runners_take_as_many_bases_as_the_defence_leaves_time_for(int bases, float seconds)
    {
        for (int taken = 0; taken < 8; taken++)
        {
            PutAll(taken);
            Pitch();
            Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
            bool ran = false;
            SecondsUntil(() =>
            {
                float left = MathF.Max(0, seconds - (Offense.curTime - Offense.hitTime));
                DefenseAt(left, left, left, left);
                if (!ran && (ran = Offense.curTime - Offense.hitTime > 0.55f)) Offense.OnRun();
                return ran && AIFunc.IsRunnerTurnEnd();
            }, 25);
            Assert.Equal(Up(taken, bases), After());
        }
    }

    [Theory]
    [InlineData(0, MBaseType.Base2)]
    [InlineData(1, MBaseType.Base2)]
    [InlineData(2, MBaseType.BaseH)]
    public void Runners_wait_until_a_fly_is_caught_unless_there_are_two_outs(int outs, MBaseType end)
    {
        var runner = Put(12);
        Pitch();
        Info.outCount = outs;
        Hit(HITBALL_CATCH_TYPE.HardOutfieldFly);
        DefenseAt(20, 20, 20, 20);
        for (int i = 0; i < 600; i++) Tick();
        Assert.Equal(end, runner.currentBase);
    }

    [Fact]
    public void There_is_a_single_throwing_time_from_which_on_a_runner_goes_on_to_third()
    {
        Put(10);
        var runner = Put(11);
        bool went = false;
        int turns = 0;
        for (float seconds = 3; seconds < 12; seconds += 0.25f)
        {
            Pitch();
            Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
            SecondsUntil(() =>
            {
                float left = seconds - (Offense.curTime - Offense.hitTime);
                DefenseAt(9, left, left, 0);
                return AIFunc.IsRunnerTurnEnd();
            });
            bool goes = runner.currentBase == MBaseType.Base3;
            if (goes != went) turns++;
            went = goes;
        }
        Assert.True(went);
        Assert.Equal(1, turns);
    }

    /// <summary>He used to stop if a throw to the base that he had just reached would have been in time.</summary>
    [Fact]
    public void A_runner_goes_on_if_only_the_bases_behind_him_are_defended()
    {
        Put(10);
        var first = Put(11);
        Pitch();
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Long);
        SecondsUntil(() =>
        {
            DefenseAt(0, 0, 60, 60);
            return AIFunc.IsRunnerTurnEnd();
        });
        Assert.Equal(MBaseType.BaseH, first.currentBase);
    }

    /// <summary>
    /// After he has decided to take another base, the defence suddenly needs no time at all. At second he stops, but a batter who has
    /// set out for two bases runs on.
    /// </summary>
    [Theory, InlineData(10), InlineData(11)]
    public void A_runner_may_change_his_mind_at_second_base_but_not_at_first(int role)
    {
        Put(10);
        var runner = role == 10 ? Offense.GetRunner(0)! : Put(role);
        Pitch();
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Long);
        RunUntilOver(() => runner.reserveBase > runner.targetBase ? 0 : 60);
        Assert.Equal(MBaseType.Base2, runner.currentBase);
    }

    /// <summary>Runners used to stay where they were while the ball rolled to the fence, or away from the first baseman.</summary>
    [Fact]
    public void Runners_who_have_stopped_go_on_when_the_ball_gets_past_a_fielder()
    {
        var (batter, first) = (Put(10), Put(11));
        Pitch();
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
        RunUntilOver(static () => 0);
        Assert.Equal((MBaseType.Base1, MBaseType.Base2), (batter.currentBase, first.currentBase));
        DefenseAt(60, 60, 60, 60);
        AIFunc.OnBallPast();
        Assert.Equal((MBaseType.Base2, MBaseType.Base3), (batter.targetBase, first.targetBase));
    }

    /// <summary>While a run waited until the batter was on a base, the fielders used to overlook the next runner.</summary>
    [Fact]
    public void Fielders_watch_the_runner_who_is_still_on_his_way_home()
    {
        Put(10);
        var (second, third) = (Put(12), Put(13));
        Pitch();
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Long);
        RunUntilOver(static () => 60, () => third.runState == RunDirection.OnBaseH);
        Assert.Equal((false, RunDirection.RunToH), (third.isScore, second.runState));
        Assert.Same(second, AIFunc.GetBaseAheadRunner(MBaseType.BaseH, false));
    }

    /// <summary>Lets everybody run, the batter too, while the defence needs this time for a play at any base.</summary>
    void RunUntilOver(Func<float> defense, Func<bool>? isSo = null)
    {
        bool ran = false;
        SecondsUntil(() =>
        {
            float time = defense();
            DefenseAt(time, time, time, time);
            if (!ran && (ran = Offense.curTime - Offense.hitTime > 0.55f)) Offense.OnRun();
            return ran && (isSo?.Invoke() ?? AIFunc.IsRunnerTurnEnd());
        });
    }

    /// <summary>A fast batter used to run close behind a man who had waited on first for a fly to fall, and was home before him.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(3.5f)]
    [InlineData(4)]
    public void A_fast_batter_never_passes_a_runner_who_has_started_late(float late)
    {
        var (batter, first) = (Put(10, 1), Put(11, 0));
        Pitch();
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Long);
        // By then, all runners have reacted to the ball once more.
        for (int i = 0; i < 10; i++) Tick();
        Offense.SetBaseRun(first, MBaseType.Base1, forceRun: true);
        bool ran = false, hasLeft = false;
        SecondsUntil(() =>
        {
            DefenseAt(60, 60, 60, 60);
            float time = Offense.curTime - Offense.hitTime;
            if (!ran && (ran = time > 0.55f)) Offense.OnRun();
            if (!hasLeft && (hasLeft = time > late)) Offense.SetBaseRun(first, MBaseType.Base2);
            if (hasLeft && first.currentBase < MBaseType.BaseH) Assert.True(Left(batter) > Left(first), $"{Left(batter)} m from home after {time} s, the other {Left(first)} m");
            return hasLeft && AIFunc.IsRunnerTurnEnd();
        }, 30);

        static float Left(RunnerAI runner)
        {
            const float way = 27.4f;
            var next = (MBaseType)Math.Min((int)runner.currentBase + 1, 4);
            return Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(next)) + (MBaseType.BaseH - next) * way;
        }
    }

    // --- Outs

    [Fact]
    public void A_runner_is_forced_only_if_all_bases_behind_him_are_needed()
    {
        var (batter, first, second) = (Put(10), Put(11), Put(12));
        Pitch();
        Hit(HITBALL_CATCH_TYPE.EasyInfieldGround);
        Assert.True(first.isForce && second.isForce);
        Offense.OnOut(first, false);
        Assert.False(second.isForce);
        Assert.True(first.isForce);
        Offense.OnSafe(first);
        Offense.OnOut(batter, false);
        Assert.False(first.isForce || second.isForce);
        Offense.OnSafe(batter);
        Info.StealOrHoldOrWildPitch = true;
        Assert.False(first.isForce || second.isForce);
    }

    // A runner scores before somebody else is the third out, or the second in a double play.
    [Theory]
    [InlineData(2, 10, false, false)]
    [InlineData(2, 11, false, false)]
    [InlineData(2, 12, false, true)]
    [InlineData(1, 11, true, false)]
    [InlineData(1, 12, true, false)]
    [InlineData(0, 11, true, true)]
    public void A_run_counts_unless_the_third_out_was_forced(int outs, int role, bool doublePlay, bool counts)
    {
        PutAll(doublePlay ? 0b100 | 1 << role - 11 : 0b111);
        Pitch();
        Info.outCount = outs;
        Hit(HITBALL_CATCH_TYPE.EasyInfieldGround);
        var third = Offense.GetRunner(3)!;
        if (third.currState != RunnerState.Run) Offense.SetBaseRun(third, MBaseType.BaseH);
        SecondsUntil(() => Offense.curTime - Offense.hitTime > 0.55f);
        Offense.OnRun();
        // This runner is tagged at third base before the other one is home, which takes no run away. The batter's out does.
        bool isTagged = doublePlay && role == 12;
        if (isTagged) Out(role);
        SecondsUntil(() => third.currentBase == MBaseType.BaseH);
        // A runner who has passed third is no longer forced.
        if (role == 12 && !doublePlay) SecondsUntil(() => Offense.GetRunner(0)!.currentBase == MBaseType.Base1);
        if (!isTagged) Out(role);
        if (doublePlay) Out(10);
        else if (role != 10 && Info.outCount < 3) SecondsUntil(() => Offense.GetRunner(0)!.currentBase == MBaseType.Base1);
        Assert.Equal(counts, third.isScore);

        static void Out(int role)
        {
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.OnBaseOut, (E_PLAYER_POSITION)role);
            Info.outCount++;
        }
    }

    /// <summary>
    /// Before that, the batter could still be put out on his way to first, and no run would count. Once he has passed
    /// first, an out of his takes no run away.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_run_counts_when_the_batter_is_on_a_base_or_is_out_past_first(bool isOut)
    {
        var (batter, second) = (Put(10), Put(12));
        Pitch();
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
        bool ran = false;
        SecondsUntil(() =>
        {
            DefenseAt(9, 9, 9, 9);
            if (!ran && (ran = Offense.curTime - Offense.hitTime > 0.55f)) Offense.OnRun();
            return second.currentBase == MBaseType.BaseH;
        });
        Assert.Equal((MBaseType.Base1, false), (batter.currentBase, batter.isBaseReach));
        Assert.False(second.isScore);
        if (isOut) Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.OnBaseOut, E_PLAYER_POSITION.ePP_BATTER);
        else SecondsUntil(() => batter.isBaseReach);
        Assert.True(second.isScore);
    }

    /// <summary>The order matters because the first of these runs may win the match, and then the other one doesn't count.</summary>
    [Fact]
    public void A_runner_who_is_home_before_the_batter_scores_before_him()
    {
        var (batter, second) = (Put(10), Put(12));
        (Info.outCount, Info.isHit, Info.hitResult) = (0, true, HitResult.GroundBall);
        batter.currentBase = second.currentBase = MBaseType.BaseH;
        var scored = new List<E_PLAYER_POSITION>();
        Engine.CALLBACK_MANAGER.SetAction(new Reports(scored));
        Offense.SetJudgewaitScoreRunner(second.playerRole);
        AIFunc.IsValidBaseReach(batter);
        Assert.Equal([second.playerRole, batter.playerRole], scored);
    }

    sealed class Reports(List<E_PLAYER_POSITION> told) : CallBackManager.Action
    {
        public override void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase) => told.Add(position);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(9, false)]
    public void A_runner_slides_home_if_the_throw_will_be_there_before_him(float throwTime, bool slides)
    {
        Put(10);
        var third = Put(13);
        Pitch();
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Long);
        SecondsUntil(() => third is { runState: RunDirection.RunToH, currState: RunnerState.Run } && third.TimeLeft < 2);
        DefenseAt(9, 9, 9, throwTime - DDefine.Default_Tag_Ready_Time);
        AIFunc.SetRunnerMotionOnThrow(MBaseType.BaseH);
        SecondsUntil(() => third.currentBase == MBaseType.BaseH);
        Assert.Equal(slides, third.runnerMotion!.RunnerSlidingReach());
    }

    // --- A user's orders. Only forced runners move by themselves then.

    [Theory]
    [InlineData(0)]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    public void A_user_can_call_a_runner_back_and_send_him_on_again(float after)
    {
        Put(10);
        var runner = Put(12);
        Pitch();
        Info.OffenseControlType = MControlType.Player;
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
        SecondsUntil(() => Offense.curTime - Offense.hitTime > 0.7f);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.HitRewind);
        SecondsUntil(() => Offense.curTime - Offense.hitTime > after);
        AIFunc.IsEnableRunManual(MBaseType.Base2, false);
        Assert.Equal(RunnerState.Turn, runner.currState);
        SecondsUntil(() => runner.currState == RunnerState.Reach);
        Assert.Equal(MBaseType.Base2, runner.currentBase);

        AIFunc.IsEnableRunManual(MBaseType.Base3, true);
        SecondsUntil(() => runner.currentBase == MBaseType.Base3);
        AIFunc.IsEnableRunManual(MBaseType.BaseH, true);
        SecondsUntil(() => runner.currentBase == MBaseType.BaseH);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.6f)]
    public void A_runner_on_his_way_back_can_be_sent_on_again(float after)
    {
        Put(10);
        var runner = Put(12);
        Pitch();
        Info.OffenseControlType = MControlType.Player;
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
        SecondsUntil(() => Offense.curTime - Offense.hitTime > 2);
        AIFunc.IsEnableRunManual(MBaseType.Base2, false);
        SecondsUntil(() => runner.currState == RunnerState.Run);
        float back = Offense.curTime;
        SecondsUntil(() => Offense.curTime - back > after);
        Offense.SetBaseRun(runner, MBaseType.Base3);
        RunsTo(runner, MBaseType.Base3);
    }

    /// <summary>Waits until the runner is at the base, and checks that he never jumps on the way.</summary>
    void RunsTo(RunnerAI runner, MBaseType Base)
    {
        var place = runner.GetFootStepPos();
        SecondsUntil(() =>
        {
            var last = place;
            place = runner.GetFootStepPos();
            Assert.InRange(Vector3.Distance(last, place), 0, 0.3f);
            return runner.currentBase == Base;
        });
    }

    [Fact]
    public void A_runner_who_gets_the_order_in_time_goes_on_to_the_next_base()
    {
        var batter = Put(10);
        Pitch();
        Info.OffenseControlType = MControlType.Player;
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
        Offense.OnRun();
        SecondsUntil(() => Vector3.Distance(batter.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base1)) < 6);
        AIFunc.IsEnableRunManual(MBaseType.Base2, true);
        SecondsUntil(() => batter.currState == RunnerState.Reach);
        Assert.Equal(MBaseType.Base2, batter.currentBase);
    }

    /// <summary>Both runners used to end up on third, because only a runner who had started from first was sent back.</summary>
    [Fact]
    public void A_runner_turns_back_when_another_one_stops_on_the_next_base_wherever_he_started()
    {
        var (batter, second) = (Put(10), Put(12));
        Pitch();
        Info.OffenseControlType = MControlType.Player;
        Hit(HITBALL_CATCH_TYPE.OutfieldHit_Short);
        Offense.OnRun();
        SecondsUntil(() => second.currentBase == MBaseType.Base3 && batter.isBaseReach);
        Offense.SetBaseRun(batter, MBaseType.Base2);
        SecondsUntil(() => batter is { currentBase: MBaseType.Base2, isBaseReach: true });
        Offense.SetBaseRun(batter, MBaseType.Base3);
        Assert.True(Offense.ForceBackRun_PrevRunner(second.playerRole, MBaseType.Base3));
        SecondsUntil(() => batter.currState == RunnerState.Reach);
        Assert.Equal(MBaseType.Base2, batter.currentBase);
    }

    // The slide begins half a second after the runner has come so near, and half a second later he is on the base.
    [Theory]
    [InlineData(10, HITBALL_CATCH_TYPE.OutfieldHit_Short)]
    [InlineData(11, HITBALL_CATCH_TYPE.OutfieldHit_Short)]
    [InlineData(12, HITBALL_CATCH_TYPE.OutfieldHit_Short)]
    [InlineData(11, HITBALL_CATCH_TYPE.EasyInfieldGround)]
    public void A_runner_who_is_sent_on_while_he_arrives_first_reaches_his_base(int role, HITBALL_CATCH_TYPE type)
    {
        for (float after = 0; after < 1.2f; after += 0.05f)
        {
            var batter = Put(10);
            var runner = role == 10 ? batter : Put(role);
            Pitch();
            Info.OffenseControlType = MControlType.Player;
            Hit(type);
            Offense.OnRun();
            var (first, next) = (runner.startBase + 1, runner.startBase + 2);
            SecondsUntil(() => Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(first)) < 7);
            SecondsUntil(() => Offense.curTime - Offense.hitTime > 0.55f);
            float near = Offense.curTime;
            SecondsUntil(() => Offense.curTime - near > after);
            AIFunc.IsEnableRunManual(next, true);
            RunsTo(runner, next);
        }
    }
}
