/*
 * Turns a named point of an area into an anchor, and can place the object as well.
 */
using System.Numerics;

namespace Ballclub;

public static partial class UIUtil
{
    public static void SetAnchor(Rect? rect, Pivot pivot)
    {
        // The enum's order matters: column is value % 3, row is value / 3 in whole numbers. Left
        // is 3, which gives (0, 0.5).
        if (rect != null && pivot is >= Pivot.LeftTop and <= Pivot.RightBottom) rect.Anchor(new Vector2((int)pivot % 3 / 2f, 1 - (int)pivot / 3 / 2f));
    }

    public static void SetAnchor(Rect? rect, Pivot pivot, Vector2 position)
    {
        if (rect == null) return;
        SetAnchor(rect, pivot);
        rect.Object.LocalPosition = new Vector3(position, 0);
    }

    /// <summary>Points of an area, row by row from the top left.</summary>
    public enum Pivot { LeftTop, Top, RightTop, Left, Center, Right, LeftBottom, Bottom, RightBottom }
}
