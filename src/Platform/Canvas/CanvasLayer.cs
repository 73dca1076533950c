using System.Numerics;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// A layer that screens are drawn on. One without another layer above it in the tree is a root: it is as large as the window,
/// and world positions below it are pixels. Inside a root, a layer with an <see cref="OwnOrder"/> is drawn separately: the one
/// with the higher order is on top, wherever its object is in the tree.
/// </summary>
[Authored("a layer of screens")]
public sealed class CanvasLayer : Component, ISheet
{
    /// <summary>Pixels per unit of a layer that stands in the ballpark. The window divides by this when it draws the layer.</summary>
    public const float WorldDetail = 0.5f;

    readonly Pen pen = new();
    bool changed = true, ownOrder;
    int order, age;

    /// <summary>The drawing order among all roots, or among the layers of the same root.</summary>
    [Authored]
    public int Order
    {
        get => order;
        set
        {
            order = value;
            if (Object != null) Canvases.Of(World).Sort();
        }
    }

    [Authored("a layer of its own instead of a part of the one above")]
    public bool OwnOrder
    {
        get => ownOrder;
        set
        {
            if (ownOrder == value) return;
            ownOrder = value;
            if (IsRunning) Join();
        }
    }

    [Authored("stands in the park; its scale says how large a unit is there, such as 0.01")]
    public bool InWorld { get; set; }

    public bool IsRoot => Object.Parent?.GetAbove<CanvasLayer>() == null;
    public CanvasLayer Root => Object.Parent?.GetAbove<CanvasLayer>()?.Root ?? this;

    public void Redraw()
    {
        changed = true;
        // The change may have moved a layer to another place among its siblings.
        Canvases.Of(World).Sort();
    }

    protected override void OnCreated() => Object.MakeRect();
    protected override void OnEnabled() => Join();

    protected override void OnDisabled()
    {
        Object.MakeRect().Sheet = null;
        Canvases.Of(World).Remove(this);
        Object.Touch();
    }

    void Join()
    {
        bool root = IsRoot, own = root || OwnOrder;
        Object.Touch();
        Object.MakeRect().Sheet = own ? this : null;
        Canvases.Of(World).Remove(this);
        if (own) Canvases.Of(World).Add(this);
        if (root && !InWorld) FitScreen();
        changed = true;
    }

    /// <summary>Makes a root cover the whole picture in reference units, whatever the resolution.</summary>
    internal void FitScreen()
    {
        var size = Screen.Size;
        float scale = Screen.Zoom;
        var rect = Object.MakeRect();
        rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = size / scale;
        Object.LocalScale = new Vector3(scale, scale, scale);
        Object.Position = new Vector3(size / 2, 0);
    }

    /// <summary>True if the layer has to be drawn again.</summary>
    public bool IsNew => changed || age != Glyphs.Age;

    /// <summary>The quads of this layer in drawing order. They are only created again after a change.</summary>
    public Pen Draw(out bool isNew)
    {
        isNew = IsNew;
        if (!isNew) return pen;
        changed = false;
        Fill();
        // If the pages for glyphs have run full, all glyphs were thrown away, even those at the beginning of this layer. Then
        // it is filled again.
        if (age != Glyphs.Age)
        {
            age = Glyphs.Age;
            Fill();
        }
        changed |= pen.IsMoving;
        return pen;
    }

    void Fill()
    {
        pen.Begin(InWorld ? Object : null, InWorld ? WorldDetail : 1);
        if (!InWorld) Canvases.Inherit(Object.Parent, ref pen.Now);
        Draw(Object);
        pen.Finish();
    }

    void Draw(SceneObject o)
    {
        var above = pen.Now;
        if (Canvases.Enter(o, ref pen.Now))
        {
            foreach (var component in o.ComponentSpan)
                if (component is Graphic { IsRunning: true } graphic)
                    // If a part of a screen can't be drawn, the rest still is, so that the player finds his way out.
                    try { graphic.Draw(pen); }
                    catch (Exception e) { o.World.Report(graphic, e); }
            Canvases.EnterChildren(o, ref pen.Now);
            foreach (var child in o.ChildSpan)
                if (child.Shown && child.Rect?.Sheet == null) Draw(child);
        }
        pen.Now = above;
    }
}
