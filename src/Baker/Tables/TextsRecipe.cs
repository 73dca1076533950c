using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>
/// All texts of the game in one table. Each part of the game writes its own file below content/Tables/Texts, with number,
/// Korean and international text, and a name where code shows it (<c>TextId</c>).
/// </summary>
sealed partial class TextsRecipe : TableRecipe
{
    protected override IEnumerable<string> Sources(string content) => ContentFolder.Paths(content, "Tables/Texts", "*.csv");

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["String"] = table => Write(table, Read(source).Values),
        ["AppStringTBL"] = table => Write(table, Read(source).Values.Where(static t => IsFirst(t.Id))),
    };

    /// <summary>
    /// Texts that the program needs before its tables are loaded, and when that fails: the start, failures, the message box.
    /// </summary>
    static bool IsFirst(int id) => id is >= 900000 and < 1000000 or 1001001 or 1001002 or 1001004 or 1103502 or 1103541 or 2002017;

    SortedDictionary<int, TextLine> Read(SourceFolder source)
    {
        var texts = new SortedDictionary<int, TextLine>();
        foreach (var file in Sources(source.Content))
            foreach (var line in source.ReadFile<TextLine>(file))
                if (!texts.TryAdd(line.Id, line)) throw new TableFault(file, line.Line, 1, $"text {line.Id} is already in {texts[line.Id].File}");
        return texts;
    }

    static void Write(TableText table, IEnumerable<TextLine> texts)
    {
        foreach (var text in texts) table.Row(text.Id, text.Korean, text.International);
    }

    sealed partial class TextLine : IRow
    {
        public int Id, Line;
        public string File = "", Korean = "", International = "";

        public void Read(ref Cells cells)
        {
            (File, Line) = (cells.File, cells.Line);
            Id = cells.Int();
            Korean = cells.Text();
            International = cells.Text();
            if (cells.IsEmpty) return;
            // Without this check, a comma too many would cut off a text unnoticed.
            if (!Names().IsMatch(cells.Text()) || !cells.IsEmpty) throw cells.Fault("names for the code belong behind a text, and a comma inside it is written ，");
        }

        [GeneratedRegex(@"^[A-Z]\w*(\[\d+\])?( [A-Z]\w*(\[\d+\])?)*$")]
        private static partial Regex Names();
    }
}
