/*
 * Draws all balls from one unit globe and all shadows from one square, both built once with the
 * part. For each ball, only the place, radius and rotation are handed to the program before the
 * shared mesh is drawn again. Shadows come in the separate transparent step.
 */
using System.Numerics;
using Ballclub.Desktop.Space;

namespace Ballclub.Desktop.Demo;

/// <summary>Draws the balls of the demo with their seams, and their shadows on the grass.</summary>
sealed class BallsPart(Yard yard) : ISpacePart
{
    readonly GpuProgram leather = new("leather"), shade = new("shade");
    readonly GpuMesh globe = Globe(20, 28);
    readonly GpuMesh square = GpuMesh.Square();

    static GpuMesh Globe(int rings, int sides)
    {
        var points = new List<Vector3>();
        var corners = new List<ushort>();
        for (int r = 0; r <= rings; r++)
            for (int s = 0; s <= sides; s++)
            {
                // The angle runs from -90° to 90°: ring 0 is the lower pole with reach 0, ring 10
                // of 20 the equator with reach 1.
                var (height, reach) = MathF.SinCos((r / (float)rings - 0.5f) * MathF.PI);
                var (z, x) = MathF.SinCos(s * MathF.Tau / sides);
                points.Add(new Vector3(x * reach, height, z * reach));
                // The last ring and the last column only close the grid, so no square starts
                // there. With 21 × 29 = 609 points, the indices fit into 16 bits.
                if (r == rings || s == sides) continue;
                int a = r * (sides + 1) + s, b = a + sides + 1;
                foreach (int corner in (ReadOnlySpan<int>)[a, a + 1, b, b, a + 1, b + 1]) corners.Add((ushort)corner);
            }
        return GpuMesh.Of<Vector3>(points.ToArray(), corners.ToArray(), new VertexValue(3, ValueKind.Float, 0));
    }

    public void Draw(in Frame frame)
    {
        frame.Use(leather);
        foreach (var ball in yard.Balls)
        {
            var turn = ball.Object.Rotation;
            leather.Set("middle", new Vector4(ball.Object.Position, ball.Radius));
            leather.Set("turn", new Vector4(turn.X, turn.Y, turn.Z, turn.W));
            globe.Draw();
        }
    }

    public void DrawTransparent(in Frame frame)
    {
        frame.Use(shade);
        foreach (var ball in yard.Balls)
        {
            shade.Set("middle", new Vector4(ball.Object.Position, ball.Radius));
            shade.Set("strength", frame.Light.shadow);
            square.Draw();
        }
    }
}
