using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// On the last metres of a run, the motion moves the runner. When he is up again, he leaves the field if he is out or home.
/// </summary>
[Authored]
public sealed class AnimatorRunner_RunEnd : PlayerStateMachineBase
{
    readonly int[] leavesIfOut, leaves, stops, slid, dives, legs;
    readonly int popUp;

    public AnimatorRunner_RunEnd() : base("ATTACKER.RUNNER.RUN_ACTION.RUN_END")
    {
        leavesIfOut = Hashes("BASE_1.THROUGH.through", "BASE_1.OVER_RETURN_1.over_return1_1b_end", "BASE_1.OVER_RETURN_2.over_return2_1b_end", "BASE_1.BREAK.normal_2b3b_end",
            "BASE_2_3.NORMAL.normal_2b3b_end", "BASE_2_3.BREAK.normal_2b3b_end", "BASE_2_3.HEAD_FIRST.safe", "BASE_2_3.LEG.safe", "BASE_2_3.POP_UP.sliding",
            "BASE_2_3.CEREMONY.stop", "BASE_2_3.CEREMONY.clap", "RETURN.HEAD_FIRST.safe", "RETURN.stand", "RETURN.turning");
        leaves = Hashes("BASE_1.OUT.out_1b", "BASE_2_3.HEAD_FIRST.out_move", "BASE_2_3.LEG.out_move", "RETURN.HEAD_FIRST.out_move", "BASE_4.TOUCH.out_move", "BASE_4.LEG.out_move",
            "BASE_4.HEAD_FIRST.out_move", "BASE_4.TOUCH.safe_move", "BASE_4.LEG.safe", "BASE_4.HEAD_FIRST.safe_move",
            "BASE_4.NORMAL.normal", "BASE_4.NORMAL.hammering", "BASE_4.NORMAL.clap", "BASE_4.NORMAL.pointing", "BASE_4.NORMAL.uppercut");
        stops = Hashes("BASE_1.BREAK.normal_2b3b_end", "BASE_2_3.NORMAL.normal_2b3b_end", "BASE_2_3.BREAK.normal_2b3b_end", "BASE_2_3.CEREMONY.stop",
            "RETURN.HEAD_FIRST.safe");
        slid = Hashes("BASE_2_3.HEAD_FIRST.safe", "BASE_2_3.LEG.safe");
        popUp = AddHash("BASE_2_3.POP_UP.sliding", true);
        dives = Hashes("BASE_2_3.HEAD_FIRST.sliding", "RETURN.HEAD_FIRST.sliding");
        legs = Hashes("BASE_2_3.LEG.sliding");
    }

    int[] Hashes(params string[] names) => [.. names.Select(n => AddHash(n, true))];

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is { move.MoveEnd: false }) return;
        FollowRoot(animator);
        if (aiRunner is not { } runner) return;
        if (stops.Contains(state.FullHash)) EndOnBase(runner, animator, state, state.Length, 0);
        else if (slid.Contains(state.FullHash)) GetUp(runner, animator, state, 0);
        else if (dives.Contains(state.FullHash)) SlideIn(runner, animator, state, ArmsLength);
        else if (legs.Contains(state.FullHash)) SlideIn(runner, animator, state, LegsLength);
        else if (state.FullHash == popUp)
        {
            SlideIn(runner, animator, state, 0);
            GetUp(runner, animator, state, Slide);
        }
    }

    /// <summary>Metres from his hips to the hand or foot that touches the base when he lies in front of it.</summary>
    const float ArmsLength = 1.1f, LegsLength = 0.8f;

    /// <summary>Makes him lie in front of the base, not on it or beyond it.</summary>
    static void SlideIn(RunnerAI runner, Animator animator, in StateInfo state, float before)
    {
        if (RunnerReachMotionTBL.GetData((RReachMotion)AniParamFunc.GetInt(runner.actor, "ReachMotionDetail")) is { } slide)
            EndOnBase(runner, animator, state, slide.motionValue, before);
    }

    /// <summary>Seconds of the slide in a motion that also contains getting up.</summary>
    const float Slide = 0.9f;

    /// <summary>Makes a runner who has slid in get up on his base.</summary>
    /// <param name="begin">Seconds of the motion after which he gets up.</param>
    static void GetUp(RunnerAI runner, Animator animator, in StateInfo state, float begin)
    {
        const float onFeet = 0.8f;
        float time = state.Time * state.Length;
        if (time >= begin) EndOnBase(runner, animator, state, begin + onFeet, 0);
        runner.move!.IsUp = time > begin + onFeet;
    }

    /// <summary>
    /// Makes him end at the base. The motion is made for a runner at full speed: its steps would take a slower one past the base,
    /// and so would a slide. Even if somebody else stands there, he has a foot on the base.
    /// </summary>
    /// <param name="end">Seconds of the motion after which he is there.</param>
    /// <param name="before">Metres in front of the base at which he ends.</param>
    static void EndOnBase(RunnerAI runner, Animator animator, in StateInfo state, float end, float before)
    {
        // Metres a second by which he can be shifted without being noticed, in a stop and in a dive.
        float most = before == 0 ? 1.5f : 2.5f;
        // Metres beside the middle of the base at which a foot still touches it, or the hand of a runner who lies there.
        float beside = before == 0 ? RunnerMove.OnBase : 0.3f;
        float left = end - state.Time * state.Length;
        if (left < Time.Step) return;
        var place = runner.GetFootStepPos();
        var bag = Utility.GetBasePos(runner.targetBase);
        bag = Maths.MoveTowards(bag, bag + (before == 0 && runner.move!.Aside == default ? RunnerLane.BesideBase(runner.targetBase) : runner.move!.Aside), beside);
        var miss = (bag - before * (bag - place).Unit() - place - animator.WayLeft(state)) with { Y = 0 };
        runner.SetPosition(Maths.MoveTowards(place, place + miss * (Time.Step / left), most * Time.Step));
    }

    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        // A runner who was called back a few steps before the plate hasn't come home.
        if (aiRunner is ({ isOut: true } or { currentBase: MBaseType.BaseH }) and { } runner && (leaves.Contains(state.FullHash) || runner.isOut && leavesIfOut.Contains(state.FullHash)))
            runner.SetRunnerState(RunnerState.MoveDugOut);
    }
}

/// <summary>Lets a runner on the ground look up to the umpire.</summary>
[Authored]
public sealed class RunnerSlidingSetLook : PlayerStateMachineBase
{
    [Authored] public float offsetRot = 30;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is not { } runner || model == null || Engine.JUDGE_MANAGER.GetJudge(runner.targetBase) is not { } umpire) return;
        var ahead = Vector3.Transform(Vector3.UnitZ, Turn.FromEuler(0, offsetRot, 0) * animator.Object.Rotation);
        float aside = CalculateUtility.GetAngleXZ((umpire.GetPos() with { Y = 0 }) - model.GetPlayerPos_YZero(), ahead) / 18;
        animator.SetFloat("LookDirBlend", aside > 5 ? 10 : aside > 0 ? 0 : -aside);
    }
}

/// <summary>Lets a runner who waits halfway look at the place where the ball comes down.</summary>
[Authored]
public sealed class RunnerHalfWaySetLook : PlayerStateMachineBase
{
    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is not { } runner || model == null) return;
        var place = model.GetPlayerPos_YZero();
        float aside = CalculateUtility.GetAngleXZ((Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPos with { Y = 0 }) - place, Utility.GetBasePos(runner.targetBase) - place) / 180;
        animator.SetBool("bMirror", aside < 0);
        animator.SetFloat("LookDirBlend", MathF.Abs(aside));
    }
}
