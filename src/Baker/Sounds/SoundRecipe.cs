using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Baker;

/// <summary>
/// Makes sounds from short texts. Each root of a file below content/Sounds is a sound, each line below it an instrument with
/// what it plays: <c>knock: Struck pitch=E5 decay=0.1</c>. The class with the name of an instrument says how it sounds.
/// </summary>
sealed class SoundRecipe : IRecipe
{
    public IEnumerable<Piece> Pieces(string content)
    {
        foreach (var file in ContentFolder.Paths(content, "Sounds", "*.sound", SearchOption.AllDirectories))
            foreach (var node in ContentText.Read(file, File.ReadAllText(Path.Combine(content, file)), []))
                yield return new Piece($"{Path.ChangeExtension(file, null)}/{node.Name}", [file, .. Score.Read(node, content, [])?.Recorded ?? []], faults => Bake(content, file, node.Name, faults));
    }

    // The file is read again, so that its mistakes are reported for the piece that has them.
    static Dictionary<string, Action<Stream>> Bake(string content, string file, string name, List<Fault> faults)
    {
        var nodes = ContentText.Read(file, File.ReadAllText(Path.Combine(content, file)), faults).FindAll(n => n.Name == name);
        foreach (var again in nodes.Skip(1)) faults.Add(new Fault(file, again.Spot.Line, 1, $"the sound '{name}' is already in line {nodes[0].Spot.Line}"));
        if (nodes is not [var node] || Score.Read(node, content, faults) is not { } score) return [];
        try
        {
            var tape = score.Play();
            return new() { [".wav"] = tape.Write };
        }
        catch (FormatException e)
        {
            faults.Add(new Fault(file, node.Spot.Line, 1, $"{name}: {e.Message}"));
            return [];
        }
    }
}
