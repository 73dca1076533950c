using System.Numerics;
using System.Runtime.InteropServices;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>A visible element of a screen, such as a text or a picture. It only draws itself when its layer is drawn again.</summary>
public abstract class Graphic : Component
{
    float drawnScale;

    public Rect Rect => Object.MakeRect();

    [Authored("multiplied with the picture's own colours")]
    public Colour Colour { get; set => Change(ref field, value); } = Colour.White;

    [Authored("from 0 to 1: how much of its colour is taken away")]
    public float Grey { get; set => Change(ref field, value); }

    /// <summary>Null for the usual shader.</summary>
    [Authored("a shader that draws it another way")]
    public Material? Material { get; set => Change(ref field, value); }

    /// <summary>How much lighter it is drawn, from 0 to 1. Buttons use this while the mouse is over them.</summary>
    public float Light { get; set => Change(ref field, value); }

    [Authored("touches don't reach what is behind it")]
    public bool Touchable { get; set; }

    [Authored]
    public List<Effect> Effects
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    } = [];

    /// <summary>Sets an effect and replaces the one of the same kind.</summary>
    public void Set(Effect effect)
    {
        Effects.RemoveAll(e => e.Kind == effect.Kind);
        Effects.Add(effect);
        Redraw();
    }

    public void Clear(EffectKind kind)
    {
        if (Effects.RemoveAll(e => e.Kind == kind) > 0) Redraw();
    }

    /// <summary>Call this when it looks different now. Its layer is then drawn again, once for all changes.</summary>
    public virtual void Redraw() => Object?.Touch();

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Redraw();
    }

    protected override void OnCreated() => Object.MakeRect();
    protected override void OnEnabled() => Redraw();
    protected override void OnDisabled() => Redraw();

    /// <summary>Draws its shape with the pen's present colour. Called once more for each shadow and outline.</summary>
    protected abstract void Shape(Pen pen);

    /// <summary>
    /// True for texts, whose outline is drawn in one go with thickened letters. The outline of a picture consists of shifted copies.
    /// </summary>
    protected virtual bool CanSpread => false;

    internal void Draw(Pen pen)
    {
        pen.Stand(Object);
        pen.Compare(ref drawnScale);
        float tone = Grey > 0 ? Grey : -Light;
        Effect? ramp = null;
        var own = CollectionsMarshal.AsSpan(Effects);
        Effect? outline = null;
        foreach (var effect in own)
            if (effect.Kind == EffectKind.Outline) outline = effect;
        float width = outline == null ? 0 : Math.Max(Math.Abs(outline.Distance.X), Math.Abs(outline.Distance.Y));
        foreach (var effect in own)
            switch (effect.Kind)
            {
                case EffectKind.Gradient:
                    ramp = effect;
                    break;
                case EffectKind.Shadow:
                    pen.Use(Of(effect), 0, effect.Distance, CanSpread ? width : 0, flat: true);
                    Shape(pen);
                    break;
            }
        if (outline != null && CanSpread)
        {
            pen.Use(Of(outline), 0, default, width, flat: true);
            Shape(pen);
        }
        else if (outline != null)
            foreach (var way in around)
            {
                pen.Use(Of(outline), 0, way * width, 0, flat: true);
                Shape(pen);
            }
        pen.Use(Shown(pen), tone);
        pen.Ramp(ramp, Rect.Low, Rect.High);
        pen.Material = Material;
        Shape(pen);
        pen.Material = null;

        Colour Of(Effect effect) => effect.UseAlpha ? effect.Colour with { A = effect.Colour.A * Colour.A } : effect.Colour;
    }

    private protected virtual Colour Shown(Pen pen) => Colour;

    static readonly Vector2[] around = [new(1, 0), new(0.7f, 0.7f), new(0, 1), new(-0.7f, 0.7f), new(-1, 0), new(-0.7f, -0.7f), new(0, -1), new(0.7f, -0.7f)];

    /// <summary>
    /// Whether a point, relative to the pivot, is on the element. Pictures with holes may override this to be more exact.
    /// </summary>
    protected internal virtual bool IsHit(Vector2 point)
    {
        var (low, high) = (Rect.Low, Rect.High);
        return point.X >= low.X && point.Y >= low.Y && point.X < high.X && point.Y < high.Y;
    }
}
