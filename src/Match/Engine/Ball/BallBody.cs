using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The visible ball. The renderer draws the one in <see cref="Shown"/>.</summary>
[Authored("the ball, with its trail, shadow and landing mark as children")]
public sealed class BallBody : Component, IBallSpin
{
    public const float Radius = 0.037f;

    public static BallBody? Shown { get; private set; }
    public bool Spins { get; private set; }
    /// <summary>Null where the ball's object has none.</summary>
    public BallTrail? Trail { get; private set; }
    public BallMark? Mark { get; private set; }
    public SceneObject? Shadow { get; private set; }

    public void Spin(bool on) => Spins = on;

    protected override void OnCreated() => (Trail, Mark, Shadow) = (Object.GetBelow<BallTrail>(), Object.GetBelow<BallMark>(), Object.Find("SHProjector"));
    protected override void OnEnabled() => Shown = this;

    protected override void OnDisabled()
    {
        if (Shown == this) Shown = null;
    }
}

/// <summary>
/// Remembers the last positions of the ball, one for each tick instead of each frame, so that the streak has the
/// same length at any frame rate.
/// </summary>
[Authored("the streak behind the ball")]
public sealed class BallTrail : Component, IBallTrail, ILate
{
    /// <summary>If the ball moves more metres than this between two frames, it was put somewhere else, and a new streak begins.</summary>
    const float LongestStep = 8;

    readonly Vector3[] places = new Vector3[24];
    int count;
    long seen;

    /// <summary>The last positions of the ball, the newest first.</summary>
    public ReadOnlySpan<Vector3> Places => places.AsSpan(0, count);

    public void Clear() => count = 0;

    protected override void OnEnabled() => seen = Time.Ticks;

    public void Late()
    {
        var (now, before) = (Object.Position, places[0]);
        int ticks = (int)Math.Clamp(Time.Ticks - seen, 1, places.Length);
        seen = Time.Ticks;
        if (count > 0 && now == before)
        {
            // The ball has stopped, so the end of the streak catches up with it. In a paused match the streak stays as it is.
            if (count > 1 && Object.Parent?.Get<BallPhysics>() is { IsActive: false }) count = Math.Max(count - ticks, 1);
            return;
        }
        if (count > 0 && Vector3.Distance(now, before) > LongestStep) count = 0;
        if (count == 0) ticks = 1;
        places.AsSpan(0, places.Length - ticks).CopyTo(places.AsSpan(ticks));
        for (int i = 0; i < ticks; i++) places[i] = Vector3.Lerp(now, before, (float)i / ticks);
        count = Math.Min(count + ticks, places.Length);
    }
}

/// <summary>The ring on the ground below a fly.</summary>
[Authored("the ring below a fly ball")]
public sealed class BallMark : Component, IBallMark
{
    public float Size { get; set; } = 1;
}
