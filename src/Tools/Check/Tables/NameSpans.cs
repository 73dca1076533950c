namespace Ballclub.Tools;

/// <summary>Names of an enumeration and spans of them, as attributes write them: "None Foul_Att_01..Foul_Att_03".</summary>
static class NameSpans
{
    /// <summary>All names but these and Max, which counts the others.</summary>
    public static IEnumerable<object> Except(Type names, string spans)
    {
        var all = Enum.GetValues(names).Cast<object>().Where(static name => name.ToString() != "Max").ToList();
        foreach (var span in spans.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var ends = span.Split("..");
            int from = all.IndexOf(Enum.Parse(names, ends[0])), to = all.IndexOf(Enum.Parse(names, ends[^1]));
            all.RemoveRange(from, to - from + 1);
        }
        return all;
    }
}
