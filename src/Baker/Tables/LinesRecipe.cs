namespace Ballclub.Baker;

/// <summary>
/// Tables whose numbers all stand in one line. Nobody can tune a hundred numbers without names, so their sources hold one
/// a line with its name and a remark.
/// </summary>
sealed class LinesRecipe() : TableRecipe(Names)
{
    static readonly string[] Names = ["AIDefenseConst", "AutoPlayManager", "GameSpeed", "PvPConfig", "SliceBattedBall"];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) =>
        Names.ToDictionary(name => name, name => (Action<TableText>)(table => table.Row(source.Read<Value>(name).Select(v => v.Number))));

    sealed class Value : IRow
    {
        public float Number;

        public void Read(ref Cells cells)
        {
            Number = cells.Float();
            while (!cells.IsEmpty) cells.Next();
        }
    }
}
