using System.Numerics;

namespace Ballclub.Desktop.Shapes;

/// <summary>Several shapes that are blended into one surface.</summary>
sealed class Solid
{
    public List<Primitive> Items { get; } = [];

    public float Distance(Vector3 p)
    {
        float all = 1e3f;
        foreach (var item in Items)
        {
            float blend = MathF.Max(item.Blend, 1e-3f);
            // PERF: most shapes are too far away to change anything.
            if (item.AtLeast(p) >= (item.Carves ? blend - all : blend + all)) continue;
            float one = item.Distance(p);
            if (item.Carves) one = -one;
            float near = MathF.Max(blend - MathF.Abs(all - one), 0) / blend, round = near * near * blend / 4;
            all = item.Carves ? MathF.Max(all, one) + round : MathF.Min(all, one) - round;
        }
        return all;
    }

    /// <summary>Returns true if there is no surface within this many centimetres of a point outside the solid.</summary>
    public bool IsFar(Vector3 p, float reach)
    {
        // Blending moves the surface by at most a quarter of each shape's blend.
        float nearest = float.MaxValue, melted = 0;
        foreach (var item in Items)
        {
            if (item.Carves) continue;
            nearest = MathF.Min(nearest, item.AtLeast(p));
            melted += MathF.Max(item.Blend, 1e-3f) / 4;
        }
        return nearest - reach > melted;
    }

    public Vector3 Normal(Vector3 p, float reach)
    {
        var n = new Vector3(
            Distance(p + new Vector3(reach, 0, 0)) - Distance(p - new Vector3(reach, 0, 0)),
            Distance(p + new Vector3(0, reach, 0)) - Distance(p - new Vector3(0, reach, 0)),
            Distance(p + new Vector3(0, 0, reach)) - Distance(p - new Vector3(0, 0, reach)));
        return n.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(n);
    }

    /// <summary>Calculates the weights of the bones. They decrease with the distance to each shape, so that joints bend smoothly.</summary>
    public void Weights(Vector3 p, Span<float> bones)
    {
        const float softness = 1.6f;
        float nearest = float.MaxValue;
        foreach (var item in Items)
            if (!item.Carves) nearest = MathF.Min(nearest, item.Distance(p));
        foreach (var item in Items)
            if (!item.Carves) item.AddWeights(p, MathF.Exp((nearest - item.Distance(p)) / softness), bones);
    }

    public (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            Vector3 min = new(1e9f), max = new(-1e9f);
            foreach (var item in Items)
                if (!item.Carves) (min, max) = (Vector3.Min(min, item.Bounds.Min), Vector3.Max(max, item.Bounds.Max));
            return (min, max);
        }
    }
}
