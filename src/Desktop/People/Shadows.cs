using System.Numerics;
using Ballclub.Desktop.Space;
using Raylib_cs;

namespace Ballclub.Desktop.People;

/// <summary>
/// Each person near the camera gets his own small shadow map, seen from the light. It shades his clothes, and its outline is
/// drawn on the ground as a dark area. So the cost depends on the size of people on the screen and not on that of the field, and
/// shadows are equally sharp everywhere.
/// </summary>
sealed class Shadows
{
    const int Side = 2048;
    /// <summary>The size of the area around a person's middle, in metres.</summary>
    public const float Half = 1.6f;

    readonly uint buffer;
    readonly GpuProgram cast, lay;
    readonly GpuMesh patch;

    public uint Depth { get; }

    /// <summary>The size of the soft spot for people without a shadow map, and of that for things on the ground.</summary>
    static readonly Vector4 spot = new(-0.28f, -0.87f, 0.28f, 0.87f), looseSpot = new(-0.16f, -0.12f, 0.16f, 0.12f);

    /// <summary>
    /// The parts of the texture, the first for the nearest person: position and size, from 0 to 1. The first has 1024 pixels, the
    /// next four have 512, the others 256.
    /// </summary>
    public static readonly Vector4[] Tiles =
    [
        new(0, 0, 0.5f, 0.5f), new(0.5f, 0, 0.25f, 0.25f), new(0.75f, 0, 0.25f, 0.25f), new(0.5f, 0.25f, 0.25f, 0.25f), new(0.75f, 0.25f, 0.25f, 0.25f),
        .. from y in Enumerable.Range(4, 4) from x in Enumerable.Range(0, 8) select new Vector4(x / 8f, y / 8f, 0.125f, 0.125f),
    ];

    public Shadows(int bones)
    {
        cast = new GpuProgram("cast", $"#define BONES {bones}");
        lay = new GpuProgram("lay");
        buffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(buffer);
        Depth = Rlgl.LoadTextureDepth(Side, Side, false);
        // Filtering the depth gives smooth edges.
        const int minFilter = 0x2801, magFilter = 0x2800, linear = 0x2601;
        Rlgl.TextureParameters(Depth, minFilter, linear);
        Rlgl.TextureParameters(Depth, magFilter, linear);
        Rlgl.FramebufferAttach(buffer, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(buffer)) throw new InvalidOperationException("this graphics card can't keep a shadow picture");
        Rlgl.DisableFramebuffer();
        patch = Grid(8);
    }

    /// <summary>Fine enough to follow the slope of the mound.</summary>
    static GpuMesh Grid(int n)
    {
        var corners = new Vector2[(n + 1) * (n + 1)];
        var indices = new List<ushort>();
        for (int y = 0; y <= n; y++)
            for (int x = 0; x <= n; x++)
            {
                corners[y * (n + 1) + x] = new Vector2(x, y) * 2 / n - Vector2.One;
                if (x == n || y == n) continue;
                int a = y * (n + 1) + x;
                foreach (int i in (ReadOnlySpan<int>)[a, a + 1, a + n + 2, a, a + n + 2, a + n + 1]) indices.Add((ushort)i);
            }
        return GpuMesh.Of<Vector2>(corners, indices.ToArray(), new VertexValue(2, ValueKind.Float, 0));
    }

    public static View From(Vector3 middle, Vector3 sunWay) => new(middle, -sunWay, Half, 4);

    /// <summary>
    /// Draws the shadow maps. If there is a second light, as in a floodlit ballpark, each person needs another part of the texture.
    /// </summary>
    public void Draw(ReadOnlySpan<Person> people, in Frame frame)
    {
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.Viewport(0, 0, Side, Side);
        Rlgl.ClearScreenBuffers();
        cast.Use();
        foreach (var person in people)
        {
            cast.Set("bones", person.Rows);
            for (int sun = 0; sun < frame.Light.Suns; sun++)
            {
                if (person.Tile(sun) is not { } tile) continue;
                var t = tile * Side;
                Rlgl.Viewport((int)t.X, (int)t.Y, (int)t.Z, (int)t.W);
                cast.Set("view", From(person.Middle, frame.Light.Way(sun)).Clip);
                person.DrawShadow();
            }
        }
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Draws the shadows on the ground. People without a shadow map get a soft spot.</summary>
    public void Lay(ReadOnlySpan<Person> people, in Frame frame)
    {
        frame.Use(lay);
        var shade = frame.Light.shade;
        lay.Set("shade", new Vector3(shade.R, shade.G, shade.B));
        lay.Texture("shadows", 0, Depth);
        Rlgl.DisableBackfaceCulling();
        for (int sun = 0; sun < frame.Light.Suns; sun++)
        {
            var way = frame.Light.Way(sun);
            lay.Set("sunWay", way);
            foreach (var person in people)
            {
                var light = From(person.Middle, way);
                lay.Set("middle", light.Eye);
                lay.Set("right", light.Right * Half);
                lay.Set("up", light.Up * Half);
                lay.Set("tile", person.Tile(sun) ?? default);
                // PERF: most of the shadow map is empty, and each of its pixels on the ground needs nine texture reads. Drawing
                // only the used part takes 6 ms instead of 15.
                lay.Set("part", person.Tile(sun) != null ? person.Extent(light.Right, light.Up) / Half : person.IsLoose ? looseSpot : spot);
                lay.Set("strength", (sun == 0 ? frame.Light.shadow : frame.Light.secondShadow) * person.Sunlit);
                patch.Draw();
            }
        }
        Rlgl.EnableBackfaceCulling();
    }
}
