using System.Numerics;

namespace Ballclub;

public sealed partial class UIMoveRect
{
    /// <summary>Converts a position on the screen to one relative to the view's parent.</summary>
    public Vector2 WorldToAnchoredByMyParent(Vector3 point)
    {
        var parent = Object.Parent?.Position ?? default;
        return new Vector2(point.X - parent.X, point.Y - parent.Y);
    }
}
