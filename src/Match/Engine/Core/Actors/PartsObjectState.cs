using System.Numerics;

namespace Ballclub;

/// <summary>What a loose part does at the moment. Its owner goes on to the next state when <see cref="OnUpdate"/> returns true.</summary>
public abstract partial class PartsObjectState(MovingPartsObject partsObject, MovingPartsState state)
{
    /// <summary>Height at which a part lies on the ground, in metres.</summary>
    protected const float Ground = 0.1f;
    protected const float Gravity = 9.8f;

    public bool IsEnter { get; protected set; }
    public MovingPartsObject partsObject { get; } = partsObject;
    public MovingPartsState state { get; } = state;

    public virtual void OnEnter() => IsEnter = true;
    public virtual bool OnUpdate() => false;
    public virtual void OnExit() => IsEnter = false;
    public virtual void SetParameter(float value) { }
    public virtual void SetMomentum(Vector3 momentum, float momentumY) { }
}
