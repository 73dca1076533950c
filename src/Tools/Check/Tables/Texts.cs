using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The game's texts. Both languages must have a text, with the same placeholders for arguments.</summary>
sealed partial class Texts
{
    /// <summary>Texts from this number on are only used by tables; below it, screens and code use them too.</summary>
    const int FirstOfTables = 3_000_000;

    readonly Dictionary<int, int> arguments = [];
    readonly Dictionary<int, TableLine> unnamed = [];

    /// <summary>Where a text is written, the names that code has for it, and the remark above it.</summary>
    sealed record Source(string File, int Line, string[] Names, string Remark);

    /// <summary>The texts are written in many files that the build joins, so mistakes have to be corrected there.</summary>
    readonly Lazy<Dictionary<string, Source>> written = new(static () =>
    {
        var places = new Dictionary<string, Source>();
        var folder = ContentFolder.File("Tables", "Texts");
        foreach (var file in ContentFolder.Files(folder, "*.csv"))
        {
            var before = "";
            foreach (var (index, line) in SheetText.Lines(ContentFolder.Text(file)).Index())
            {
                var cells = line.Split(',');
                places[cells[0]] = new(TableSheet.Place(file), index + 1, cells.Length > 3 ? cells[3].Split(' ') : [], before.StartsWith('#') ? before : "");
                before = line;
            }
        }
        return places;
    });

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
            if (!arguments.TryAdd(text.stringID, 0)) faults.Add(At(line, 0, $"text {text.stringID} appears twice"));
            int[][] places = [Places(line, 1, faults), Places(line, 2, faults)];
            if (!places[0].Order().SequenceEqual(places[1].Order()))
                faults.Add(At(line, 2, $"text {text.stringID} takes other arguments than the Korean one: {List(places[1])}, not {List(places[0])}"));
            else if (!places[0].SequenceEqual(places[1]) && !IsReordered(line))
                faults.Add(At(line, 2, $"text {text.stringID} has its arguments in another order than the Korean one, {List(places[1])}, not {List(places[0])}; if the language needs it, write the line '{Reordered}' above the text"));
            if (line.Cells[1] != line.Cells[2])
            {
                if (Korean().IsMatch(line.Cells[2])) faults.Add(At(line, 2, $"text {text.stringID} is Korean here, the international text belongs in this cell"));
                else if (!Korean().IsMatch(line.Cells[1]) && Garbled().IsMatch(line.Cells[1])) faults.Add(At(line, 1, $"text {text.stringID} has lost its Korean letters; the table must be saved as UTF-8"));
                else if (!Korean().IsMatch(line.Cells[1]) && Word().IsMatch(line.Cells[1])) faults.Add(At(line, 1, $"text {text.stringID} isn't Korean here, and isn't the international text either"));
            }
            if (text.stringID >= FirstOfTables) unnamed[text.stringID] = line;
            arguments[text.stringID] = places.Max(static p => p.DefaultIfEmpty(-1).Max() + 1);
        }
    }

    const string Reordered = "# another order";

    bool IsReordered(TableLine line) => written.Value.TryGetValue(line.Cells[0], out var source) && source.Remark.TrimEnd(',') == Reordered;

    /// <summary>Texts that code names, by their names.</summary>
    public Dictionary<string, int> Named => named ??= written.Value.Where(static text => int.TryParse(text.Key, out _))
        .SelectMany(static text => text.Value.Names, static (text, name) => (Name: name, Id: int.Parse(text.Key)))
        .DistinctBy(static text => text.Name).ToDictionary(static text => text.Name, static text => text.Id);

    Dictionary<string, int>? named;

    public bool IsEmpty => arguments.Count == 0;

    public bool Has(int id) => arguments.ContainsKey(id);

    /// <summary>How many arguments a text takes; null if it is missing. Call this for texts that a table names.</summary>
    public int? Arguments(int id)
    {
        unnamed.Remove(id);
        return arguments.TryGetValue(id, out int count) ? count : null;
    }

    /// <summary>Reports texts that no table names any more: their rows may have been deleted by mistake.</summary>
    public IEnumerable<Fault> Forgotten() => unnamed.Select(text => At(text.Value, 0, $"no table names text {text.Key} any more"));

    /// <summary>A mistake in a text that code names.</summary>
    public Fault At(int id, string text)
    {
        var source = written.Value[id.ToString()];
        return new Fault(source.File, source.Line, 3, text);
    }

    Fault At(TableLine line, int cell, string text) =>
        written.Value.TryGetValue(line.Cells[0], out var place) ? new Fault(place.File, place.Line, cell + 1, text) : line.Fault(cell, text);

    int[] Places(TableLine line, int cell, List<Fault> faults)
    {
        var text = line.Cells[cell];
        if (text.Trim().Length == 0) faults.Add(At(line, cell, $"text {line.Cells[0]} is empty in this language"));
        if (Reckoned().IsMatch(text)) faults.Add(At(line, cell, $"text {line.Cells[0]} was lost when a spreadsheet took it for a formula"));
        // Outside its placeholders, a text must not have braces: a single one would prevent the text from being filled in.
        if (Place().Replace(text, "").AsSpan().ContainsAny('{', '}')) faults.Add(At(line, cell, $"text {line.Cells[0]} has a brace without its other half"));
        return [.. Place().Matches(text).Select(static m => int.Parse(m.Groups[1].ValueSpan)).Distinct()];
    }

    static string List(int[] places) => places.Length == 0 ? "none" : string.Join(' ', places.Select(static p => $"{{{p}}}"));

    [GeneratedRegex(@"\p{IsHangulSyllables}")]
    private static partial Regex Korean();

    /// <summary>Units and formats may look the same in every language, words don't.</summary>
    [GeneratedRegex("[A-Za-z]{3}")]
    private static partial Regex Word();

    /// <summary>What programs write for Korean letters that they can't save, or that they have read in another encoding.</summary>
    [GeneratedRegex(@"\?\?|[\u00EA-\u00ED]")]
    private static partial Regex Garbled();

    /// <summary>What a spreadsheet makes of a text such as "+{0}".</summary>
    [GeneratedRegex("^(0|#[A-Z/0]+[?!A])$")]
    private static partial Regex Reckoned();

    [GeneratedRegex(@"\{(\d+)(:[^{}]*)?\}")]
    private static partial Regex Place();
}
