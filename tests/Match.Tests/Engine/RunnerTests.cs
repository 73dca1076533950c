using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

public sealed class RunnerTests : MatchTest
{
    static OffenseManager Offense => Instance.OFFENSE_MANAGER;
    static InfoContainer Info => Instance.INFO_CONTAINER;

    public RunnerTests()
    {
        foreach (ITable table in (ReadOnlySpan<ITable>)[DefaultRunnerConstTBL.Inst, AddRunnerConstTBL.Inst, OffenseConstTBL.Inst, BatterConstTBL.Inst, RunnerMotionConstTBL.Inst,
            RunnerEventMotionTBL.Inst, RunnerReachMotionTBL.Inst, RunPathTBL.Inst])
        {
            table.Destroy();
            Assert.True(table.Initialize());
        }
        Instance.Initialize();
        ActorAnimation.AnimEvent.Remove();
        ActorAnimation.AnimEvent.Register(AnimatorEvent.Type.RunToFirstBase, static () => { });
        Info.OffenseControlType = MControlType.AI;
    }

    /// <param name="ratio">0 the slowest, 1 the fastest.</param>
    static RunnerAI Put(int role, float ratio = 0.5f, bool left = false)
    {
        var o = new SceneObject("player");
        o.Add<Figure>();
        var actor = Instance.CreateActor(true, role, o, (E_PLAYER_POSITION)role, left, (int)PlayerPitcherHand.R_Over, new PlayerAnimation(""), 1, role, role)!;
        for (var type = ActorAttributeType.R_Default_Speed; type <= ActorAttributeType.R_Hold_Out_Protage; type++) actor.actorAttrib.SetAttrib(type, ratio);
        Instance.SetupAI(actor);
        return actor.aiRunner!;
    }

    void Tick(Action? eachTick = null)
    {
        Instance.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.FixedUpdate, -1);
        host.Step(1);
        eachTick?.Invoke();
    }

    /// <summary>Seconds from now until the defense can make a play at each base, home last.</summary>
    static void DefenseAt(params ReadOnlySpan<float> bases)
    {
        for (int i = 0; i < bases.Length; i++) Instance.DEFENSE_MANAGER.TIME_EXPECT_MANAGER.TimeExpectPerBase[i + 1]!.ReachTime = bases[i];
    }

    /// <summary>The runners have their leads and the pitch is on its way.</summary>
    void Pitch()
    {
        Info.outCount = 0;
        Info.hitResult = HitResult.None;
        Info.isHit = Info.isFoul = false;
        Instance.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.Reset, 1);
        Instance.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.CalcRunnerLead, -1);
        Instance.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.EnterPitchAndSteal, 1);
        Instance.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.PitcherThrowMotionStart, -1);
        for (int i = 0; i < 100; i++) Tick();
    }

    void Hit(HITBALL_CATCH_TYPE type)
    {
        (Info.isHit, Info.hitResult, Info.hitBallCatchType, Info.hitBallCatchType_FirstDecision) = (true, HitResult.GroundBall, type, type);
        Instance.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.Hit, -1);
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

    [Theory]
    [InlineData(0.5f, false, 4.3f, 4.5f)]
    [InlineData(1, false, 3.9f, 4.1f)]
    [InlineData(1, true, 3.8f, 4)]
    public void From_the_contact_to_first_base(float ratio, bool left, float least, float most)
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

    // Half the bag's width lies around its middle.
    [Theory]
    [InlineData(HITBALL_CATCH_TYPE.EasyInfieldGround, RReachMotion.Base23LegFirst)]
    [InlineData(HITBALL_CATCH_TYPE.OutfieldHit_Short, RReachMotion.Base23Normal)]
    public void Runners_end_on_the_bag(HITBALL_CATCH_TYPE type, RReachMotion motion)
    {
        Put(10);
        var runner = Put(11);
        Pitch();
        Hit(type);
        SecondsUntil(() => runner.currState == RunnerState.Reach);
        Assert.Equal((int)motion, AniParamFunc.GetInt(runner.actor, "ReachMotionDetail"));
        for (int i = 0; i < 150; i++)
        {
            Tick();
            Assert.InRange(Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base2)), 0, 0.19f + 0.3f);
        }
    }

    [Theory]
    [InlineData(HITBALL_CATCH_TYPE.EasyInfieldGround)]
    [InlineData(HITBALL_CATCH_TYPE.OutfieldHit_Short)]
    [InlineData(HITBALL_CATCH_TYPE.OutfieldHit_Long)]
    [InlineData(HITBALL_CATCH_TYPE.EasyOutfieldFly_Long)]
    [InlineData(HITBALL_CATCH_TYPE.EasyInfieldFly)]
    [InlineData(HITBALL_CATCH_TYPE.InfieldLineDrive)]
    public void A_play_wound_back_runs_again_as_it_did(HITBALL_CATCH_TYPE type)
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
        Instance.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.HitRewind, -1);
        foreach (var places in seen)
        {
            for (int i = 0; i < men.Length; i++)
                Assert.True(Vector3.Distance(men[i].GetPosition(), places[i]) < 0.05f, $"{men[i].playerRole} {men[i].currState} is {Vector3.Distance(men[i].GetPosition(), places[i])} off after {Offense.curTime - Offense.hitTime}");
            Tick();
        }
        SecondsUntil(AIFunc.IsRunnerTurnEnd, 20);

        Vector3[] Places() => [.. men.Select(static m => m.GetPosition())];
    }
}
