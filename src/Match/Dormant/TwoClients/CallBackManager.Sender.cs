/*
 * Passes decisions about runners and fielders on to one exchangeable Sender. The engine calls the
 * OnSend methods of CallBackManager, and they hand their arguments unchanged to the method of the
 * same name in the current Sender. Without a Sender, the calls have no effect.
 */
namespace Ballclub.Vell.Mechanism;

public sealed partial class CallBackManager
{
    /// <summary>Gets every decision of the side that this client controls, for example to send it to the other client.</summary>
    public class Sender
    {
        /// <summary>
        /// These methods are empty rather than abstract, so a subclass overrides only the events
        /// that it needs. A new event needs a method here and a forwarding one below.
        /// </summary>
        public virtual void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_MOVE(ORunnerMoveInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_MOTION(ORunnerMotionInfo Info) { }
        public virtual void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(OChangeToBaseInfo Info) { }
        public virtual void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info) { }
        public virtual void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo) { }
        public virtual void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info) { }
        public virtual void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType) { }
        public virtual void OnSend_N_MATCH_FORMATION_BEHAV(DFieldFormationBehaviour behav) { }
    }

    Sender? sender;

    /// <summary>
    /// Replaces the earlier sender, so only one gets the events; null stops the forwarding.
    /// </summary>
    public void SetSender(Sender? sender) => this.sender = sender;

    /// <summary>
    /// The sender runs within this call, so an exception in it reaches the engine code that
    /// reported the decision.
    /// </summary>
    public void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_SET_STATE(Info);
    public void OnSend_N_MATCH_ATTACKER_MOVE(ORunnerMoveInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_MOVE(Info);
    public void OnSend_N_MATCH_ATTACKER_MOTION(ORunnerMotionInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_MOTION(Info);
    public void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(OChangeToBaseInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(Info);
    public void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info) => sender?.OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(Info);
    public void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo) => sender?.OnSend_N_MATCH_DEFENDER_THROW(Info, catchInfo);
    public void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info) => sender?.OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(Info);
    public void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType) => sender?.OnSend_N_MATCH_TAG(Info, tagType);
    /// <summary>
    /// DFieldFormationManager.Send calls this only while Set_Behaviour_ByHost is set.
    /// </summary>
    public void OnSend_N_MATCH_FORMATION_BEHAV(DFieldFormationBehaviour behav) => sender?.OnSend_N_MATCH_FORMATION_BEHAV(behav);
}
