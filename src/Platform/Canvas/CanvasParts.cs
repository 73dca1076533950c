using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// The opacity of an object and everything below it, and whether they can be touched. Even at alpha 0 they can, unless that
/// is switched off.
/// </summary>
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

    [Authored("touches don't reach what is behind it")] public bool BlocksTouches { get; set; } = true;

    protected override void OnEnabled() => Canvases.Redraw(Object);
    protected override void OnDisabled() => Canvases.Redraw(Object);
}

/// <summary>Hides everything below it that lies outside its area. The area is never rotated; its corners may be round.</summary>
[Authored("shows what is below it only inside its area")]
public class Mask : Component
{
    float radius;

    [Authored("the radius of round corners, in units")]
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

    /// <summary>The area that can be touched, in pixels.</summary>
    internal Clip Clip => Seen(new Pen.Reach { Zoom = 1 });

    /// <summary>The area in the coordinates in which its content is drawn, such as those of a board in the ballpark.</summary>
    internal Clip Seen(in Pen.Reach reach)
    {
        var rect = Object.Rect!;
        var (a, b) = (reach.Place(Object.ToWorld(new(rect.Low, 0))), reach.Place(Object.ToWorld(new(rect.High, 0))));
        float scale = Math.Abs(Object.Scale.Y / (reach.Space?.Scale.Y ?? 1) * reach.Zoom);
        return new Clip(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y), radius * scale);
    }
}
