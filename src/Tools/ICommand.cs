using System.Security.Cryptography;
using System.Text;
using Content = Ballclub.Platform.Base.ContentFolder;

namespace Ballclub.Tools;

/// <summary>A command of "./tool". Classes with this interface are found automatically.</summary>
public interface ICommand
{
    /// <summary>
    /// The name of the command and what may follow it: "check [--content DIR]". A second way to write it begins with " | " and the word.
    /// </summary>
    string Use { get; }

    /// <summary>What it does. The list of all commands shows only the beginning, up to the first full stop or semicolon.</summary>
    string About { get; }

    /// <summary>More lines for its own help.</summary>
    IEnumerable<string> Details => [];

    /// <summary>Returns the exit code. A <see cref="UseException"/> shows how the command is written.</summary>
    int Run(Arguments arguments);

    string Name => Use.Split(' ')[0];
    string Usage => $"./tool {Use.Replace($" | {Name} ", $"\n./tool {Name} ")}";
}

/// <summary>A command that was written wrongly.</summary>
public sealed class UseException(string message) : Exception(message);

/// <summary>What follows a command's name: options such as "--content DIR" in any place, and plain words in their order.</summary>
public sealed class Arguments(IEnumerable<string> words)
{
    readonly List<string> words = [.. words];

    /// <summary>Takes an option with its value out of the words; null if it isn't given.</summary>
    public string? Option(string name)
    {
        int at = words.IndexOf("--" + name);
        if (at < 0) return null;
        if (at + 1 == words.Count) throw new UseException($"--{name} needs a value");
        var value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }

    /// <summary>An option that is a whole number.</summary>
    public int Number(string name, int otherwise, int least = 1) => Option(name) is not { } text ? otherwise
        : int.TryParse(text, out int number) && number >= least ? number
        : throw new UseException($"--{name} needs a whole number, {least} or more");

    public bool Flag(string name) => words.Remove("--" + name);

    /// <summary>The next plain word, null after the last one. Ask for the options first.</summary>
    public string? Word()
    {
        if (words.Count == 0) return null;
        var word = words[0];
        if (word.StartsWith("--", StringComparison.Ordinal)) throw new UseException($"there is no option {word}");
        words.RemoveAt(0);
        return word;
    }

    /// <summary>All plain words that are left. Ask for the options first.</summary>
    public string[] Words()
    {
        var all = new List<string>();
        while (Word() is { } word) all.Add(word);
        return [.. all];
    }

    /// <summary>All that is left, as it was written.</summary>
    public string[] Rest() => [.. words];

    /// <summary>Throws an exception if there are words left, since the command doesn't know them.</summary>
    public void End()
    {
        if (Word() is { } word) throw new UseException($"'{word}' is one word too many");
    }

    /// <summary>
    /// Takes "--content DIR", which makes a command work on another content folder. What is baked from that folder is stored in
    /// the build's own output, so nothing is written beside it.
    /// </summary>
    public string ContentFolder()
    {
        if (Option("content") is not { } folder) return Content.Path;
        if (!Directory.Exists(folder)) throw new UseException($"there is no folder {folder}");
        folder = Path.GetFullPath(folder);
        if (folder != Content.Path) Content.Baked = $"{Content.Baked}-{Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(folder)))[..8]}";
        return Content.Path = folder;
    }
}
