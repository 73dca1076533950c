using System.Numerics;
using System.Runtime.InteropServices;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Base;

namespace Ballclub.Desktop.Park;

/// <summary>Creates the walls and stands around the field. The rows with people are one mesh, everything solid is another.</summary>
sealed class Stands(IReadOnlyList<WallSpot> spots, ParkLooks looks, SolidMesh mesh)
{
    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Seat(Vector3 Position, Vector2 Place, float Open, float Bank);

    const float SeatWidth = 0.56f;
    const float RibbonLength = 110, SignHeight = 3.4f;
    const float RoofReach = 8, RoofHeight = 3.2f;
    /// <summary>Depth and height of a dugout. The rows of seats above it begin behind its roof.</summary>
    const float BenchDepth = 3, BenchHeight = 2.25f;
    /// <summary>The painted strip on the roof of a dugout, as distances from its front.</summary>
    const float SignFrom = 0.5f, SignTo = 2.3f;

    static readonly Colour concrete = Colour.Parse("#8D8F90"), shade = Colour.Parse("#34383E"), black = Colour.Parse("#14181A"), steel = Colour.Parse("#C9CED2"), inShade = Colour.Parse("#9A9DA2");

    readonly List<Seat> seats = [];
    readonly List<ushort> indices = [];

    /// <summary>The cloth on the back walls of the dugouts; that on the first-base side comes first. Each has its own texture.</summary>
    public SolidMesh[] Cloths { get; } = [new(), new()];

    /// <summary>
    /// The nets that protect the people behind the plate from foul balls. They are left out when the camera looks from there,
    /// since they would cover every play.
    /// </summary>
    public SolidMesh Nets { get; } = new();

    public static bool IsDugout(in WallSpot a, in WallSpot b) =>
        (a.At.Y + b.At.Y) / 2 is > ParkDugout.From and < ParkDugout.To && MathF.Abs(a.At.X) > 15;

    static bool IsFence(in WallSpot a, in WallSpot b) => ParkOutline.IsFair((a.At + b.At) / 2);

    public void Build()
    {
        var signs = SignPlaces();
        float[] lower = Length(static s => float.Lerp(ParkOutline.LowerStart, s.LowerBack, 0.25f)), upper = Length(static s => float.Lerp(ParkOutline.UpperStart, s.UpperBack, 0.25f));
        var ribbon = Length(static _ => ParkOutline.UpperStart);
        float light = ribbon[^1] / MathF.Round(ribbon[^1] / RibbonLength);
        for (int i = 0; i + 1 < spots.Count; i++)
        {
            WallSpot a = spots[i], b = spots[i + 1];
            bool fence = IsFence(a, b), dugout = IsDugout(a, b);
            if (dugout) Dugout(a, b, signs[i], signs[i + 1]);
            else if (SignsOn(a, b) > 0) mesh.Quad(a.Behind(0, 0), a.Behind(0, a.Wall), b.Behind(0, b.Wall), b.Behind(0, 0), SolidMesh.Tint(Colour.White), new Vector2(signs[i], Signs.Panels.Bottom), new Vector2(signs[i + 1], Signs.Panels.Top));
            else if (fence) Band(a, b, 0, 0, a.Wall, b.Wall, looks.highWallColour, surface: looks.highWall);
            else Band(a, b, 0, 0, a.Wall, b.Wall, looks.wall);
            if (!dugout)
            {
                Flat(a, b, 0, 0.5f, a.Wall, b.Wall, fence ? looks.edge : concrete);
                if (fence) Band(a, b, -0.03f, 0, a.Wall, b.Wall, looks.edge, a.Wall - 0.16f, b.Wall - 0.16f);
            }
            if (a.Net + b.Net > 0) Net(a, b);
            if (a.Lower < 1 && b.Lower < 1) continue;
            Lower(a, b, lower[i], lower[i + 1], dugout);
            if (a.Upper > 1 && b.Upper > 1) Upper(a, b, upper[i], upper[i + 1], ribbon[i] / light, ribbon[i + 1] / light, i);
        }
    }

    /// <summary>
    /// Returns the height of the signs between two points of the wall; 0 for none. There are signs on the roofs of the dugouts,
    /// behind the plate, and on the fence. A high fence with a visible material has none.
    /// </summary>
    float SignsOn(in WallSpot a, in WallSpot b)
    {
        if (IsDugout(a, b)) return SignTo - SignFrom;
        bool isHigh = MathF.Max(a.Wall, b.Wall) > SignHeight * 1.35f && looks.highWall != Surfacing.Plain;
        return a.At.Y < -10 || IsFence(a, b) && !isHigh ? Math.Clamp((a.Wall + b.Wall) / 2, 1, SignHeight) : 0;
    }

    /// <summary>
    /// Returns how far along the signs each point is, in repetitions of all signs. The signs are stretched so that none is cut at
    /// the ends of a row, and the last row continues into the first.
    /// </summary>
    float[] SignPlaces()
    {
        var places = new float[spots.Count];
        for (int from = 0, to = 1; to < places.Length; to++)
        {
            float height = SignsOn(spots[to - 1], spots[to]);
            bool isLast = to + 1 == places.Length;
            if (height > 0) places[to] = places[to - 1] + (spots[to].Along - spots[to - 1].Along) / (Signs.Count * Signs.Shape * height);
            if (!isLast && SignsOn(spots[to], spots[to + 1]) > 0 == height > 0) continue;
            float length = places[to], whole = MathF.Max(MathF.Round(length * Signs.Count), 1) / Signs.Count;
            for (int i = from; height > 0 && i <= to; i++) places[i] = places[i] / length * whole - (isLast ? whole : 0);
            from = to;
        }
        return places;
    }

    /// <summary>
    /// Returns the distance along a row in the front half of a deck, for placing the seats. Measured at the wall, the seats at
    /// the back of a curve would be far too wide. Measured at the middle row, those at the wall would be too narrow.
    /// </summary>
    float[] Length(Func<WallSpot, float> row)
    {
        var length = new float[spots.Count];
        for (int i = 1; i < length.Length; i++)
            length[i] = length[i - 1] + Vector3.Distance(spots[i - 1].Behind(row(spots[i - 1]), 0), spots[i].Behind(row(spots[i]), 0));
        return length;
    }

    public GpuMesh? UploadSeats() => indices.Count == 0 ? null : GpuMesh.Of<Seat>(CollectionsMarshal.AsSpan(seats), CollectionsMarshal.AsSpan(indices),
        new VertexValue(3, ValueKind.Float, 0), new VertexValue(2, ValueKind.Float, 12), new VertexValue(2, ValueKind.Float, 20));

    void Net(in WallSpot a, in WallSpot b)
    {
        const float cable = 0.05f;
        float topA = a.Wall + a.Net, topB = b.Wall + b.Net;
        Nets.Quad(a.Behind(0, a.Wall), a.Behind(0, topA), b.Behind(0, topB), b.Behind(0, b.Wall), SolidMesh.Tint(black), new Vector2(a.Along, 0), new Vector2(b.Along, 0));
        Band(a, b, 0, 0, topA, topB, shade, topA - cable, topB - cable);
    }

    void Lower(in WallSpot a, in WallSpot b, float alongA, float alongB, bool dugout)
    {
        bool covered = a.Upper > 2, bank = looks.banks && IsFence(a, b);
        if (!dugout) Band(a, b, ParkOutline.LowerStart, 0, a.Wall + 0.3f, b.Wall + 0.3f, bank ? looks.lawn : concrete, a.Wall, b.Wall);
        Slope(a, b, alongA, alongB, ParkOutline.LowerStart, a.Wall + 0.3f, b.Wall + 0.3f, a.Lower, b.Lower, ParkOutline.LowerRise, covered, dugout ? BenchDepth / ParkOutline.RowDepth : 0, bank);
        if (a.Upper > 1 && b.Upper > 1) return;
        if (bank)
        {
            // The back of the slope falls away softly.
            mesh.Quad(a.Behind(a.LowerBack + 7, 0), a.Behind(a.LowerBack, a.LowerTop), b.Behind(b.LowerBack, b.LowerTop), b.Behind(b.LowerBack + 7, 0), SolidMesh.Tint(looks.lawn, Surfacing.Grass));
            return;
        }
        Band(a, b, a.LowerBack, b.LowerBack - a.LowerBack, a.LowerTop + 1.1f, b.LowerTop + 1.1f, looks.trim, a.LowerTop, b.LowerTop);
        mesh.Quad(b.Behind(b.LowerBack + 0.2f, 0), b.Behind(b.LowerBack + 0.2f, b.LowerTop + 1.1f), a.Behind(a.LowerBack + 0.2f, a.LowerTop + 1.1f), a.Behind(a.LowerBack + 0.2f, 0), SolidMesh.Tint(looks.trim));
    }

    /// <summary>Adds an upper deck: a walkway in its shade, the illuminated ribbon on its front, and a roof on posts.</summary>
    void Upper(in WallSpot a, in WallSpot b, float alongA, float alongB, float u0, float u1, int number)
    {
        const float front = ParkOutline.UpperStart - 0.3f, floor = ParkOutline.UpperFloor;
        Slope(a, b, alongA, alongB, ParkOutline.UpperStart, floor + 1.2f, floor + 1.2f, a.Upper, b.Upper, ParkOutline.UpperRise, true, 0, false);
        // If the lower deck has few rows, the wall behind them is high. In plain grey, it would look like the sky.
        Band(a, b, a.LowerBack, b.LowerBack - a.LowerBack, floor, floor, looks.trim, a.LowerTop, b.LowerTop);
        Flat(a, b, front, MathF.Max(a.LowerBack - front, 0.5f), floor, floor, shade, below: true);
        mesh.Quad(a.Behind(front, floor), a.Behind(front, floor + 1.3f), b.Behind(front, floor + 1.3f), b.Behind(front, floor),
            SolidMesh.Tint(Colour.White, Surfacing.Lamp), new Vector2(u0, Signs.Ribbon.Bottom), new Vector2(u1, Signs.Ribbon.Top));

        float topA = a.UpperTop + RoofHeight, topB = b.UpperTop + RoofHeight, more = b.UpperBack - a.UpperBack;
        Band(a, b, a.UpperBack, more, topA, topB, shade, a.UpperTop, b.UpperTop);
        // The outer wall of the stand.
        mesh.Quad(b.Behind(b.UpperBack + 0.3f, 0), b.Behind(b.UpperBack + 0.3f, topB), a.Behind(a.UpperBack + 0.3f, topA), a.Behind(a.UpperBack + 0.3f, 0), SolidMesh.Tint(looks.trim));
        Roof(a, b, topA, topB, below: true, shade);
        Roof(a, b, topA + 0.5f, topB + 0.5f, below: false, looks.roof);
        Band(a, b, a.UpperBack - RoofReach, more, topA + 0.6f, topB + 0.6f, looks.roof, topA - 0.1f, topB - 0.1f);
        if (looks.lightRing) Band(a, b, a.UpperBack - RoofReach - 0.05f, more, topA + 0.35f, topB + 0.35f, Colour.Parse("#FFD9A0"), topA, topB, Surfacing.Lamp);
        if (number % 2 != 0) return;
        var foot = a.Behind(a.UpperBack - 7.4f, a.UpperTop - 7.4f / ParkOutline.RowDepth * ParkOutline.UpperRise);
        mesh.Box(foot, new Vector3(0.35f, topA - foot.Y, 0.35f), SolidMesh.Tint(steel));
    }

    void Roof(in WallSpot a, in WallSpot b, float heightA, float heightB, bool below, Colour colour)
    {
        Vector3 p = a.Behind(a.UpperBack - RoofReach, heightA), q = a.Behind(a.UpperBack, heightA), r = b.Behind(b.UpperBack, heightB), s = b.Behind(b.UpperBack - RoofReach, heightB);
        if (below) mesh.Quad(s, r, q, p, SolidMesh.Tint(colour));
        else mesh.Quad(p, q, r, s, SolidMesh.Tint(colour));
    }

    /// <summary>Adds a dugout: a bench in the shade behind a rail, with the club's cloth on the wall above it.</summary>
    void Dugout(in WallSpot a, in WallSpot b, float u0, float u1)
    {
        Band(a, b, 0, 0, 0.5f, 0.5f, looks.wall);
        Flat(a, b, 0, 0.12f, 0.5f, 0.5f, concrete);
        Band(a, b, -0.02f, 0, 1.02f, 1.02f, looks.edge, 0.96f, 0.96f);
        Flat(a, b, 0.12f, BenchDepth, 0.02f, 0.02f, shade);
        Band(a, b, BenchDepth - 0.8f, 0, 0.5f, 0.5f, Colour.Parse("#8A5A34"), 0.1f, 0.1f);
        Flat(a, b, BenchDepth - 0.8f, 0.5f, 0.5f, 0.5f, Colour.Parse("#A87444"));
        Band(a, b, BenchDepth, 0, BenchHeight, BenchHeight, black);
        Flat(a, b, -0.3f, BenchDepth + 0.4f, BenchHeight, BenchHeight, black, below: true);
        // The roof is in full sunlight, and has a painted strip for the cameras above.
        const float top = BenchHeight + 0.25f;
        Flat(a, b, -0.3f, BenchDepth + 0.4f, top, top, looks.trim * new Colour(0.6f, 0.6f, 0.6f));
        mesh.Quad(a.Behind(SignFrom, top + 0.02f), a.Behind(SignTo, top + 0.02f), b.Behind(SignTo, top + 0.02f), b.Behind(SignFrom, top + 0.02f), SolidMesh.Tint(inShade),
            new Vector2(u0, Signs.Panels.Bottom), new Vector2(u1, Signs.Panels.Top));
        Band(a, b, -0.3f, 0, BenchHeight + 0.25f, BenchHeight + 0.25f, looks.trim, BenchHeight, BenchHeight);

        const float length = ParkDugout.To - ParkDugout.From;
        float from = (a.At.Y - ParkDugout.From) / length, to = (b.At.Y - ParkDugout.From) / length;
        Cloths[a.At.X > 0 ? 0 : 1].Quad(a.Behind(BenchDepth - 0.05f, 0.7f), a.Behind(BenchDepth - 0.05f, BenchHeight - 0.1f), b.Behind(BenchDepth - 0.05f, BenchHeight - 0.1f), b.Behind(BenchDepth - 0.05f, 0.7f),
            SolidMesh.Tint(inShade), new Vector2(from, 0.94f), new Vector2(to, 0));
        var end = IsDugoutEnd(a) ? a : IsDugoutEnd(b) ? b : default;
        if (end.Out == default) return;
        // The side walls are visible from both sides.
        Vector3 p = end.Behind(-0.2f, 0), q = end.Behind(-0.2f, BenchHeight), r = end.Behind(BenchDepth, BenchHeight), s = end.Behind(BenchDepth, 0);
        mesh.Quad(p, q, r, s, SolidMesh.Tint(looks.wall));
        mesh.Quad(s, r, q, p, SolidMesh.Tint(looks.wall));
    }

    bool IsDugoutEnd(in WallSpot spot)
    {
        for (int i = 1; i + 1 < spots.Count; i++)
            if (spots[i] == spot) return IsDugout(spots[i - 1], spots[i]) != IsDugout(spots[i], spots[i + 1]);
        return false;
    }

    /// <summary>Adds rows of seats. Under a deck or a roof, they are divided in two, because the back rows are in the shade.</summary>
    void Slope(in WallSpot a, in WallSpot b, float alongA, float alongB, float start, float heightA, float heightB, float rowsA, float rowsB, float rise, bool covered, float firstRow, bool bank)
    {
        ReadOnlySpan<float> cuts = covered ? [0, 0.45f, 1] : [0, 1];
        for (int k = 0; k + 1 < cuts.Length; k++)
        {
            int first = seats.Count;
            Add(a, alongA, heightA, rowsA, cuts[k]);
            Add(a, alongA, heightA, rowsA, cuts[k + 1]);
            Add(b, alongB, heightB, rowsB, cuts[k + 1]);
            Add(b, alongB, heightB, rowsB, cuts[k]);
            foreach (int n in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2]) indices.Add((ushort)(first + n));
        }

        void Add(in WallSpot spot, float along, float height, float rows, float part)
        {
            float row = MathF.Max(rows * part, MathF.Min(firstRow, rows));
            seats.Add(new Seat(spot.Behind(start + row * ParkOutline.RowDepth, height + row * rise), new Vector2(along / SeatWidth, row), covered && part == 1 ? 0.35f : 1, bank ? 1 : 0));
        }
    }

    /// <summary>Adds an upright strip that faces the field. Seen from there, b is to the right of a.</summary>
    void Band(in WallSpot a, in WallSpot b, float outwards, float more, float topA, float topB, Colour colour, float footA = 0, float footB = 0, Surfacing surface = Surfacing.Plain) =>
        mesh.Quad(a.Behind(outwards, footA), a.Behind(outwards, topA), b.Behind(outwards + more, topB), b.Behind(outwards + more, footB), SolidMesh.Tint(colour, surface));

    void Flat(in WallSpot a, in WallSpot b, float from, float depth, float heightA, float heightB, Colour colour, bool below = false)
    {
        Vector3 p = a.Behind(from, heightA), q = a.Behind(from + depth, heightA), r = b.Behind(from + depth, heightB), s = b.Behind(from, heightB);
        if (below) mesh.Quad(s, r, q, p, SolidMesh.Tint(colour));
        else mesh.Quad(p, q, r, s, SolidMesh.Tint(colour));
    }
}
