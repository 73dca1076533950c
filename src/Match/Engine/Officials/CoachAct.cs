namespace Ballclub.Vell.Mechanism;

/// <summary>Something that a coach does over time. If a hit is rewound, it is taken back to the moment of the hit.</summary>
public abstract partial class CoachAct(E_PLAYER_POSITION role)
{
    public E_PLAYER_POSITION role { get; } = role;

    public virtual void Reset() { }
    public virtual void Update(float t) { }
}
