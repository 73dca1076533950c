namespace Ballclub.Vell.Mechanism;

public sealed partial class EventManager
{
    public void OnAttachBall2Glove() => Defense.AttachBall(E_PLAYER_POSITION.ePP_NONE, BallAttachType.Glove);
}

public sealed partial class CallBackManager
{
    public void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(OChangeToBaseInfo Info) => sender?.OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(Info);

    public partial class Sender
    {
        public virtual void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(OChangeToBaseInfo Info) { }
    }
}
