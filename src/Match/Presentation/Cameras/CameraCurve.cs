using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// A curve through at least four points, as a clip's text has them: "0,0,0 2,0.5,6 5,1,9 8,1,10". Unlike the curve of a
/// pitch, it bends in the same way in all directions, and it passes its points smoothly.
/// </summary>
public sealed class CameraCurve : IParsable<CameraCurve>
{
    public const int LeastPoints = 4;

    readonly Vector3[] points;

    public CameraCurve(params Vector3[] points)
    {
        if (points.Length < LeastPoints) throw new FormatException($"a curve has {LeastPoints} places or more");
        this.points = points;
    }

    /// <summary>0 is the start of the curve, 1 its end.</summary>
    public Vector3 FindPosition(float part)
    {
        int last = points.Length - 1;
        float way = Math.Clamp(part, 0, 1) * last;
        int a = Math.Min((int)way, last - 1);
        float b = way - a, c = 1 - b;
        Vector3 from = points[a], to = points[a + 1], leaves = Spline.tangent(to, points[Math.Max(a - 1, 0)]), arrives = Spline.tangent(points[Math.Min(a + 2, last)], from);
        return c * c * (1 + 2 * b) * from + b * c * c * leaves + b * b * (3 - 2 * b) * to - b * b * c * arrives;
    }

    public static CameraCurve Parse(string text, IFormatProvider? provider) =>
        new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static place => Values.Numbers(place, 3)).Select(static n => new Vector3(n[0], n[1], n[2]))]);

    public static bool TryParse(string? text, IFormatProvider? provider, out CameraCurve result)
    {
        result = null!;
        try { result = Parse(text ?? "", provider); }
        catch (FormatException) { }
        return result != null;
    }
}
