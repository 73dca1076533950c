using System.Numerics;

namespace Ballclub;

/// <summary>A rectangle, described by its lower left corner. Its lower and left edges belong to it, the others don't.</summary>
public readonly record struct ZoneRect(float xMin, float yMin, float width, float height)
{
    public float xMax => xMin + width;
    public float yMax => yMin + height;
    public Vector2 center => new(xMin + width / 2, yMin + height / 2);

    public bool Contains(float x, float y) => xMin <= x && x < xMax && yMin <= y && y < yMax;
}
