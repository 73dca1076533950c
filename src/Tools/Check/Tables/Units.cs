namespace Ballclub.Tools;

/// <summary>
/// The remark beside a number of the match begins with its unit, if it has one. The unit limits the possible values, which
/// reveals a digit too many or a missing decimal point.
/// </summary>
static class Units
{
    static readonly Dictionary<string, ValueSpans> spans = new()
    {
        ["percent"] = ValueSpans.Of("-100..100"),
        ["share"] = ValueSpans.Of("0..1"),
        ["factor"] = ValueSpans.Of("0..3"),
        ["seconds"] = ValueSpans.Of("-1..60"),
        ["metres"] = ValueSpans.Of("-60..60"),
        ["m/s"] = ValueSpans.Of("-15..15"),
        ["km/h"] = ValueSpans.Of("0..200"),
        ["degrees"] = ValueSpans.Of("-180..180"),
    };

    /// <summary>What is wrong with a number that has this remark. Null if nothing is wrong or the unit is unknown.</summary>
    public static string? Wrong(float number, string remark) =>
        spans.TryGetValue(remark.Split(' ', ';', ',')[0], out var span) && !span.Holds(number)
            ? $"{number.ToString("0.####")} {remark.Split(' ')[0]} can't be: {span} can" : null;
}
