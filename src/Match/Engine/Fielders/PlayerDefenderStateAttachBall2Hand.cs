using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>Sends an event when a fielder takes the ball out of his glove.</summary>
[Authored]
public sealed class PlayerDefenderStateAttachBall2Hand() : PlayerStateMachineBase("DEFENDER.DEFENSE")
{
    /// <summary>Seconds after the start of the state.</summary>
    [Authored] public float AttachTime;

    public int CurrentPlayID = -1;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer == null) return;
        m_Timer.Active = true;
        CurrentPlayID = dPlayer.playKey;
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (dPlayer == null || Time.Scale > Vell.Mechanism.DDefine.Too_Fast_Timescale_Standard || dPlayer.playKey != CurrentPlayID) return;
        m_Timer.Time += Time.Delta;
        if (!m_Timer.Active || AttachTime >= m_Timer.Time) return;
        ActorAnimation.AnimEvent.OnEvent(AnimatorEvent.Type.AttachBall2Hand);
        m_Timer.Active = false;
    }
}
