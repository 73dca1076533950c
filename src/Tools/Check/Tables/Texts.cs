using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The game's texts: both languages filled, with the same places for arguments.</summary>
sealed partial class Texts
{
    readonly Dictionary<int, int> arguments = [];

    public Texts(List<Fault> faults)
    {
        var sheet = new TableSheet("String", typeof(StringData), ColumnMap.Of(typeof(StringData)));
        if (!sheet.Read(faults))
        {
            faults.Add(sheet.Fault(1, 0, "this table is missing"));
            return;
        }
        foreach (var line in sheet.Lines)
        {
            var text = (StringData)line.Row;
            if (!arguments.TryAdd(text.stringID, 0)) faults.Add(line.Fault(0, $"text {text.stringID} stands twice"));
            int[][] places = [Places(line, 1, faults), Places(line, 2, faults)];
            if (!places[0].SequenceEqual(places[1]))
                faults.Add(line.Fault(2, $"text {text.stringID} takes other arguments than the Korean one: {List(places[1])}, not {List(places[0])}"));
            arguments[text.stringID] = places.Max(static p => p.Length == 0 ? 0 : p[^1] + 1);
        }
    }

    public bool IsEmpty => arguments.Count == 0;

    /// <summary>How many arguments a text takes; null for a missing one.</summary>
    public int? Arguments(int id) => arguments.TryGetValue(id, out int count) ? count : null;

    public bool Has(int id) => arguments.ContainsKey(id);

    static int[] Places(TableLine line, int cell, List<Fault> faults)
    {
        var text = line.Cells[cell];
        if (text.Trim().Length == 0) faults.Add(line.Fault(cell, $"text {line.Cells[0]} is empty in this language"));
        // What is left without the places must have no brace: a lone one would stop the text from being filled in.
        if (Place().Replace(text, "").AsSpan().ContainsAny('{', '}')) faults.Add(line.Fault(cell, $"text {line.Cells[0]} has a brace without its other half"));
        return [.. Place().Matches(text).Select(static m => int.Parse(m.Groups[1].ValueSpan)).Distinct().Order()];
    }

    static string List(int[] places) => places.Length == 0 ? "none" : string.Join(' ', places.Select(static p => $"{{{p}}}"));

    [GeneratedRegex(@"\{(\d+)(:[^{}]*)?\}")]
    private static partial Regex Place();
}
