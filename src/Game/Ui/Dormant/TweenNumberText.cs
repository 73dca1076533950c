/*
 * Counts a label from one number to another over a duration in seconds. Play stores both ends and
 * the format, then runs Count, which shows an interpolated number at each step and finishes on the
 * exact target. Set_Value shows a number at once.
 */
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

    /// <summary>
    /// Equal ends are shown at once, without a countdown and without onPlay.
    /// </summary>
    public void Play(double from, double to, Format format)
    {
        // An earlier count must end first, or two of them would write to the same label in turn.
        this.Stop(nameof(Count));
        if (from == to)
        {
            Set_Value(to, format);
            return;
        }
        (this.from, this.to, this.format) = (from, to, format);
        this.Run(Count(), nameof(Count));
    }

    /// <summary>
    /// Reads the ends from the fields, so Play sets them before it starts this. From 0 to 100 in 2
    /// seconds, 0.5 seconds passed give 25. With a duration of 0 the loop is skipped.
    /// </summary>
    IEnumerator<Wait> Count()
    {
        for (float passed = 0; passed < duration; passed += Time.Delta)
        {
            double value = Lerp(from, to, passed / duration);
            Show(value);
            onPlay?.Invoke(value);
            yield return Wait.FrameEnd;
        }
        // The loop ends before it reaches the whole way, so the target is shown here; onPlay isn't
        // called for it.
        Show(to);
    }

    void Show(double value) => Text.Text = value.ToString(format.ToString());

    public static double Lerp(double a, double b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
}
