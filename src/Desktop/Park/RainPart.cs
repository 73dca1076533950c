using System.Numerics;
using Ballclub.Desktop.Paint;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Flow;
using Raylib_cs;

namespace Ballclub.Desktop.Park;

/// <summary>
/// A light rain. Its lines fill a box in front of the camera, which is slightly larger than the picture at that distance.
/// </summary>
sealed class RainPart : ISpacePart
{
    const int Drops = 900;
    /// <summary>
    /// The speed of the drops in m/s. Then the distance to the middle of the box: in metres for each step of zoom, and the greatest.
    /// </summary>
    const float Speed = 8, Near = 5.5f, Far = 26;
    static readonly Vector3 way = new(0.07f, -1, 0.04f);

    GpuMesh? drops;
    GpuProgram? program;

    static GpuMesh Make()
    {
        var corners = new Vector4[Drops * 4];
        var indices = new ushort[Drops * 6];
        ReadOnlySpan<ushort> quad = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < Drops; i++)
        {
            for (int c = 0; c < 4; c++) corners[i * 4 + c] = new Vector4(Noise.Hash(i, 1), Noise.Hash(i, 2), Noise.Hash(i, 3), c);
            for (int k = 0; k < 6; k++) indices[i * 6 + k] = (ushort)(i * 4 + quad[k]);
        }
        return GpuMesh.Of<Vector4>(corners, indices, new VertexValue(4, ValueKind.Float, 0));
    }

    public void Draw(in Frame frame) { }

    public void DrawTransparent(in Frame frame)
    {
        if (!frame.IsBlurred) Fall(frame);
    }

    public void DrawOverlay(in Frame frame) => Fall(frame);

    void Fall(in Frame frame)
    {
        if (frame.Light.rain <= 0) return;
        drops ??= Make();
        program ??= new GpuProgram("rain");
        var view = frame.View;
        frame.Use(program);
        // The ground would hide drops that are farther away. So the box is no farther away than the ground at
        // the lower edge of the picture.
        float down = view.Up.Y / view.Zoom - view.Ahead.Y, ground = !frame.IsBlurred && down > 0 ? MathF.Max(view.Eye.Y / down, Near) : Far;
        float away = MathF.Min(MathF.Min(Near * view.Zoom, Far), ground);
        program.Set("middle", view.Eye + view.Ahead * away);
        program.Set("box", 3.3f * away / view.Zoom);
        program.Set("right", view.Right);
        program.Set("way", way);
        program.Set("fallen", way * (float)(Time.RealNow % 900 * Speed));
        program.Set("pixel", 2 / (frame.Height * view.Zoom));
        program.Set("grounded", frame.IsBlurred ? 0 : 1f);
        program.Set("strength", 0.34f * frame.Light.rain);
        Rlgl.DisableBackfaceCulling();
        drops.Draw();
        Rlgl.EnableBackfaceCulling();
    }
}
