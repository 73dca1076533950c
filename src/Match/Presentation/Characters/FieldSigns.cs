using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Chalk that flies off a hand or a bat where its object is when it is shown; a moment later it has gone.</summary>
public sealed class PowderPuff : Component
{
    /// <summary>Seconds that the dust hangs in the air.</summary>
    public const float Life = 0.3f;
    static readonly List<PowderPuff> shown = [];
    double begun;

    public static IReadOnlyList<PowderPuff> Shown => shown;
    public Vector3 Place { get; private set; }
    /// <summary>0 to 1, then nothing is left of it.</summary>
    public float Age => (float)(Time.Now - begun) / Life;

    protected override void OnEnabled()
    {
        (Place, begun) = (Object.Position, Time.Now);
        shown.Add(this);
    }

    protected override void OnDisabled() => shown.Remove(this);
}

/// <summary>A ring on the ground round somebody's feet.</summary>
public sealed class FootRing : Component
{
    public const float Radius = 0.75f;
    static readonly List<FootRing> shown = [];

    public static IReadOnlyList<FootRing> Shown => shown;
    public Colour Colour { get; set; }

    protected override void OnEnabled() => shown.Add(this);
    protected override void OnDisabled() => shown.Remove(this);
}
