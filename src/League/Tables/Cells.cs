using System.Globalization;

namespace Ballclub;

/// <summary>A cell with a wrong value, and its place in the file.</summary>
public sealed class TableFault(string file, int line, int column, string text) : Exception($"{(Path.HasExtension(file) ? file : file + ".csv")}({line},{column}): {text}")
{
    public string File { get; } = file;
    public int Line { get; } = line;
    public int Column { get; } = column;
    public string Text { get; } = text;
}

/// <summary>
/// The cells of one line. They are read from left to right, in the order of the columns. Spaces are part of a
/// text, but ignored around numbers.
/// </summary>
public ref struct Cells
{
    static readonly float[] Tens = [1, 10, 100, 1e3f, 1e4f, 1e5f, 1e6f, 1e7f, 1e8f];

    readonly string file;
    readonly int line;
    ReadOnlySpan<char> rest;
    bool atEnd;

    public Cells(string file, int line, ReadOnlySpan<char> text)
    {
        this.file = file;
        this.line = line;
        rest = text;
    }

    /// <summary>The name of the table, and the number of the line, from 1.</summary>
    public readonly string File => file;
    public readonly int Line => line;

    /// <summary>The version that the file names in its first line; 0 without one.</summary>
    public int Version { get; init; }

    /// <summary>The number of the last cell that was read, from 1.</summary>
    public int Column { get; private set; }

    /// <summary>True if all cells have been read. Empty ones at the end don't count, because a spreadsheet fills short lines with them.</summary>
    public readonly bool IsEmpty => atEnd || rest.TrimStart(", ").IsEmpty;

    public ReadOnlySpan<char> Next()
    {
        Column++;
        if (atEnd) throw Fault($"the line ends after {Column - 1} cells; more columns follow");
        int comma = rest.IndexOf(',');
        if (comma < 0)
        {
            atEnd = true;
            return rest;
        }
        var cell = rest[..comma];
        rest = rest[(comma + 1)..];
        return cell;
    }

    public void Skip(int count = 1)
    {
        while (count-- > 0) Next();
    }

    public string Text()
    {
        var cell = Next();
        return cell.IsEmpty ? "" : cell.ToString();
    }

    /// <summary>The whole rest of the line, with its commas.</summary>
    public string Rest()
    {
        string all = rest.ToString();
        Next();
        atEnd = true;
        return all;
    }

    /// <summary>
    /// PERF: most cells are short numbers. Reading them in one pass takes a third of the time of searching for the comma and
    /// using the general parser. All other cells are left to those.
    /// </summary>
    /// <param name="number">All digits, without the point.</param>
    /// <param name="decimals">Digits after the point.</param>
    bool Digits(bool whole, out int number, out int decimals)
    {
        number = decimals = 0;
        int point = -1, end = 0;
        for (; end < rest.Length && rest[end] != ','; end++)
        {
            uint digit = rest[end] - (uint)'0';
            if (digit <= 9) number = number * 10 + (int)digit;
            else if (rest[end] == '.' && point < 0 && !whole) point = end;
            else return false;
            if (end == 9) return false;
        }
        if (atEnd || end == 0 || end == 1 && point == 0) return false;
        if (point >= 0) decimals = end - 1 - point;
        // If a float holds both numbers exactly, the division gives the same result as the parser. Larger numbers may not.
        if (!whole && number > 1 << 24) return false;
        Column++;
        atEnd = end == rest.Length;
        if (!atEnd) rest = rest[(end + 1)..];
        return true;
    }

    public int Int()
    {
        if (Digits(true, out int number, out _)) return number;
        var cell = Next();
        return int.TryParse(cell, out int value) ? value : throw Wrong(cell, "a whole number");
    }

    public long Long()
    {
        var cell = Next();
        return long.TryParse(cell, out long value) ? value : throw Wrong(cell, "a whole number");
    }

    public byte Byte()
    {
        var cell = Next();
        return byte.TryParse(cell, out byte value) ? value : throw Wrong(cell, "a whole number from 0 to 255");
    }

    public float Float()
    {
        if (Digits(false, out int number, out int decimals)) return number / Tens[decimals];
        var cell = Next();
        return float.TryParse(cell, NumberStyles.Float, null, out float value) ? value : throw Wrong(cell, "a number such as 0.25");
    }

    /// <summary>A flag written as a number: 1 is yes.</summary>
    public bool Flag() => Int() == 1;

    /// <summary>A flag written as "True" or "False".</summary>
    public bool Bool()
    {
        var cell = Next();
        return bool.TryParse(cell, out bool value) ? value : throw Wrong(cell, "True or False");
    }

    /// <summary>A member of an enumeration, by name or number.</summary>
    public T Enum<T>() where T : struct, Enum
    {
        var cell = Next();
        if (System.Enum.TryParse(cell, out T value)) return value;
        string[] names = System.Enum.GetNames<T>();
        throw names.Length <= ListedNames ? Wrong(cell, $"one of {string.Join(", ", names)}") : Fault($"'{cell.Trim()}' isn't a name in {typeof(T).Name}; {Platform.Base.Fault.Valid($"{cell.Trim()}", names)}");
    }

    /// <summary>
    /// An error message lists all names of an enumeration up to this many. For a longer one, it suggests the most similar name.
    /// </summary>
    const int ListedNames = 12;

    /// <summary>
    /// Reads a value of an enumeration by name. A cell with at most one character, such as "-", gives <paramref name="none"/>.
    /// </summary>
    public T EnumOr<T>(T none) where T : struct, Enum
    {
        var ahead = this;
        if (ahead.Next().Length > 1) return Enum<T>();
        this = ahead;
        return none;
    }

    /// <summary>Reads several whole numbers.</summary>
    public int[] Ints(int count)
    {
        var values = new int[count];
        for (int i = 0; i < count; i++) values[i] = Int();
        return values;
    }

    public float[] Floats(int count)
    {
        var values = new float[count];
        for (int i = 0; i < count; i++) values[i] = Float();
        return values;
    }

    /// <summary>Creates an error at the last cell that was read, for a row's own rules.</summary>
    public readonly TableFault Fault(string text) => new(file, line, Column, text);

    readonly TableFault Wrong(ReadOnlySpan<char> found, string valid) => Fault($"'{found.Trim()}' should be {valid}");
}

/// <summary>A row of a data table, with a field for each column. The cells must be read in the order of the columns.</summary>
public interface IRow
{
    void Read(ref Cells cells);
}

/// <summary>A row that its table finds by a number.</summary>
public interface IKeyedRow : IRow
{
    int Key { get; }
}
