using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>What the coaches and umpires take a runner's pose for.</summary>
public enum RunCastType { none, Lead, HalfWay, HeadFirst, LegFirst, total }

/// <summary>Tells the animator what kind of pose this is, at first or throughout.</summary>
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

/// <summary>The end of a run as its motion has it, stretched so that it ends on the base. Who is out or home then leaves the field.</summary>
[Authored]
public sealed class PlayerRunnerRunEnd : PlayerStateMachineBase
{
    /// <summary>Seconds before which his own way still carries him.</summary>
    [Authored] public float translateTime;
    /// <summary>How far the motion would bring him by itself, as he looks.</summary>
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

        // A motion that doesn't go that way can't be stretched along it.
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

/// <summary>Runners who wait for the man who hit the home run stand at the plate.</summary>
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

/// <summary>From the base to his lead, or the few steps further as the pitcher throws.</summary>
[Authored]
public sealed class PlayerRunnerStateLeadMove : PlayerStateMachineBase
{
    [Authored] public bool isSecond;
    /// <summary>Metres of those steps.</summary>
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
    /// <summary>Seconds of the state between which he moves; -1 is its begin or its end.</summary>
    [Authored] public float moveTime = -1;
    [Authored] public float moveEndTime = -1;
    /// <summary>Metres beyond the middle of the base; if that leaves no way at all, he only has until the second time.</summary>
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
        // Who sets off again goes his own way while this state fades. A play that is wound back fades it into itself; only the new one counts.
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

/// <summary>Now and then he digs in his feet.</summary>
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

/// <summary>A thief on his new base shows what he thinks of it.</summary>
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

/// <summary>He asks for time once he is up again.</summary>
[Authored]
public sealed class PlayerRunnerTimeSign : PlayerStateMachineBase
{
    [Authored] public bool isMove = true;
    [Authored] public bool isRotate;
    /// <summary>The part of the state after which he does.</summary>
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
