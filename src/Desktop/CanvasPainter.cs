using System.Numerics;
using System.Runtime.CompilerServices;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Raylib_cs;
using Texture = Ballclub.Platform.Assets.Texture;

namespace Ballclub.Desktop;

/// <summary>
/// Draws the screens. The corners of each layer stay on the graphics card until the layer changes, so a screen at rest
/// costs only its draw calls.
/// </summary>
public sealed unsafe class CanvasPainter(GameWorld world) : IPainter
{
    // PERF: without a graphics card each value between the corners costs time for each triangle, so there are few.
    const string Corners = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec4 vertexColor;
        out vec3 uv; out vec4 tint;
        uniform mat4 mvp;
        #ifdef ROUND
        out vec2 at;
        #endif
        void main()
        {
            uv = vec3(vertexTexCoord, vertexPosition.z);
            tint = vec4(vertexColor.rgb * vertexColor.a, vertexColor.a);
            gl_Position = mvp * vec4(vertexPosition.xy, 0.0, 1.0);
        #ifdef ROUND
            at = vertexPosition.xy;
        #endif
        }
        """;
    // The bias goes half a step towards the finer picture: a smaller sprite stays crisp.
    const string Points = """
        #version 330
        in vec3 uv; in vec4 tint;
        out vec4 result;
        uniform sampler2D texture0;
        #ifdef ROUND
        in vec2 at;
        uniform vec4 clip;
        uniform float radius;
        #endif
        void main()
        {
            vec4 c = texture(texture0, uv.xy, -0.5) * tint;
            c.rgb = uv.z >= 0.0 ? mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), uv.z) : c.rgb - (vec3(c.a) - c.rgb) * uv.z;
        #ifdef ROUND
            vec2 d = abs(at - (clip.xy + clip.zw) * 0.5) - (clip.zw - clip.xy) * 0.5 + radius;
            c *= clamp(0.5 + radius - length(max(d, 0.0)) - min(max(d.x, d.y), 0.0), 0.0, 1.0);
        #endif
            result = c;
        }
        """;

    /// <summary>A layer's corners on the card, in pages that 16 bits can count.</summary>
    sealed class Sheet
    {
        public readonly List<(uint Array, uint Buffer, int Quads)> Pages = [];
        public CanvasLayer Layer = null!;
    }

    sealed class GlyphCopy { public uint Id; }

    readonly ConditionalWeakTable<GlyphPage, GlyphCopy> glyphs = [];
    readonly List<Sheet> sheets = [];
    Shader plain, round;
    int plainMatrix, roundMatrix, clipAt, radiusAt;
    uint order;

    public void Paint(in Picture picture)
    {
        if (order == 0) Prepare();
        for (int i = sheets.Count - 1; i >= 0; i--)
            if (!sheets[i].Layer.IsAlive) Drop(i);

        var matrix = Matrix4x4.CreateOrthographicOffCenter(0, picture.Width, 0, picture.Height, -1, 1);
        foreach (var layer in Canvases.Of(world).Layers)
            if (!layer.InWorld) Paint(layer, matrix, picture);
        Rlgl.DisableScissorTest();
        Leave();
    }

    /// <summary>A layer that stands in the park. The matrix brings its units to the picture; depth is tested as before.</summary>
    public void PaintInWorld(CanvasLayer layer, in Matrix4x4 matrix)
    {
        if (order == 0) Prepare();
        Paint(layer, Matrix4x4.CreateScale(1 / CanvasLayer.WorldDetail) * matrix, null);
        Leave();
    }

    void Paint(CanvasLayer layer, in Matrix4x4 matrix, in Picture? picture)
    {
        var pen = layer.Draw(out bool isNew);
        var sheet = SheetOf(layer);
        if (isNew) Fill(sheet, pen.Vertices);
        if (pen.Batches.Length == 0) return;

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Shader? shader = null;
        int page = -1;
        foreach (ref readonly var batch in pen.Batches)
        {
            bool isRound = batch.Clip.Radius > 0;
            var wanted = isRound ? round : plain;
            if (shader?.Id != wanted.Id)
            {
                shader = wanted;
                Rlgl.EnableShader(wanted.Id);
                // Both sides keep a matrix by rows of four numbers, but count them the other way round.
                Rlgl.SetUniformMatrix(isRound ? roundMatrix : plainMatrix, Matrix4x4.Transpose(matrix));
            }
            if (isRound)
            {
                var (clip, radius) = (new Vector4(batch.Clip.Left, batch.Clip.Bottom, batch.Clip.Right, batch.Clip.Top), batch.Clip.Radius);
                Rlgl.SetUniform(clipAt, &clip, (int)ShaderUniformDataType.Vec4, 1);
                Rlgl.SetUniform(radiusAt, &radius, (int)ShaderUniformDataType.Float, 1);
            }
            if (picture is { } area) Cut(batch.Clip, area);
            if (page != batch.First / Pen.PageQuads) Rlgl.EnableVertexArray(sheet.Pages[page = batch.First / Pen.PageQuads].Array);
            Rlgl.ActiveTextureSlot(0);
            Rlgl.EnableTexture(IdOf(batch.Surface));
            Rlgl.DrawVertexArrayElements(batch.First % Pen.PageQuads * 6, batch.Count * 6, null);
        }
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
        View { Handle: > 0 } view => view.Handle,
        View => 0,
        _ => Rlgl.GetTextureIdDefault(),
    };

    uint Upload(GlyphPage page)
    {
        if (!glyphs.TryGetValue(page, out var copy))
        {
            copy = new GlyphCopy();
            glyphs.Add(page, copy);
            copy.Id = Rlgl.LoadTexture(null, GlyphPage.Size, GlyphPage.Size, PixelFormat.UncompressedGrayAlpha, 1);
            Textures.Smooth(copy.Id);
        }
        if (page.ChangedFrom >= page.ChangedTo) return copy.Id;
        int from = page.ChangedFrom * GlyphPage.Size, count = page.ChangedTo * GlyphPage.Size - from;
        // Coverage is both the brightness and the opacity of white letters.
        var pixels = new ushort[count];
        for (int i = 0; i < count; i++) pixels[i] = (ushort)(page.Pixels[from + i] * 0x101);
        fixed (ushort* data = pixels)
            Rlgl.UpdateTexture(copy.Id, 0, page.ChangedFrom, GlyphPage.Size, page.ChangedTo - page.ChangedFrom, PixelFormat.UncompressedGrayAlpha, data);
        page.Taken();
        return copy.Id;
    }

    // --- Buffers

    void Prepare()
    {
        plain = Raylib.LoadShaderFromMemory(Corners, Points);
        round = Raylib.LoadShaderFromMemory(Rounded(Corners), Rounded(Points));
        plainMatrix = Raylib.GetShaderLocation(plain, "mvp");
        roundMatrix = Raylib.GetShaderLocation(round, "mvp");
        clipAt = Raylib.GetShaderLocation(round, "clip");
        radiusAt = Raylib.GetShaderLocation(round, "radius");

        var corners = new ushort[Pen.PageQuads * 6];
        for (int i = 0, v = 0; i < corners.Length; v += 4)
            foreach (int corner in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2]) corners[i++] = (ushort)(v + corner);
        fixed (ushort* data = corners) order = Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
    }

    static string Rounded(string shader) => shader.Replace("#version 330", "#version 330\n#define ROUND");

    Sheet SheetOf(CanvasLayer layer)
    {
        foreach (var known in sheets)
            if (known.Layer == layer) return known;
        var sheet = new Sheet { Layer = layer };
        sheets.Add(sheet);
        return sheet;
    }

    void Fill(Sheet sheet, ReadOnlySpan<Vertex> vertices)
    {
        const int PageVertices = Pen.PageQuads * 4;
        for (int page = 0; page * PageVertices < vertices.Length; page++)
        {
            var part = vertices[(page * PageVertices)..Math.Min((page + 1) * PageVertices, vertices.Length)];
            if (page == sheet.Pages.Count) sheet.Pages.Add(default);
            // Room for half as much again, so that a growing list doesn't ask for a new buffer in each frame.
            if (sheet.Pages[page].Quads * 4 < part.Length) Grow(sheet, page, Math.Min(part.Length / 4 * 3 / 2 + 16, Pen.PageQuads));
            fixed (Vertex* data = part) Rlgl.UpdateVertexBuffer(sheet.Pages[page].Buffer, data, part.Length * sizeof(Vertex), 0);
        }
    }

    void Grow(Sheet sheet, int page, int quads)
    {
        Free(sheet.Pages[page]);
        uint array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint buffer = Rlgl.LoadVertexBuffer(null, quads * 4 * sizeof(Vertex), true);
        Attribute(0, 3, Rlgl.FLOAT, false, 0);
        Attribute(1, 2, Rlgl.FLOAT, false, 12);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, 20);
        Rlgl.EnableVertexBufferElement(order);
        Rlgl.DisableVertexArray();
        sheet.Pages[page] = (array, buffer, quads);

        static void Attribute(uint index, int parts, int type, bool toOne, int offset)
        {
            Rlgl.SetVertexAttribute(index, parts, type, toOne, sizeof(Vertex), offset);
            Rlgl.EnableVertexAttribute(index);
        }
    }

    void Drop(int index)
    {
        foreach (var page in sheets[index].Pages) Free(page);
        sheets.RemoveAt(index);
    }

    static void Free((uint Array, uint Buffer, int) page)
    {
        if (page.Array == 0) return;
        Rlgl.UnloadVertexArray(page.Array);
        Rlgl.UnloadVertexBuffer(page.Buffer);
    }
}
