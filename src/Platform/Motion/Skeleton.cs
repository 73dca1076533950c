using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub.Platform.Motion;

/// <summary>
/// A joint. <see cref="Name"/> is used in motions and models, <see cref="Title"/> is the name of the object that code looks up.
/// </summary>
public sealed record Bone(string Name, string Title, int Parent, Vector3 Joint);

/// <summary>
/// The joints of a person as he was modelled: upright, arms half raised, facing +z, his right at +x. All bones are
/// unrotated there. A name that ends in ".R" gives the left side too.
/// </summary>
public sealed class Skeleton
{
    readonly Dictionary<string, int> byName = [];
    readonly List<Bone> bones = [];

    public IReadOnlyList<Bone> Bones => bones;
    public int Count => bones.Count;

    public int this[string name] => byName.TryGetValue(name, out int i) ? i : throw new KeyNotFoundException($"no bone '{name}'; {Fault.Valid(name, byName.Keys)}");

    /// <summary>Distance between the joints of two bones, in metres.</summary>
    public float Length(int from, int to) => Vector3.Distance(bones[from].Joint, bones[to].Joint);

    public static string Mirror(string name) =>
        name.EndsWith(".R") ? name[..^1] + "L" : name.EndsWith(".L") ? name[..^1] + "R" : name;

    public static Skeleton Read(string file, string text, List<Fault> faults)
    {
        var skeleton = new Skeleton();
        foreach (var node in ContentText.Read(file, text, faults)) skeleton.Add(node, -1, -1, faults);
        return skeleton;
    }

    void Add(Node node, int parent, int otherParent, List<Fault> faults)
    {
        string? title = null, at = null;
        foreach (var value in node.Own)
            if (value.Key == "name") title = value.Text;
            else if (value.Key == "at") at = value.Text;
            else faults.Add(new Fault(value.Spot.File, value.Spot.Line, value.Spot.Column, $"a bone has no value '{value.Key}'; valid: name, at"));
        string? wrong = null;
        if (title == null || at == null || Values.Read(typeof(Vector3), at, out wrong) is not Vector3 cm)
        {
            faults.Add(new Fault(node.Spot.File, node.Spot.Line, node.Spot.Column, wrong ?? "a bone needs name=\"...\" and at=x,y,z in cm"));
            return;
        }
        int own = Add(new Bone(node.Name, title, parent, cm / 100)), other = own;
        if (node.Name.EndsWith(".R"))
            other = Add(new Bone(Mirror(node.Name), title.Replace("R ", "L ").Replace("R_", "L_"), otherParent, cm / 100 * new Vector3(-1, 1, 1)));
        foreach (var child in node.Children) Add(child, own, other, faults);
    }

    int Add(Bone bone)
    {
        byName.Add(bone.Name, bones.Count);
        bones.Add(bone);
        return bones.Count - 1;
    }
}
