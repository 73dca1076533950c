namespace Ballclub.Vell.Mechanism;

/// <summary>
/// A small job on a fielder's timeline: "run there from 0.4 s to 2.1 s". What has ended stays in the list until the
/// fielder is reset.
/// </summary>
public abstract class DAct
{
    public bool Start, End;
    public abstract D_ACT_TYPE type { get; }

    /// <summary>Still to come at a time, so that a new plan may drop it.</summary>
    internal virtual bool IsDueFrom(float time) => false;

    /// <summary>The clock goes back by so much.</summary>
    internal virtual void ReCalcCurTime(float offset) { }
}
