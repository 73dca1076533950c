using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>One kind of thing that can be looked at alone: motions, screens. Classes with this interface are found by themselves.</summary>
public interface IPreview
{
    IEnumerable<string> Names { get; }

    bool Has(string name) => Names.Contains(name);

    /// <summary>The options that it knows; none where it looks after them itself.</summary>
    string? Options => null;

    /// <param name="options">What the user wrote behind the name.</param>
    int Run(string name, string[] options);
}

sealed class PreviewCommand : ICommand
{
    public string Use => "preview NAME [--shot FILE] | preview field [--park PARK] [--view VIEW] [--hour dusk] [--weather drizzle] | people | roles | scenes [--only SCENE] --out FOLDER";
    public string About => "shows a screen or a motion alone, or people, a whole field and the staged scenes of a match, or stores their pictures";

    public int Run(Arguments arguments)
    {
        var kinds = Found.All<IPreview>();
        if (arguments.Word() is not { } name) throw new UseException("which one?");
        if (kinds.FirstOrDefault(k => k.Has(name)) is not { } kind) throw new UseException($"nothing is called '{name}'; {Fault.Valid(name, kinds.SelectMany(static k => k.Names))}");
        var words = arguments.Rest();
        if (kind.Options?.Split(' ') is { } known && words.FirstOrDefault(word => word.StartsWith("--", StringComparison.Ordinal) && !known.Contains(word[2..])) is { } slip)
            throw new UseException($"no option {slip}; {Fault.Valid(slip[2..], known)}");
        return kind.Run(name, words);
    }
}
