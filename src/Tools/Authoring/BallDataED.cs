using System.Numerics;
using Ballclub.Baker;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Throws one kind of pitch again and again, and has the paths of its fastest and its slowest version.</summary>
sealed class BallDataED : Component, ITick
{
    const float Pause = 0.8f, MetresPerSecond = 40;
    static readonly Vector3 hand = new(-0.5f, 1.75f, 17), aim = new(0, 0.8f, 0);

    readonly BallYard yard = new("Saltmarch");
    float clock, duration = 1;

    public Vector3[] Fastest { get; private set; } = [];
    public Vector3[] Slowest { get; private set; } = [];

    public void SetData(PitchBreak row)
    {
        var flight = row.Flight();
        (duration, clock) = (hand.Z / MetresPerSecond * flight.throwSpeedRatio, 0);
        Slowest = WayOf(flight, 0);
        // The path that is built last is the one that is shown, so the fastest comes last.
        Fastest = WayOf(flight, 1);
    }

    Vector3[] WayOf(BallData flight, float ratio)
    {
        var spline = yard.Manager.BuildSplinePoint(flight, ratio, hand, aim, false)!;
        return [.. Enumerable.Range(0, 51).Select(i => spline.FindPosition(i / 50f))];
    }

    public void Tick()
    {
        clock += Time.Step;
        if (clock > duration + Pause) clock = 0;
        // The clock stops just before the end: there, the ball counts as caught and wouldn't fly again.
        yard.Manager.UpdateBallLocation(Math.Min(clock, duration * 0.99f), duration);
    }
}
