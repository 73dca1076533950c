/*
 * Keeps rows about shaders in memory and finds them by name. The generic base owns the dictionary
 * and the lookup, which goes through the shared Inst, while each table fills the dictionary in its
 * own Add. ShaderPropertyTBL also offers its version check to other tables.
 */
namespace Ballclub;

/// <summary>A table whose rows are found by the name of a shader.</summary>
public abstract class ShaderTable<TTable, TRow> : Table<TTable, TRow>
    where TTable : ShaderTable<TTable, TRow> where TRow : class, IRow, new()
{
    /// <summary>
    /// Names must match exactly, including upper and lower case. Both tables fill it with
    /// Dictionary.Add, which throws if a name comes twice.
    /// </summary>
    protected readonly Dictionary<string, TRow> dicData = [];

    protected override int Count => dicData.Count;
    public override void Destroy() => dicData.Clear();

    public static TRow? GetData(string shaderName)
    {
        if (Inst.dicData.TryGetValue(shaderName, out var row)) return row;
        TableManager.Missing(Inst, "Shader", shaderName);
        return null;
    }
}

public sealed partial class ShaderPropertyTBL : ShaderTable<ShaderPropertyTBL, ShaderProperty>
{
    ShaderPropertyTBL() { }
    protected override void Add(ShaderProperty row) => dicData.Add(row.name, row);

    protected override bool Begin(TableReader reader) => IsReadable(reader);

    /// <summary>Returns whether this program knows the version of a table about the slots of shaders.</summary>
    public static bool IsReadable(TableReader reader)
    {
        // Version 0 passes, and so does a reader for which ReadVersion returns false. Any other
        // number must equal ShaderProperty.Version.
        if (!reader.ReadVersion(out int version) || version is 0 or ShaderProperty.Version) return true;
        Vell.Log.Error(Vell.Model.Graphics.tag, $"ShaderConvert find failed! Now.Ver({ShaderProperty.Version}), Find.Ver({version})");
        return false;
    }

    /// <summary>
    /// Counts the flags that are true and not the length: true, false, true gives 2. Null, as for
    /// an unknown shader, gives 0.
    /// </summary>
    static int Used(bool[]? flags) => flags?.Count(static flag => flag) ?? 0;
}

public sealed class ShaderTBL : ShaderTable<ShaderTBL, ShaderData>
{
    ShaderTBL() { }
    protected override string FileName => "ShaderTBL";
    protected override void Add(ShaderData row) => dicData.Add(row.name, row);
}
