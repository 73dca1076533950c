using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// A kind of content that can be previewed by itself, such as motions or screens. Classes with this interface are found automatically.
/// </summary>
public interface IPreview
{
    IEnumerable<string> Names { get; }

    bool Has(string name) => Names.Contains(name);

    /// <summary>An example for the help: a name, and what it shows.</summary>
    (string Name, string Shows) Example { get; }

    /// <summary>All its options, as the help shows them: "--from SECONDS --mirror".</summary>
    string Options { get; }

    /// <param name="options">What the user has written after the name.</param>
    int Run(string name, string[] options);
}

sealed class PreviewCommand : ICommand
{
    public string Use => "preview NAME [OPTIONS]";
    public string About => "shows a screen, a motion or people in a window, or stores their pictures. NAME decides which options there are:";

    public IEnumerable<string> Details => Found.All<IPreview>().OrderBy(static kind => kind.Example.Shows, StringComparer.Ordinal)
        .Select(static kind => $"\n{kind.Example.Name}: {kind.Example.Shows}\n    {kind.Options}");

    public int Run(Arguments arguments)
    {
        var kinds = Found.All<IPreview>();
        if (arguments.Word() is not { } name) throw new UseException("name what you want to see");
        if (kinds.FirstOrDefault(k => k.Has(name)) is not { } kind) throw new UseException($"there is nothing named '{name}'; {Fault.Valid(name, kinds.SelectMany(static k => k.Names))}");
        var words = arguments.Rest();
        var known = kind.Options.Split(' ').Where(IsOption).Select(static option => option[2..]);
        if (words.FirstOrDefault(word => IsOption(word) && !known.Contains(word[2..])) is { } slip)
            throw new UseException($"there is no option {slip}; {Fault.Valid(slip[2..], known)}");
        return kind.Run(name, words);

        static bool IsOption(string word) => word.StartsWith("--", StringComparison.Ordinal);
    }
}
