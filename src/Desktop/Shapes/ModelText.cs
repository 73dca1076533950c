using System.Numerics;
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.Shapes;

/// <summary>One surface of a part: its solid, the fineness of its mesh, and its texture.</summary>
/// <param name="Near">The number of triangles in the finest level, for near cameras.</param>
sealed record Piece(string Part, string Paint, float Cell, int Triangles, int Near, float Gloss)
{
    public Solid Solid { get; } = new();
}

/// <summary>
/// Reads the shapes of everything that people wear. All numbers are in centimetres, on a person in the pose of the skeleton who
/// looks towards +z.
/// <code>
/// part NAME [sides] [word number]...     "sides" creates NAME.R as written and NAME.L mirrored; each word is a name for a number
/// part NAME like OTHER [word number]...  the same shape with other numbers
/// piece PAINT cell C triangles N [near M] [gloss G]  near: the triangles for a near camera; with "triangles 0", only that shows the piece
/// ball BONE x y z  rx ry rz [turn yaw pitch roll]
/// plate BONE x y z  rx thickness rz [turn yaw pitch roll] [bend B]
/// tube [side x|y|z] [square N] [caps A B]
///   ring BONE x y z  width front [back]  the cross-sections of the tube above
/// </code>
/// A number may use a word of its part: "4.7*jaw", "163+chin". "pair" also adds the mirrored shape, "blend K" blends it into the
/// others over K centimetres, and "carve" cuts it out.
/// </summary>
sealed class ModelText
{
    /// <param name="Pair">
    /// True if the line contains the word "pair". It may be anywhere in the line, so it is removed from the words.
    /// </param>
    sealed record Line(string File, int Number, string[] Words, bool Pair);
    sealed record Part(string Name, bool Sides, Dictionary<string, float> Numbers, List<Line> Lines);

    readonly Skeleton skeleton;
    readonly List<Fault> faults;
    readonly Dictionary<string, Part> parts = [];
    readonly List<Piece> pieces = [];

    // The current part, and the tube whose rings are being read.
    Part part = null!;
    Line? tube;
    readonly List<Line> rings = [];

    ModelText(Skeleton skeleton, List<Fault> faults) => (this.skeleton, this.faults) = (skeleton, faults);

    public static List<Piece> Read(IEnumerable<(string File, string Text)> files, Skeleton skeleton, List<Fault> faults)
    {
        var reader = new ModelText(skeleton, faults);
        foreach (var (file, text) in files) reader.Split(file, text);
        foreach (var part in reader.parts.Values) reader.Build(part);
        return reader.pieces;
    }

    void Split(string file, string text)
    {
        Part? current = null;
        int number = 0;
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            number++;
            int remark = raw.IndexOf('#');
            var words = (remark < 0 ? raw : raw[..remark]).ToString().Split((char[])[' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            var line = new Line(file, number, [.. words.Where(static w => w != "pair")], words.Contains("pair"));
            if (words is ["part", var name, ..] && parts.ContainsKey(name)) faults.Add(new Fault(file, number, 1, $"part '{name}' appears twice"));
            if (words[0] == "part") current = Guarded(line, () => Begin(line.Words));
            else if (current != null) current.Lines.Add(line);
            else faults.Add(new Fault(file, number, 1, "a text of shapes begins with 'part NAME'"));
        }
    }

    T? Guarded<T>(Line line, Func<T> read)
    {
        try { return read(); }
        catch (Exception e) when (e is FormatException or KeyNotFoundException or IndexOutOfRangeException)
        {
            faults.Add(new Fault(line.File, line.Number, 1, e is IndexOutOfRangeException ? $"'{string.Join(' ', line.Words)}' ends too early" : e.Message));
            return default;
        }
    }

    Part Begin(string[] w)
    {
        var numbers = new Dictionary<string, float>();
        List<Line> lines = [];
        bool sides = w.Contains("sides");
        int i = 2;
        if (w.Length > 3 && w[2] == "like")
        {
            if (!parts.TryGetValue(w[3], out var other)) throw new FormatException($"there is no part '{w[3]}' above; {Fault.Valid(w[3], parts.Keys)}");
            (numbers, lines, sides, i) = (new(other.Numbers), [.. other.Lines], other.Sides, 4);
        }
        for (; i < w.Length; i++)
            if (w[i] != "sides") numbers[w[i]] = Values.Number(w[++i]);
        return parts[w[1]] = new Part(w[1], sides, numbers, lines);
    }

    float Number(string word)
    {
        int sign = word.IndexOfAny(['*', '+']);
        if (sign <= 0) return Values.Number(word);
        var name = word[(sign + 1)..];
        if (!part.Numbers.TryGetValue(name, out float factor)) throw new FormatException($"part '{part.Name}' has no number '{name}'; {Fault.Valid(name, part.Numbers.Keys)}");
        return word[sign] == '*' ? Values.Number(word[..sign]) * factor : Values.Number(word[..sign]) + factor;
    }

    void Build(Part built)
    {
        part = built;
        tube = null;
        foreach (var line in built.Lines)
            Guarded<object>(line, () =>
            {
                if (line.Words[0] != "ring") EndTube();
                Add(line);
                return line;
            });
        if (tube is { } last) Guarded<object>(last, () => { EndTube(); return last; });
    }

    void Add(Line line)
    {
        var w = line.Words;
        switch (w[0])
        {
            case "piece":
                if (!PaintMap.Knows(w[1])) throw new FormatException($"no paint '{w[1]}'; {PaintMap.Valid(w[1])}");
                int triangles = (int)Option(w, "triangles", 500);
                foreach (var name in part.Sides ? (string[])[part.Name + ".L", part.Name + ".R"] : [part.Name])
                    pieces.Add(new Piece(name, w[1], Option(w, "cell", 1.5f), triangles, (int)Option(w, "near", triangles), Option(w, "gloss", 0)));
                break;
            case "tube":
                tube = line;
                rings.Clear();
                break;
            case "ring" when tube != null:
                rings.Add(line);
                break;
            case "ball" or "plate":
                foreach (bool left in Sides(line)) Put(left, Round(w, left));
                break;
            default:
                throw new FormatException($"unknown word '{w[0]}'; {Fault.Valid(w[0], ["part", "piece", "tube", "ring", "ball", "plate"])}");
        }
    }

    bool[] Sides(Line line) => part.Sides || line.Pair ? [false, true] : [false];

    void Put(bool left, Primitive primitive)
    {
        if (pieces.Count == 0 || !pieces[^1].Part.StartsWith(part.Name, StringComparison.Ordinal)) throw new FormatException("a shape belongs below a 'piece'");
        pieces[part.Sides && left ? ^2 : ^1].Solid.Items.Add(primitive);
    }

    int Bone(string name, bool left) => skeleton[left ? Skeleton.Mirror(name) : name];

    float Option(string[] w, string name, float otherwise) => Array.IndexOf(w, name) is var i and >= 0 ? Number(w[i + 1]) : otherwise;

    Primitive Round(string[] w, bool left)
    {
        var n = w[2..8].Select(Number).ToArray();
        int t = Array.IndexOf(w, "turn"), m = left ? -1 : 1;
        const float degree = MathF.PI / 180;
        var turn = t < 0 ? Quaternion.Identity : Quaternion.CreateFromYawPitchRoll(m * Number(w[t + 1]) * degree, Number(w[t + 2]) * degree, m * Number(w[t + 3]) * degree);
        Vector3 middle = new(n[0] * m, n[1], n[2]), radius = new(n[3], n[4], n[5]);
        float blend = Option(w, "blend", 2);
        bool carves = w.Contains("carve");
        return w[0] == "ball"
            ? new Ball(Bone(w[1], left), middle, radius, turn) { Blend = blend, Carves = carves }
            : new Plate(Bone(w[1], left), middle, radius, turn, Option(w, "bend", 0)) { Blend = blend, Carves = carves };
    }

    void EndTube()
    {
        if (tube is not { } line) return;
        tube = null;
        var w = line.Words;
        if (rings.Count < 2) throw new FormatException("a tube needs two rings or more");
        int caps = Array.IndexOf(w, "caps"), sideAt = Array.IndexOf(w, "side");
        var side = sideAt < 0 ? Vector3.UnitX : w[sideAt + 1] switch { "x" => Vector3.UnitX, "y" => Vector3.UnitY, _ => Vector3.UnitZ };
        foreach (bool left in Sides(line))
        {
            var list = rings.ConvertAll(r => ReadRing(r.Words, left));
            // The depth axis is side x direction. "Front" must point to +z, whether the tube goes up or down.
            var depth = Vector3.Cross(side, list[^1].Middle - list[0].Middle);
            if (MathF.Abs(depth.Z) > 0.3f * depth.Length() ? depth.Z < 0 : depth.Y < 0) list = list.ConvertAll(static r => r with { Front = r.Back, Back = r.Front });
            Put(left, new Tube(list, side, Option(w, "square", 2), caps < 0 ? 1 : Number(w[caps + 1]), caps < 0 ? 1 : Number(w[caps + 2]))
            {
                Blend = Option(w, "blend", 2), Carves = w.Contains("carve"),
            });
        }
    }

    Ring ReadRing(string[] w, bool left)
    {
        var n = w[2..].Select(Number).ToArray();
        return new Ring(Bone(w[1], left), new Vector3(left ? -n[0] : n[0], n[1], n[2]), n[3], n[4], n.Length > 5 ? n[5] : n[4]);
    }
}
