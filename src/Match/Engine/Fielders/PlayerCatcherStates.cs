using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// For the states in which the catcher receives a pitch. Sends events when he takes the ball from his mitt into his hand, and when
/// he throws it back. After a pitch that ends the plate appearance neither happens: his motion almost stops, then he returns the
/// ball after a walk, and gets up after a strikeout or when the batter was hit.
/// </summary>
[Authored]
public sealed class PlayerCatcherStateBlocking() : PlayerStateMachineBase("DEFENDER.CATCHER.C_CATCH")
{
    const float Slow = 0.1f;

    /// <summary>Seconds after the start of the state.</summary>
    [Authored] public float AttachTime;
    [Authored] public float ReturnThrowTime;

    public int CurrentPlayID = -1;
    bool bAttach, bThrow, bStop;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer == null) return;
        m_Timer.Active = true;
        CurrentPlayID = dPlayer.playKey;
        bAttach = bThrow = bStop = false;
        dPlayer.SetParameterFloat("CatcherMultiplier", 1);
        dPlayer.SetParameterBool("bDeadBall", false);
        dPlayer.SetParameterBool("bGetsUp", false);
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (bStop) return;
        m_Timer.Time += Time.Delta;
        if (dPlayer is not { } player || Time.Scale > DDefine.Too_Fast_Timescale_Standard || player.playKey != CurrentPlayID) return;
        if (Engine.INFO_CONTAINER.hitResult is HitResult.Balls or HitResult.StrikeOut or HitResult.HitByPitch || player.GetParameterBool("bHit"))
        {
            bStop = true;
            player.SetParameterFloat("CatcherMultiplier", Slow);
            player.SetParameterBool("bDeadBall", Engine.INFO_CONTAINER.hitResult == HitResult.Balls);
            player.SetParameterBool("bGetsUp", Engine.INFO_CONTAINER is { hitResult: HitResult.StrikeOut or HitResult.HitByPitch, StealOrHoldOrWildPitch: false });
            return;
        }
        if (!player.GetParameterBool("bCatcherCatchEnd") || !m_Timer.Active) return;
        if (!bAttach && AttachTime < m_Timer.Time)
        {
            ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.AttachBall2Hand);
            bAttach = true;
        }
        if (!bThrow && ReturnThrowTime < m_Timer.Time)
        {
            ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.CatcherReturn);
            bThrow = true;
        }
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (model?.gameObject is { } o) o.Rotation = animator.RootRotation;
        FollowRoot(animator);
    }
}

/// <summary>The catcher's throws between pitches. The motions after a strikeout also move him.</summary>
[Authored]
public sealed class PlayerCatcherStateReturn : PlayerStateMachineBase
{
    readonly int[] m_nMotionThrow_Return, m_nSO_ac, m_nSO_end;

    public PlayerCatcherStateReturn() : base("DEFENDER.CATCHER.C_RETURN")
    {
        m_nMotionThrow_Return = Hashes("HD_return_1", "HD_return_15", "HD_return_16", "HD_return_17");
        m_nSO_ac = Hashes("HD_STRIKEOUT_THROW_1_AC", "HD_STRIKEOUT_THROW_2_AC", "HD_STRIKEOUT_THROW_3_AC");
        m_nSO_end = Hashes("HD_STRIKEOUT_THROW_1_END", "HD_STRIKEOUT_THROW_2_END", "HD_STRIKEOUT_THROW_3_END");
    }

    int[] Hashes(params string[] names) => [.. names.Select(n => AddHash(n, false))];

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (m_nMotionThrow_Return.Contains(state.FullHash)) ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.CatcherReturn);
        else if (Array.IndexOf(m_nSO_end, state.FullHash) is var i and >= 0)
            ActorAnimation.AnimEvent.OnEvent(i switch
            {
                0 => AnimatorEvent.Type.CatcherReturn1B,
                1 => AnimatorEvent.Type.CatcherReturn,
                _ => AnimatorEvent.Type.CatcherReturn3B,
            });
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer)
    {
        if (m_nSO_ac.Contains(state.FullHash) || m_nSO_end.Contains(state.FullHash)) FollowRoot(animator);
    }
}

/// <summary>When the catcher is back in his crouch, he is ready for the next pitch.</summary>
[Authored]
public sealed class PlayerCatcherStateWait() : PlayerStateMachineBase("DEFENDER.CATCHER.C_WAIT")
{
    public override void OnMachineEnter(Animator animator, int pathHash)
    {
        // A pitch may begin in the same tick in which his sign ends. What the animator already knows about the pitch must then stay.
        if (pathHash == m_nStateMachineHash && !animator.IsTriggerSet("CatcherCatchReadyTrigger")) _actor?.Reset();
    }
}
