using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>A cap or helmet falls off during a wild motion, at most once in a play, and lies on the ground until the next pitch.</summary>
public abstract class DropGear(string path, float percent) : PlayerStateMachineBase(path)
{
    [Authored("from his feet, metres")] public Vector3 DropPos;
    [Authored("metres that it flies ahead")] public float MomentumZ;

    /// <summary>It falls off in this state.</summary>
    protected bool Run { get; private set; }

    protected abstract string[] Shapes { get; }
    protected abstract void Wear(bool on);

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        if (model == null) return;
        Run = _actor is { HelmetDrop: false } && Chance.Show.Range(0f, 100f) < percent;
    }

    protected void Drop()
    {
        if (_actor is not { model: { gameObject: { } owner } body } actor) return;
        actor.SetHelmetDrop(true);
        if (LooseParts.Take(owner, Shapes) is not { } part)
        {
            Run = false;
            return;
        }
        var (at, momentum) = (body.GetFootStepPos_YZero() + DropPos, Vector3.Transform(Vector3.UnitZ, owner.Rotation) * MomentumZ);
        part.DirectDetach(at.X, at.Y, at.Z, momentum.X, momentum.Y, momentum.Z);
        Wear(false);
        actorGraphic?.ActiveHair(true);
    }

    /// <summary>Other code may show the cap or helmet on his head again. It stays hidden as long as the copy lies on the ground.</summary>
    protected void StayBare()
    {
        if (!Engine.ADDITIONAL_OBJECT_MANAGER.Flushed) Wear(false);
    }
}

/// <summary>The catcher dives for a ball, and sometimes loses his helmet.</summary>
[Authored]
public sealed class DropCatcherHelm() : DropGear("DEFENDER.DEFENSE", DDefine.Motion_Catcher_Helmet_Drop_Percent)
{
    protected override string[] Shapes { get; } = ["shell", "mask"];
    protected override void Wear(bool on) => actorGraphic?.ActiveCatcherHelmet(on);

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        base.OnStateEnter(animator, state, layer);
        if (Run) Drop();
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (model != null && Run) StayBare();
    }

    public override void OnStateMove(Animator animator, in StateInfo state, int layer) => FollowRoot(animator);
}

/// <summary>A fielder loses his cap in the middle of a dive.</summary>
[Authored]
public sealed class DropDefenderCap() : DropGear("", DDefine.Motion_Defender_Cap_Drop_Percent)
{
    [Authored("seconds after the state's begin")] public float Delay;

    bool dropped;
    float time;

    protected override string[] Shapes { get; } = ["cap"];
    protected override void Wear(bool on) => actorGraphic?.ActiveDefenderCap(on);

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer)
    {
        base.OnStateEnter(animator, state, layer);
        (dropped, time) = (false, 0);
    }

    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer)
    {
        if (model == null || !Run) return;
        if (dropped)
        {
            StayBare();
            return;
        }
        time += Time.Delta;
        if (time <= Delay) return;
        dropped = true;
        Drop();
    }
}
