using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub.Tools.Check;

/// <summary>The wall of a ballpark is visible, surrounds the field once and has a realistic distance and height.</summary>
sealed class ParkRule : IRule
{
    const float Nearest = 12, Farthest = 160, Lowest = 0.5f, Highest = 20;

    public void Check(CheckedContent content)
    {
        foreach (var file in content.Files("Stadiums", "*.tree"))
            foreach (var node in ContentText.Read(file, content.Read(file), []))
                foreach (var part in node.Parts.Where(static p => p.Name == nameof(ParkOutline))) Check(content, part);
    }

    static void Check(CheckedContent content, Part outline)
    {
        var wall = outline.Entries.Where(static e => e.Field == nameof(ParkOutline.points)).Select(static e => (e.Spot, At: Place(e), Height: Number(e, nameof(WallPoint.wall)))).ToList();
        void Report(Spot spot, string text) => content.Report(spot.File, spot.Line, spot.Column, text);

        foreach (var (spot, at, height) in wall)
        {
            if (at.Length() is < Nearest or > Farthest) Report(spot, $"the wall is {at.Length():0} m from home plate; {Nearest} to {Farthest} m are possible");
            if (height is < Lowest or > Highest) Report(spot, $"the wall is {height:0.##} m high; {Lowest} to {Highest} m are possible");
        }
        for (int i = 0; i < wall.Count; i++)
            for (int j = i + 2; j < wall.Count; j++)
                if ((j + 1) % wall.Count != i && Cross(wall[i].At, wall[i + 1].At, wall[j].At, wall[(j + 1) % wall.Count].At))
                    Report(wall[j].Spot, $"the wall crosses itself: from here on it meets the piece of line {wall[i].Spot.Line}");
        foreach (var place in wall.GroupBy(static point => point.At).Where(static place => place.Count() > 1))
        {
            // Of two points in the same place, the wrong one is where the wall makes a detour.
            var points = place.OrderBy(point => Detour(wall.IndexOf(point))).ToList();
            Report(points[^1].Spot, $"the wall is at {place.Key.X:0.#},{place.Key.Y:0.#} already, in line {points[0].Spot.Line}");
        }

        float Detour(int i) => Vector2.Distance(wall[i].At, wall[(i + 1) % wall.Count].At) + Vector2.Distance(wall[i].At, wall[(i + wall.Count - 1) % wall.Count].At);
    }

    /// <summary>Words that aren't numbers are reported by another rule, so they count as valid here.</summary>
    static float Number(Entry entry, string key) =>
        entry.Values.Find(v => v.Key == key) is { } value && float.TryParse(value.Text, out float number) ? number : Lowest;

    static Vector2 Place(Entry entry) =>
        entry.Values.Find(static v => v.Key == nameof(WallPoint.at))?.Text.Split(',') is [var x, var z]
            && float.TryParse(x, out float across) && float.TryParse(z, out float deep)
            ? new Vector2(across, deep) : new Vector2(0, Nearest);

    static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => Side(a, b, c) != Side(a, b, d) && Side(c, d, a) != Side(c, d, b);

    static bool Side(Vector2 a, Vector2 b, Vector2 point) => Vector2.Cross(b - a, point - a) > 0;
}
