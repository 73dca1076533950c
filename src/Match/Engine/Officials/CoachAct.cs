namespace Ballclub.Vell.Mechanism;

/// <summary>What a coach does over time. A hit that is shown again takes it back to that moment.</summary>
public abstract partial class CoachAct(E_PLAYER_POSITION role)
{
    public E_PLAYER_POSITION role { get; } = role;

    public virtual void Reset() { }
    public virtual void Update(float t) { }
}
