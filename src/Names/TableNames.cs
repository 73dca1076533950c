using System.Collections.Immutable;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Ballclub.Names;

/// <summary>
/// Generates names for rows of tables that code needs by their numbers: <c>TextId.Name</c> for texts, <c>ColourId.Name</c> for
/// colours. If code picks one of several texts by a number, <c>Name[3]</c> names a row and the two after it. Code that uses the
/// name of a deleted row doesn't compile.
/// </summary>
[Generator]
public sealed class TableNames : IIncrementalGenerator
{
    static readonly DiagnosticDescriptor unusable = new("NAME001", "Row without a usable name",
        "{0}", "Tables", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // The cells are number, Korean text, international text, and names separated by spaces. A row without a name may
        // belong to a series.
        Add("TextId", "The texts that code shows", "/Tables/Texts/", static cells => cells.Length is 3 or 4 ? (cells.Length == 4 ? cells[3] : "", cells[2]) : default);
        // The cells are number, name in words, red, green, blue.
        Add("ColourId", "The colours that screens and texts share", "/Tables/ContentsColor.csv", static cells => cells.Length == 5 ? (Joined(cells[1]), cells[1]) : default);

        void Add(string title, string summary, string path, Func<string[], (string? Name, string Says)> read)
        {
            var rows = context.AdditionalTextsProvider
                .Where(file => file.Path.Replace('\\', '/').Contains(path))
                .SelectMany((file, cancel) => Read(file, read, cancel))
                .Collect();
            context.RegisterSourceOutput(rows, (output, named) => output.AddSource($"{title}.g.cs", Write(output, title, summary, named)));
        }
    }

    /// <summary>"on a lamp" becomes OnALamp.</summary>
    static string Joined(string words) => string.Concat(words.Split(' ').Select(static word => word.Length == 0 ? "" : char.ToUpperInvariant(word[0]) + word.Substring(1)));

    static ImmutableArray<Named> Read(AdditionalText file, Func<string[], (string? Name, string Says)> read, CancellationToken cancel)
    {
        var found = ImmutableArray.CreateBuilder<Named>();
        if (file.GetText(cancel) is { } source)
        {
            var lines = SheetText.Lines(source.ToString());
            for (int i = 0; i < lines.Count; i++)
            {
                var cells = lines[i].TrimEnd(',').Split(',');
                if (!cells[0].StartsWith("#") && read(cells) is { Name: { } name, Says: var says }) found.Add(new(name, cells[0], says, file.Path, i, source.Lines[i].Span));
            }
        }
        return found.ToImmutable();
    }

    static SourceText Write(SourceProductionContext output, string title, string summary, ImmutableArray<Named> rows)
    {
        var code = new StringBuilder($"namespace Ballclub;\n\n/// <summary>{summary}, by their names.</summary>\npublic static class {title}\n{{\n");
        var seen = new Dictionary<string, string>();
        var says = rows.GroupBy(static row => row.Id).ToDictionary(static row => row.Key, static row => row.First().Says);
        foreach (var row in rows)
            foreach (var word in row.Name.Split([' '], StringSplitOptions.RemoveEmptyEntries))
            {
                var parts = word.Split('[');
                // A copied row or file isn't a matter of names. Its table reports it, once.
                if (seen.TryGetValue(parts[0], out var id) && id == row.Id) continue;
                string[] ids = parts.Length == 1 ? [row.Id] : Following(row.Id, parts[1]);
                string? fault = !SyntaxFacts.IsValidIdentifier(parts[0]) || ids.Length == 0 ? $"a row can't be named \"{word}\" in code"
                    : id != null ? $"another row is named {parts[0]} already"
                    : Array.Find(ids, id => !says.ContainsKey(id)) is { } gone ? $"row {gone} is gone, and {parts[0]} needs it" : null;
                if (fault != null)
                {
                    output.ReportDiagnostic(Diagnostic.Create(unusable, Location.Create(row.File, row.Span, new(new(row.Line, 0), new(row.Line, row.Span.Length))), fault));
                    continue;
                }
                seen[parts[0]] = row.Id;
                code.Append("    /// <summary>").Append(string.Join(" | ", ids.Select(id => says[id])).Replace("&", "&amp;").Replace("<", "&lt;")).Append("</summary>\n");
                code.Append(parts.Length == 1 ? $"    public const int {parts[0]} = {row.Id};\n" : $"    public static System.ReadOnlySpan<int> {parts[0]} => [{string.Join(", ", ids)}];\n");
            }
        return SourceText.From(code.Append("}\n").ToString(), Encoding.UTF8);
    }

    /// <summary>The numbers of a series: "3]" means three rows, beginning with the first one.</summary>
    static string[] Following(string first, string count) =>
        int.TryParse(first, out int id) && count.EndsWith("]") && int.TryParse(count.TrimEnd(']'), out int rows) ? [.. Enumerable.Range(id, Math.Max(rows, 0)).Select(static i => $"{i}")] : [];

    /// <summary>Two of these are equal if their rows are. The compiler then reuses the code that it generated last time.</summary>
    readonly struct Named(string name, string id, string says, string file, int line, TextSpan span) : IEquatable<Named>
    {
        public readonly string Name = name, Id = id, Says = says, File = file;
        public readonly int Line = line;
        public readonly TextSpan Span = span;

        public bool Equals(Named other) => (Name, Id, Says, File, Line, Span) == (other.Name, other.Id, other.Says, other.File, other.Line, other.Span);

        public override bool Equals(object? other) => other is Named named && Equals(named);

        public override int GetHashCode() => Id.GetHashCode();
    }
}
