namespace Ballclub.Baker;

/// <summary>
/// All texts of the game in one table. Each part of the game writes its own file below content/Tables/Texts, with number,
/// Korean and international text.
/// </summary>
sealed class TextsRecipe : TableRecipe
{
    protected override IEnumerable<string> Sources(string content)
    {
        var folder = Path.Combine(content, "Tables", "Texts");
        return Directory.Exists(folder)
            ? Directory.GetFiles(folder, "*.csv").Select(f => Path.GetRelativePath(content, f).Replace('\\', '/')).Order(StringComparer.Ordinal)
            : [];
    }

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["String"] = table =>
        {
            var texts = new SortedDictionary<int, TextLine>();
            foreach (var file in Sources(source.Content))
                foreach (var line in source.ReadFile<TextLine>(file))
                    if (!texts.TryAdd(line.Id, line)) throw new TableFault(file, line.Line, 1, $"text {line.Id} stands in {texts[line.Id].File} already");
            foreach (var line in texts.Values) table.Row(line.Id, line.Korean, line.International);
        },
    };

    sealed class TextLine : IRow
    {
        public int Id, Line;
        public string File = "", Korean = "", International = "";

        public void Read(ref Cells cells)
        {
            (File, Line) = (cells.File, cells.Line);
            Id = cells.Int();
            Korean = cells.Text();
            International = cells.Text();
        }
    }
}
