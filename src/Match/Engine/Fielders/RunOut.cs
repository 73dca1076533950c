using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>The steps of somebody who has taken the ball at a run: nobody stops dead with it.</summary>
readonly record struct RunOut(Vector3 From, Vector3 Ahead, float Speed, float Room, float Begin)
{
    /// <summary>Seconds until he stands.</summary>
    const float Duration = 0.8f;

    /// <summary>On from there at that speed, but not into a wall.</summary>
    public static RunOut Of(Vector3 start, Vector3 ahead, float speed, float time)
    {
        const float beforeWall = 0.5f;
        float way = speed * Duration / 2;
        if (Utility.IsFloor(start with { Y = 0.2f }, start + ahead * (way + beforeWall), out var wall)) return new(start, ahead, speed, way, time);
        return new(start, ahead, speed, wall == default ? 0 : MathF.Max(0, Vector3.Distance(start with { Y = 0 }, wall) - beforeWall), time);
    }

    public bool IsOver(float time) => time >= Begin + Duration;

    public Vector3 At(float time)
    {
        float since = Math.Clamp(time - Begin, 0, Duration);
        return From + Ahead * MathF.Min(Room, Speed * since * (1 - since / (2 * Duration)));
    }

    /// <summary>He keeps his legs going in what he does next.</summary>
    public RunOut Renewed(float time) => Of(At(time), Ahead, Speed * MathF.Max(0, 1 - (time - Begin) / Duration), time);

    public RunOut Earlier(float offset) => this with { Begin = Begin - offset };
}
