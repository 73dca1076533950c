using System.Numerics;
using Ballclub.Desktop.Paint;

namespace Ballclub.Desktop.People;

/// <summary>
/// Eyes, brows, mouth, beard and the warm and shaded parts of a face. Places are centimetres from the middle of the face
/// and from the line of the eyes, as the heads are modelled.
/// </summary>
sealed class FacePainter
{
    const float EyeHeight = 170.15f;
    static readonly Vector4 black = new(0.07f, 0.05f, 0.05f, 1);
    static readonly Vector4[] irises = [new(0.25f, 0.16f, 0.1f, 1), new(0.17f, 0.11f, 0.08f, 1), new(0.26f, 0.36f, 0.44f, 1), new(0.3f, 0.34f, 0.2f, 1)];

    readonly PaintArea area;
    readonly Vector4 skin, hair;
    readonly float scale = PaintMap.Face.Scale;

    FacePainter(PaintArea area, Vector4 skin, Vector4 hair) => (this.area, this.skin, this.hair) = (area, skin, hair);

    /// <param name="face">Any number; each digit of its mixed base chooses one trait.</param>
    public static void Paint(PaintArea area, int face, Vector4 skin, Vector4 hair)
    {
        var p = PaintMap.Face;
        area.Fill(p.X, p.Y, p.Width, p.Height, skin);
        var painter = new FacePainter(area, skin, hair);
        painter.PaintShades(beard: face % 5);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) painter.PaintEye(side, brow: face / 5 % 3, irises[face / 3 % irises.Length]);
        painter.PaintMouth();
    }

    Vector4 Tone(float r, float g, float b) => skin * new Vector4(r, g, b, 1);
    static Vector2 At(float x, float up) => PaintMap.Face.At(x, EyeHeight + up);
    void Oval(float x, float up, float width, float height, Vector4 colour, float soft, float strength = 1) =>
        area.Oval(At(x, up), new Vector2(width, height) * scale, colour, soft * scale, strength);

    void Stroke(float thick, Vector4 colour, float strength, float soft, params ReadOnlySpan<float> xy)
    {
        var points = new Vector2[xy.Length / 2];
        for (int i = 0; i < points.Length; i++) points[i] = At(xy[i * 2], xy[i * 2 + 1]);
        area.Stroke(points, thick * scale, colour, soft: soft * scale, strength: strength);
    }

    void PaintShades(int beard)
    {
        float growth = beard switch { 0 => 0.12f, 1 => 0.28f, 2 => 0.18f, 3 => 0.62f, _ => 0.22f };
        Oval(0, -9.9f, 6.2f, 4.6f, Vector4.Lerp(skin, hair, 0.5f), 3, growth);
        if (beard == 3) Stroke(2.6f, hair, 0.5f, 1.6f, -6.3f, -4, -5.2f, -9, 0, -11.6f, 5.2f, -9, 6.3f, -4);
        if (beard is 2 or 3) Stroke(0.9f, hair, 0.72f, 0.6f, -2.9f, -7.1f, -1.4f, -5.9f, 0, -5.75f, 1.4f, -5.9f, 2.9f, -7.1f);
        if (beard == 4) Oval(0, -10, 1.9f, 1.5f, hair, 0.9f, 0.6f);
        Oval(0, -7.9f, 2.6f, 1, skin, 1.2f, 0.8f);
        foreach (int m in (ReadOnlySpan<int>)[-1, 1])
        {
            Oval(m * 4.6f, -3.9f, 2.2f, 1.8f, Tone(1, 0.82f, 0.78f), 2.4f, 0.4f);
            Oval(m * 3.2f, 0.6f, 2.3f, 1.5f, Tone(0.72f, 0.64f, 0.63f), 1.6f, 0.45f);
            Stroke(0.5f, Tone(0.74f, 0.62f, 0.58f), 0.4f, 0.8f, m * 1.7f, -2.7f, m * 3.2f, -5.7f);
            Oval(m * 0.75f, -4.15f, 0.5f, 0.26f, Tone(0.3f, 0.2f, 0.2f), 0.3f, 0.8f);
        }
        Stroke(1.2f, Tone(0.74f, 0.64f, 0.62f), 0.5f, 2.2f, -7, -13.7f, 0, -15.3f, 7, -13.7f);
    }

    /// <summary>White, iris, pupil and glint, then the lids over them.</summary>
    void PaintEye(int m, int brow, Vector4 iris)
    {
        Oval(m * 3.1f, 0, 1.4f, 0.62f, new Vector4(0.92f, 0.9f, 0.88f, 1), 0.2f);
        Oval(m * 3.1f, 0, 0.64f, 0.64f, iris, 0.15f);
        Oval(m * 3.1f, 0, 0.3f, 0.3f, black, 0.1f);
        Oval(m * 3.1f + 0.2f, 0.22f, 0.14f, 0.14f, Vector4.One, 0.1f);
        Stroke(0.5f, skin, 1, 0.2f, m * 1.5f, 0.62f, m * 3.1f, 1.12f, m * 4.8f, 0.6f);
        Stroke(0.24f, black, 0.85f, 0.2f, m * 1.65f, -0.15f, m * 2.3f, 0.42f, m * 3.2f, 0.66f, m * 4.05f, 0.4f, m * 4.7f, -0.2f);
        Stroke(0.12f, Tone(0.5f, 0.36f, 0.33f), 0.6f, 0.25f, m * 1.9f, -0.5f, m * 3.1f, -0.76f, m * 4.3f, -0.42f);
        float thick = brow == 1 ? 0.85f : 0.62f, slope = brow == 2 ? 0.35f : 0;
        Stroke(thick, hair, 0.88f, 0.4f, m * 1.4f, 2.15f - slope, m * 3.2f, 2.8f, m * 4.9f, 2.2f + slope * 0.4f);
    }

    /// <summary>The line between the lips is what reads from afar.</summary>
    void PaintMouth()
    {
        Oval(0, -6.95f, 2.35f, 0.5f, Tone(0.84f, 0.7f, 0.68f), 0.4f, 0.8f);
        Oval(0, -7.95f, 2.1f, 0.62f, Tone(0.92f, 0.77f, 0.74f), 0.4f, 0.8f);
        Stroke(0.2f, Tone(0.36f, 0.2f, 0.2f), 0.95f, 0.2f, -2.6f, -7.45f, -1.2f, -7.3f, 0, -7.4f, 1.2f, -7.3f, 2.6f, -7.4f);
        Oval(0, -9.25f, 1.6f, 0.4f, Tone(0.7f, 0.6f, 0.58f), 0.6f, 0.5f);
    }
}
