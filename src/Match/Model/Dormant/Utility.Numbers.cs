/*
 * Small number helpers for scrolling and table-driven arithmetic.
 */
namespace Ballclub.Manage;

public enum OperatorType { Sum, Sub, Mul, Div }

public static partial class Utility
{
    /// <summary>
    /// A power of two has a single set bit, which value - 1 clears: 8 &amp; 7 is 0, but 12 &amp; 11
    /// is 8.
    /// </summary>
    public static bool IsPowTwo(int value) => value != 0 && (value & (value - 1)) == 0;

    /// <summary>How far a list has to be scrolled to show an item, from 0 to 1.</summary>
    public static float ScrollByIndex(int itemCount, int index, float itemWidth, float scrollWidth, float spacing)
    {
        // With 10 items of 90, spacing 10 and a view of 400, item 2 gives 200 / (1000 - 400) =
        // 0.33. Item 8 would give 1.33 and is capped at 1.
        float step = itemWidth + spacing;
        return Math.Min(1, index * step / (step * itemCount - scrollWidth));
    }

    public static int GetOperatorValue(OperatorType type, int firstVal, int secondVal) => type switch
    {
        OperatorType.Sum => firstVal + secondVal,
        OperatorType.Sub => firstVal - secondVal,
        OperatorType.Mul => firstVal * secondVal,
        OperatorType.Div when secondVal != 0 => firstVal / secondVal,
        _ => 0,
    };
}
