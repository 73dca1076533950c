/*
 * Turns a text into a list of spans and tests numbers against them. Instances come from Of, which
 * parses each different text once and shares the result.
 */
using System.Globalization;

namespace Ballclub.Tools;

/// <summary>Numbers and spans as attributes write them: "1 2 5", "0..15 31", "1..".</summary>
sealed class ValueSpans
{
    static readonly Dictionary<string, ValueSpans> known = [];

    readonly string text;
    readonly List<(double From, double To)> spans = [];

    ValueSpans(string text)
    {
        this.text = text;
        foreach (var part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int dots = part.IndexOf("..", StringComparison.Ordinal);
            // Both ends belong to a span: "0..15 31" becomes 0 to 15 and 31 to 31, and "1.." has
            // no upper limit. A part without dots is never empty here, so its 0 is never used.
            spans.Add(dots < 0
                ? (Number(part, 0), Number(part, 0))
                : (Number(part[..dots], double.NegativeInfinity), Number(part[(dots + 2)..], double.PositiveInfinity)));
        }
    }

    public static ValueSpans Of(string text)
    {
        // A text that can't be parsed throws before it is added.
        if (!known.TryGetValue(text, out var spans)) known.Add(text, spans = new ValueSpans(text));
        return spans;
    }

    static double Number(string part, double none) => part.Length > 0 ? double.Parse(part) : none;

    public bool Holds(double value)
    {
        foreach (var (from, to) in spans)
            if (from <= value && value <= to) return true;
        return false;
    }

    /// <summary>
    /// An empty cell or one that isn't a number is in no span.
    /// </summary>
    public bool Holds(string cell) =>
        double.TryParse(cell, NumberStyles.Float, null, out double value) && Holds(value);

    /// <summary>All whole numbers of closed spans.</summary>
    public IEnumerable<int> Each()
    {
        foreach (var (from, to) in spans)
            for (int value = (int)from; value <= to; value++) yield return value;
    }

    public override string ToString() => text;
}
