namespace Ballclub;

/// <summary>
/// What a column may hold, written on the row's field. "tool check" reads the marks of all tables in one pass; the game
/// never looks at them. On a field of several cells a mark counts for each of them, on a field of a small object inside
/// a row (an item with its count) for every row that has one.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public abstract class ColumnMark : Attribute;

/// <summary>
/// The only valid values, as a list of numbers and spans: "1 2 5", "0..15 31", "1.." (no upper end).
/// </summary>
public sealed class ValidAttribute(string values) : ColumnMark
{
    public string Values { get; } = values;

    /// <summary>Each of them occurs in the table at least once.</summary>
    public bool Each { get; init; }
}

/// <summary>Values that must occur at least once; others may stand beside them.</summary>
public sealed class NeedsAttribute(string values) : ColumnMark
{
    public string Values { get; } = values;
}

/// <summary>No two rows hold the same value here; with more columns, the same values together.</summary>
public sealed class UniqueAttribute(params string[] with) : ColumnMark
{
    public string[] With { get; } = with;
}

/// <summary>The value is one of another table's column.</summary>
public abstract class RefersToAttribute(Type row, string column) : ColumnMark
{
    public Type Row { get; } = row;
    public string Column { get; } = column;

    /// <summary>Values that point nowhere on purpose: "0" or "..0".</summary>
    public string Or { get; init; } = "";
}

/// <summary>The value is one of the first column, or the named one, of the table with these rows.</summary>
public sealed class RefersToAttribute<TRow>(string column = "") : RefersToAttribute(typeof(TRow), column) where TRow : IRow;

/// <summary>Every value of another table's column occurs here.</summary>
public abstract class EachOfAttribute(Type row, string column) : ColumnMark
{
    public Type Row { get; } = row;
    public string Column { get; } = column;

    /// <summary>Values over there that need no row here.</summary>
    public string Except { get; init; } = "";
}

/// <summary>Every value of the first column, or the named one, of the table with these rows occurs here.</summary>
public sealed class EachOfAttribute<TRow>(string column = "") : EachOfAttribute(typeof(TRow), column) where TRow : IRow;

/// <summary>
/// Code asks for these rows by name, and goes on without a word where one is missing: each name of the enumeration has its
/// row. The last one, Max, only counts the others.
/// </summary>
public abstract class AskedAttribute(Type names) : ColumnMark
{
    public Type Names { get; } = names;

    /// <summary>Names that nobody asks for, alone or from one to another: "None Foul_Att_01..Foul_Att_03".</summary>
    public string Except { get; init; } = "";

    /// <summary>Where several enumerations share a table: the column that parts them, and what it holds for this one.</summary>
    public string Where { get; init; } = "";
    public int Is { get; init; }
}

/// <summary>Each name of this enumeration has its row.</summary>
public sealed class AskedAttribute<TNames>() : AskedAttribute(typeof(TNames)) where TNames : struct, Enum;

/// <summary>The value is the number of one of these names; <c>./tool table</c> shows which.</summary>
public abstract class NumberOfAttribute(Type names) : ColumnMark
{
    public Type Names { get; } = names;
}

/// <summary>The value is the number of a name in this enumeration.</summary>
public sealed class NumberOfAttribute<TNames>() : NumberOfAttribute(typeof(TNames)) where TNames : struct, Enum;

/// <summary>Code calls the row by this name, which the build makes a constant of.</summary>
public sealed class NameInCodeAttribute : ColumnMark;

/// <summary>The value isn't above that of another column in the row.</summary>
public class AtMostAttribute(string other) : ColumnMark
{
    public string Other { get; } = other;
}

/// <summary>It isn't as great either.</summary>
public sealed class BelowAttribute(string other) : AtMostAttribute(other);

/// <summary>The number of a text that exists in every language and takes so many arguments at most.</summary>
public sealed class TextIdAttribute(int arguments = 0) : ColumnMark
{
    public int Arguments { get; } = arguments;

    /// <summary>Values that mean "no text".</summary>
    public string Or { get; init; } = "";
}

/// <summary>
/// The name of something under one of these folders, as the game asks for it: "Texture/ItemIcon", "SpriteAtlas/Item",
/// "UI/PlayerCard".
/// </summary>
public sealed class AssetAttribute(params string[] folders) : ColumnMark
{
    public string[] Folders { get; } = folders;

    /// <summary>The cell may be empty.</summary>
    public bool Optional { get; init; }
}

/// <summary>Whole numbers without a hole, in the order of the file.</summary>
public sealed class CountsUpAttribute(int from) : ColumnMark
{
    public int From { get; } = from;

    /// <summary>The last number; 0 leaves the end open.</summary>
    public int To { get; init; }

    /// <summary>Columns whose values part the table into groups with a count of their own.</summary>
    public string[] Per { get; init; } = [];
}

/// <summary>Each value is greater than the one in the row above.</summary>
public sealed class RisesAttribute : ColumnMark
{
    /// <summary>It may also stay the same.</summary>
    public bool OrStays { get; init; }

    /// <summary>The last row stands apart: nothing follows it.</summary>
    public bool ButLast { get; init; }

    /// <summary>Columns whose values part the table into groups of their own.</summary>
    public string[] Per { get; init; } = [];
}

/// <summary>This column and another one are the ends of bands that cover a span without gap or overlap.</summary>
public sealed class BandAttribute(string to, float from, float upTo = float.PositiveInfinity) : ColumnMark
{
    public string To { get; } = to;
    public float From { get; } = from;
    public float UpTo { get; } = upTo;

    /// <summary>The upper end belongs to the next band already.</summary>
    public bool Open { get; init; }
}

/// <summary>This value stands in the last row and in no other.</summary>
public sealed class OnlyLastAttribute(int value) : ColumnMark
{
    public int Value { get; } = value;
}

/// <summary>How many rows the table has.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RowsAttribute(int least, int most) : Attribute
{
    public RowsAttribute(int exactly) : this(exactly, exactly) { }

    public int Least { get; } = least;
    public int Most { get; } = most;
}

/// <summary>The first cell of each line is for people, the game takes lines by their place: here are the names in their order.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LineNamesAttribute(Type names) : Attribute
{
    public Type Names { get; } = names;
}

/// <summary>One more cell may follow in each line: a remark for whoever tunes the table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RemarksAttribute : Attribute;
