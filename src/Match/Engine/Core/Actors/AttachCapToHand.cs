/*
 * Swaps the cap or mask that a fielder wears for a loose copy during an animator state. Entering
 * the state resets the timer; Take then runs at once, or from the update in which the time reaches
 * StartTime. The copy moves on by itself, from the hand to the ground. Later updates keep the worn
 * one hidden until the copies are cleared away.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>A fielder takes his cap off, or the catcher his mask, and lets it fall.</summary>
[Authored]
public sealed class AttachCapToHand : PlayerStateMachineBase
{
    const int Helmet = 1;

    [Authored("1 the catcher's helmet, 2 a cap")] public int Type = Helmet;
    [Authored("seconds in the hand")] public float DropTime = 0.4f;
    [Authored("metres that it flies ahead")] public float MomentumZ = -0.5f;
    [Authored("seconds until he grabs it")] public float StartTime;
    [Authored("what pulls a cap down besides its weight, m/s²")] public float MomentumY;

    bool attached;
    float activeTime;

    public AttachCapToHand() : base("DEFENDER.DEFENSE") { }

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        (attached, activeTime) = (false, 0);
        if (StartTime <= 0) Take();
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (model == null) return;
        if (attached)
        {
            // Other code may show the cap on his head again. It stays hidden as long as the copy lies on the ground.
            if (!Engine.ADDITIONAL_OBJECT_MANAGER.Flushed) Wear(false);
            return;
        }
        activeTime += Time.Delta;
        if (activeTime >= StartTime) Take();
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer) => FollowRoot(animator);

    void Take()
    {
        // An actor whose HelmetDrop is already set gets no second copy.
        if (model is not { gameObject: { } owner, throwHand: { } hand } || _actor is not { HelmetDrop: false } actor) return;
        attached = true;
        actor.SetHelmetDrop(true);
        // Without a template the worn one stays on. As attached is already set, this state doesn't
        // try again.
        if ((Type == Helmet ? LooseParts.Take(owner, "shell", "mask") : LooseParts.Take(owner, "cap")) is not { } part) return;
        part.SetAttachTo(hand, DropTime, MomentumZ, Type == Helmet ? 0 : MomentumY);
        if (Type != Helmet) part.SetBoundCount(1);
        // The copy starts at the head bone. This puts it into the hand without waiting for its own
        // first frame.
        part.Object.Position = hand.Position;
        Wear(false);
        actorGraphic?.ActiveHair(true);
    }

    void Wear(bool on)
    {
        if (Type == Helmet) actorGraphic?.ActiveCatcherHelmet(on);
        else actorGraphic?.ActiveDefenderCap(on);
    }
}
