namespace Ballclub.Vell.Mechanism;

/// <summary>An order to a coach: now, or at a time of the offense's clock.</summary>
public sealed class CoachBehaviourInfo(CoachBehaviour behaviour, int param = 0, float actTime = -1)
{
    public CoachBehaviour behaviour { get; } = behaviour;
    public int param { get; } = param;
    public float actTime { get; } = actTime;
}
