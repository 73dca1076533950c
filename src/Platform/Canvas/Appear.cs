using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// Changes how an object and everything below it is drawn, but not where it is. Layout, code and touches still find it in its
/// place, so an animation never disturbs them.
/// </summary>
interface ILens
{
    /// <summary>The scale around the middle of its area; 1 changes nothing.</summary>
    float Zoom { get; }
    /// <summary>How far it is shifted, in units.</summary>
    Vector2 Shift { get; }
    float Alpha { get; }
}

public enum Entrance { Screen, Popup, Row }

/// <summary>
/// Animates an object when it is shown: a screen slides in, a popup opens with a slight bounce, the rows of a list come one after another.
/// </summary>
[Authored("comes in with a short motion each time it is shown")]
public sealed class Appear : Component, ILens
{
    const float Length = 0.22f, RowDelay = 0.03f, Slide = 24, RowSlide = 12, Smallest = 0.92f;
    const int MostRows = 8;

    Tween? tween;
    float part = 1;
    long hidden = -1;

    [Authored] public Entrance Kind { get; set; }

    [Authored("seconds until it comes: what is hidden again by then is never seen")]
    public float Delay { get; set; }

    float ILens.Zoom => Kind == Entrance.Popup ? Smallest + (1 - Smallest) * Ease.OutBack.At(part) : 1;
    float ILens.Alpha => Ease.OutCubic.At(Math.Min(part * 1.5f, 1));
    Vector2 ILens.Shift => Kind switch
    {
        Entrance.Screen => new Vector2(Slide * (1 - Ease.OutCubic.At(part)), 0),
        Entrance.Row => new Vector2(0, -RowSlide * (1 - Ease.OutCubic.At(part))),
        _ => default,
    };

    protected override void OnEnabled()
    {
        // A screen that is hidden and shown again in the same frame was never away. Coming in again, it would flicker.
        if (Kind == Entrance.Screen && hidden == Time.Frames) return;
        tween?.Stop();
        Set(0);
        float delay = Delay + (Kind == Entrance.Row ? Math.Min(Object.Index, MostRows) * RowDelay : 0);
        tween = new Tween { Owner = this, Seconds = Length, Delay = delay, Ease = Ease.Linear, RealTime = true, Apply = Set }.Play();
    }

    protected override void OnDisabled() => hidden = Time.Frames;

    void Set(float value)
    {
        part = value;
        Canvases.Redraw(Object);
    }
}
