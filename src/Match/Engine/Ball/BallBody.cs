using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The ball as it is seen. Where it is drawn looks for the shown one.</summary>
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

/// <summary>Remembers the last places of the ball, one for each tick: in a slow picture the streak is no longer than else.</summary>
[Authored("the streak behind the ball")]
public sealed class BallTrail : Component, IBallTrail, ILate
{
    /// <summary>A step longer than this is no flight: the ball was put somewhere else.</summary>
    const float LongestStep = 8;

    readonly Vector3[] places = new Vector3[24];
    int count;
    long seen;

    /// <summary>The latest first.</summary>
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
            // It lies somewhere: the streak runs in after it. In a paused match it stays.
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
