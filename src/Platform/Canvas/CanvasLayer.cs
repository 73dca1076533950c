using System.Numerics;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// A sheet that screens are drawn on. One without another above it is a root: it is as large as the window, and below it
/// world positions are pixels. One with an <see cref="OwnOrder"/> inside a root is a layer of its own: the higher order
/// lies on top, wherever its object stands.
/// </summary>
[Authored("a layer of screens")]
public sealed class CanvasLayer : Component, ISheet
{
    /// <summary>Pixels for a unit of a layer in the park; whoever draws it divides by this.</summary>
    public const float WorldDetail = 2;

    readonly Pen pen = new();
    bool changed = true, ownOrder;
    int order, age;

    /// <summary>Among all roots, or among the layers of its root.</summary>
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
        // Maybe a layer below has another place among its siblings now.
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

    /// <summary>A root covers the picture in reference units, whatever its pixels.</summary>
    internal void FitScreen()
    {
        var size = Screen.Size;
        float scale = size.Y / Screen.Reference.Y;
        var rect = Object.MakeRect();
        rect.Pivot = new Vector2(0.5f);
        rect.SizeDelta = size / scale;
        Object.LocalScale = new Vector3(scale, scale, scale);
        Object.Position = new Vector3(size / 2, 0);
    }

    /// <summary>It has to be drawn anew, or moves by itself.</summary>
    public bool IsNew => changed || age != Glyphs.Age;

    /// <summary>The quads of this layer in drawing order. They are made anew only after a change.</summary>
    public Pen Draw(out bool isNew)
    {
        isNew = IsNew;
        if (!isNew) return pen;
        changed = false;
        Fill();
        // Running out of room for letters throws away those at the beginning of the same layer.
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
                if (component is Graphic { IsRunning: true } graphic) graphic.Draw(pen);
            Canvases.EnterChildren(o, ref pen.Now);
            foreach (var child in o.ChildSpan)
                if (child.Shown && child.Rect?.Sheet == null) Draw(child);
        }
        pen.Now = above;
    }
}
