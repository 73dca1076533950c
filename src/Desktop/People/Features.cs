using System.Numerics;

namespace Ballclub.Desktop.People;

/// <summary>
/// The parts of a face that move when the camera is near: eyes, lids and the corners of the mouth. Positions are in centimetres,
/// as in the models of the heads.
/// </summary>
static class Features
{
    /// <summary>The middle of the right eye. The left one is mirrored. The shader has the same numbers.</summary>
    public static readonly Vector3 Eye = new(3.2f, 170.4f, 6.6f);
    static readonly Vector3 mouth = new(2.5f, 164.1f, 8.6f);

    /// <summary>
    /// Returns how the shader treats a part: 0 doesn't move, 1 is skin, 2 an eye, 3 a lid. Odd numbers are lit like skin.
    /// </summary>
    public static int Kind(string paint) => paint switch { "face" or "arm" or "skin" => 1, "eye" => 2, "lid" or "lash" => 3, _ => 0 };

    /// <summary>Returns how much a smile moves a point: most at the corners of the mouth, and a little on the cheeks.</summary>
    public static float Smile(string paint, Vector3 p)
    {
        if (paint != "face") return 0;
        var way = new Vector3(MathF.Abs(p.X), p.Y, p.Z) - mouth;
        return MathF.Exp(-way.LengthSquared() / 3.2f);
    }
}
