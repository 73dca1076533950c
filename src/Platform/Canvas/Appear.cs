using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// Changes how an object and all below it are drawn, not where they are: the layout, code and fingers notice nothing, so
/// motion never gets in their way.
/// </summary>
interface ILens
{
    /// <summary>Around the middle of its area.</summary>
    float Zoom { get; }
    /// <summary>In units.</summary>
    Vector2 Shift { get; }
    float Alpha { get; }
}

public enum Entrance { Screen, Popup, Row }

/// <summary>Comes in as things do here: a screen glides in, a popup opens with a little swing, rows follow each other.</summary>
[Authored("comes in with a short motion each time it is shown")]
public sealed class Appear : Component, ILens
{
    const float Time = 0.22f, RowDelay = 0.03f, Slide = 24, RowSlide = 12, Smallest = 0.92f;
    const int MostRows = 8;

    Tween? tween;
    float part = 1;

    [Authored] public Entrance Kind { get; set; }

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
        tween?.Stop();
        Set(0);
        float delay = Kind == Entrance.Row ? Math.Min(Object.Index, MostRows) * RowDelay : 0;
        tween = new Tween { Owner = this, Seconds = Time, Delay = delay, Ease = Ease.Linear, RealTime = true, Apply = Set }.Play();
    }

    void Set(float value)
    {
        part = value;
        Canvases.Redraw(Object);
    }
}
