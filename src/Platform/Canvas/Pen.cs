using System.Numerics;
using System.Runtime.InteropServices;

namespace Ballclub.Platform.Canvas;

/// <summary>A corner as the graphics card reads it. Tone 1 is all grey, below 0 it is lighter.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, Tone, U, V;
    public uint Colour;
}

/// <summary>An upright area in pixels, with round corners when <see cref="Radius"/> is above 0. Nothing outside is seen.</summary>
public readonly record struct Clip(float Left, float Bottom, float Right, float Top, float Radius = 0)
{
    public static readonly Clip None = new(float.MinValue, float.MinValue, float.MaxValue, float.MaxValue);
    public bool IsEmpty => Right <= Left || Top <= Bottom;
    public bool Contains(Vector2 p) => p.X >= Left && p.X < Right && p.Y >= Bottom && p.Y < Top;

    /// <summary>What lies in both. Round corners are those of the inner one.</summary>
    public Clip And(Clip inner) =>
        new(Math.Max(Left, inner.Left), Math.Max(Bottom, inner.Bottom), Math.Min(Right, inner.Right), Math.Min(Top, inner.Top), inner.Radius);
}

/// <summary>Quads that are drawn in one go. The surface is a <see cref="Assets.Texture"/>, a <see cref="GlyphPage"/>, a <see cref="View"/>, or null for plain colour.</summary>
public struct Batch
{
    public object? Surface;
    public Material? Material;
    public Clip Clip;
    /// <summary>Quads from the start of the page; each has four corners.</summary>
    public int First, Count;
}

/// <summary>
/// Collects the quads of a layer in drawing order, then brings those of one surface together where nothing lies between. Elements draw in their own units; the pen knows where they stand, what
/// hides them and how see-through they are.
/// </summary>
public sealed class Pen
{
    /// <summary>Corners are counted in 16 bits, so a layer with more quads is drawn in pages.</summary>
    public const int PageQuads = 16383;

    /// <summary>What an object hands down to those below it.</summary>
    internal struct Reach
    {
        public float Alpha, Zoom;
        public Vector2 Shift;
        public Clip Clip;
        /// <summary>Colour of texts on a control that can't be used.</summary>
        public Colour? Ink;
    }

    /// <summary>Quads as they came, of one surface.</summary>
    struct Run
    {
        public Batch Batch;
        public Vector2 Low, High;
        public int Next;

        public readonly bool Takes(object? surface, Material? material, in Clip clip) => Batch.Surface == surface && Batch.Material == material && Batch.Clip == clip;
    }

    Vertex[] vertices = new Vertex[1024], sorted = new Vertex[1024];
    Run[] runs = new Run[32], groups = new Run[16];
    Batch[] batches = new Batch[16];
    int quads, runCount, batchCount;
    Vector2 origin, right, up, copy;
    bool upright, flat;
    uint colour;
    Effect? ramp;
    Vector2 rampLow, rampHigh;
    Colour plain;
    World.SceneObject? space;
    float tone;
    internal Reach Now;
    internal Material? Material;

    public ReadOnlySpan<Vertex> Vertices => sorted.AsSpan(0, quads * 4);
    public ReadOnlySpan<Batch> Batches => batches.AsSpan(0, batchCount);

    /// <summary>Pixels for a unit of the present element.</summary>
    public float Scale { get; private set; }

    /// <summary>Units by which a text's letters are thickened now: an outline is being drawn.</summary>
    public float Spread { get; private set; }

    /// <param name="inside">A layer in the park is drawn in its own units, so that it can stand anywhere.</param>
    internal void Begin(World.SceneObject? inside, float zoom)
    {
        quads = runCount = batchCount = 0;
        IsMoving = false;
        space = inside;
        Now = new Reach { Alpha = 1, Zoom = zoom, Clip = Clip.None };
    }

    /// <summary>Draws in the units of this object from now on.</summary>
    internal void Stand(World.SceneObject o)
    {
        var (position, rotation, scale) = (o.Position, o.Rotation, o.Scale);
        if (space != null) (position, rotation, scale) = (space.ToLocal(position), Quaternion.Inverse(space.Rotation) * rotation, scale / space.Scale);
        origin = new Vector2(position.X, position.Y) * Now.Zoom + Now.Shift;
        upright = rotation.X == 0 && rotation.Y == 0 && rotation.Z == 0;
        if (upright)
        {
            right = new Vector2(scale.X * Now.Zoom, 0);
            up = new Vector2(0, scale.Y * Now.Zoom);
            Scale = Math.Abs(up.Y);
        }
        else
        {
            var (r, u) = (Vector3.Transform(new(scale.X, 0, 0), rotation), Vector3.Transform(new(0, scale.Y, 0), rotation));
            right = new Vector2(r.X, r.Y) * Now.Zoom;
            up = new Vector2(u.X, u.Y) * Now.Zoom;
            Scale = up.Length();
        }
    }

    /// <summary>A point of the present element in pixels.</summary>
    public Vector2 ToPixels(Vector2 p) => origin + right * p.X + up * p.Y;

    /// <summary>Nothing turns or mirrors the element, so its edges may be moved onto whole pixels.</summary>
    public bool IsUpright => upright && right.X > 0 && up.Y > 0;

    /// <summary>The element neither grows nor shrinks: crisp edges matter more than smooth motion.</summary>
    public bool IsStill { get; private set; }

    /// <summary>Something was drawn in motion. When it has come to rest, it must be drawn once more.</summary>
    internal bool IsMoving { get; private set; }

    /// <summary>Compares the element's scale with that of its last picture.</summary>
    internal void Compare(ref float drawnScale)
    {
        bool same = drawnScale == 0 || Math.Abs(drawnScale - Scale) <= 1e-4f * Scale;
        drawnScale = Scale;
        IsStill = same && IsUpright;
        IsMoving |= !same;
    }

    internal void Use(Colour wanted, float tone, Vector2 copy = default, float spread = 0, bool flat = false)
    {
        this.tone = tone;
        this.flat = flat;
        this.copy = right * copy.X + up * copy.Y;
        Spread = spread;
        ramp = null;
        Tint(wanted);
    }

    internal void Ramp(Effect? effect, Vector2 low, Vector2 high) => (ramp, rampLow, rampHigh) = (effect, low, high);

    /// <summary>Colours run over this area of the element, such as a line of text.</summary>
    internal void RampOver(Vector2 low, Vector2 high) => (rampLow, rampHigh) = (low, high);

    void Tint(Colour wanted)
    {
        plain = wanted with { A = wanted.A * Now.Alpha };
        colour = plain.Bytes;
    }

    /// <summary>The tint of a part of a text. Shadows and outlines have none.</summary>
    public void TintPart(Colour wanted)
    {
        if (!flat) Tint(wanted);
    }

    uint ColourAt(Vector2 p) => ramp == null ? colour : (plain * ramp.At(p, rampLow, rampHigh)).Bytes;

    /// <summary>An upright area in the element's units, with the part of the surface from (u0, v0) at the upper left to (u1, v1).</summary>
    public void Quad(object? surface, Vector2 low, Vector2 high, float u0, float v0, float u1, float v1)
    {
        if (IsStill)
        {
            var (a, b) = (Snap(ToPixels(low) + copy), Snap(ToPixels(high) + copy));
            PixelQuad(surface, a, b, u0, v0, u1, v1, low, high);
        }
        else Quad(surface, low, new(low.X, high.Y), high, new(high.X, low.Y), new(u0, v1), new(u0, v0), new(u1, v0), new(u1, v1));
    }

    /// <summary>Any four corners, in the element's units.</summary>
    public void Quad(object? surface, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 ta, Vector2 tb, Vector2 tc, Vector2 td)
    {
        var (pa, pb, pc, pd) = (ToPixels(a) + copy, ToPixels(b) + copy, ToPixels(c) + copy, ToPixels(d) + copy);
        var (least, most) = (Vector2.Min(Vector2.Min(pa, pb), Vector2.Min(pc, pd)), Vector2.Max(Vector2.Max(pa, pb), Vector2.Max(pc, pd)));
        if (IsHidden(least, most)) return;
        var to = Next(surface, least, most);
        Put(ref to[0], pa, ta, ColourAt(a));
        Put(ref to[1], pb, tb, ColourAt(b));
        Put(ref to[2], pc, tc, ColourAt(c));
        Put(ref to[3], pd, td, ColourAt(d));
    }

    /// <summary>An area in pixels; low and high say where it lies in the element, for colours that run across it.</summary>
    public void PixelQuad(object? surface, Vector2 a, Vector2 b, float u0, float v0, float u1, float v1, Vector2 low, Vector2 high)
    {
        if (IsHidden(a, b)) return;
        var to = Next(surface, a, b);
        Put(ref to[0], a, new(u0, v1), ColourAt(low));
        Put(ref to[1], new(a.X, b.Y), new(u0, v0), ColourAt(new(low.X, high.Y)));
        Put(ref to[2], b, new(u1, v0), ColourAt(high));
        Put(ref to[3], new(b.X, a.Y), new(u1, v1), ColourAt(new(high.X, low.Y)));
    }

    /// <summary>Where the present copy (a shadow, for one) lies, in pixels.</summary>
    public Vector2 CopyShift => copy;

    public static Vector2 Snap(Vector2 p) => new(MathF.Round(p.X), MathF.Round(p.Y));

    bool IsHidden(Vector2 a, Vector2 b)
    {
        ref readonly var clip = ref Now.Clip;
        return b.X <= clip.Left || a.X >= clip.Right || b.Y <= clip.Bottom || a.Y >= clip.Top;
    }

    void Put(ref Vertex to, Vector2 at, Vector2 uv, uint colour) =>
        to = new Vertex { X = at.X, Y = at.Y, Tone = tone, U = uv.X, V = uv.Y, Colour = colour };

    Span<Vertex> Next(object? surface, Vector2 low, Vector2 high)
    {
        if (runCount == 0 || !runs[runCount - 1].Takes(surface, Material, Now.Clip))
        {
            if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
            runs[runCount++] = new Run { Batch = new Batch { Surface = surface, Material = Material, Clip = Now.Clip, First = quads }, Low = low, High = high };
        }
        ref var run = ref runs[runCount - 1];
        run.Batch.Count++;
        run.Low = Vector2.Min(run.Low, low);
        run.High = Vector2.Max(run.High, high);
        if (quads * 4 == vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        return vertices.AsSpan(quads++ * 4, 4);
    }

    // PERF: rows of a list change between picture and text all the time. Drawn as they come, 200 rows are 400 calls;
    // sorted, they are two, which halves the time of a frame. The sorting itself takes a tenth of what it saves.
    internal void Finish()
    {
        int groupCount = 0;
        for (int i = 0; i < runCount; i++)
        {
            ref var run = ref runs[i];
            run.Next = -1;
            int into = -1;
            for (int g = groupCount - 1; g >= 0; g--)
            {
                ref var group = ref groups[g];
                if (group.Takes(run.Batch.Surface, run.Batch.Material, run.Batch.Clip))
                {
                    into = g;
                    break;
                }
                // What lies on another surface must stay above it.
                if (run.Low.X < group.High.X && run.High.X > group.Low.X && run.Low.Y < group.High.Y && run.High.Y > group.Low.Y) break;
            }
            if (into < 0)
            {
                if (groupCount == groups.Length) Array.Resize(ref groups, groupCount * 2);
                // A group keeps its first run in First and its last one in Next.
                groups[groupCount++] = run with { Batch = run.Batch with { First = i }, Next = i };
                continue;
            }
            ref var found = ref groups[into];
            runs[found.Next].Next = i;
            found.Next = i;
            found.Low = Vector2.Min(found.Low, run.Low);
            found.High = Vector2.Max(found.High, run.High);
        }

        if (sorted.Length < vertices.Length) sorted = new Vertex[vertices.Length];
        int at = 0;
        for (int g = 0; g < groupCount; g++)
        {
            int first = at;
            for (int i = groups[g].Batch.First; i >= 0; i = runs[i].Next)
            {
                var batch = runs[i].Batch;
                vertices.AsSpan(batch.First * 4, batch.Count * 4).CopyTo(sorted.AsSpan(at * 4));
                at += batch.Count;
            }
            for (int end; first < at; first = end)
            {
                end = Math.Min(at, (first / PageQuads + 1) * PageQuads);
                if (batchCount == batches.Length) Array.Resize(ref batches, batchCount * 2);
                batches[batchCount++] = groups[g].Batch with { First = first, Count = end - first };
            }
        }
    }
}
