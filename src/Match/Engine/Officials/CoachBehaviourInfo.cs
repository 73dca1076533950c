namespace Ballclub.Vell.Mechanism;

/// <summary>An order to a coach: now, or at a time of the offense's clock.</summary>
public readonly record struct CoachBehaviourInfo(CoachBehaviour behaviour, int param = 0, float actTime = -1);
