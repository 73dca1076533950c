using System.Numerics;
using Ballclub.Desktop.Paint;

namespace Ballclub.Desktop.People;

/// <summary>
/// Paints a face in the style of the photos on the cards: brows, eyes, mouth, beard, and warm and shaded areas. Positions are in
/// centimetres from the middle of the face and from the line of the eyes, as in the models of the heads.
/// </summary>
sealed class FacePainter
{
    static readonly Vector4 black = new(0.1f, 0.065f, 0.05f, 1), white = new(0.96f, 0.92f, 0.86f, 1);
    static readonly Vector4[] irises = [new(0.33f, 0.2f, 0.115f, 1), new(0.2f, 0.125f, 0.08f, 1), new(0.3f, 0.45f, 0.56f, 1), new(0.36f, 0.42f, 0.25f, 1)];

    readonly PaintArea area;
    readonly Vector4 skin, hair;
    readonly float scale = PaintMap.Face.Scale;

    FacePainter(PaintArea area, Vector4 skin, Vector4 hair) => (this.area, this.skin, this.hair) = (area, skin, hair);

    /// <param name="face">The face as a number, see <see cref="FaceTraits.Number"/>.</param>
    /// <param name="isNear">True if the camera is near. Eyes and beards then have their own models, and aren't painted.</param>
    public static void Paint(PaintArea area, int face, Vector4 skin, Vector4 hair, bool isNear)
    {
        var p = PaintMap.Face;
        area.Fill(p.X, p.Y, p.Width, p.Height, skin);
        var painter = new FacePainter(area, skin, hair);
        painter.PaintShades();
        painter.PaintMarks(face / 360 % 4);
        painter.PaintBeard(face % 6, isNear);
        var iris = irises[face / 18 % irises.Length];
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            if (!isNear) painter.PaintEye(side, iris);
            painter.PaintBrow(side, face / 6 % 3);
        }
        painter.PaintMouth(face / 72 % 5);
        PaintBall(area, iris);
    }

    Vector4 Tone(float r, float g, float b) => skin * new Vector4(r, g, b, 1);
    static Vector2 At(float x, float up) => PaintMap.Face.At(x, Features.Eye.Y + up);
    void Oval(float x, float up, float width, float height, Vector4 colour, float soft, float strength = 1) =>
        area.Oval(At(x, up), new Vector2(width, height) * scale, colour, soft * scale, strength);

    void Stroke(float thick, Vector4 colour, float strength, float soft, params ReadOnlySpan<float> xy)
    {
        var points = new Vector2[xy.Length / 2];
        for (int i = 0; i < points.Length; i++) points[i] = At(xy[i * 2], xy[i * 2 + 1]);
        area.Stroke(points, thick * scale, colour, soft: soft * scale, strength: strength);
    }

    void PaintShades()
    {
        foreach (int m in (ReadOnlySpan<int>)[-1, 1])
        {
            Oval(m * 4.3f, -3.5f, 1.7f, 1.3f, Tone(1.02f, 0.82f, 0.77f), 2.2f, 0.34f);
            Oval(m * 3.1f, 0.5f, 2.2f, 1.3f, Tone(0.74f, 0.62f, 0.58f), 1.7f, 0.5f);
            Stroke(0.45f, Tone(0.76f, 0.62f, 0.56f), 0.35f, 0.8f, m * 1.75f, -3, m * 3.1f, -5.3f);
            Oval(m * 0.75f, -4, 0.36f, 0.2f, Tone(0.36f, 0.22f, 0.2f), 0.25f, 0.7f);
        }
        // Below the nose, and the neck in the shade of the chin.
        Oval(0, -4.1f, 1.7f, 0.5f, Tone(0.72f, 0.6f, 0.56f), 0.8f, 0.5f);
        Stroke(1.4f, Tone(0.74f, 0.62f, 0.57f), 0.55f, 2.2f, -7, -12.5f, 0, -13.8f, 7, -12.5f);
    }

    void PaintMarks(int mark)
    {
        foreach (int m in (ReadOnlySpan<int>)[-1, 1])
            switch (mark)
            {
                // Wrinkles, freckles, black paint below the eyes against the sun.
                case 1:
                    Stroke(0.22f, Tone(0.66f, 0.52f, 0.47f), 0.7f, 0.25f, m * 2.5f, -3.6f, m * 3.4f, -5, m * 3.2f, -6.4f);
                    Stroke(0.14f, Tone(0.66f, 0.52f, 0.47f), 0.6f, 0.2f, m * 5.2f, -0.5f, m * 6.1f, -0.1f);
                    Stroke(0.14f, Tone(0.66f, 0.52f, 0.47f), 0.6f, 0.2f, m * 5.2f, -0.8f, m * 6, -1.1f);
                    break;
                case 2:
                    foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(2.4f, -2.2f), (3.3f, -2.8f), (4.2f, -2.1f), (3.7f, -3.5f), (2.7f, -3.3f), (4.9f, -2.9f), (1.2f, -2.6f)])
                        Oval(m * x, y, 0.14f, 0.14f, Tone(0.66f, 0.47f, 0.38f), 0.1f, 0.75f);
                    break;
                case 3:
                    Stroke(0.72f, black, 0.88f, 0.14f, m * 2, -1.75f, m * 4.7f, -1.95f);
                    break;
            }
    }

    /// <summary>
    /// Paints one of the beards of <see cref="FaceTraits.Beard"/>. If the camera is near, all beards from the
    /// moustache on have their own models.
    /// </summary>
    void PaintBeard(int beard, bool isNear)
    {
        if (beard == 1) Grow(0.5f, 1.8f);
        if (isNear) return;
        if (beard == 3) Grow(0.95f, 0.5f);
        if (beard is 2 or 5) Stroke(0.95f, hair, 0.95f, 0.25f, -2.9f, -5.9f, -1.4f, -4.9f, 0, -4.8f, 1.4f, -4.9f, 2.9f, -5.9f);
        if (beard == 5) foreach (int m in (ReadOnlySpan<int>)[-1, 1]) Stroke(0.8f, hair, 0.95f, 0.25f, m * 2.9f, -5.9f, m * 2.9f, -7.6f, m * 1.4f, -9);
        if (beard >= 4) Oval(0, -9.2f, 1.8f, 1.6f, hair, 0.3f, 0.95f);
    }

    /// <summary>Paints a beard on jaw, chin and upper lip, but not on the mouth.</summary>
    void Grow(float strength, float soft) => area.Each(PaintMap.Face.X, At(0, 0).Y, PaintMap.Face.X + PaintMap.Face.Width, At(0, -14).Y, at =>
    {
        float x = MathF.Abs(at.X - At(0, 0).X) / scale, up = (At(0, 0).Y - at.Y) / scale;
        // The edge of the beard goes from the sideburns below the cheeks to the nose.
        float line = x < 3.4f ? -4.9f - x * x * 0.07f : -5.7f + (x - 3.4f) * (x - 3.4f) * 0.25f, lips = (new Vector2(x, up + 6.7f) / new Vector2(2.5f, 0.85f)).Length();
        return (hair, strength * Math.Clamp((line - up) / soft + 0.3f, 0, 1) * Math.Clamp((lips - 1) * 1.2f / soft + 0.6f, 0, 1) * Math.Clamp((up + 12.5f) / 2, 0, 1) * Math.Clamp((7 - x) / 2.4f, 0, 1));
    });

    /// <summary>Paints the white, the iris, the pupil and the highlight, then the lids above them.</summary>
    void PaintEye(int m, Vector4 iris)
    {
        float x = Features.Eye.X;
        Oval(m * x, 0, 1.5f, 0.66f, white, 0.2f);
        Oval(m * x, 0.05f, 0.7f, 0.7f, iris, 0.15f);
        Oval(m * x, 0.05f, 0.34f, 0.34f, black, 0.1f);
        Oval(m * x + 0.25f, 0.3f, 0.17f, 0.17f, Vector4.One, 0.1f);
        Stroke(0.5f, skin, 1, 0.2f, m * (x - 1.6f), 0.72f, m * x, 1.25f, m * (x + 1.7f), 0.7f);
        Stroke(0.34f, black, 0.95f, 0.15f, m * (x - 1.5f), -0.05f, m * (x - 0.8f), 0.55f, m * (x + 0.1f), 0.76f, m * (x + 1), 0.48f, m * (x + 1.65f), -0.1f);
        Stroke(0.12f, Tone(0.5f, 0.36f, 0.33f), 0.6f, 0.25f, m * (x - 1.2f), -0.5f, m * x, -0.8f, m * (x + 1.2f), -0.45f);
    }

    /// <summary>Paints a normal, thick or slanting brow.</summary>
    void PaintBrow(int m, int brow)
    {
        float thick = brow == 1 ? 1 : 0.7f, slope = brow == 2 ? 0.5f : 0;
        // Thick at the nose, thin at the temple.
        Stroke(thick, hair, 0.95f, 0.2f, m * 1.75f, 1.75f - slope, m * 3, 2.15f - slope * 0.4f);
        Stroke(thick * 0.8f, hair, 0.95f, 0.2f, m * 3, 2.15f - slope * 0.4f, m * 4.2f, 2.2f + slope * 0.2f);
        Stroke(thick * 0.5f, hair, 0.95f, 0.2f, m * 4.2f, 2.2f + slope * 0.2f, m * 5.4f, 1.6f + slope);
    }

    /// <summary>
    /// Paints a smiling, straight, one-sided, laughing or stern mouth. Somebody who laughs on his photo only smiles here, since
    /// he has the same face when he strikes out.
    /// </summary>
    void PaintMouth(int mouth)
    {
        Vector4 line = Tone(0.42f, 0.26f, 0.23f), lip = Tone(0.84f, 0.62f, 0.57f);
        float right = mouth switch { 0 or 3 => 0.4f, 2 => 0.55f, 4 => -0.3f, _ => 0 }, left = mouth == 2 ? -0.1f : right;
        Oval(0, -6.1f, 2, 0.36f, lip, 0.4f, 0.75f);
        Oval(0, -7.1f, 1.8f, 0.5f, lip, 0.4f, 0.75f);
        Stroke(0.3f, line, 0.95f, 0.16f, -2.5f, -6.6f + left, -1.3f, -6.6f + left * 0.3f, 0, -6.65f, 1.3f, -6.6f + right * 0.3f, 2.5f, -6.6f + right);
        Oval(0, -8.2f, 1.5f, 0.4f, Tone(0.74f, 0.6f, 0.55f), 0.6f, 0.55f);
    }

    /// <summary>Paints an eyeball for a near camera.</summary>
    static void PaintBall(PaintArea area, Vector4 iris)
    {
        var p = PaintMap.Eye;
        area.Fill(p.X, p.Y, p.Width, p.Height, white);
        var middle = p.At(0, Features.Eye.Y);
        area.Oval(middle, new Vector2(0.74f * p.Scale), iris * 0.55f + new Vector4(0, 0, 0, 0.45f), 2);
        area.Oval(middle, new Vector2(0.6f * p.Scale), iris * 1.15f, 3);
        area.Oval(middle, new Vector2(0.34f * p.Scale), black, 2);
        area.Oval(middle + new Vector2(-0.26f, -0.28f) * p.Scale, new Vector2(0.15f * p.Scale), Vector4.One, 2);
    }
}
