using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Check;

/// <summary>The wall of a ballpark is visible, surrounds the field once and has a realistic distance and height.</summary>
sealed class ParkRule : IRule
{
    const float Nearest = 12, Farthest = 160, Lowest = 0.5f, Highest = 20;

    public void Check(CheckedContent content)
    {
        const string Table = "Tables/Stadium.csv";
        var table = Path.Combine(content.Folder, Table);
        var parks = File.Exists(table) ? TableReader.ReadAll<StadiumData>(Table, ContentFolder.Bytes(table)) : [];
        foreach (var file in content.Files("Stadiums", "*.tree"))
            foreach (var node in ContentText.Read(file, content.Read(file), []).Where(static node => node.Parts.Exists(IsOutline)))
            {
                Check(content, node.Parts.Find(IsOutline)!);
                // Other mistakes in the ballpark are reported by another rule. What it takes from other files belongs to it.
                if (content.Library.Build(file[..^".tree".Length], []) is not { } park) continue;
                var name = Path.GetFileNameWithoutExtension(file);
                // The match hangs the clubs' cloths into the dugouts.
                var names = NamesBelow(park).ToHashSet();
                foreach (var initial in parks.Where(row => row.resource == name).Select(static row => row.info.szInitial.ToUpperInvariant()))
                    foreach (var dugout in (string[])[$"{initial}_dugout_home", $"{initial}_dugout_away"])
                        if (!names.Contains(dugout)) Report($"the park has no {dugout}; {Fault.Valid(dugout, names)}");
                if (park.GetBelow<ParkColliders>() == null) Report("nothing stops the ball; the park needs a line 'colliders: ParkColliders'");
                park.DestroyNow();

                void Report(string text) => content.Report(file, node.Spot.Line, 1, text);
            }
    }

    static bool IsOutline(Part part) => part.Name == nameof(ParkOutline);

    static IEnumerable<string> NamesBelow(SceneObject park) => park.Children.SelectMany(static child => NamesBelow(child).Prepend(child.Name));

    static void Check(CheckedContent content, Part outline)
    {
        var wall = outline.Entries.Where(static e => e.Field == nameof(ParkOutline.points)).Select(static e => (e.Spot, At: Place(e), Height: Number(e, nameof(WallPoint.wall)))).ToList();
        void Report(Spot spot, string text) => content.Report(spot.File, spot.Line, spot.Column, text);

        if (wall.Count < 4) Report(outline.Spot, "a wall needs four points or more");
        foreach (var (spot, at, height) in wall)
        {
            if (at.Length() is < Nearest or > Farthest) Report(spot, $"the wall is {at.Length():0} m from home plate; {Nearest} to {Farthest} m are possible");
            if (height is < Lowest or > Highest) Report(spot, $"the wall is {height:0.##} m high; {Lowest} to {Highest} m are possible");
        }
        // Twice the area that the wall surrounds. It is positive if the points go round by third base.
        if (wall.Select((point, i) => Vector2.Cross(point.At, wall[(i + 1) % wall.Count].At)).Sum() > 0) Report(wall[0].Spot, "the wall goes round by third base; its points should go round by first base");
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
