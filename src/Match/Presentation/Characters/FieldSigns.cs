using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A puff of chalk from a hand or a bat. It appears at the place that its object has when it is shown, and is gone a moment
/// later.
/// </summary>
public sealed class PowderPuff : Component
{
    /// <summary>How many seconds the dust stays in the air.</summary>
    public const float Life = 0.3f;
    static readonly List<PowderPuff> shown = [];
    double begun;

    public static IReadOnlyList<PowderPuff> Shown => shown;
    public Vector3 Place { get; private set; }
    /// <summary>0 at the start; at 1 nothing is left.</summary>
    public float Age => (float)(Time.Now - begun) / Life;

    protected override void OnEnabled()
    {
        (Place, begun) = (Object.Position, Time.Now);
        shown.Add(this);
    }

    protected override void OnDisabled() => shown.Remove(this);
}

/// <summary>A ring on the ground round a player's feet.</summary>
public sealed class FootRing : Component
{
    public const float Radius = 0.75f;
    static readonly List<FootRing> shown = [];

    public static IReadOnlyList<FootRing> Shown => shown;
    public Colour Colour { get; set; }

    protected override void OnEnabled() => shown.Add(this);
    protected override void OnDisabled() => shown.Remove(this);
}
