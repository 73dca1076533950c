using System.Numerics;

namespace Ballclub;

/// <summary>What a loose part does now. The owner goes on to the next state when this one says it is done.</summary>
public abstract partial class PartsObjectState(MovingPartsObject partsObject, MovingPartsState state)
{
    /// <summary>Where a part lies.</summary>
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
