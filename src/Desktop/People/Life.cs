using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>
/// What nobody writes into a motion: he breathes, shifts his weight, blinks, and his eyes go where something happens. Only
/// the picture of him changes; the play never hears of it.
/// </summary>
sealed class Life(Looks looks, int number)
{
    static readonly Skeleton skeleton = MotionLibrary.Main.Skeleton;
    static readonly int head = skeleton["head"], chest = skeleton["chest"];
    const float Breath = 3.7f, BlinkLength = 0.16f, MostAside = 0.5f, MostUp = 0.28f;

    // Nobody breathes or blinks with his neighbour.
    readonly float own = Noise(number) * 100;
    readonly double begun = Time.Now;

    /// <summary>Changes the rows of his bones and answers with the face that goes with them.</summary>
    public Vector4 Stir(Span<Vector4> rows, float mood)
    {
        float now = (float)((Time.Now - begun) % 3600) + own;
        float breath = 0.5f - 0.5f * MathF.Cos(now * MathF.Tau / Breath);
        Swell(rows, 1 + 0.016f * breath);
        Sway(rows, Wander(now / 2.9f, 1) * 0.011f, Wander(now / 3.7f, 2) * 0.007f);
        return new Vector4(Eyes(rows[(head * 3)..], now), Lids(now), mood);
    }

    /// <summary>The chest widens about its own joint.</summary>
    static void Swell(Span<Vector4> rows, float size)
    {
        var joint = skeleton.Bones[chest].Joint;
        for (int i = chest * 3; i < chest * 3 + 3; i++)
        {
            var way = new Vector3(rows[i].X, rows[i].Y, rows[i].Z);
            rows[i] = new Vector4(way * size, rows[i].W - Vector3.Dot(way, joint) * (size - 1));
        }
    }

    /// <summary>The higher, the farther aside: feet stay where they stand.</summary>
    static void Sway(Span<Vector4> rows, float x, float z)
    {
        for (int i = 0; i < rows.Length; i += 3)
        {
            rows[i] += rows[i + 1] * x;
            rows[i + 2] += rows[i + 1] * z;
        }
    }

    /// <summary>Towards the ball when it is before him, otherwise here and there, in jumps as eyes go.</summary>
    Vector2 Eyes(ReadOnlySpan<Vector4> rows, float now)
    {
        if ((looks.Sight ?? BallBody.Shown?.Object.Position) is { } target)
        {
            var eye = new Vector4(Features.Eye with { X = 0 } / 100, 1);
            var way = target - new Vector3(Vector4.Dot(rows[0], eye), Vector4.Dot(rows[1], eye), Vector4.Dot(rows[2], eye));
            // A bone's rows turn the model into the world; read the other way they turn the world back.
            var local = new Vector3(
                rows[0].X * way.X + rows[1].X * way.Y + rows[2].X * way.Z,
                rows[0].Y * way.X + rows[1].Y * way.Y + rows[2].Y * way.Z,
                rows[0].Z * way.X + rows[1].Z * way.Y + rows[2].Z * way.Z);
            float aside = MathF.Atan2(local.X, local.Z), up = MathF.Atan2(local.Y, new Vector2(local.X, local.Z).Length());
            if (MathF.Abs(aside) < 1.2f) return new Vector2(Math.Clamp(aside, -MostAside, MostAside), Math.Clamp(up, -MostUp, MostUp));
        }
        int glance = (int)(now / 1.7f);
        return Noise(glance) < 0.6f ? default : new Vector2(Noise(glance + 7) - 0.5f, (Noise(glance + 13) - 0.5f) * 0.3f) * 0.5f;
    }

    static float Lids(float now)
    {
        // Once in every three or four seconds.
        int round = (int)(now / 3.4f);
        float since = now - round * 3.4f - Noise(round) * 3;
        return since is > 0 and < BlinkLength ? MathF.Sin(since / BlinkLength * MathF.PI) : 0;
    }

    /// <summary>A soft way between random places, -1..1.</summary>
    static float Wander(float at, int seed)
    {
        int step = (int)at;
        float t = at - step;
        return float.Lerp(Noise(step * 2 + seed * 101), Noise(step * 2 + 2 + seed * 101), t * t * (3 - 2 * t)) * 2 - 1;
    }

    static float Noise(int i) => Paint.Noise.Hash(i, 5);
}
