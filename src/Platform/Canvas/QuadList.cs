using System.Numerics;
using System.Runtime.InteropServices;

namespace Ballclub.Platform.Canvas;

/// <summary>A vertex as the graphics card reads it. A tone of 1 is completely grey; below 0 the colour gets lighter.</summary>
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

    /// <summary>The area that lies in both. Its corners are as round as those of the inner one.</summary>
    public Clip And(Clip inner) =>
        new(Math.Max(Left, inner.Left), Math.Max(Bottom, inner.Bottom), Math.Min(Right, inner.Right), Math.Min(Top, inner.Top), inner.Radius);
}

/// <summary>Quads that are drawn in one go. The surface is a <see cref="Assets.Texture"/>, a <see cref="GlyphPage"/>, a camera view, or null for plain colour.</summary>
public struct Batch
{
    /// <summary>Vertices have 16-bit indices, so a layer with more quads is drawn in pages. No batch spans two pages.</summary>
    public const int PageQuads = 16383;

    public object? Surface;
    public Material? Material;
    public Clip Clip;
    /// <summary>In quads, counted over the whole layer; each quad has four vertices.</summary>
    public int First, Count;
}

/// <summary>
/// The quads of a layer in drawing order. Those with the same surface are grouped, unless something between them overlaps.
/// </summary>
sealed class QuadList
{
    /// <summary>Consecutive quads with the same surface.</summary>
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

    public ReadOnlySpan<Vertex> Vertices => sorted.AsSpan(0, quads * 4);
    public ReadOnlySpan<Batch> Batches => batches.AsSpan(0, batchCount);

    public void Clear() => quads = runCount = batchCount = 0;

    public Span<Vertex> Next(object? surface, Material? material, in Clip clip, Vector2 low, Vector2 high)
    {
        if (runCount == 0 || !runs[runCount - 1].Takes(surface, material, clip))
        {
            if (runCount == runs.Length) Array.Resize(ref runs, runCount * 2);
            runs[runCount++] = new Run { Batch = new Batch { Surface = surface, Material = material, Clip = clip, First = quads }, Low = low, High = high };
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
    public void Sort()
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
                // This run overlaps a group with another surface and must stay above it, so it can't move to an earlier group.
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
                end = Math.Min(at, (first / Batch.PageQuads + 1) * Batch.PageQuads);
                if (batchCount == batches.Length) Array.Resize(ref batches, batchCount * 2);
                batches[batchCount++] = groups[g].Batch with { First = first, Count = end - first };
            }
        }
    }
}
