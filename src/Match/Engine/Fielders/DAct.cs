namespace Ballclub.Vell.Mechanism;

/// <summary>
/// An entry of a fielder's timeline, such as "run there from 0.4 s to 2.1 s". Entries that have ended stay in the
/// list until the fielder is reset.
/// </summary>
public abstract class DAct
{
    public bool Start, End;
    public abstract D_ACT_TYPE type { get; }

    /// <summary>The act hasn't begun and is planned for this time or later, so a new plan may remove it.</summary>
    internal virtual bool IsDueFrom(float time) => false;

    /// <summary>The clock is set back by <paramref name="offset"/> seconds.</summary>
    internal virtual void ReCalcCurTime(float offset) { }
}
