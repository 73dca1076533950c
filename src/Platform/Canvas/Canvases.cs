using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>All layers of a world, and what objects pass on to those below them when they are drawn or touched.</summary>
public sealed class Canvases
{
    /// <summary>
    /// Smallest width and height of the area in which a control can be touched, in units. Small controls can be touched beside
    /// their edges too.
    /// </summary>
    const float LeastTouch = 48;

    static readonly ConditionalWeakTable<GameWorld, Canvases> all = [];
    readonly List<CanvasLayer> layers = [];
    Vector2 screen;
    bool sorted;

    public static Canvases Of(GameWorld world) => all.GetValue(world, static _ => new Canvases());

    /// <summary>In drawing order; the last one is on top.</summary>
    public ReadOnlySpan<CanvasLayer> Layers
    {
        get
        {
            if (!sorted)
            {
                layers.Sort(static (a, b) => Compare(a, b));
                sorted = true;
            }
            return CollectionsMarshal.AsSpan(layers);
        }
    }

    /// <summary>Increases whenever a layer is added, removed or moved in the order.</summary>
    public int Changes { get; private set; }

    internal void Add(CanvasLayer layer)
    {
        layers.Add(layer);
        Sort();
    }

    internal void Remove(CanvasLayer layer)
    {
        layers.Remove(layer);
        Changes++;
    }

    internal void Sort()
    {
        sorted = false;
        Changes++;
    }

    /// <summary>
    /// Call this when what an object passes on to those below it has changed, such as its opacity. Its layer is drawn again,
    /// and so are the layers below it in the tree.
    /// </summary>
    internal static void Redraw(SceneObject? o)
    {
        if (o == null) return;
        o.Touch();
        foreach (var layer in Of(o.World).layers)
            if (layer.Object != o && layer.Object.IsBelow(o)) layer.Redraw();
    }

    internal void FitScreen()
    {
        if (screen == Screen.Size) return;
        screen = Screen.Size;
        foreach (var layer in layers)
            if (layer.IsRoot && !layer.InWorld) layer.FitScreen();
    }

    static int Compare(CanvasLayer a, CanvasLayer b)
    {
        if (a == b) return 0;
        var (rootA, rootB) = (a.Root, b.Root);
        if (rootA != rootB) return rootA.Order != rootB.Order ? rootA.Order.CompareTo(rootB.Order) : InTree(rootA.Object, rootB.Object);
        int orderA = a == rootA ? 0 : a.Order, orderB = b == rootB ? 0 : b.Order;
        return orderA != orderB ? orderA.CompareTo(orderB) : InTree(a.Object, b.Object);
    }

    /// <summary>Compares two objects by which comes first in the tree.</summary>
    static int InTree(SceneObject a, SceneObject b)
    {
        if (b.IsBelow(a)) return -1;
        if (a.IsBelow(b)) return 1;
        while (!b.IsBelow(a.Parent ?? a.Root) && a.Parent != null) a = a.Parent;
        while (b.Parent != a.Parent && b.Parent != null) b = b.Parent;
        return a.Parent == b.Parent ? a.Index.CompareTo(b.Index) : 0;
    }

    // --- Passed on to objects below

    /// <summary>
    /// Applies what an object does to itself and everything below it, such as its opacity and mask. False if nothing of it can be seen.
    /// </summary>
    internal static bool Enter(SceneObject o, ref Pen.Reach reach)
    {
        if (o == reach.Scrolled)
        {
            var place = new Vector2(o.Position.X, o.Position.Y) * reach.Zoom + reach.Shift;
            reach.Shift += Pen.Snap(place) - place;
        }
        foreach (var component in o.ComponentSpan)
            switch (component)
            {
                case ScrollView view:
                    reach.Scrolled = view.Content?.Object;
                    break;
                case CanvasGroup { IsRunning: true } group:
                    reach.Alpha *= group.Alpha;
                    break;
                case Mask { IsRunning: true } mask:
                    reach.Clip = reach.Clip.And(mask.Seen(reach));
                    break;
                case ILens lens:
                    Look(lens, o, ref reach);
                    break;
            }
        return reach.Alpha > 0 && !reach.Clip.IsEmpty;
    }

    static void Look(ILens lens, SceneObject o, ref Pen.Reach reach)
    {
        reach.Alpha *= lens.Alpha;
        // By whole pixels: otherwise every letter would have to be rendered for each position between two pixels.
        reach.Shift += Pen.Snap(lens.Shift * new Vector2(o.Scale.X, o.Scale.Y) * reach.Zoom);
        float zoom = lens.Zoom;
        if (zoom == 1) return;
        var (low, high) = o.Rect!.Pixels;
        var middle = (low + high) / 2 * reach.Zoom + reach.Shift;
        reach.Shift = reach.Shift * zoom + middle * (1 - zoom);
        reach.Zoom *= zoom;
    }

    /// <summary>Applies the effects of all objects above a layer that is drawn separately.</summary>
    internal static void Inherit(SceneObject? above, ref Pen.Reach reach)
    {
        if (above == null) return;
        Inherit(above.Parent, ref reach);
        Enter(above, ref reach);
        EnterChildren(above, ref reach);
    }

    internal static void EnterChildren(SceneObject o, ref Pen.Reach reach)
    {
        foreach (var component in o.ComponentSpan)
            if (component is Control control)
            {
                reach.Shift.Y -= control.Sink * o.Scale.Y * reach.Zoom;
                reach.Ink ??= control.Ink;
            }
    }

    // --- Touch

    /// <summary>The topmost object at a point of the screen; null where a touch goes through to the ballpark.</summary>
    public SceneObject? Hit(Vector2 pixel)
    {
        var top = Layers;
        for (int i = top.Length - 1; i >= 0; i--)
            if (!top[i].InWorld && IsReached(top[i].Object.Parent, pixel) && Hit(top[i].Object, pixel) is { } found) return found;
        return null;
    }

    static bool IsReached(SceneObject? above, Vector2 pixel)
    {
        for (; above != null; above = above.Parent)
            if (LetsThrough(above, pixel)) return false;
        return true;
    }

    static bool LetsThrough(SceneObject o, Vector2 pixel)
    {
        foreach (var component in o.ComponentSpan)
            if (component is CanvasGroup { IsRunning: true, BlocksTouches: false } || component is Mask { IsRunning: true } mask && !mask.Clip.Contains(pixel)) return true;
        return false;
    }

    static SceneObject? Hit(SceneObject o, Vector2 pixel)
    {
        if (LetsThrough(o, pixel)) return null;
        var children = o.ChildSpan;
        for (int i = children.Length - 1; i >= 0; i--)
            if (children[i].Shown && children[i].Rect is { Sheet: null } && Hit(children[i], pixel) is { } found) return found;

        Graphic? graphic = null;
        bool listens = false, control = false;
        foreach (var component in o.ComponentSpan)
        {
            if (!component.IsRunning) continue;
            graphic ??= component as Graphic;
            control |= component is Control;
            listens |= component is (IPointerDown or IPointerClick or IDrag or IWheel) and not Slider { ReadOnly: true };
        }
        // If an object has a picture, the picture decides whether it can be touched. Without one, or with only a text, the
        // object can be touched everywhere in its area if a component handles touches.
        if (graphic is null or Label { Touchable: false } ? !listens : !graphic.Touchable) return null;
        if (!o.Rect!.TryFromPixels(pixel, out var point)) return null;
        if (!control) return graphic?.IsHit(point) ?? IsInside(o.Rect, point, 0) ? o : null;
        return IsInside(o.Rect, point, LeastTouch) ? o : null;
    }

    static bool IsInside(Rect rect, Vector2 point, float least)
    {
        var (low, high) = (rect.Low, rect.High);
        var more = Vector2.Max(new Vector2(least) - (high - low), Vector2.Zero) / 2;
        return point.X >= low.X - more.X && point.Y >= low.Y - more.Y && point.X < high.X + more.X && point.Y < high.Y + more.Y;
    }
}
