/*
 * Every burst reuses one mesh of sparks, made when the part is constructed, and differs only in
 * the values set on the shader before each draw. All drawing happens in the transparent pass,
 * which returns at once while no show is running. The shader program is created at the first show.
 * Additive blending and disabled culling hold for the whole loop and are put back after it, since
 * later drawing shares that state.
 */
using System.Numerics;
using Ballclub.Desktop.Paint;
using Ballclub.Desktop.Space;
using Raylib_cs;

namespace Ballclub.Desktop.Park;

/// <summary>
/// Draws bursts of sparks. All bursts use the same mesh of directions. The shader moves the sparks by the time since the burst.
/// </summary>
sealed class FireworksPart : ISpacePart
{
    const int Sparks = 260;
    readonly GpuMesh sparks = Make();
    GpuProgram? program;

    static GpuMesh Make()
    {
        var corners = new Vector4[Sparks * 4];
        var indices = new ushort[Sparks * 6];
        for (int i = 0; i < Sparks; i++)
        {
            // Evenly distributed over a sphere. How far each spark flies is slightly random.
            float up = 1 - 2 * (i + 0.5f) / Sparks, wide = MathF.Sqrt(1 - up * up), reach = 0.75f + 0.25f * Noise.Hash(i, 1);
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            // The four corners of a spark have the same position and differ only in w, from 0 to
            // 3. The quad has no area until the shader spreads them.
            for (int c = 0; c < 4; c++) corners[i * 4 + c] = new Vector4(new Vector3(sin * wide, up, cos * wide) * reach, c);
            ReadOnlySpan<ushort> quad = [0, 1, 2, 0, 2, 3];
            // The last index is 259 * 4 + 3 = 1039. More than 16384 sparks would overflow the
            // cast.
            for (int k = 0; k < 6; k++) indices[i * 6 + k] = (ushort)(i * 4 + quad[k]);
        }
        return GpuMesh.Of<Vector4>(corners, indices, new VertexValue(4, ValueKind.Float, 0));
    }

    public void Draw(in Frame frame) { }

    public void DrawTransparent(in Frame frame)
    {
        if (Fireworks.Shown is not { } show) return;
        Span<Burst> bursts = stackalloc Burst[Fireworks.Most];
        int count = show.Bursts(bursts);
        program ??= new GpuProgram("sparks");
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.DisableBackfaceCulling();
        frame.Use(program);
        program.Set("right", frame.View.Right);
        program.Set("up", frame.View.Up);
        foreach (var burst in bursts[..count])
        {
            program.Set("middle", burst.Place);
            program.Set("age", burst.Age / Fireworks.Life);
            // Remainders of 0, 1 and 2 give sizes of 15, 19 and 23.
            program.Set("size", 15f + burst.Number % 3 * 4);
            program.Set("glow", new Vector3(burst.Colour.R, burst.Colour.G, burst.Colour.B));
            sparks.Draw();
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
