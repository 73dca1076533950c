using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Sends the events of a pitch: its start, the release of the ball at the beginning of the follow-through, and its end.</summary>
[Authored]
public sealed class PlayerPitcherStateThrow : PlayerStateMachineBase
{
    readonly int[] m_nMotionThrow;
    readonly int m_nMotionThrowEnd, m_nMotionThrowEndHR, m_nMotionThrowEndHR_L;
    bool m_bAdjustPosition;

    public PlayerPitcherStateThrow() : base("DEFENDER.PITCHER.P_THROW")
    {
        m_nMotionThrow = [AddHash("P_throw_1", false), AddHash("P_throw_2", false), AddHash("P_homerun_derby_throw", false), AddHash("P_L_homerun_derby_throw", false)];
        m_nMotionThrowEnd = AddHash("P_throw_end", false);
        m_nMotionThrowEndHR = AddHash("P_homerun_derby_throw_end", false);
        m_nMotionThrowEndHR_L = AddHash("P_L_homerun_derby_throw_end", false);
    }

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (_actor == null) return;
        m_bAdjustPosition = false;
        if (m_nMotionThrow.Contains(state.FullHash)) ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.ThrowStart);
        if (state.FullHash == m_nMotionThrowEnd || state.FullHash == m_nMotionThrowEndHR || state.FullHash == m_nMotionThrowEndHR_L)
        {
            // After a rewind, the ball is already in play, and the pitcher stays where he was put.
            if (animator.GetBool("PRewind")) m_bAdjustPosition = true;
            else
            {
                ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.Throw);
                ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.CatcherCatchReady);
            }
        }
        _actor.IKStateMachineHash = state.ShortHash;
    }

    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        if (m_nMotionThrow.Contains(state.FullHash)) ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.ThrowEnd);
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (animator.IsInTransition(layer) || _actor == null || _actor.IKStateMachineHash != state.ShortHash || m_bAdjustPosition) return;
        PlaceOnRoot(animator);
        // When he leaves the mound, he starts at the height to which the clip has moved him.
        if (dPlayer is { MoundCheckException: true } player && model?.gameObject is { } o) player.MoundCheckYModify = o.Position.Y;
    }
}

/// <summary>Between pitches, the pitcher is moved by the clips of his steps.</summary>
[Authored]
public sealed class PlayerPitcherStateHold() : PlayerStateMachineBase("DEFENDER.PITCHER.P_HOLD")
{
    public override void OnStateMove(Animator animator, in StateInfo state, int layer) => FollowRoot(animator);
}

/// <summary>The pitcher's way back to the rubber, from wherever his last pitch has taken him.</summary>
[Authored]
public sealed class PlayerPitcherStateReturn() : PlayerStateMachineBase("DEFENDER.PITCHER.P_RETURN")
{
    /// <summary>
    /// Seconds of the motion until he is on the rubber. The difference between the clip's way and
    /// his real way is spread over them.
    /// </summary>
    const float Steps = 1.25f;
    /// <summary>Seconds in which he turns back to the plate, since he may have turned round to look after a foul.</summary>
    const float Turned = 0.7f;

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        PlaceOnRoot(animator);
        if (model?.gameObject is not { } o || Engine.DEFENSE_MANAGER.PitchersPlace is not { } place) return;
        dPlayer?.FollowSlope();
        float played = state.Time * state.Length;
        o.Rotation = Quaternion.Slerp(o.Rotation, Turn.Look(-o.Position with { Y = 0 }), ShareOf(Turned - played));
        var miss = (place - o.Position - animator.WayLeft(state)) with { Y = 0 };
        o.Position += miss * ShareOf(Steps - played);
    }

    /// <summary>
    /// The part of a remaining change that is due in this frame, if the change should be complete in
    /// <paramref name="left"/> seconds.
    /// </summary>
    static float ShareOf(float left) => Time.Delta / MathF.Max(left, Time.Delta);
}
