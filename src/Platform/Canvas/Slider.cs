using System.Numerics;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// A value between a minimum and a maximum, shown as a bar, with or without a knob. With <see cref="ReadOnly"/> it is a
/// progress bar. Listeners are notified of every change of the value, by code or by the player.
/// </summary>
[Authored("a value between a minimum and a maximum")]
public class Slider : Control, IDrag
{
    float min, max = 1, value;
    bool whole, upright;

    [Authored] public readonly Signal<float> Changed = new();
    [Authored("covers its parent up to the value")] SceneObject? fill = null;
    [Authored("is at the place of the value in its parent")] SceneObject? knob = null;

    [Authored("only shows its value")] public bool ReadOnly { get; set; }
    [Authored("grows from the bottom to the top")] public bool Upright { get => upright; set { upright = value; Place(); } }

    [Authored] public float Min { get => min; set { min = value; Value = this.value; Place(); } }
    [Authored] public float Max { get => max; set { max = value; Value = this.value; Place(); } }
    [Authored("only whole numbers")] public bool Whole { get => whole; set { whole = value; Value = this.value; } }

    [Authored]
    public virtual float Value
    {
        get => value;
        set
        {
            if (whole) value = MathF.Round(value);
            value = Math.Max(Math.Min(value, max), min);
            if (this.value == value || float.IsNaN(value)) return;
            this.value = value;
            Place();
            if (Object != null) Changed.Invoke(value);
        }
    }

    /// <summary>The value as a fraction from 0 (minimum) to 1 (maximum). 0 if both are the same.</summary>
    public float Part
    {
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + (max - min) * Math.Clamp(value, 0, 1);
    }

    public SceneObject? FillObject => fill;
    public SceneObject? KnobObject => knob;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A template may set the maximum after the value.
        Place();
    }

    void Place()
    {
        var part = upright ? new Vector2(1, Part) : new Vector2(Part, 1);
        if (fill?.MakeRect() is { } bar)
        {
            (bar.AnchorLow, bar.AnchorHigh) = (Vector2.Zero, part);
            bar.SetOffsets(Vector2.Zero, Vector2.Zero);
        }
        if (knob?.MakeRect() is { } rect)
            rect.AnchorLow = rect.AnchorHigh = upright ? new Vector2(0.5f, Part) : new Vector2(Part, 0.5f);
    }

    public override void PointerDown(Pointer pointer)
    {
        base.PointerDown(pointer);
        pointer.WaitsToDrag = false;
        Drag(pointer);
    }

    public virtual void Drag(Pointer pointer)
    {
        if (ReadOnly || !IsInteractable) return;
        var way = (knob ?? fill)?.Parent?.Rect ?? Rect;
        if (!way.TryFromPixels(pointer.Position, out var point)) return;
        var part = (point - way.Low) / Vector2.Max(way.Size, Vector2.One);
        Part = upright ? part.Y : part.X;
    }
}
