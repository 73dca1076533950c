using System.Numerics;
using Ballclub.Desktop.Paint;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using static Ballclub.Desktop.People.PaintMap;

namespace Ballclub.Desktop.People;

/// <summary>
/// Paints the texture of a person. All positions are in centimetres on the patterns of <see cref="PaintMap"/>. It doesn't use the
/// graphics card, so it can run on another thread.
/// </summary>
sealed class UniformPainter
{
    // Slightly darker than on the photos, as sunlight makes them paler.
    static readonly Vector4[] skins = [Hex("#DA9F75"), Hex("#CF9364"), Hex("#C48054"), Hex("#A3633B"), Hex("#7C4929")];
    static readonly Vector4[] hairs = [Hex("#1F1814"), Hex("#3D2718"), Hex("#6B4626"), Hex("#96713F"), Hex("#7A7672")];
    static readonly Vector4 black = Hex("#0D0D0F");
    /// <summary>Height of the middle of a jersey.</summary>
    const float Middle = 125;

    readonly PaintArea area = new(Size, Size);
    readonly Look look;
    readonly Vector4 jersey, trousers, letters, rim, cap, brim, sleeve, sock, skin, hair, pad, batterGlove;

    UniformPainter(Look look)
    {
        this.look = look;
        var kit = look.Kit;
        (jersey, trousers, letters, rim) = (Of(kit.jersey), Of(kit.trousers), Of(kit.letters), Of(kit.rim));
        (cap, brim, sleeve, sock) = (Of(kit.cap), Of(kit.brim), Of(kit.sleeve), Of(kit.sock));
        (pad, batterGlove) = (cap * 0.9f + new Vector4(0.02f), look.BatterGlove is { } own ? Of(own) : letters);
        (skin, hair) = (skins[look.Skin % skins.Length], hairs[look.Hair % hairs.Length]);
    }

    static Vector4 Of(Colour c) => new(c.R, c.G, c.B, 1);
    static Vector4 Hex(string text) => Of(Colour.Parse(text));

    public static PaintArea Paint(Look look, bool isNear)
    {
        var painter = new UniformPainter(look);
        painter.PaintSwatches();
        painter.PaintArms();
        painter.PaintJersey(JerseyFront);
        painter.PaintJersey(JerseyBack);
        painter.PaintSides();
        painter.PaintChest();
        painter.PaintBack();
        painter.PaintTrousers(TrousersFront);
        painter.PaintTrousers(TrousersBack);
        Folds.Shade(painter.area, isNear);
        painter.PaintCap();
        FacePainter.Paint(painter.area, look.Face, painter.skin, painter.hair, isNear);
        Folds.Raise(painter.area);
        return painter.area;
    }

    void PaintSwatches()
    {
        foreach (var name in Swatches)
        {
            var at = SwatchPixel(name);
            area.Fill(at.X - 16, at.Y - 16, 32, 32, name switch
            {
                "skin" => skin,
                "hair" => hair,
                "sleeve" => sleeve,
                "trim" or "club" => letters,
                "cap" or "helmet" => cap,
                "brim" => brim,
                "sock" => sock,
                "pad" => pad,
                "guard" => look.Guard is { } guard ? Of(guard) : pad,
                "batterglove" => batterGlove,
                "goggles" => Of(look.Goggles),
                "glass" => Hex("#14181F"),
                "necklace" => Of(look.Necklace),
                "rosin" => Of(look.Rosin),
                "lip" => skin * 0.8f,
                "lid" => skin * new Vector4(0.94f, 0.88f, 0.85f, 1),
                "lash" => Hex("#1B120D"),
                "leather" => Of(look.Glove),
                "lace" => Hex("#6E3D1E"),
                "shoe" => Of(look.Shoes),
                "belt" => Hex("#1E1F24"),
                "sole" => Hex("#E8E8E8"),
                "metal" => Hex("#5A5F66"),
                "wood" => Of(look.Bat),
                "grip" => Hex("#2A2320"),
                "cage" => Hex("#2B2E33"),
                "grey" => Hex("#6D7178"),
                "black" => black,
                _ => Vector4.One,
            });
        }
    }

    void PaintArms()
    {
        Part(0, 88, skin);
        if (look.LongSleeves) Part(0, 53.5f, sleeve);
        if (look.BattingGloves)
        {
            Part(52, 88, batterGlove);
            Part(52, 56, rim);
        }
        else if (look.Face % 3 == 0) Part(48, 54, letters);

        void Part(float from, float to, Vector4 colour) => area.Fill(Arm.X + from * 3, Arm.Y, (to - from) * 3, Arm.Height, colour);
    }

    void Line(Pattern p, float thick, Vector4 colour, float strength, params ReadOnlySpan<float> xy)
    {
        var points = new Vector2[xy.Length / 2];
        for (int i = 0; i < points.Length; i++) points[i] = p.At(xy[i * 2], xy[i * 2 + 1]);
        area.Stroke(points, thick * p.Scale, colour, strength: strength);
    }

    void PaintJersey(Pattern p)
    {
        area.Fill(p.X, p.Y, p.Width, p.Height, jersey);
        if (look.Kit.stripes == Stripes.Pin)
            for (float x = -41; x < 42; x += 2.6f) Line(p, 0.22f, letters, 0.75f, x, 94, x, 160);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Band(side, 0.6f, 1.7f, letters);
            Band(side, 2.6f, 0.7f, rim);
        }
        if (p.From != Seen.Behind) return;
        area.Fill(p.X, p.Y, p.Width, (p.Top - 155.3f) * p.Scale, look.LongSleeves ? sleeve : skin);
        Line(p, 1.2f, letters, 1, -9, 154.6f, 0, 154, 9, 154.6f);

        // A band around the end of the sleeve, at a right angle to the arm.
        void Band(int side, float back, float thick, Vector4 colour) =>
            Line(p, thick, colour, 1, side * (27.6f - back * 0.766f), 122.5f + back * 0.643f, side * (41.6f - back * 0.766f), 139.1f + back * 0.643f);
    }

    void PaintSides()
    {
        foreach (var (p, cloth) in (ReadOnlySpan<(Pattern, Vector4)>)[(TrousersSide, trousers), (JerseySide, jersey)])
        {
            area.Fill(p.X, p.Y, p.Width, p.Height, cloth);
            if (look.Kit.stripes == Stripes.Pin)
                for (float z = -15; z < 15; z += 2.6f)
                    area.Stroke([p.At(new Vector3(0, 140, z)), p.At(new Vector3(0, 0, z))], 0.25f * p.Scale, letters, strength: 0.7f);
        }
        if (look.Kit.stripes != Stripes.Side) return;
        // Pairs of height and depth along the seam.
        float[] seam = [105, -0.6f, 95, -0.8f, 76, -0.2f, 62, 0.4f, 50, 0.3f, 39, -0.8f, 26, -1.4f, 6, -1.4f];
        Vector2[] line = [.. seam.Chunk(2).Select(static q => TrousersSide.At(new Vector3(0, q[0], q[1])))];
        area.Stroke(line, 2.6f * TrousersSide.Scale, letters, 0.5f * TrousersSide.Scale, rim);
    }

    void PaintChest()
    {
        var p = JerseyFront;
        // The collar forms a V and continues as the button strip. Inside the V, the undershirt or the skin is visible.
        area.Each(p.X, p.Y, p.X + p.Width, p.Y + 16 * p.Scale, at =>
        {
            float x = MathF.Abs((at.X - p.X) / p.Scale + p.Left), y = p.Top - (at.Y - p.Y) / p.Scale;
            return (look.LongSleeves ? sleeve : skin * new Vector4(0.93f, 0.88f, 0.86f, 1), Math.Clamp((y - 146.9f - x * 1.13f) * 3, 0, 1));
        });
        Line(p, 1.3f, letters, 1, -7.5f, 155.4f, 0, 146.9f, 7.5f, 155.4f);
        Line(p, 2.6f, jersey * 0.985f, 1, 0, 145.4f, 0, 96);
        Line(p, 0.18f, jersey * 0.72f, 1, -1.4f, 146.4f, -1.4f, 96);
        if (look.Kit.stripes != Stripes.Pin) Line(p, 0.45f, letters, 1, 1.3f, 147.4f, 1.3f, 96);
        for (float y = 142; y > 100; y -= 7.5f) area.Oval(p.At(0, y), new Vector2(0.55f * p.Scale), jersey * 0.8f);
        Letters(p, null, look.Kit.chest, 0, 133.2f, 5.6f, 0.223f, 0.08f, 1.6f, 27);
        // Seen from the front, his left is on the right.
        Letters(p, look.Print.FrontFont, look.Number, -look.Print.Front.X * 100, Middle + look.Print.Front.Y * 100, look.Print.FrontHeight * 100, 0.2f, 0.06f, 0, 12);
    }

    void PaintBack()
    {
        var print = look.Print;
        Letters(JerseyBack, print.NameFont, look.Name, print.Name.X * 100, Middle + print.Name.Y * 100, print.NameHeight * 100, 0.216f, 0.064f, print.Bend * 100, print.NameWidth * 100, Spread(look.Name));
        Letters(JerseyBack, print.BackFont, look.Number, print.Back.X * 100, Middle + print.Back.Y * 100, print.BackHeight * 100, 0.188f, 0.044f, 0, 30);
    }

    /// <summary>
    /// Returns how many spaces to add between the letters of a short name, so that it isn't too small on the back. The
    /// lettering has one of them anyway.
    /// </summary>
    static int Spread(string name) => name.Length < 2 ? 0 : (UIUtil.ConvertName(name).Length - name.Length) / (name.Length - 1) - 1;

    /// <summary>
    /// Writes a text with a rim. If it is too wide for its area, it gets narrower and, if necessary, also lower. Otherwise the
    /// edge of the pattern would cut it off.
    /// </summary>
    /// <param name="thick">The thickness of a line, as a share of the height. The same applies to the rim.</param>
    void Letters(Pattern p, Lettering? font, string text, float x, float y, float height, float thick, float edge, float arch, float room, int blanks = 0)
    {
        const float narrowest = 0.42f;
        if (text.Length == 0 || height <= 0) return;
        height = MathF.Min(height, room / text.Length / (0.12f + thick * 1.2f + narrowest * 4 / 6));
        (thick, edge) = (thick * height, edge * height);
        float widest = room / text.Length - height * 0.12f - thick * 1.2f;
        float squeeze = Math.Clamp(widest / (height / 6 * 4), narrowest, 0.82f);
        BlockLetters.Write(area, text, p.At(x, y), height * p.Scale, thick * p.Scale, letters, edge * p.Scale, rim, arch * p.Scale, squeeze, blanks * 0.35f * height * p.Scale, font ?? look.Kit.lettering);
    }

    void PaintTrousers(Pattern p)
    {
        area.Fill(p.X, p.Y, p.Width, p.Height, trousers);
        if (look.Kit.stripes == Stripes.Pin)
            for (float x = -23.4f; x < 24; x += 2.6f) Line(p, 0.22f, letters, 0.7f, x, 6, x, 108);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1])
        {
            if (p.From == Seen.Behind) Line(p, 0.25f, trousers * 0.7f, 1, s * 5, 95.5f, s * 13, 96.5f);
            else Line(p, 0.25f, trousers * 0.75f, 1, s * 11, 101, s * 16, 92);
            for (float x = 4; x < 16; x += 5.5f) Line(p, 0.9f, trousers * 0.93f, 1, s * x, 106, s * x, 100.5f);
        }
        if (p.From == Seen.Front) Line(p, 0.25f, trousers * 0.75f, 1, 0.5f, 101, 0.7f, 89);
    }

    /// <summary>Paints the club's emblem, as on the photos of its players.</summary>
    void PaintBadge(Pattern p)
    {
        foreach (var form in look.Kit.badge.Split('|'))
        {
            var mm = form.TrimStart('!').Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(static n => float.Parse(n)).ToArray();
            // Seen from the front, his right is on the left.
            area.Form([.. mm.Chunk(2).Select(c => p.At(-c[0] / 10, 177.9f + c[1] / 10))], 0.12f * p.Scale, form[0] == '!' ? cap * 0.8f : Hex("#FFF3DC"));
        }
    }

    void PaintCap()
    {
        var p = CapFront;
        area.Fill(p.X, p.Y, p.Width, p.Height, cap);
        foreach (int s in (ReadOnlySpan<int>)[-1, 1]) Line(p, 0.14f, cap * 0.7f, 1, s * 6.2f, 171.8f, s * 6, 175, s * 5.2f, 178, s * 3.9f, 180.8f, s * 2.1f, 182.8f, 0, 184);
        Line(p, 0.12f, cap * 0.75f, 1, 0, 171.8f, 0, 183.8f);
        if (look.Kit.badge.Length > 0) PaintBadge(p);
        else if (look.Kit.mark.Length > 0) BlockLetters.Write(area, look.Kit.mark[..1], p.At(0, 177.8f), 4.4f * p.Scale, 1.15f * p.Scale, Vector4.One, 0.4f * p.Scale, rim);
    }
}
