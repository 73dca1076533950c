using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Changes the number in the text on its object gradually to another number.</summary>
[Authored("counts its text to a number")]
public sealed class TweenNumberText : Component
{
    /// <summary>Number of decimal places. The names are used as .NET format strings.</summary>
    public enum Format { N0, N1, N2, N3 }

    [Authored("seconds")] public float duration = 1;

    Format format;

    public Action<double>? onPlay { get; set; }
    public double from { get; private set; }
    public double to { get; private set; }
    public Label Text { get; private set; } = null!;

    protected override void OnCreated() => Text = Object.GetOrAdd<Label>();

    public void Set_Value(double value, Format format)
    {
        (from, to, this.format) = (value, value, format);
        Show(value);
    }

    public void Play(double from, double to, Format format)
    {
        this.Stop(nameof(Count));
        if (from == to)
        {
            Set_Value(to, format);
            return;
        }
        (this.from, this.to, this.format) = (from, to, format);
        this.Run(Count(), nameof(Count));
    }

    IEnumerator<Wait> Count()
    {
        for (float passed = 0; passed < duration; passed += Time.Delta)
        {
            double value = Lerp(from, to, passed / duration);
            Show(value);
            onPlay?.Invoke(value);
            yield return Wait.FrameEnd;
        }
        Show(to);
    }

    void Show(double value) => Text.Text = value.ToString(format.ToString());

    public static double Lerp(double a, double b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
}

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
