using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Ballclub.Tools;

/// <summary>
/// A column of a table and the fields that it fills. Each field is a path: from the row's own field down to one of a small object inside.
/// </summary>
sealed record TableColumn(int Index, IReadOnlyList<FieldInfo[]> Fields)
{
    public string Name { get; } = Fields.Count > 0 ? NameOf(Fields[0][^1]) : "";
    public IReadOnlyList<ColumnMark> Marks { get; } = [.. Fields.SelectMany(path => path).Distinct().SelectMany(field => field.GetCustomAttributes<ColumnMark>())];

    public bool Fills(string name) => Fields.Any(path => path.Any(field => NameOf(field) == name));

    /// <summary>The hidden field of a property has the property's name in angle brackets.</summary>
    public static string NameOf(FieldInfo field) => field.Name is ['<', .. var rest] ? rest[..rest.IndexOf('>')] : field.Name;
}

/// <summary>
/// Finds out by trial which cell fills which field: a row is read once, then again with each cell changed in turn, and whatever
/// differs came from that cell. So the format of a row is described in only one place, its Read method.
/// </summary>
static class ColumnMap
{
    const int MostCells = 300;
    static readonly string[] tries = ["1", "True", "20200101", "0", "-"];
    static readonly string[] changes = ["2", "0", "False", "20210101", "x"];

    static readonly ConcurrentDictionary<Type, List<TableColumn>> known = [];

    public static List<TableColumn> Of(Type row) => known.GetOrAdd(row, static row => Find(row, Acceptable(row)));

    /// <summary>As <see cref="Of"/>, but including cells that a row may leave out at its end.</summary>
    public static List<TableColumn> Longest(Type row)
    {
        var cells = Acceptable(row);
        for (var before = Leaves(Read(row, cells)!); cells.Count < MostCells; cells.Add(tries[0]))
        {
            if (Read(row, [.. cells, tries[0]]) is not { } longer) break;
            var after = Leaves(longer);
            if (after.Count == before.Count && after.All(leaf => Equals(leaf.Value.Value, before[leaf.Key].Value))) break;
            before = after;
        }
        return Find(row, cells);
    }

    static List<TableColumn> Find(Type row, List<string> cells)
    {
        var before = Leaves(Read(row, cells)!);
        var columns = new List<TableColumn>();
        for (int i = 0; i < cells.Count; i++)
        {
            var changed = new List<FieldInfo[]>();
            foreach (var change in changes)
            {
                var other = new List<string>(cells) { [i] = change };
                if (Read(row, other) is not { } read) continue;
                var after = Leaves(read);
                foreach (var (path, leaf) in before)
                    if (after.TryGetValue(path, out var now) && !Equals(leaf.Value, now.Value)) changed.Add(leaf.Path);
                if (changed.Count > 0) break;
            }
            columns.Add(new TableColumn(i, changed));
        }
        return columns;
    }

    /// <summary>As many cells as a row needs, each with a valid value.</summary>
    static List<string> Acceptable(Type row)
    {
        var cells = new List<string> { tries[0] };
        var tried = new List<int> { 0 };
        while (cells.Count <= MostCells)
        {
            if (Read(row, cells, out var fault) is not null) return cells;
            int wrong = fault!.Column - 1;
            if (wrong >= cells.Count)
            {
                cells.Add(tries[0]);
                tried.Add(0);
            }
            else if (++tried[wrong] < tries.Length) cells[wrong] = tries[tried[wrong]];
            else break;
        }
        throw new InvalidOperationException($"{row.Name}.Read takes none of the cells that are tried");
    }

    static IRow? Read(Type row, List<string> cells) => Read(row, cells, out _);

    static IRow? Read(Type row, List<string> cells, out TableFault? fault)
    {
        var made = (IRow)Activator.CreateInstance(row)!;
        // If the table has versions, the newest one is read.
        var line = new Cells(row.Name, 1, string.Join(',', cells)) { Version = int.MaxValue };
        fault = null;
        try { made.Read(ref line); }
        catch (TableFault found)
        {
            fault = found;
            return null;
        }
        return made;
    }

    static Dictionary<string, (FieldInfo[] Path, object? Value)> Leaves(object row)
    {
        var leaves = new Dictionary<string, (FieldInfo[], object?)>();
        Walk(row, "", []);
        return leaves;

        void Walk(object owner, string name, FieldInfo[] path)
        {
            for (var type = owner.GetType(); type != null && type != typeof(object); type = type.BaseType)
                foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                    Add(field.GetValue(owner), $"{name}.{field.Name}", [.. path, field]);
        }

        void Add(object? value, string name, FieldInfo[] path)
        {
            if (value is null or string or Enum || value.GetType().IsPrimitive || value is DateTime) leaves[name] = (path, value);
            else if (value is IEnumerable list)
            {
                int i = 0;
                foreach (var item in list) Add(item, $"{name}[{i++}]", path);
            }
            else Walk(value, name, path);
        }
    }
}
