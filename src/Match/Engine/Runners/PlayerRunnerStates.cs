using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Kinds of poses of a runner, for the animator's parameter nCastType.</summary>
public enum RunCastType { none, Lead, HalfWay, HeadFirst, LegFirst, total }

/// <summary>Sets the animator's parameter for the kind of this pose, for some seconds or for the whole state.</summary>
[Authored]
public sealed class PlayerRunnerCastSetup : PlayerStateMachineBase
{
    [Authored] public RunCastType runCastType;
    /// <summary>Seconds for which it holds; -1 for the whole state.</summary>
    [Authored] public float castChangeTime = -1;
    [Authored] public bool needMove;

    float changeNorTime;
    bool setChanged = true;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (_actor == null) return;
        setChanged = castChangeTime <= 0;
        changeNorTime = castChangeTime / state.Length;
        animator.SetInt("nCastType", runCastType != RunCastType.HalfWay ? (int)runCastType : animator.GetBool("bMirror") ? 1 : 2);
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (_actor == null) return;
        if (!setChanged && state.Time > changeNorTime)
        {
            animator.SetInt("nCastType", 0);
            setChanged = true;
        }
        if (needMove) animator.Object.Position += animator.DeltaPosition;
    }
}

/// <summary>
/// The end of a run, in which the motion moves the runner. It is stretched so that he ends on the base. Afterwards, he leaves
/// the field if he is out or home.
/// </summary>
[Authored]
public sealed class PlayerRunnerRunEnd : PlayerStateMachineBase
{
    /// <summary>Seconds until the motion takes over from his own way.</summary>
    [Authored] public float translateTime;
    /// <summary>How far the motion would move him by itself, relative to the direction in which he looks.</summary>
    [Authored] public Vector3 motionDelta;
    [Authored] public bool calibrate;
    [Authored] public bool isOutState;

    Vector3 calibrationRate = Vector3.One;
    float _transTime;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (_actor == null) return;
        _transTime = translateTime / state.Length;
        if (!calibrate || aiRunner == null) return;
        var left = Utility.GetBasePos(aiRunner.targetBase) - animator.Object.Position;
        var own = Vector3.Transform(motionDelta, animator.Object.Rotation);
        calibrationRate = new Vector3(Rate(left.X, own.X), 1, Rate(left.Z, own.Z));

        // A motion that hardly goes in this direction can't be stretched along it.
        static float Rate(float left, float own) => MathF.Abs(own) > 0.1f ? left / own : 1;
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (_actor == null || state.Time < _transTime) return;
        var move = animator.DeltaPosition;
        if (calibrate) move = Vector3.Transform(move * calibrationRate, animator.DeltaRotation);
        animator.Object.Rotation = animator.RootRotation;
        if (model != null) model.SetPosition(model.GetPosition() + move);
        else animator.Object.Position += move;
    }

    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is not { } runner || runner.currState == RunnerState.MoveDugOut) return;
        if (runner.isOut || isOutState || runner.currentBase == MBaseType.BaseH || animator.GetBool("bOut")) runner.SetRunnerState(RunnerState.MoveDugOut);
    }
}

/// <summary>Puts runners who wait for the man who hit the home run at the plate.</summary>
[Authored]
public sealed class PlayerRunnerStateHR : PlayerStateMachineBase
{
    readonly int[] runnerHome;

    public PlayerRunnerStateHR() : base("ATTACKER.EVENT.R_HR") =>
        runnerHome = [AddHash("HB_NEXT_BATTER", true), AddHash("HB_RUNNER_1", true), AddHash("HB_RUNNER_2", true)];

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (model == null || !runnerHome.Contains(state.FullHash)) return;
        model.SetPosition(Vector3.Zero);
        model.SetRotation(Quaternion.Identity);
    }
}

/// <summary>Moves him from the base to his lead, or the few steps further when the pitcher throws.</summary>
[Authored]
public sealed class PlayerRunnerStateLeadMove : PlayerStateMachineBase
{
    [Authored] public bool isSecond;
    /// <summary>Length of those steps in metres.</summary>
    [Authored] public float motionDist = 0.95f;
    [Authored] public float moveTime = 1;

    Vector3 startPos, endPos;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        m_Timer.Active = true;
        if (aiRunner is not { } runner) return;
        startPos = Utility.GetLeadPathPos(runner.currentBase, isSecond ? runner.leadEndPosition : 0);
        endPos = Utility.GetLeadPathPos(runner.currentBase, runner.leadEndPosition + (isSecond ? motionDist : 0));
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        m_Timer.Time += Time.Delta;
        if (!m_Timer.Active || animator.GetBool("LeadEnd")) return;
        if (isSecond && aiRunner is { currState: RunnerState.Lead }) animator.Object.Position += animator.DeltaPosition;
        else if (aiRunner is { currState: RunnerState.Wait } waiting) waiting.SetPosition(Maths.Lerp(startPos, endPos, m_Timer.Time / moveTime));
        if (m_Timer.Time > moveTime) m_Timer.Active = false;
    }

    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        if (m_Timer.Time < moveTime) m_Timer.Active = false;
    }
}

/// <summary>Brings him back onto his base within a part of the motion.</summary>
[Authored]
public sealed class PlayerRunnerStateLeadReturn : PlayerStateMachineBase
{
    /// <summary>Seconds of the state between which he moves; -1 stands for its start or its end.</summary>
    [Authored] public float moveTime = -1;
    [Authored] public float moveEndTime = -1;
    /// <summary>
    /// Metres by which his way ends beyond the middle of the base. If he is so close that there is no way left, his movement ends
    /// at the second value, in seconds.
    /// </summary>
    [Authored] public float distAdjust;
    [Authored] public float moveEndTime_MinimumDist = -1;

    Vector3 startPos, targetPos;
    float targetNormalizedTime, endNormalizedTime = 1;
    bool isSetup;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is not { } runner) return;
        targetNormalizedTime = MathF.Max(0, moveTime) / state.Length;
        endNormalizedTime = moveEndTime > 0 ? moveEndTime / state.Length : 1;
        targetPos = Utility.GetBasePos(runner.startBase);
        isSetup = false;
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        // A runner who starts again follows his own way while this state fades out. When a play is rewound, the state fades into
        // itself, and only the new one counts.
        if (_actor == null || aiRunner is { move.MoveEnd: false } || animator.NextState(layer) is { } next && next.FullHash == state.FullHash && next.Time < state.Time) return;
        if (state.Time < targetNormalizedTime || state.Time >= endNormalizedTime)
        {
            animator.Object.Position += animator.DeltaPosition;
            return;
        }
        if (!isSetup) Setup(state.Length);
        var place = Maths.Lerp(startPos, targetPos, (state.Time - targetNormalizedTime) / (endNormalizedTime - targetNormalizedTime));
        if (model != null) model.SetPosition(place);
        else animator.Object.Position = place;
    }

    void Setup(float length)
    {
        isSetup = true;
        startPos = model?.GetPosition() ?? startPos;
        float way = Vector3.Distance(startPos, targetPos) + distAdjust;
        if (way >= 0) targetPos = Utility.GetAwayPosition(startPos, targetPos, way);
        else if (moveEndTime_MinimumDist > 0) endNormalizedTime = moveEndTime_MinimumDist / length;
    }
}

/// <summary>Lets a runner with a lead dig in his feet now and then.</summary>
[Authored]
public sealed class PlayerRunnerStateLeadWait : PlayerStateMachineBase
{
    [Authored] public float digInterval = 3;
    float dueTime;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        dueTime = digInterval + Chance.Match.Range(-0.5f, 0.5f);
        m_Timer.Active = true;
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        m_Timer.Time += Time.Delta;
        if (aiRunner == null || !m_Timer.Active || m_Timer.Time <= dueTime) return;
        animator.SetTrigger("AnimatorEvent");
        m_Timer.Active = false;
    }
}

/// <summary>Shows the reaction of a runner who has stolen a base.</summary>
[Authored]
public sealed class PlayerRunnerStateSteal() : PlayerStateMachineBase("ATTACKER.EVENT.R_STEAL")
{
    public override void OnMachineEnter(Animator animator, int pathHash)
    {
        if (model == null) return;
        if (aiRunner?.runState == RunDirection.OnBase3B) Stand(MBaseType.Base3, MBaseType.Base1);
        else if (aiRunner?.runState == RunDirection.OnBase2B) Stand(MBaseType.Base2, MBaseType.BaseH);
        animator.SetInt("nEventDetailType", Chance.Match.Range(1, 4));
    }

    void Stand(MBaseType on, MBaseType facing)
    {
        model!.SetPosition(Utility.GetBasePos(on));
        Utility.SetLookAt(model, Utility.GetBasePos(facing));
    }
}

/// <summary>A runner asks for time when he is up again.</summary>
[Authored]
public sealed class PlayerRunnerTimeSign : PlayerStateMachineBase
{
    [Authored] public bool isMove = true;
    [Authored] public bool isRotate;
    /// <summary>The part of the state after which he asks.</summary>
    [Authored] public float timeSign = 1;

    bool checkTimeSign;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => checkTimeSign = false;

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (aiRunner is not { } runner) return;
        var rotation = animator.RootRotation;
        if (isMove) FollowRoot(animator);
        if (isRotate) animator.Object.Rotation = rotation;
        if (checkTimeSign || animator.CurrentState().Time <= timeSign) return;
        checkTimeSign = true;
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.TimeSign, runner.targetBase);
    }
}
