using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public readonly partial record struct ZoneRect(float xMin, float yMin, float width, float height)
{
    public float xMax => default!;
    public float yMax => default!;
    public Vector2 center => default!;
    public bool Contains(float x, float y) => default!;
}
