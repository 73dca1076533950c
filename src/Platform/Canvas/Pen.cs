using System.Numerics;

namespace Ballclub.Platform.Canvas;

/// <summary>Collects the quads of a layer. Elements draw in their own units; the pen applies their position, masks and opacity.</summary>
public sealed class Pen
{
    /// <summary>What an object passes on to those below it.</summary>
    internal struct Reach
    {
        public float Alpha, Zoom;
        public Vector2 Shift;
        public Clip Clip;
        /// <summary>Colour of texts on a disabled control.</summary>
        public Colour? Ink;
        /// <summary>
        /// The content of a scroll view. It is drawn at whole pixels: otherwise its texts and pictures would jitter against
        /// each other while it moves.
        /// </summary>
        public World.SceneObject? Scrolled;
        /// <summary>
        /// The object of a layer that stands in the ballpark. Such a layer is drawn in its own units, so that it can stand anywhere.
        /// </summary>
        public World.SceneObject? Space;

        /// <summary>Where a world position is drawn.</summary>
        public readonly Vector2 Place(Vector3 point)
        {
            if (Space != null) point = Space.ToLocal(point);
            return new Vector2(point.X, point.Y) * Zoom + Shift;
        }
    }

    readonly QuadList quads = new();
    Vector2 origin, right, up, copy;
    bool upright, flat;
    uint colour;
    Effect? ramp;
    Vector2 rampLow, rampHigh;
    Colour plain;
    float tone;
    internal Reach Now;
    internal Material? Material;

    public ReadOnlySpan<Vertex> Vertices => quads.Vertices;
    public ReadOnlySpan<Batch> Batches => quads.Batches;

    /// <summary>Pixels per unit of the present element.</summary>
    public float Scale { get; private set; }

    /// <summary>The units by which letters are thickened while an outline is being drawn, otherwise 0.</summary>
    public float Spread { get; private set; }

    internal void Begin(World.SceneObject? space, float zoom)
    {
        quads.Clear();
        IsMoving = false;
        Now = new Reach { Alpha = 1, Zoom = zoom, Clip = Clip.None, Space = space };
    }

    /// <summary>Draws in the units of this object from now on.</summary>
    internal void Stand(World.SceneObject o)
    {
        var (rotation, scale) = (o.Rotation, o.Scale);
        if (Now.Space is { } space) (rotation, scale) = (Quaternion.Inverse(space.Rotation) * rotation, scale / space.Scale);
        origin = Now.Place(o.Position);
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

    /// <summary>True if the element is neither rotated nor mirrored, so that its edges may be moved onto whole pixels.</summary>
    public bool IsUpright => upright && right.X > 0 && up.Y > 0;

    /// <summary>True while the element neither grows nor shrinks. Then crisp edges matter more than smooth motion.</summary>
    public bool IsStill { get; private set; }

    /// <summary>
    /// True if something was growing or shrinking when it was drawn. When it has come to rest, it must be drawn once more.
    /// </summary>
    internal bool IsMoving { get; private set; }

    /// <summary>Compares the element's scale with the one at which it was last drawn.</summary>
    internal void Compare(ref float drawnScale)
    {
        bool same = drawnScale == 0 || Math.Abs(drawnScale - Scale) <= 1e-4f * Scale;
        drawnScale = Scale;
        IsStill = same && IsUpright;
        IsMoving |= !same;
    }

    internal void Finish() => quads.Sort();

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

    /// <summary>Gradients run over this area of the element from now on, such as a line of text.</summary>
    internal void RampOver(Vector2 low, Vector2 high) => (rampLow, rampHigh) = (low, high);

    void Tint(Colour wanted)
    {
        plain = wanted with { A = wanted.A * Now.Alpha };
        colour = plain.Bytes;
    }

    /// <summary>Sets the colour of a part of a text. Shadows and outlines ignore it.</summary>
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
        var to = quads.Next(surface, Material, Now.Clip, least, most);
        Put(ref to[0], pa, ta, ColourAt(a));
        Put(ref to[1], pb, tb, ColourAt(b));
        Put(ref to[2], pc, tc, ColourAt(c));
        Put(ref to[3], pd, td, ColourAt(d));
    }

    /// <summary>
    /// An area in pixels. <paramref name="low"/> and <paramref name="high"/> are its corners in the element's units, for gradients.
    /// </summary>
    public void PixelQuad(object? surface, Vector2 a, Vector2 b, float u0, float v0, float u1, float v1, Vector2 low, Vector2 high)
    {
        if (IsHidden(a, b)) return;
        var to = quads.Next(surface, Material, Now.Clip, a, b);
        Put(ref to[0], a, new(u0, v1), ColourAt(low));
        Put(ref to[1], new(a.X, b.Y), new(u0, v0), ColourAt(new(low.X, high.Y)));
        Put(ref to[2], b, new(u1, v0), ColourAt(high));
        Put(ref to[3], new(b.X, a.Y), new(u1, v1), ColourAt(new(high.X, low.Y)));
    }

    /// <summary>The offset in pixels of the copy that is being drawn, such as a shadow.</summary>
    public Vector2 CopyShift => copy;

    public static Vector2 Snap(Vector2 p) => new(MathF.Round(p.X), MathF.Round(p.Y));

    bool IsHidden(Vector2 a, Vector2 b)
    {
        ref readonly var clip = ref Now.Clip;
        return b.X <= clip.Left || a.X >= clip.Right || b.Y <= clip.Bottom || a.Y >= clip.Top;
    }

    void Put(ref Vertex to, Vector2 at, Vector2 uv, uint colour) =>
        to = new Vertex { X = at.X, Y = at.Y, Tone = tone, U = uv.X, V = uv.Y, Colour = colour };
}
