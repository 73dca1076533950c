using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Baker;

/// <summary>
/// The wall of a ballpark, in straight lines between the points of its text. In the finished ballpark, it is round at these points.
/// </summary>
public sealed class ParkWall
{
    const string Folder = "Stadiums";

    readonly List<Vector2> points = [];

    public static IEnumerable<string> Sources(string content) => ContentFolder.Paths(content, Folder, "*.tree");

    /// <summary>The walls of all ballparks, by name.</summary>
    public static Dictionary<string, ParkWall> All(string content)
    {
        var walls = new Dictionary<string, ParkWall>();
        foreach (string file in Sources(content))
            foreach (var park in ContentText.Read(file, File.ReadAllText(Path.Combine(content, file)), []))
                foreach (var point in park.Parts.SelectMany(static part => part.Entries).Where(static entry => entry.Field == "points"))
                    if (point.Values.Find(static value => value.Key == "at") is { } at && Values.Read(typeof(Vector2), at.Text, out _) is Vector2 place)
                    {
                        var name = Path.GetFileNameWithoutExtension(file);
                        if (!walls.TryGetValue(name, out var wall)) walls.Add(name, wall = new());
                        wall.points.Add(place);
                    }
        return walls;
    }

    /// <summary>The distance from home plate to the wall in the direction of a place, rounded to a tenth of a metre.</summary>
    public float Distance(Vector2 past)
    {
        float nearest = float.MaxValue;
        for (int i = 0; i < points.Count; i++) nearest = MathF.Min(nearest, Maths.Reach(past.Unit(), points[i], points[(i + 1) % points.Count]));
        return MathF.Round(nearest, 1);
    }
}
