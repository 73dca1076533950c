/*
 * Builds a park of triangles once and then times three kinds of casts against it, plus the garbage
 * of the first kind. Park lays out the ground and the stands on two layers, and each cast passes a
 * mask with the bit of one layer. The casts share a ring of targets prepared in advance, so
 * drawing random numbers isn't part of the measured time.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;

namespace Ballclub.Tools.Bench;

/// <summary>Rays from home plate and down to the grass, in a park of 20,000 triangles: field, fence and rows of seats.</summary>
sealed class RayCasts : IMeasurement
{
    const int Floor = 1, Walls = 2;

    public IEnumerable<Figure> Measure()
    {
        var tree = Park();
        var chance = new Chance(3);
        var targets = new Vector3[4096];
        for (int i = 0; i < targets.Length; i++)
        {
            float angle = chance.Range(-0.75f, 0.75f), far = chance.Range(40f, 150f);
            targets[i] = new(MathF.Sin(angle) * far, chance.Range(1f, 4f), MathF.Cos(angle) * far);
        }
        int next = 0;
        // The mask replaces a remainder and works only while the number of targets is a power of
        // two: after 4095, the index 4096 & 4095 is 0 again. A new array length needs a new mask
        // here and in Down.
        Vector3 Target() => targets[next++ & 4095];
        var plate = Vector3.UnitY;
        void Level() => tree.Ray(plate, Target(), 1 << Walls, out _);
        // Arguments are evaluated from left to right, so Target() has already advanced when the
        // second one reads the following target. Only one target is used up per call: the first
        // call takes targets 0 and 1, the next 1 and 2.
        void Down() => tree.Ray(Target() with { Y = 20 }, targets[next & 4095] with { Y = -180 }, 1 << Floor, out _);
        void Ball() => tree.Sphere(plate, Target(), 0.077f, 1 << Walls, out _);

        yield return new("ray-to-the-walls", Clock.Microseconds(50_000, Level), "us", 1);
        yield return new("ray-to-the-grass", Clock.Microseconds(50_000, Down), "us", 1);
        yield return new("ball-to-the-walls", Clock.Microseconds(50_000, Ball), "us");
        yield return new("ray-garbage", Clock.Bytes(() => { for (int i = 0; i < 1000; i++) Level(); }), "bytes", 0);
    }

    static TriangleTree Park()
    {
        var tree = new TriangleTree();
        void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int layer)
        {
            tree.Add(a, b, c, layer);
            tree.Add(a, c, d, layer);
        }
        // 40 by 34 squares of two triangles make 2,720 for the ground. The ring below adds 180 ×
        // 48 × 2 = 17,280, which gives 20,000 in all.
        for (int x = -100; x < 100; x += 5)
            for (int z = -20; z < 150; z += 5) Quad(new(x, 0, z), new(x, 0, z + 5), new(x + 5, 0, z + 5), new(x + 5, 0, z), Floor);
        for (int k = 0; k < 180; k++)
        {
            // One step is 2 degrees, so 180 steps close the circle around z = 50.
            Vector3 At(int step, float far, float high) => new(MathF.Sin(step * MathF.PI / 90) * far, high, 50 + MathF.Cos(step * MathF.PI / 90) * far);
            Quad(At(k, 75, 0), At(k, 75, 4), At(k + 1, 75, 4), At(k + 1, 75, 0), Walls);
            for (int row = 0; row < 47; row++)
                Quad(At(k, 76 + row, 4 + row * 0.6f), At(k, 77 + row, 4.6f + row * 0.6f), At(k + 1, 77 + row, 4.6f + row * 0.6f), At(k + 1, 76 + row, 4 + row * 0.6f), Walls);
        }
        tree.Build();
        return tree;
    }
}
