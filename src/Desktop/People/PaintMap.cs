using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Desktop.People;

/// <summary>The direction from which a flat pattern shows the cloth.</summary>
enum Seen { Front, Behind, Beside }

/// <summary>A part of the clothes as a flat pattern, which converts centimetres on the person to pixels of the texture.</summary>
readonly record struct Pattern(int X, int Y, int Width, int Height, float Left, float Top, float Scale, Seen From)
{
    // Seen from the front, a person's right side (+x) is on the left of the picture.
    public Vector2 At(Vector3 p) => new(X + ((From == Seen.Behind ? p.X : From == Seen.Front ? -p.X : p.Z) - Left) * Scale, Y + (Top - p.Y) * Scale);
    public Vector2 At(float x, float y) => At(new Vector3(x, y, 0));
}

/// <summary>
/// Where each part is on a person's texture. With patterns for front and back only, stripes would be stretched along the
/// sides, so the sides have their own.
/// </summary>
static class PaintMap
{
    public const int Size = 1024;

    public static readonly Pattern JerseyFront = new(0, 0, 504, 400, -42, 160, 6, Seen.Front);
    public static readonly Pattern JerseyBack = new(512, 0, 504, 400, -42, 160, 6, Seen.Behind);
    public static readonly Pattern JerseySide = new(872, 616, 132, 190, -16, 137, 4.4f, Seen.Beside);
    public static readonly Pattern TrousersFront = new(0, 408, 240, 510, -24, 108, 5, Seen.Front);
    public static readonly Pattern TrousersBack = new(248, 408, 240, 510, -24, 108, 5, Seen.Behind);
    public static readonly Pattern TrousersSide = new(768, 616, 96, 326, -16, 108, 3.2f, Seen.Beside);
    public static readonly Pattern Face = new(496, 408, 264, 390, -11, 182.3f, 12, Seen.Front);
    public static readonly Pattern CapFront = new(768, 408, 240, 200, -12, 187.8f, 10, Seen.Front);

    /// <summary>Both eyes share this pattern. It shows them from the front.</summary>
    public static readonly Pattern Eye = new(880, 816, 108, 108, -1.8f, 172.2f, 30, Seen.Front);

    /// <summary>
    /// Arms are painted along their length, from the shoulder to the hand, with three pixels for each centimetre: sleeve, wrist, hand.
    /// </summary>
    public static readonly (int X, int Y, int Width, int Height) Arm = (496, 816, 264, 32);

    /// <summary>Parts with a single colour.</summary>
    public static readonly string[] Swatches =
    [
        "skin", "hair", "sleeve", "trim", "cap", "brim", "leather", "lace", "shoe", "sole", "metal", "wood", "sock", "belt",
        "white", "black", "helmet", "pad", "grip", "lip", "club", "grey", "cage", "lid", "lash",
        "goggles", "glass", "necklace", "rosin", "guard", "batterglove",
    ];

    static readonly string[] patterns = ["jersey", "trousers", "arm", "face", "eye", "capfront"];

    public static bool Knows(string paint) => patterns.Contains(paint) || Swatches.Contains(paint);
    public static string Valid(string paint) => Fault.Valid(paint, patterns.Concat(Swatches));

    public static Vector2 SwatchPixel(string name)
    {
        int i = Array.IndexOf(Swatches, name);
        return new Vector2(i % 32 * 32 + 16, 960 + i / 32 * 32 + 16);
    }

    /// <summary>Returns the texture coordinates (0..1) of a point, for a triangle that faces in the given direction.</summary>
    public static Vector2 Locate(string paint, Vector3 cm, Seen from) => paint switch
    {
        "jersey" => (from == Seen.Front ? JerseyFront : from == Seen.Behind ? JerseyBack : JerseySide).At(cm),
        "trousers" => (from == Seen.Front ? TrousersFront : from == Seen.Behind ? TrousersBack : TrousersSide).At(cm),
        "arm" => new Vector2(Arm.X + 3 * (MathF.Abs(cm.X) * 0.766f - cm.Y * 0.643f + 79.7f), Arm.Y + 16),
        "face" => from == Seen.Front ? Face.At(cm) : SwatchPixel("skin"),
        "eye" => Eye.At(MathF.Abs(cm.X) - Features.Eye.X, cm.Y),
        "capfront" => from == Seen.Front ? CapFront.At(cm) : SwatchPixel("cap"),
        _ => SwatchPixel(paint),
    } / Size;

    /// <summary>Returns the pattern for a triangle.</summary>
    public static Seen Facing(string paint, Vector3 cm, Vector3 normal)
    {
        bool outer = normal.X * cm.X > 0 && MathF.Abs(normal.X) > 0.74f;
        if (outer && (paint == "trousers" || paint == "jersey" && MathF.Abs(cm.X) < 21 && cm.Y < 135)) return Seen.Beside;
        return normal.Z > 0 ? Seen.Front : Seen.Behind;
    }
}
