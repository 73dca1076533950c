/*
 * Gives access to the ids and values stored in text and effect units; the setters only store.
 */
using System.Numerics;

namespace Ballclub.Vell.UI;

public sealed partial class TextSetUnit
{
    public int registeredID => mID;
    public Vector2 gradientColor => mGradientColor;
    public bool custom => mCustom;
    public void SetTID(int id) => mID = id;
}

public sealed partial class EffectUnit
{
    public void SetColor(int color01, int color02)
    {
        // Zero or less keeps the old id: SetColor(0, 5) changes only the second.
        if (color01 > 0) mColorID01 = color01;
        if (color02 > 0) mColorID02 = color02;
    }

    public void SetDistance(int x, int y) => mDistance = new Vector2(x, y);
}
