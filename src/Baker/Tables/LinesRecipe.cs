namespace Ballclub.Baker;

/// <summary>
/// Tables that have all their numbers in one line. Nobody can tune a hundred numbers without names, so their sources have a
/// line for each number, with its name and a remark.
/// </summary>
sealed class LinesRecipe() : TableRecipe([.. Names.Keys])
{
    static readonly Dictionary<string, Type> Names = new()
    {
        ["AIDefenseConst"] = typeof(AIDefenseConstantsType),
        ["AutoPlayManager"] = typeof(AISimulationDataType),
        ["GameSpeed"] = typeof(GameSpeedType),
        ["PvPConfig"] = typeof(PvpConfigType),
        ["SliceBattedBall"] = typeof(SliceBattedBallData),
    };

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) =>
        Names.ToDictionary(table => table.Key, table => (Action<TableText>)(text => text.Row(Numbers(source, table.Key, Enum.GetNames(table.Value)[..^1]))));

    /// <summary>The game reads the numbers by their position, so the lines must be in the order of the names.</summary>
    static IEnumerable<float> Numbers(SourceFolder source, string table, string[] names)
    {
        var values = source.Read<Value>(table);
        for (int i = 0; i < values.Count; i++)
            if (i == names.Length || values[i].Name != names[i]) throw values[i].Fault(i < names.Length ? $"{names[i]} belongs in this line" : "no number has this name");
        if (values.Count < names.Length) throw values[^1].Fault($"{names[values.Count]} follows and is missing");
        return values.Select(static value => value.Number);
    }

    sealed class Value : IRow
    {
        string file = "";
        int line;
        public float Number;
        public string Name = "";

        public void Read(ref Cells cells)
        {
            (file, line) = (cells.File, cells.Line);
            Number = cells.Float();
            Name = cells.Text().Trim();
            while (!cells.IsEmpty) cells.Next();
        }

        public TableFault Fault(string text) => new(file, line, 2, text);
    }
}
