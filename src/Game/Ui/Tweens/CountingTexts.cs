using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>An amount that counts up gradually when the player gains something, and drops at once when he pays.</summary>
[Authored("an amount that counts up")]
public sealed class IncreasingText : Label, IFrame
{
    [Authored("seconds that a count should take")] int effectShowSeconds = 1;

    /// <summary>The amount's rise per second, independent of the frame rate; and the fraction carried over to the next frame.</summary>
    double pace, rest;
    bool isUpdate;

    public int currValue { get; private set; }
    public int targetValue { get; private set; }

    public void SetImmediately(int value)
    {
        isUpdate = false;
        currValue = targetValue = value;
        Show();
    }

    /// <summary>Counts on from the number shown now. Returns the change.</summary>
    public int Apply(int prevValue, int nextValue)
    {
        int change = nextValue - prevValue;
        if (change >= 0) targetValue += change;
        else
        {
            targetValue = Math.Min(targetValue, nextValue);
            if (currValue >= targetValue)
            {
                SetImmediately(nextValue);
                return change;
            }
        }
        (pace, rest) = ((targetValue - currValue) / (double)effectShowSeconds, 0);
        isUpdate = true;
        return change;
    }

    void IFrame.Frame()
    {
        if (!isUpdate) return;
        rest += pace * Time.RealDelta;
        // Added as long, because the last step may exceed the range of int.
        long value = currValue + (long)rest;
        rest -= (long)rest;
        isUpdate = value < targetValue;
        currValue = (int)Math.Min(value, targetValue);
        Show();
    }

    // Not from NumberTexts, because most of these numbers are never shown again.
    void Show() => Text = Manage.Utility.GetNumberString(currValue);
}
