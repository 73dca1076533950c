using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A text that code fills in has no more placeholders than the code has arguments for it.</summary>
sealed partial class TextArguments : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var file in Code.Files("Game").Concat(Code.Files("Match")))
        {
            var code = File.ReadAllText(file);
            foreach (var call in Call().Matches(code).AsEnumerable())
                foreach (var name in call.Groups[1].Captures.AsEnumerable())
                    if (tables.Texts.Named.TryGetValue(name.Value, out int id) && Given(code.AsSpan(call.Index + call.Length)) is var given && tables.Texts.Arguments(id) > given)
                        yield return tables.Texts.At(id, $"text {id} takes {tables.Texts.Arguments(id)} arguments, {Path.GetFileNameWithoutExtension(file)} gives it {given}");
        }
    }

    /// <summary>Counts the commas up to the end of the call, without those of inner calls and texts.</summary>
    static int Given(ReadOnlySpan<char> rest)
    {
        int depth = 0, count = 0;
        bool isText = false;
        foreach (char letter in rest)
            if (letter == '"') isText = !isText;
            else if (isText) continue;
            else if (letter is '(' or '[' or '{') depth++;
            else if (letter is ')' or ']' or '}' && depth-- == 0) break;
            else if (letter == ',' && depth == 0) count++;
        return count;
    }

    [GeneratedRegex(@"(?:GetStringFormat\(|UIUtil\.SetText\([\w.]+, )(?:[^,()]*?TextId\.(\w+))+(?=[,)])")]
    private static partial Regex Call();
}
