using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

public enum MovingPartsState { None, Attach, Fall, Bounce, Ground }

/// <summary>A cap or helmet that is no longer on a head: it is carried in a hand, then falls, bounces and lies still.</summary>
[Authored("a loose cap or helmet")]
public sealed class MovingPartsObject : Component, IFrame
{
    /// <summary>The lowest bounce, in metres. A part that would bounce less lies still.</summary>
    const float LeastBounce = 0.1f;

    public SceneObject? AttachTo { get; private set; }
    [Authored("the part that moves")] public SceneObject? TargetObject;
    public PartsObjectState? State { get; private set; }
    /// <summary>Its rotation when it lies on the ground, relative to the direction in which it was heading.</summary>
    public Quaternion Lying { get; set; } = Quaternion.Identity;
    /// <summary>1 during the fall from the head. Each bounce adds 1.</summary>
    public int BounceCount = 1;
    [Authored("metres that the first fall carries it ahead")] public float MomentumZ;
    [Authored("what pulls it down in the first fall besides its weight, m/s²")] public float MomentumY;
    [Authored("at this count it stops hopping; 1 never hops")] public int TotalBoundCount = 4;

    /// <summary>Each state is used again, as a cap falls and bounces several times.</summary>
    readonly PartsObjectState?[] states;

    public MovingPartsObject() =>
        states = [null, new PartsObjectState_Attach(this), new PartsObjectState_Fall(this), new PartsObjectState_Bounce(this), new PartsObjectState_Ground(this)];

    public void SetAttachTo(SceneObject anchor, float timeToDetach, float momentumZ, float momentumY)
    {
        (AttachTo, MomentumZ, MomentumY) = (anchor, momentumZ, momentumY);
        SetState(MovingPartsState.Attach);
        State!.SetParameter(timeToDetach);
    }

    public void SetBoundCount(int count) => TotalBoundCount = count;

    public void SetState(MovingPartsState state)
    {
        State?.OnExit();
        State = states[(int)state] ?? State;
    }

    public void Detach() => Fall(Object.Position.Y, Vector3.Transform(Vector3.UnitZ, Object.Rotation) * MomentumZ, MomentumY);

    /// <summary>For a part that is knocked off and was never in a hand.</summary>
    public void DirectDetach(float x, float y, float z, float momentumX, float momentumY, float momentumZ)
    {
        Object.Position = new Vector3(x, y, z);
        Fall(y, new Vector3(momentumX, momentumY, momentumZ), 0);
    }

    void Fall(float height, Vector3 momentum, float momentumY)
    {
        BounceCount = 1;
        Begin(MovingPartsState.Fall, height, momentum, momentumY);
    }

    void Begin(MovingPartsState state, float parameter, Vector3 momentum, float momentumY = 0)
    {
        SetState(state);
        State!.SetParameter(parameter);
        State.SetMomentum(momentum, momentumY);
    }

    public void Frame()
    {
        if (State is not { } now) return;
        if (!now.IsEnter) now.OnEnter();
        if (now.OnUpdate()) NextState();
    }

    public void NextState()
    {
        if (State is PartsObjectState_Attach)
        {
            Detach();
            return;
        }
        if (State is PartsObjectState_Bounce)
        {
            Begin(MovingPartsState.Fall, Object.Position.Y, Vector3.Zero);
            return;
        }
        if (State is not PartsObjectState_Fall fall) return;
        float height = BounceCount < TotalBoundCount ? fall.GetParameter() / (TotalBoundCount / BounceCount) : 0;
        if (height < LeastBounce)
        {
            SetState(MovingPartsState.Ground);
            return;
        }
        Begin(MovingPartsState.Bounce, height, fall.GetMomentum() / 2);
        BounceCount++;
    }
}
