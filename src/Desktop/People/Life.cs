using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>
/// Small movements that aren't part of any motion: people breathe, shift their weight, blink and look at the ball. They only
/// change the picture, never the match.
/// </summary>
sealed class Life(Looks looks, int number)
{
    static readonly Skeleton skeleton = MotionLibrary.Main.Skeleton;
    static readonly int head = skeleton["head"], chest = skeleton["chest"];
    const float Breath = 3.7f, BlinkLength = 0.16f, MostAside = 0.5f, MostUp = 0.28f;

    // Everybody starts at another time, so that people next to each other don't breathe or blink together.
    readonly float own = Noise(number) * 100;
    readonly double begun = Time.Now;

    /// <summary>Changes the matrices of his bones, and returns the values for his face.</summary>
    public Vector4 Stir(Span<Vector4> rows, float mood)
    {
        float now = (float)((Time.Now - begun) % 3600) + own;
        float breath = 0.5f - 0.5f * MathF.Cos(now * MathF.Tau / Breath);
        Swell(rows, 1 + 0.016f * breath);
        Sway(rows, Wander(now / 2.9f, 1) * 0.011f, Wander(now / 3.7f, 2) * 0.007f);
        return new Vector4(Eyes(rows[(head * 3)..], now), Lids(now), mood);
    }

    /// <summary>Widens the chest around its joint.</summary>
    static void Swell(Span<Vector4> rows, float size)
    {
        var joint = skeleton.Bones[chest].Joint;
        for (int i = chest * 3; i < chest * 3 + 3; i++)
        {
            var way = new Vector3(rows[i].X, rows[i].Y, rows[i].Z);
            rows[i] = new Vector4(way * size, rows[i].W - Vector3.Dot(way, joint) * (size - 1));
        }
    }

    /// <summary>Moves each point sideways according to its height, so that the feet stay in place.</summary>
    static void Sway(Span<Vector4> rows, float x, float z)
    {
        for (int i = 0; i < rows.Length; i += 3)
        {
            rows[i] += rows[i + 1] * x;
            rows[i + 2] += rows[i + 1] * z;
        }
    }

    /// <summary>Looks at the ball if it is in front of him. Otherwise the eyes jump to random directions.</summary>
    Vector2 Eyes(ReadOnlySpan<Vector4> rows, float now)
    {
        if ((looks.Sight ?? BallBody.Shown?.Object.Position) is { } target)
        {
            var eye = new Vector4(Features.Eye with { X = 0 } / 100, 1);
            var way = target - new Vector3(Vector4.Dot(rows[0], eye), Vector4.Dot(rows[1], eye), Vector4.Dot(rows[2], eye));
            // The rows of a bone's matrix turn from the model to the world. Their columns turn back.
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

    /// <summary>Returns a smooth path between random values, from -1 to 1.</summary>
    static float Wander(float at, int seed)
    {
        int step = (int)at;
        float t = at - step;
        return float.Lerp(Noise(step * 2 + seed * 101), Noise(step * 2 + 2 + seed * 101), t * t * (3 - 2 * t)) * 2 - 1;
    }

    static float Noise(int i) => Paint.Noise.Hash(i, 5);
}
