/*
 * Replaces the mask that the umpire wears by a loose copy after AttachTime seconds in the state.
 * The copy is made and hidden on entry; Attach shows it and hands it to the JudgeManager together
 * with the hand and the worn mask. A rewind, flagged there, puts the mask back on and starts the
 * count again.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The plate umpire takes his mask into his left hand, to see the play.</summary>
[Authored]
public sealed class AttachJHelmetToHand : PlayerStateMachineBase
{
    [Authored("seconds until it is in the hand")] public float AttachTime;

    bool IsAttached;
    float CurTime;
    SceneObject? HandObj, OriHelmetObj, NewHelmet;
    MovingPartsObject? Obj;

    public AttachJHelmetToHand() : base("JUDGEMENT") { }

    static JudgeManager Umpires => Engine.JUDGE_MANAGER;

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        // Stays null if the hand, the mask or the template is missing, and then OnStateUpdate does
        // nothing.
        NewHelmet = null;
        HandObj = animator.Object.Find("Bip001 L Finger11");
        OriHelmetObj = animator.Object.Find("mask") ?? animator.Object.Find("Judgment_A_Helmet");
        if (HandObj == null || OriHelmetObj == null) return;
        if (Umpires.IsRewind) OriHelmetObj.Active = true;
        Obj = LooseParts.Take(animator.Object, "mask");
        if (Obj == null) return;
        NewHelmet = Obj.Object;
        NewHelmet.Active = false;
        (IsAttached, CurTime) = (false, 0);
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        // The copy is destroyed when the field is cleared, which can happen while this state still
        // runs.
        if (NewHelmet is not { IsAlive: true } || HandObj == null || OriHelmetObj == null) return;
        if (!IsAttached) Attach(HandObj, OriHelmetObj, NewHelmet);
        if (IsAttached && !Engine.ADDITIONAL_OBJECT_MANAGER.Flushed) OriHelmetObj.Active = false;
    }

    void Attach(SceneObject hand, SceneObject worn, SceneObject loose)
    {
        CurTime += Time.Delta;
        if (Umpires.IsRewind)
        {
            // The play begins again, so he has his mask on again.
            worn.Active = true;
            CurTime = 0;
            // If this stayed set, the count would return to 0 on each frame and never reach a
            // positive AttachTime.
            Umpires.IsRewind = false;
        }
        if (CurTime < AttachTime) return;
        IsAttached = true;
        loose.Active = true;
        Umpires.IsAttachHelm = true;
        Umpires.SetHelmetObject(hand, worn, loose, Obj!);
    }
}
