using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The last metres of a run are those of its motion. Once he is up again, who is out or home leaves the field.</summary>
[Authored]
public sealed class AnimatorRunner_RunEnd : PlayerStateMachineBase
{
    readonly int[] leavesIfOut, leaves, stops;

    public AnimatorRunner_RunEnd() : base("ATTACKER.RUNNER.RUN_ACTION.RUN_END")
    {
        leavesIfOut = Hashes("BASE_1.THROUGH.through", "BASE_1.ROUND.round_back", "BASE_1.BREAK.normal_2b3b_end",
            "BASE_2_3.NORMAL.normal_2b3b_end", "BASE_2_3.BREAK.normal_2b3b_end", "BASE_2_3.HEAD_FIRST.safe", "BASE_2_3.LEG.safe");
        leaves = Hashes("BASE_1.OUT.out_1b", "BASE_2_3.HEAD_FIRST.out_move", "BASE_2_3.LEG.out_move", "BASE_4.TOUCH.out_move", "BASE_4.LEG.out_move",
            "BASE_4.HEAD_FIRST.out_move", "BASE_4.TOUCH.safe_move", "BASE_4.LEG.safe", "BASE_4.HEAD_FIRST.safe_move",
            "BASE_4.NORMAL.normal", "BASE_4.NORMAL.hammering", "BASE_4.NORMAL.clap", "BASE_4.NORMAL.pointing", "BASE_4.NORMAL.uppercut");
        stops = Hashes("BASE_1.BREAK.normal_2b3b_end", "BASE_2_3.NORMAL.normal_2b3b_end", "BASE_2_3.BREAK.normal_2b3b_end", "BASE_2_3.CEREMONY.stop");
    }

    int[] Hashes(params string[] names) => [.. names.Select(n => AddHash(n, true))];

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is { move.MoveEnd: false }) return;
        FollowRoot(animator);
        if (aiRunner is { } runner && stops.Contains(state.FullHash)) EndOnBase(runner, animator, state);
    }

    /// <summary>Who hadn't reached his full speed would be carried past the base by the steps of somebody who had.</summary>
    static void EndOnBase(RunnerAI runner, Animator animator, in StateInfo state)
    {
        const float most = 1.5f;
        float left = (1 - state.Time) * state.Length;
        if (left < Time.Step) return;
        var place = runner.GetFootStepPos();
        var miss = (Utility.GetBasePos(runner.targetBase) + runner.move!.Aside - place - animator.WayLeft(state)) with { Y = 0 };
        runner.SetPosition(Maths.MoveTowards(place, place + miss * (Time.Step / left), most * Time.Step));
    }

    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is { } runner && (leaves.Contains(state.FullHash) || runner.isOut && leavesIfOut.Contains(state.FullHash)))
            runner.SetRunnerState(RunnerState.MoveDugOut);
    }
}

/// <summary>Stops, turns and steps back to the base go where their motion goes; everything else follows the runner's own way.</summary>
[Authored]
public sealed class AnimatorRunner_EventAction : PlayerStateMachineBase
{
    readonly int[] moves;

    public AnimatorRunner_EventAction() : base("ATTACKER.RUNNER.EVENT_ACTION") => moves =
    [
        AddHash("TURN.foward_2_back", true), AddHash("TURN.back_2_foward", true), AddHash("BALL_DEAD.stop", true),
        AddHash("TAG_UP.return_1b2b", true), AddHash("TAG_UP.ready_1b2b", true), AddHash("TAG_UP.return_3b", true), AddHash("TAG_UP.ready_3b", true),
    ];

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model == null || moves.Contains(state.FullHash)) FollowRoot(animator);
    }
}

/// <summary>On the ground he looks up to the umpire.</summary>
[Authored]
public sealed class RunnerSlidingSetLook : PlayerStateMachineBase
{
    [Authored] public float offsetRot = 30;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is not { } runner || model == null || Instance.JUDGE_MANAGER.GetJudge(runner.targetBase) is not { } umpire) return;
        var ahead = Vector3.Transform(Vector3.UnitZ, Turn.FromEuler(0, offsetRot, 0) * animator.Object.Rotation);
        float aside = CalculateUtility.GetAngleXZ((umpire.GetPos() with { Y = 0 }) - model.GetPlayerPos_YZero(), ahead) / 18;
        animator.SetFloat("LookDirBlend", aside > 5 ? 10 : aside > 0 ? 0 : -aside);
    }
}

/// <summary>Halfway he watches where the ball comes down.</summary>
[Authored]
public sealed class RunnerHalfWaySetLook : PlayerStateMachineBase
{
    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is not { } runner || model == null) return;
        var place = model.GetPlayerPos_YZero();
        float aside = CalculateUtility.GetAngleXZ((Instance.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPos with { Y = 0 }) - place, Utility.GetBasePos(runner.targetBase) - place) / 180;
        animator.SetBool("bMirror", aside < 0);
        animator.SetFloat("LookDirBlend", MathF.Abs(aside));
    }
}

/// <summary>After a motion in which the body leaves its object, both come together again.</summary>
[Authored]
public sealed class RepositionFootStepStateMachine : PlayerStateMachineBase
{
    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        actorGraphic?.RepositionFootStep(true);
        animator.Object.Position = animator.RootPosition;
    }
}
