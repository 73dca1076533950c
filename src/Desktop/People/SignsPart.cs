/*
 * Draws level rings on the ground and dust clouds that face the camera, all with one square mesh
 * and one shader program. Values set on the program stay until they are changed, so the shape and
 * tint set before each loop apply to all its squares. Puff and Square rely on this and on the
 * program being in use.
 */
using System.Numerics;
using Ballclub.Desktop.Space;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>Draws the rings around people's feet, and the chalk dust from hands and bats.</summary>
sealed class SignsPart : ISpacePart
{
    const float Ring = 3, Dust = 4;
    const int Clouds = 7;

    readonly GpuMesh square = GpuMesh.Square();
    GpuProgram? program;

    public void Draw(in Frame frame) { }

    public void DrawTransparent(in Frame frame)
    {
        if (PowderPuff.Shown.Count + FootRing.Shown.Count == 0) return;
        program ??= new GpuProgram("ball");
        frame.Use(program);
        Rlgl.DisableBackfaceCulling();
        program.Set("shape", Ring);
        program.Set("strength", 0.85f);
        for (int i = 0; i < FootRing.Shown.Count; i++)
        {
            var ring = FootRing.Shown[i];
            var place = ring.Object.Position;
            program.Set("tint", new Vector3(ring.Colour.R, ring.Colour.G, ring.Colour.B));
            // The height is taken at the middle only, so the ring stays level even on a slope.
            Square(place with { Y = ParkOutline.GroundHeight(new Vector2(place.X, place.Z)) + 0.015f }, Vector3.UnitX * FootRing.Radius, Vector3.UnitZ * FootRing.Radius);
        }
        program.Set("shape", Dust);
        program.Set("tint", new Vector3(0.95f, 0.94f, 0.90f));
        for (int i = 0; i < PowderPuff.Shown.Count; i++)
            if (PowderPuff.Shown[i] is { Age: < 1 } puff) Puff(frame, puff);
        Rlgl.EnableBackfaceCulling();
    }

    void Puff(in Frame frame, PowderPuff puff)
    {
        // The dust is thrown out quickly. Then it hangs in the air, sinks a little and fades.
        float age = puff.Age, away = 0.34f * (1 - MathF.Exp(-5 * age)), size = 0.07f + 0.16f * MathF.Sqrt(age);
        // Squaring fades it early: at age 0.5, a quarter of the 0.35 is left.
        program!.Set("strength", 0.35f * (1 - age) * (1 - age));
        for (int i = 0; i < Clouds; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // The fraction scatters heights between -0.48 and 0.72, about 0.26 for cloud 1.
            // Nothing is random, so each cloud keeps its path between frames.
            float up = (i * 0.618f % 1 - 0.4f) * 1.2f;
            var at = puff.Place + new Vector3(cos, up - 0.5f * age, sin) * away;
            Square(at, frame.View.Right * size, frame.View.Up * size);
        }
    }

    void Square(Vector3 middle, Vector3 right, Vector3 up)
    {
        program!.Set("middle", middle);
        program.Set("right", right);
        program.Set("up", up);
        square.Draw();
    }
}
