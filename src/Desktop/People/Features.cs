using System.Numerics;

namespace Ballclub.Desktop.People;

/// <summary>What lives in a face when the camera is near: eyes, lids and the corners of the mouth. Centimetres, as the heads are modelled.</summary>
static class Features
{
    /// <summary>The middle of the right eye; the left one mirrors it. The shader knows it too.</summary>
    public static readonly Vector3 Eye = new(3.2f, 170.4f, 6.6f);
    static readonly Vector3 mouth = new(2.5f, 164.1f, 8.6f);

    /// <summary>0 stays as it is, 1 is skin, 2 an eye, 3 a lid: odd ones are skin to the light.</summary>
    public static int Kind(string paint) => paint switch { "face" or "arm" or "skin" => 1, "eye" => 2, "lid" or "lash" => 3, _ => 0 };

    /// <summary>Most at the corners of the mouth, a little on the cheeks.</summary>
    public static float Smile(string paint, Vector3 p)
    {
        if (paint != "face") return 0;
        var way = new Vector3(MathF.Abs(p.X), p.Y, p.Z) - mouth;
        return MathF.Exp(-way.LengthSquared() / 3.2f);
    }
}
