using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>How see-through an object is with all below it, and whether fingers reach it. At alpha 0 they still do, unless it is told.</summary>
[Authored("fades and locks everything below it")]
public class CanvasGroup : Component
{
    float alpha = 1;

    [Authored]
    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Canvases.Redraw(Object);
        }
    }

    [Authored("its buttons can be used")]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (Object == null) return;
            foreach (var control in Object.GetAllBelow<Control>()) control.Refresh();
        }
    }
    bool interactable = true;

    [Authored("fingers don't fall through it")] public bool BlocksTouches { get; set; } = true;

    protected override void OnEnabled() => Canvases.Redraw(Object);
    protected override void OnDisabled() => Canvases.Redraw(Object);
}

/// <summary>Hides what lies outside of its area. Always upright; its corners may be round.</summary>
[Authored("shows what is below it only inside its area")]
public class Mask : Component
{
    float radius;

    [Authored("of round corners, in units")]
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Canvases.Redraw(Object);
        }
    }

    protected override void OnCreated() => Object.MakeRect();
    protected override void OnEnabled() => Canvases.Redraw(Object);
    protected override void OnDisabled() => Canvases.Redraw(Object);

    /// <summary>Its area for fingers, in pixels.</summary>
    internal Clip Clip => Seen(new Pen.Reach { Zoom = 1 });

    /// <summary>Its area where what it hides is drawn, such as on a board in the park.</summary>
    internal Clip Seen(in Pen.Reach reach)
    {
        var rect = Object.Rect!;
        var (a, b) = (reach.Place(Object.ToWorld(new(rect.Low, 0))), reach.Place(Object.ToWorld(new(rect.High, 0))));
        float scale = Math.Abs(Object.Scale.Y / (reach.Space?.Scale.Y ?? 1) * reach.Zoom);
        return new Clip(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y), radius * scale);
    }
}
