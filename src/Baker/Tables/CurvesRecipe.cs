namespace Ballclub.Baker;

/// <summary>
/// Tables with a row for every whole number: each point of a stat, each percent of stamina. Their sources only contain the rows
/// at which a slope changes. Between them, the values of every column lie on a straight line.
/// </summary>
sealed class CurvesRecipe() : TableRecipe(Names)
{
    static readonly string[] Names =
    [
        "BatterDefineContactSize", "BatterDefineContactSpeed",
        "PitcherPitchSpeed", "PitcherDefineControl", "PitcherDefineMental", "PitcherDefineHP",
    ];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) =>
        Names.ToDictionary(name => name, name => (Action<TableText>)(table => Write(table, source.Read<Turn>(name))));

    static void Write(TableText table, IReadOnlyList<Turn> turns)
    {
        table.Row(turns[0].At, turns[0].Values);
        foreach (var (from, to) in turns.Zip(turns.Skip(1)))
            for (int at = from.At + 1; at <= to.At; at++)
            {
                double part = (at - from.At) / (double)(to.At - from.At);
                table.Row(at, from.Values.Zip(to.Values, (a, b) => a + (b - a) * part).Select((value, column) => Math.Round(value, turns.Max(t => t.Digits[column]))));
            }
    }

    sealed class Turn : IRow
    {
        public int At;
        public readonly List<double> Values = [];
        /// <summary>Digits after the decimal point. The row with the most digits decides for its whole column.</summary>
        public readonly List<int> Digits = [];

        public void Read(ref Cells cells)
        {
            At = cells.Int();
            while (!cells.IsEmpty)
            {
                var ahead = cells;
                var cell = ahead.Next().Trim();
                int point = cell.IndexOf('.');
                Digits.Add(point < 0 ? 0 : cell.Length - point - 1);
                Values.Add(cells.Float());
            }
        }
    }
}
