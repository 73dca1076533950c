using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;

namespace Ballclub.Tools;

/// <summary>
/// The fields of rows that the game, its servers or its build read somewhere, found in their compiled code. Dormant code
/// doesn't count, nor do these tools, which read everything.
/// </summary>
static class ReadFields
{
    static readonly Assembly[] programs = [.. typeof(ReadFields).Assembly.GetReferencedAssemblies()
        .Where(static name => name.Name!.StartsWith("Ballclub.", StringComparison.Ordinal)).Select(Assembly.Load)];

    static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    static readonly Lazy<HashSet<FieldInfo>> all = new(static () =>
    {
        var found = new HashSet<FieldInfo>();
        foreach (var program in programs) Add(program, found);
        return found;
    });

    /// <summary>True if another value in this column would change something.</summary>
    public static bool Has(TableColumn column) => column.Marks.Any(static mark => mark is NameInCodeAttribute) || column.Fields.Any(static path => path.All(Has));

    /// <summary>The hidden fields of properties, and fields inside types of the system, always count as read.</summary>
    static bool Has(FieldInfo field) => field.Name[0] == '<' || !programs.Contains(field.Module.Assembly) || all.Value.Contains(field);

    static void Add(Assembly program, HashSet<FieldInfo> found)
    {
        using var file = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(program.Location, ".pdb")));
        var places = file.GetMetadataReader();
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in program.GetTypes())
            foreach (var method in type.GetMethods(own).Concat<MethodBase>(type.GetConstructors(own)))
                if (method.GetMethodBody() is { } body && !IsDormant(method) && !IsGenerated(method)) Add(method, body.GetILAsByteArray()!, found);

        bool IsDormant(MethodBase method) =>
            places.GetMethodDebugInformation((MethodDefinitionHandle)MetadataTokens.Handle(method.MetadataToken)).Document is { IsNil: false } document
            && places.GetString(places.GetDocument(document).Name).Split('/', '\\').Contains("Dormant");
    }

    /// <summary>True for code that the compiler generates for records and properties.</summary>
    static bool IsGenerated(MethodBase method) => !method.Name.Contains('<') && method.IsDefined(typeof(CompilerGeneratedAttribute));

    static void Add(MethodBase method, byte[] code, HashSet<FieldInfo> found)
    {
        // A method that reads a row's cells also loads a list to fill it, which doesn't count. But if it loads a number, it uses its value.
        bool fills = method.GetParameters().Any(static parameter => parameter.ParameterType == typeof(Cells).MakeByRefType());
        for (int at = 0; at < code.Length;)
        {
            var step = codes[code[at] == 0xFE ? (short)(0xFE00 | code[at + 1]) : code[at]];
            at += step.Size;
            if ((step == OpCodes.Ldfld || step == OpCodes.Ldflda)
                && method.Module.ResolveField(BitConverter.ToInt32(code, at), method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null) is { } field
                && (!fills || field.FieldType.IsPrimitive)) found.Add(field);
            at += step.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
