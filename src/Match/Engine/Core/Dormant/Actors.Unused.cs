/*
 * Adds small read-only queries and pass-through calls to the actor, its animation and its states;
 * where an actor or animator is missing, they give null or an empty string, or do nothing.
 */
using System.Numerics;
using Ballclub.Platform.Motion;

namespace Ballclub;

public sealed partial class Actor
{
    /// <summary>
    /// Roles 14 to 17 count here and 18 and 19 below, so the two never overlap.
    /// </summary>
    public bool isJudge => playerRole is >= 14 and <= 17;
    public bool isCoach => playerRole is 18 or 19;
}

public abstract partial class PartsObjectState
{
    public virtual float GetParameter() => 0;
    public virtual Vector3 GetMomentum() => Vector3.Zero;
}

public sealed partial class ActorAnimation
{
    /// <summary>The first trigger that still waits for its transition.</summary>
    public string GetNoPlayedTrigger() =>
        animator?.Parameters.FirstOrDefault(p => p.Kind == ParameterKind.Trigger && animator.IsTriggerSet(p.Name))?.Name ?? "";
}

public abstract partial class PlayerStateMachineBase
{
    public ActorAnimation? actorAnim => _actor?.actorAnim;
    /// <summary>
    /// Compares the text itself, case included, and not a hash number.
    /// </summary>
    public bool IsEqualHash(string text) => string.Equals(m_szHashPath, text, StringComparison.Ordinal);
    public void SetActive(bool flag) => _actor?.SetActive(flag);
}
