using System.Numerics;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Motion;

/// <summary>Turns a person's head towards a point, as far as a neck can turn, in addition to his motion.</summary>
[Authored]
public sealed class HeadLook : Component
{
    const float MostTurn = 70, MostUp = 40, EyeHeight = 0.66f;

    /// <summary>A point in the world.</summary>
    public Vector3 Target { get; set; }

    /// <summary>0 leaves the head to the motion, 1 looks straight at the target.</summary>
    public float Weight { get; set; } = 1;

    internal void Apply(Pose pose, Vector3 target)
    {
        if (!IsRunning || Weight <= 0) return;
        var way = target - pose.Place(Channel.Hips) - new Vector3(0, EyeHeight, 0);
        float chest = pose.Of(Channel.Hips)[3] + pose.Of(Channel.Spine)[3];
        float turn = Pose.Shorter(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI - chest);
        // If the target is behind a person, he doesn't look at it: the head turns back to the front instead of staying at its limit.
        float share = Weight * Math.Clamp((150 - MathF.Abs(turn)) / 50, 0, 1);
        var head = pose.Of(Channel.Head);
        float up = MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * 180 / MathF.PI;
        head[3] += Pose.Shorter(chest + Math.Clamp(turn, -MostTurn, MostTurn) - head[3]) * share;
        head[4] += (-Math.Clamp(up, -MostUp, MostUp) - head[4]) * share;
    }
}
