/*
 * Defines the hooks of a state of a moving parts object: enter, update and exit, and access to a
 * parameter and a momentum. The bodies do nothing or return defaults, so a state overrides just
 * those it needs.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public abstract partial class PartsObjectState
{
    public PartsObjectState(MovingPartsObject partsObject, MovingPartsState state) { }
    public bool IsEnter { get; protected set; }
    public MovingPartsObject partsObject { get; private set; } = default!;
    public MovingPartsState state { get; private set; }
    public virtual void OnEnter() { }
    public virtual bool OnUpdate() => default!;
    public virtual void OnExit() { }
    public virtual void SetParameter(float value) { }
    public virtual void SetMomentum(Vector3 momentum, float momentumY) { }
    public virtual float GetParameter() => default!;
    public virtual Vector3 GetMomentum() => default!;
}
