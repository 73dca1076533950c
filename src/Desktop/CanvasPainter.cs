using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Raylib_cs;
using Material = Ballclub.Platform.Canvas.Material;
using Texture = Ballclub.Platform.Assets.Texture;
using View = Ballclub.Desktop.Space.View;

namespace Ballclub.Desktop;

/// <summary>
/// Draws the screens. The vertices of each layer stay on the graphics card until the layer changes, so a screen without
/// changes only costs its draw calls.
/// </summary>
public sealed unsafe class CanvasPainter(GameWorld world) : IPainter
{
    /// <summary>The vertices of a layer on the graphics card, in pages that are small enough for 16-bit indices.</summary>
    sealed class LayerCopy
    {
        public readonly List<(uint Array, uint Buffer, int Quads)> Pages = [];
        /// <summary>A weak reference, as the scoreboard would otherwise keep the last match in memory until the next one.</summary>
        public required WeakReference<CanvasLayer> Layer { get; init; }
    }

    /// <summary>
    /// The textures of the glyph pages, shared by all painters, as the changed rows of a page can only be read once. A texture is
    /// deleted with its page: when all pages are full, new ones are created.
    /// </summary>
    static readonly ConditionalWeakTable<GlyphPage, CardCopy> glyphs = [];
    readonly List<LayerCopy> copies = [];
    readonly Dictionary<(string? Material, bool Round), GpuProgram> programs = [];
    /// <summary>The materials in the last picture. As long as none of them changes, the picture needn't be drawn again.</summary>
    readonly List<(Material Material, int Changes)> materials = [];
    int layers = -1;
    uint order;

    public bool IsStill
    {
        get
        {
            var canvases = Canvases.Of(world);
            if (canvases.Changes != layers) return false;
            foreach (var layer in canvases.Layers)
                if (!layer.InWorld && layer.IsNew) return false;
            foreach (var (material, changes) in materials)
                if (material.Changes != changes) return false;
            return true;
        }
    }

    public void Paint(in Picture picture)
    {
        layers = Canvases.Of(world).Changes;
        materials.Clear();
        if (order == 0) Prepare();
        DropUnused();
        Textures.LoadAhead();

        var rows = new View.Rows(new(2f / picture.Width, 0, 0, -1), new(0, 2f / picture.Height, 0, -1), default, Vector4.UnitW);
        foreach (var layer in Canvases.Of(world).Layers)
            if (!layer.InWorld)
                // If the card refuses something in one layer, the boxes above it are still drawn.
                try { Paint(layer, rows, picture); }
                catch (Exception e) { world.Report(layer, e); }
        Rlgl.DisableScissorTest();
        Leave();
    }

    /// <summary>Draws a layer that stands in the ballpark. The depth test stays as it is.</summary>
    internal void PaintInWorld(CanvasLayer layer, in View view)
    {
        if (order == 0) Prepare();
        DropUnused();
        // The camera's matrix expects positions in the ballpark, but the vertices are positions on the layer.
        var place = Matrix4x4.CreateScale(1 / CanvasLayer.WorldDetail) * layer.Object.ToWorldMatrix;
        Vector4 Row(Vector4 r) => new(
            Vector4.Dot(r, new(place.M11, place.M12, place.M13, 0)), Vector4.Dot(r, new(place.M21, place.M22, place.M23, 0)),
            Vector4.Dot(r, new(place.M31, place.M32, place.M33, 0)), Vector4.Dot(r, new(place.M41, place.M42, place.M43, 1)));
        Paint(layer, new View.Rows(Row(view.Clip.X), Row(view.Clip.Y), Row(view.Clip.Z), Row(view.Clip.W)), null);
        Leave();
    }

    void Paint(CanvasLayer layer, in View.Rows rows, in Picture? picture)
    {
        var pen = layer.Draw(out bool isNew);
        var copy = CopyOf(layer);
        if (isNew) Fill(copy, pen.Vertices);
        if (pen.Batches.Length == 0) return;

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        GpuProgram? program = null;
        int page = -1;
        foreach (ref readonly var batch in pen.Batches)
        {
            // A camera view learns its size from this first frame, and has a picture from the next one on. Until then it would be black.
            if (batch.Surface is CameraView { Handle: 0 }) continue;
            // In the ballpark, only round clipping is done in the shader.
            bool round = batch.Clip.Radius > 0 || picture == null && batch.Clip != Clip.None;
            var wanted = ProgramFor(batch.Material, round);
            if (program != wanted)
            {
                program = wanted;
                program.Use();
                program.Set("view", rows);
            }
            if (round)
            {
                program.Set("clip", new Vector4(batch.Clip.Left, batch.Clip.Bottom, batch.Clip.Right, batch.Clip.Top));
                program.Set("radius", batch.Clip.Radius);
            }
            if (batch.Material is { } material)
            {
                Apply(material, program);
                if (picture != null) materials.Add((material, material.Changes));
            }
            if (picture is { } area) Cut(batch.Clip, area);
            if (page != batch.First / Batch.PageQuads) Rlgl.EnableVertexArray(copy.Pages[page = batch.First / Batch.PageQuads].Array);
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(IdOf(batch.Surface));
            Rlgl.DrawVertexArrayElements(batch.First % Batch.PageQuads * 6, batch.Count * 6, null);
        }
    }

    GpuProgram ProgramFor(Material? material, bool round)
    {
        if (programs.TryGetValue((material?.File, round), out var known)) return known;
        var look = material == null ? "" : $"#define MATERIAL\n{GpuProgram.Text($"screen_{material.File}.glsl")}";
        return programs[(material?.File, round)] = new GpuProgram("screen", round ? "#define ROUND" : "", look);
    }

    static void Apply(Material material, GpuProgram program)
    {
        int slot = 1;
        foreach (var (name, texture) in material.Textures) program.Texture(name, slot++, Textures.Of(texture));
        foreach (var (name, value) in material.Values) program.Set(name, value);
    }

    static void Leave()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    static void Cut(in Clip clip, in Picture picture)
    {
        if (clip == Clip.None)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        int left = (int)MathF.Round(Math.Clamp(clip.Left, 0, picture.Width)), right = (int)MathF.Round(Math.Clamp(clip.Right, 0, picture.Width));
        int bottom = (int)MathF.Round(Math.Clamp(clip.Bottom, 0, picture.Height)), top = (int)MathF.Round(Math.Clamp(clip.Top, 0, picture.Height));
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(picture.X + left, picture.Y + bottom, Math.Max(right - left, 0), Math.Max(top - bottom, 0));
    }

    uint IdOf(object? surface) => surface switch
    {
        Texture texture => Textures.Of(texture),
        GlyphPage page => Upload(page),
        CameraView view => view.Handle,
        _ => Rlgl.GetTextureIdDefault(),
    };

    uint Upload(GlyphPage page)
    {
        bool isKnown = glyphs.TryGetValue(page, out var copy);
        if (copy is not { IsThere: true })
        {
            Textures.DropUnused();
            copy = new CardCopy(Rlgl.LoadTexture(null, GlyphPage.Size, GlyphPage.Size, PixelFormat.UncompressedGrayAlpha, 1));
            glyphs.AddOrUpdate(page, copy);
            Textures.Smooth(copy.Id);
            if (isKnown) page.Return();
        }
        if (page.ChangedFrom >= page.ChangedTo) return copy.Id;
        int from = page.ChangedFrom * GlyphPage.Size, count = page.ChangedTo * GlyphPage.Size - from;
        // A glyph is white, and both brightness and opacity are its coverage.
        var pixels = ArrayPool<ushort>.Shared.Rent(count);
        for (int i = 0; i < count; i++) pixels[i] = (ushort)(page.Pixels[from + i] * 0x101);
        fixed (ushort* data = pixels)
            Rlgl.UpdateTexture(copy.Id, 0, page.ChangedFrom, GlyphPage.Size, page.ChangedTo - page.ChangedFrom, PixelFormat.UncompressedGrayAlpha, data);
        ArrayPool<ushort>.Shared.Return(pixels);
        page.Taken();
        return copy.Id;
    }

    // --- Buffers

    void Prepare()
    {
        var corners = new ushort[Batch.PageQuads * 6];
        for (int i = 0, v = 0; i < corners.Length; v += 4)
            foreach (int corner in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2]) corners[i++] = (ushort)(v + corner);
        fixed (ushort* data = corners) order = Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
    }

    LayerCopy CopyOf(CanvasLayer layer)
    {
        foreach (var known in copies)
            if (known.Layer.TryGetTarget(out var same) && same == layer) return known;
        var copy = new LayerCopy { Layer = new WeakReference<CanvasLayer>(layer) };
        copies.Add(copy);
        return copy;
    }

    void Fill(LayerCopy copy, ReadOnlySpan<Vertex> vertices)
    {
        const int PageVertices = Batch.PageQuads * 4;
        for (int page = 0; page * PageVertices < vertices.Length; page++)
        {
            var part = vertices[(page * PageVertices)..Math.Min((page + 1) * PageVertices, vertices.Length)];
            if (page == copy.Pages.Count) copy.Pages.Add(default);
            // Allocates half as much again, so that a growing list doesn't need a new buffer in every frame.
            if (copy.Pages[page].Quads * 4 < part.Length) Grow(copy, page, Math.Min(part.Length / 4 * 3 / 2 + 16, Batch.PageQuads));
            fixed (Vertex* data = part) Rlgl.UpdateVertexBuffer(copy.Pages[page].Buffer, data, part.Length * sizeof(Vertex), 0);
        }
    }

    void Grow(LayerCopy copy, int page, int quads)
    {
        Free(copy.Pages[page]);
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint buffer = Rlgl.LoadVertexBuffer(null, quads * 4 * sizeof(Vertex), true);
        Attribute(0, 3, Rlgl.FLOAT, false, 0);
        Attribute(1, 2, Rlgl.FLOAT, false, 12);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, 20);
        Rlgl.EnableVertexBufferElement(order);
        Rlgl.DisableVertexArray();
        copy.Pages[page] = (array, buffer, quads);

        static void Attribute(uint index, int parts, int type, bool toOne, int offset)
        {
            Rlgl.SetVertexAttribute(index, parts, type, toOne, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    void DropUnused()
    {
        for (int i = copies.Count - 1; i >= 0; i--)
        {
            if (copies[i].Layer.TryGetTarget(out var layer) && layer.IsAlive) continue;
            foreach (var page in copies[i].Pages) Free(page);
            copies.RemoveAt(i);
        }
    }

    static void Free((uint Array, uint Buffer, int) page)
    {
        if (page.Array == 0) return;
        Rlgl.UnloadVertexArray(page.Array);
        Rlgl.UnloadVertexBuffer(page.Buffer);
    }
}
