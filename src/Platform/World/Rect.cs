using System.Numerics;

namespace Ballclub.Platform.World;

/// <summary>Places the children of an object: rows, columns, grids.</summary>
public interface IArranger
{
    /// <summary>Puts every child along one axis: 0 across, 1 up.</summary>
    void Arrange(int axis);

    /// <summary>False for a child that isn't arranged and keeps its own anchors.</summary>
    bool Takes(SceneObject child);
}

/// <summary>A component that knows how much room its object needs.</summary>
public interface ISized
{
    /// <summary>The size that it needs along an axis; negative if any size will do.</summary>
    float Wish(int axis);
}

/// <summary>Draws the areas below an object, and is notified of each change.</summary>
public interface ISheet { void Redraw(); }

/// <summary>
/// The area of an object on a screen, in units of the reference screen, y up. Two anchors are points of the parent's area, from (0,
/// 0) at the lower left to (1, 1); the area keeps its distance to them. If no size was set, it is as large as its content. Sizes
/// and positions are calculated when they are read, so they are always up to date, and a thousand changes cost only one layout.
/// </summary>
public sealed class Rect(SceneObject owner)
{
    const int Both = 3;

    Vector2 anchorLow = new(0.5f), anchorHigh = new(0.5f), pivot = new(0.5f), offset, extra, least;
    Vector2 size = default, place = default;
    int stale = Both, given, held;

    public SceneObject Object => owner;
    internal ISheet? Sheet { get; set; }
    internal bool IsStale => stale == Both;

    /// <summary>Anchors of the lower left and the upper right corner.</summary>
    public Vector2 AnchorLow { get => anchorLow; set => Set(ref anchorLow, value); }
    public Vector2 AnchorHigh { get => anchorHigh; set => Set(ref anchorHigh, value); }

    /// <summary>The point of the area to which <see cref="Position"/> refers, and around which it rotates and scales.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>
    /// By how many units the area is larger than the room between its anchors. If both anchors are the same point, this is its size.
    /// </summary>
    public Vector2 SizeDelta
    {
        get => new(Extra(0), Extra(1));
        set
        {
            if (given == Both && extra == value) return;
            (given, extra) = (Both, value);
            WishChanged();
        }
    }

    /// <summary>The pivot's distance to its place between the anchors. In a row or grid it is counted from the upper left corner.</summary>
    public Vector2 Position
    {
        get
        {
            if (owner.Parent?.Rect is not { Arranger: not null } parent) return offset;
            Settle();
            return held == 0 ? offset : place + parent.size * (parent.pivot - Vector2.UnitY);
        }
        set
        {
            if (offset == value) return;
            // Moving leaves all sizes as they are: a scrolled list needs no new layout.
            if (held == 0) place += value - offset;
            offset = value;
            owner.Moved();
        }
    }

    public Vector2 Size
    {
        get { Settle(); return size; }
        set => SizeDelta = value - Room * (anchorHigh - anchorLow);
    }

    public float Width
    {
        get { Settle(0); return size.X; }
        set => Give(0, value - Room.X * (anchorHigh.X - anchorLow.X));
    }

    public float Height
    {
        get { Settle(1); return size.Y; }
        set => Give(1, value - Room.Y * (anchorHigh.Y - anchorLow.Y));
    }

    /// <summary>Sets the distance of the lower left and the upper right corner from their anchors.</summary>
    public void SetOffsets(Vector2 low, Vector2 high)
    {
        SizeDelta = high - low;
        Position = low + (high - low) * pivot;
    }

    /// <summary>If true, the area is as wide or as high as its content, whatever size was set before.</summary>
    public bool FitsWidth { get => Fits(0); set => Fit(0, value); }
    public bool FitsHeight { get => Fits(1); set => Fit(1, value); }

    /// <summary>The smallest size that a layout may give it.</summary>
    public Vector2 Least { get => least; set => Set(ref least, value); }

    /// <summary>Its share of the free room in a row or column.</summary>
    public float Grow
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            WishChanged();
        }
    }

    /// <summary>If true, rows and grids above ignore it.</summary>
    public bool IsFree
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            WishChanged();
        }
    }

    public IArranger? Arranger
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var child in owner.ChildSpan) child.AreaChanged();
            WishChanged();
        }
    }

    /// <summary>The lower left corner, relative to the pivot.</summary>
    public Vector2 Low { get { Settle(); return -size * pivot; } }
    public Vector2 High { get { Settle(); return size * (Vector2.One - pivot); } }

    /// <summary>Converts a point relative to the pivot to pixels of the screen.</summary>
    public Vector2 ToPixels(Vector2 point)
    {
        var (x, y) = Axes;
        return new Vector2(owner.Position.X, owner.Position.Y) + x * point.X + y * point.Y;
    }

    /// <summary>
    /// Converts a point of the screen to one relative to the pivot. False for an area that is seen edge-on or has no size.
    /// </summary>
    public bool TryFromPixels(Vector2 pixel, out Vector2 point)
    {
        var (x, y) = Axes;
        var p = pixel - new Vector2(owner.Position.X, owner.Position.Y);
        float area = x.X * y.Y - x.Y * y.X;
        point = area == 0 ? default : new Vector2(p.X * y.Y - p.Y * y.X, x.X * p.Y - x.Y * p.X) / area;
        return area != 0;
    }

    /// <summary>The upright rectangle around it on the screen.</summary>
    public (Vector2 Low, Vector2 High) Pixels
    {
        get
        {
            var (a, b, c, d) = (ToPixels(Low), ToPixels(High), ToPixels(new(Low.X, High.Y)), ToPixels(new(High.X, Low.Y)));
            return (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        }
    }

    // These are calculated in two dimensions, so that a depth scale of 0, which many screens have, does no harm.
    (Vector2 X, Vector2 Y) Axes
    {
        get
        {
            var (rotation, scale) = (owner.Rotation, owner.Scale);
            if (rotation.X == 0 && rotation.Y == 0 && rotation.Z == 0) return (new(scale.X, 0), new(0, scale.Y));
            var (x, y) = (Vector3.Transform(new(scale.X, 0, 0), rotation), Vector3.Transform(new(0, scale.Y, 0), rotation));
            return (new(x.X, x.Y), new(y.X, y.Y));
        }
    }

    /// <summary>Sets anchors and pivot to one point of the parent.</summary>
    public void Anchor(Vector2 point)
    {
        AnchorLow = AnchorHigh = Pivot = point;
    }

    /// <summary>
    /// Makes the area as large as the parent, minus the margins. An area that only spans the parent in one direction keeps its
    /// size in the other.
    /// </summary>
    public void Fill(Margins margins = default)
    {
        if (anchorLow == anchorHigh) (AnchorLow, AnchorHigh) = (Vector2.Zero, Vector2.One);
        Span(0, margins.Left, margins.Right);
        Span(1, margins.Bottom, margins.Top);
    }

    void Span(int axis, float low, float high)
    {
        if (anchorLow[axis] == anchorHigh[axis]) return;
        Give(axis, -low - high);
        var to = offset;
        to[axis] = low - (low + high) * pivot[axis];
        Position = to;
    }

    /// <summary>The room that it needs along an axis: the size that was set, otherwise that of its content.</summary>
    public float Wish(int axis) => Math.Max((given & 1 << axis) == 0 ? Content(axis) : extra[axis], least[axis]);

    /// <summary>
    /// Call this when its content or the size that it needs has changed. Everything that depends on it is laid out again, once,
    /// when it is next read.
    /// </summary>
    public void WishChanged()
    {
        var top = owner;
        while (top.Parent?.Rect is { Arranger: not null }) top = top.Parent;
        top.AreaChanged();
        top.Touch();
    }

    /// <summary>Called by an arranger to set size and position, relative to the parent's lower left corner.</summary>
    public void Put(int axis, float low, float length)
    {
        size[axis] = length;
        var parent = owner.Parent!.Rect!;
        place[axis] = low + pivot[axis] * length - parent.pivot[axis] * parent.size[axis];
        stale &= ~(1 << axis);
        held |= 1 << axis;
    }

    /// <summary>The position of the pivot relative to the parent's pivot.</summary>
    internal Vector2 Place
    {
        get { Settle(); return place; }
        set => Position = offset + value - Place;
    }

    internal void MarkStale() => stale = Both;

    internal void Take(Rect other)
    {
        (anchorLow, anchorHigh, pivot, offset, extra, least, given) =
            (other.anchorLow, other.anchorHigh, other.pivot, other.offset, other.extra, other.least, other.given);
        (Grow, IsFree) = (other.Grow, other.IsFree);
        WishChanged();
    }

    Vector2 Room => owner.Parent?.Rect?.Size ?? Vector2.Zero;

    bool Fits(int axis) => (given & 1 << axis) == 0 && anchorLow[axis] == anchorHigh[axis];

    void Fit(int axis, bool fits)
    {
        if (Fits(axis) == fits) return;
        given = fits ? given & ~(1 << axis) : given | 1 << axis;
        WishChanged();
    }

    float Extra(int axis) => Fits(axis) ? Wish(axis) : extra[axis];

    void Give(int axis, float length)
    {
        // The other axis stays as it is, also when it follows its content.
        if ((given & 1 << axis) != 0 && extra[axis] == length) return;
        given |= 1 << axis;
        extra[axis] = length;
        WishChanged();
    }

    float Content(int axis)
    {
        float most = 0;
        foreach (var component in owner.ComponentSpan)
            if (component is ISized sized) most = Math.Max(most, sized.Wish(axis));
        return most;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        WishChanged();
    }

    void Settle()
    {
        Settle(0);
        Settle(1);
    }

    // Widths are calculated before heights, and parents before their children: the height of a text depends on its width, never
    // the other way round.
    void Settle(int axis)
    {
        int bit = 1 << axis;
        if ((stale & bit) == 0) return;
        var parent = owner.Parent?.Rect;
        parent?.Settle(axis);
        if ((stale & bit) == 0) return;
        if (parent?.Arranger is { } arranger && arranger.Takes(owner))
        {
            arranger.Arrange(axis);
            if ((stale & bit) == 0) return;
        }
        stale &= ~bit;
        held &= ~bit;
        float room = parent?.size[axis] ?? 0, low = anchorLow[axis] * room, high = anchorHigh[axis] * room;
        size[axis] = Fits(axis) ? Wish(axis) : high - low + extra[axis];
        place[axis] = low + (high - low) * pivot[axis] + offset[axis] - (parent?.pivot[axis] ?? 0) * room;
    }
}
