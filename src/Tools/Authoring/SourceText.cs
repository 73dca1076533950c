using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// The source file of a generated table, which can be changed row by row. Remarks and unchanged lines stay exactly as they are.
/// </summary>
sealed class SourceText<TRow> where TRow : class, IRow, new()
{
    /// <param name="Written">What this program would have written for the row when it was read. This tells real changes from
    /// lines that were only formatted in another way.</param>
    sealed record Line(string Text, TRow? Row = null, string Written = "");

    readonly string file;
    readonly Func<TRow, string> write;
    readonly List<Line> lines = [];

    public SourceText(string name, Func<TRow, string> write)
    {
        (file, this.write) = (ContentFolder.File("Tables", "Source", $"{name}.csv"), write);
        foreach (string text in SheetText.Lines(ContentFolder.Text(file)))
        {
            if (text.AsSpan().Trim() is [] or ['#', ..])
            {
                lines.Add(new Line(text));
                continue;
            }
            var cells = new Cells(name, lines.Count + 1, text);
            var row = new TRow();
            row.Read(ref cells);
            lines.Add(new Line(text, row, write(row)));
        }
    }

    /// <summary>The names of the columns: the last of the remarks that the file begins with.</summary>
    public string Columns => lines.TakeWhile(static line => line.Row == null && line.Text.Length > 0).LastOrDefault()?.Text ?? "";

    public IEnumerable<TRow> Rows => lines.Where(static line => line.Row != null).Select(static line => line.Row!);

    /// <summary>Adds a row below another one, or at the end.</summary>
    public void Add(TRow row, TRow? after = null)
    {
        int at = after == null ? -1 : lines.FindIndex(line => line.Row == after);
        lines.Insert(at < 0 ? lines.Count : at + 1, new Line("", row));
    }

    public void Remove(TRow row) => lines.RemoveAll(line => line.Row == row);

    /// <summary>Saves the file only if its text has changed. Otherwise the next command would build everything again for nothing.</summary>
    public void Save()
    {
        string text = string.Concat(lines.Select(line => (line.Row is { } row && write(row) is var written && written != line.Written ? written : line.Text) + "\n"));
        if (text != File.ReadAllText(file)) DataFolder.Replace(file, text);
    }
}
