/*
 * Drives the base coaches through the engine's coach events and checks where they stand, where
 * they look and which motion they show. The constructor loads the tables and initializes the
 * engine, and Create then sends the setup and reset events. From there a test orders a behaviour,
 * lets time go by with Pass, and reads the result from the coach or from his body in the scene.
 */
using System.Numerics;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>Base coaches with the game's own motions.</summary>
public sealed class CoachTests : MatchTest
{
    static CoachManager Coaches => Engine.COACH_MANAGER;

    public CoachTests()
    {
        TestTables.Load();
        Engine.Initialize();
        _ = new SceneObject("[COACH]");
    }

    void Create()
    {
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.SetupAway, 1);
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.Reset);
        Pass(0.5f);
    }

    /// <summary>
    /// Each tick moves the clock before the coaches and the coaches before the scene, so an update
    /// works with the new time. Half a second makes 30 ticks, and a started tick counts as a whole
    /// one.
    /// </summary>
    void Pass(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
        {
            Engine.OFFENSE_MANAGER.curTime += 1 / 60f;
            Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.FixedUpdate);
            host.Step();
        }
    }

    static SceneObject Body(OffenseCoach coach) => GameWorld.Current.Find(coach.coachPosition.ToString())!;

    [Theory]
    [InlineData(CoachPosType.DeadHit)]
    [InlineData(CoachPosType.BatterHit)]
    public void A_coach_walks_to_his_place_and_looks_in_the_right_direction(CoachPosType where)
    {
        Create();
        var coach = Coaches.GetCoach(MBaseType.Base1)!;
        // The call returns how long the behaviour takes. One more second makes sure that it is
        // over before the place is compared exactly.
        float seconds = coach.SetCoachBehaviour(new CoachBehaviourInfo(CoachBehaviour.RotateMove, (int)where));
        Pass(seconds + 1);
        var place = CoachFunc.GetCoachMovePos(where, true);
        Assert.Equal(place, coach.GetFootPos());
        var look = CoachFunc.CalcCoachLookDirection(MBaseType.Base1, (int)where, place);
        var ahead = Vector3.Transform(Vector3.UnitZ, Body(coach).Rotation);
        Assert.InRange(Math.Abs(CalculateUtility.GetAngleXZ(ahead, look)), 0, 20);
    }

    /// <summary>
    /// The signs for safe and out have the same number. The animator's parameter "RunnerOut" decides whether the coach looks pleased.
    /// </summary>
    [Theory]
    [InlineData(CoachJudge.Safe, 200, "REACH.Safe")]
    [InlineData(CoachJudge.Out, 200, "REACH.Out")]
    [InlineData(CoachJudge.DeadHeatSafe, 250, "DEAD_HEAT.Safe")]
    [InlineData(CoachJudge.DeadHeatOut, 250, "DEAD_HEAT.Out")]
    public void A_coach_shows_whether_his_runner_is_safe_or_out(CoachJudge judge, int sign, string motion)
    {
        Create();
        var coach = Coaches.GetCoach(MBaseType.Base1)!;
        coach.SetCoachBehaviour(new CoachBehaviourInfo(CoachBehaviour.RunnerJudge, (int)judge));
        Pass(1.5f);
        var animator = Body(coach).Get<Animator>()!;
        Assert.Equal((sign, PathHash.Of($"COACH.EVENT.{motion}")), (animator.GetInt("EventParam"), animator.CurrentState().FullHash));
    }

    /// <summary>
    /// The numbers 1, 11 and 21 lead to role 18, and 3 and 23 lead to role 19. Numbers that belong
    /// to neither coach, such as 12 or -1, give 0.
    /// </summary>
    [Theory]
    [InlineData(1, 18)]
    [InlineData(11, 18)]
    [InlineData(21, 18)]
    [InlineData(3, 19)]
    [InlineData(23, 19)]
    [InlineData(12, 0)]
    [InlineData(24, 0)]
    [InlineData(-1, 0)]
    public void Each_event_at_a_base_belongs_to_the_right_coach(int param, int role) => Assert.Equal((E_PLAYER_POSITION)role, CoachFunc.GetTargetCoach(param));

    [Fact]
    public void No_event_fails_with_or_without_coaches()
    {
        for (int round = 0; round < 2; round++)
        {
            foreach (var type in Enum.GetValues<COACH_EVENT_TYPE>())
                for (int param = -1; param < 25; param++)
                {
                    // The pattern covers both setup events, so the first round runs without
                    // coaches. The second round follows Create and sends the setup events too.
                    // Nothing is asserted, as an exception alone makes the test fail.
                    if (round == 0 && type is COACH_EVENT_TYPE.SetupAway or COACH_EVENT_TYPE.SetupHome) continue;
                    Engine.EVENT_MANAGER.OnEvent_Coach(type, param);
                }
            Create();
        }
    }
}
