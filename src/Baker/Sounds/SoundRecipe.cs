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
        var folder = Path.Combine(content, "Sounds");
        foreach (var path in ContentFolder.Files(folder, "*.sound", SearchOption.AllDirectories))
        {
            var file = Path.GetRelativePath(content, path).Replace('\\', '/');
            foreach (var node in ContentText.Read(file, File.ReadAllText(path), []))
                yield return new Piece($"{Path.ChangeExtension(file, null)}/{node.Name}", [file, .. Score.Read(node, content, [])?.Recorded ?? []], faults => Bake(content, file, node.Name, faults));
        }
    }

    // The file is read again, so that its mistakes are reported for the piece that has them.
    static Dictionary<string, Action<Stream>> Bake(string content, string file, string name, List<Fault> faults)
    {
        var node = ContentText.Read(file, File.ReadAllText(Path.Combine(content, file)), faults).Find(n => n.Name == name);
        if (node == null || Score.Read(node, content, faults) is not { } score) return [];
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
