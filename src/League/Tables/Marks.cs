namespace Ballclub;

/// <summary>
/// Attributes on the fields of a row that say what a column may contain. "tool check" uses them for all tables at once; the game
/// ignores them. If a field has several cells, the attribute applies to each of them. On a field of a small object inside a row,
/// such as an item with its count, it applies to every row with such an object.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public abstract class ColumnMark : Attribute;

/// <summary>The only valid values, as a list of numbers and ranges: "1 2 5", "0..15 31", "1.." (no upper limit).</summary>
public sealed class ValidAttribute(string values) : ColumnMark
{
    public string Values { get; } = values;

    /// <summary>Each of these values must occur at least once.</summary>
    public bool Each { get; init; }
}

/// <summary>Values that must occur at least once. Other values are allowed as well.</summary>
public sealed class NeedsAttribute(string values) : ColumnMark
{
    public string Values { get; } = values;
}

/// <summary>No two rows may have the same value here, or the same combination with the given columns.</summary>
public sealed class UniqueAttribute(params string[] with) : ColumnMark
{
    public string[] With { get; } = with;
}

/// <summary>The value must occur in a column of another table.</summary>
public abstract class RefersToAttribute(Type row, string column) : ColumnMark
{
    public Type Row { get; } = row;
    public string Column { get; } = column;

    /// <summary>Values that are valid without a row in the other table: "0" or "..0".</summary>
    public string Or { get; init; } = "";
}

/// <summary>The value must occur in the table with these rows, in the first column or in the given one.</summary>
public sealed class RefersToAttribute<TRow>(string column = "") : RefersToAttribute(typeof(TRow), column) where TRow : IRow;

/// <summary>Every value of another table's column must occur here.</summary>
public abstract class EachOfAttribute(Type row, string column) : ColumnMark
{
    public Type Row { get; } = row;
    public string Column { get; } = column;

    /// <summary>Values of the other table that needn't occur here.</summary>
    public string Except { get; init; } = "";
}

/// <summary>Every value of the table with these rows must occur here. Its first column counts, or the given one.</summary>
public sealed class EachOfAttribute<TRow>(string column = "") : EachOfAttribute(typeof(TRow), column) where TRow : IRow;

/// <summary>
/// Code looks for these rows by name, and silently continues if one is missing. So every name of the enumeration must have a row,
/// except Max, which only counts the others.
/// </summary>
public abstract class AskedAttribute(Type names) : ColumnMark
{
    public Type Names { get; } = names;

    /// <summary>Names that no code looks for, single ones or ranges: "None Foul_Att_01..Foul_Att_03".</summary>
    public string Except { get; init; } = "";

    /// <summary>If several enumerations share a table: the column that distinguishes them, and its value for this enumeration.</summary>
    public string Where { get; init; } = "";
    public int Is { get; init; }
}

/// <summary>Every name of this enumeration must have a row.</summary>
public sealed class AskedAttribute<TNames>() : AskedAttribute(typeof(TNames)) where TNames : struct, Enum;

/// <summary>The value must be the number of one of these names. <c>./tool table</c> shows the names.</summary>
public abstract class NumberOfAttribute(Type names) : ColumnMark
{
    public Type Names { get; } = names;
}

/// <summary>The value must be the number of a name in this enumeration.</summary>
public sealed class NumberOfAttribute<TNames>() : NumberOfAttribute(typeof(TNames)) where TNames : struct, Enum;

/// <summary>The build creates a constant with this name, and code uses it to refer to the row.</summary>
public sealed class NameInCodeAttribute : ColumnMark;

/// <summary>The value may not be greater than that of another column in the same row.</summary>
public class AtMostAttribute(string other) : ColumnMark
{
    public string Other { get; } = other;
}

/// <summary>The value must be less than that of another column in the same row.</summary>
public sealed class BelowAttribute(string other) : AtMostAttribute(other);

/// <summary>The number of a text. It must exist in every language and may have this many arguments at most.</summary>
public sealed class TextIdAttribute(int arguments = 0) : ColumnMark
{
    public int Arguments { get; } = arguments;

    /// <summary>Values that mean "no text".</summary>
    public string Or { get; init; } = "";
}

/// <summary>
/// The name of an asset in one of these folders. They are given as in the game: "Texture/ItemIcon", "SpriteAtlas/Item", "UI/PlayerCard".
/// </summary>
public sealed class AssetAttribute(params string[] folders) : ColumnMark
{
    public string[] Folders { get; } = folders;

    /// <summary>The cell may be empty.</summary>
    public bool Optional { get; init; }
}

/// <summary>Whole numbers in rising order, without gaps.</summary>
public sealed class CountsUpAttribute(int from) : ColumnMark
{
    public int From { get; } = from;

    /// <summary>The last number; 0 for no limit.</summary>
    public int To { get; init; }

    /// <summary>Columns that divide the table into groups. Each group starts counting again.</summary>
    public string[] Per { get; init; } = [];
}

/// <summary>Each value must be greater than the one in the row above.</summary>
public sealed class RisesAttribute : ColumnMark
{
    /// <summary>The value may also stay the same.</summary>
    public bool OrStays { get; init; }

    /// <summary>The last row may have any value, as no level comes after it.</summary>
    public bool ButLast { get; init; }

    /// <summary>Columns that divide the table into groups. Each group is checked on its own.</summary>
    public string[] Per { get; init; } = [];
}

/// <summary>This column and another one are the limits of ranges. Together, these must cover everything without gaps or overlaps.</summary>
public sealed class BandAttribute(string to, float from, float upTo = float.PositiveInfinity) : ColumnMark
{
    public string To { get; } = to;
    public float From { get; } = from;
    public float UpTo { get; } = upTo;

    /// <summary>The upper limit isn't part of the range, but of the next one.</summary>
    public bool Open { get; init; }
}

/// <summary>Only the last row may have this value, and it must have it.</summary>
public sealed class OnlyLastAttribute(int value) : ColumnMark
{
    public int Value { get; } = value;
}

/// <summary>The number of rows that the table must have.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RowsAttribute(int least, int most) : Attribute
{
    public RowsAttribute(int exactly) : this(exactly, exactly) { }

    public int Least { get; } = least;
    public int Most { get; } = most;
}

/// <summary>
/// The game identifies the lines of this table by their order. The first cell of each line is only for people, and must have
/// the name from this enumeration.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LineNamesAttribute(Type names) : Attribute
{
    public Type Names { get; } = names;
}

/// <summary>Each line may have one more cell with a remark for people who edit the table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RemarksAttribute : Attribute;
