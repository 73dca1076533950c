/*
 * Turns table rows into constants while the compiler runs. Read splits each matching file into
 * rows, Collect joins the rows of all files, and Write makes a single class from them, so a name
 * must be unique across all the tables. A row whose name can't be used becomes a compile error and
 * gets no constant, while the others are still written.
 */
using System.Collections.Immutable;
using System.Text;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Text;

namespace Ballclub.Names;

/// <summary>
/// Names for the texts that code shows: the fourth cell of a row below content/Tables/Texts becomes <c>TextId.Name</c>.
/// Code that asks for a text that is gone doesn't compile.
/// </summary>
[Generator]
public sealed class TextNames : IIncrementalGenerator
{
    static readonly DiagnosticDescriptor unusable = new("TEXT001", "Text without a usable name",
        "{0}", "Texts", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        // Backslashes become slashes first, so that the folder is also found in Windows paths.
        var texts = context.AdditionalTextsProvider
            .Where(static file => file.Path.Replace('\\', '/').Contains("/Tables/Texts/"))
            .SelectMany(static (file, cancel) => Read(file, cancel))
            .Collect();
        context.RegisterSourceOutput(texts, static (output, named) => output.AddSource("TextId.g.cs", Write(output, named)));
    }

    static ImmutableArray<Named> Read(AdditionalText file, CancellationToken cancel)
    {
        var found = ImmutableArray.CreateBuilder<Named>();
        // Lines without exactly four cells, and those starting with "#", are skipped silently. The
        // row "12,a,Hello,Greeting" gives the constant Greeting = 12 with "Hello" as its summary.
        if (file.GetText(cancel) is { } source)
            foreach (var line in source.Lines)
                if (line.ToString().Split(',') is { Length: 4 } cells && !cells[0].StartsWith("#"))
                    found.Add(new(cells[3], cells[0], cells[2], file.Path, line.LineNumber, line.Span));
        return found.ToImmutable();
    }

    static SourceText Write(SourceProductionContext output, ImmutableArray<Named> texts)
    {
        var code = new StringBuilder("namespace Ballclub;\n\n/// <summary>The texts that code shows, by their names.</summary>\npublic static class TextId\n{\n");
        var seen = new HashSet<string>();
        foreach (var text in texts)
        {
            // An invalid name never gets into the set, because the first test ends the condition.
            // The choice of message below relies on that.
            if (!SyntaxFacts.IsValidIdentifier(text.Name) || !seen.Add(text.Name))
            {
                string fault = seen.Contains(text.Name) ? $"another text is named {text.Name} already" : $"a text can't be named \"{text.Name}\" in code";
                // Lines and columns count from 0 here; the range covers the whole row.
                output.ReportDiagnostic(Diagnostic.Create(unusable, Location.Create(text.File, text.Span, new(new(text.Line, 0), new(text.Line, text.Span.Length))), fault));
                continue;
            }
            // "&" has to be replaced first, or the "&" of "&lt;" would be escaped again.
            code.Append("    /// <summary>").Append(text.International.Replace("&", "&amp;").Replace("<", "&lt;")).Append("</summary>\n");
            code.Append("    public const int ").Append(text.Name).Append(" = ").Append(text.Id).Append(";\n");
        }
        // AddSource needs a text with an encoding.
        return SourceText.From(code.Append("}\n").ToString(), Encoding.UTF8);
    }

    /// <summary>Equal when its row is: the compiler then keeps what it made last time.</summary>
    readonly struct Named(string name, string id, string international, string file, int line, TextSpan span) : System.IEquatable<Named>
    {
        public readonly string Name = name, Id = id, International = international, File = file;
        public readonly int Line = line;
        public readonly TextSpan Span = span;

        /// <summary>
        /// Line and span count too, so a row that only moved is reported at its new place.
        /// </summary>
        public bool Equals(Named other) => (Name, Id, International, File, Line, Span) == (other.Name, other.Id, other.International, other.File, other.Line, other.Span);

        public override bool Equals(object? other) => other is Named named && Equals(named);

        /// <summary>
        /// Equal rows have equal ids, so this agrees with Equals.
        /// </summary>
        public override int GetHashCode() => Id.GetHashCode();
    }
}
