using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// Zooms the content of the scroll view on its object with two fingers or the mouse wheel. The point of the content
/// between the fingers stays between them. During the tutorial it does nothing.
/// </summary>
[Authored("zooms a scroll view with two fingers or the wheel")]
public sealed class UIZoomInOut : Component, IFrame
{
    /// <summary>Whether zooming stops at the ends of its range or can go beyond them and springs back.</summary>
    public enum ZoomType { Clamped, Elastic }

    const float BackSeconds = 0.1f;

    [Authored] public float minZoom { get; set; } = 1;
    [Authored] public float maxZoom { get; set; } = 3;
    [Authored("what happens at the ends")] public ZoomType zoomType { get; set; }
    [Authored("how far it gives way at most")] public float elasticLimit { get; set; } = 2;
    [Authored("how hard it is to pull")] public float elasticDamping { get; set; } = 0.1f;

    ScrollView? scrollRect;
    Vector3 originalScale = Vector3.One;
    float initialZoom = 1, initialDistance = 1, targetSmoothing;
    bool isInitialTouch = true, isPinch;

    public float currentZoom { get; private set; } = 1;
    public float targetZoom { get; set; } = 1;
    public bool isZoom { get; set; }
    public Rect? Content => scrollRect?.Content;
    public Rect? Viewport => scrollRect?.View;

    protected override void OnStart()
    {
        scrollRect = Object.Get<ScrollView>();
        SetIsZoom(true);
        if (scrollRect == null || Content is not { } content) return;
        scrollRect.TakesWheel = false;
        originalScale = content.Object.LocalScale;
        var size = content.Size;
        (content.AnchorLow, content.AnchorHigh) = (new Vector2(0.5f), new Vector2(0.5f));
        content.Size = size;
    }

    public void SetIsZoom(bool isZoom) => this.isZoom = isZoom && !UserInfo.Inst.isTutorial;

    // --- Zooming by code

    public void SetZoom(float targetZoom, float targetSmoothing) => (this.targetZoom, this.targetSmoothing) = (targetZoom, targetSmoothing);

    /// <summary>Zooms towards a point of the screen, given as fractions of its width and height.</summary>
    public void ZoomIn(float x, float y, float increment, float smoothing)
    {
        if (Content == null) return;
        SetPivot(PivotAt(new Vector2(x, y) * Screen.Size) ?? new Vector2(x, y));
        SetZoom(Math.Clamp(currentZoom + increment, minZoom, maxZoom), smoothing);
    }

    public void ZoomOut(float x, float y, float increment, float smoothing) => ZoomIn(x, y, -increment, smoothing);

    public void ResetZoom(float val)
    {
        if (Content is { } content) content.Pivot = new Vector2(0.5f);
        SetZoom(Math.Clamp(val, minZoom, maxZoom), 0);
    }

    /// <summary>Changes the point around which the content is scaled, without moving the content.</summary>
    public void SetPivot(Vector2 pivot)
    {
        if (Content is not { } content) return;
        var scale = content.Object.LocalScale;
        var offset = (content.Pivot - pivot) * content.Size * new Vector2(scale.X, scale.Y);
        content.Pivot = pivot;
        content.Position -= offset;
    }

    Vector2? PivotAt(Vector2 pixel) =>
        Content is { } content && content.TryFromPixels(pixel, out var point) ? content.Pivot + point / Vector2.Max(content.Size, Vector2.One) : null;

    /// <summary>Beyond the range the value rises or falls ever more slowly, up to the limit.</summary>
    public static float ElasticClamp(float value, float minValue, float maxValue, float limit, float damping)
    {
        float quarter = MathF.Tau / damping / 4;
        if (value > maxValue) return maxValue + MathF.Sin(Math.Min(value - maxValue, quarter) * damping) * limit;
        if (value < minValue) return minValue + MathF.Sin(Math.Max(value - minValue, -quarter) * damping) * limit;
        return value;
    }

    // --- Zooming by touch

    void IFrame.Frame()
    {
        if (!isZoom || Content is not { } content) return;
        Touch();
        bool arrived = MathF.Round(currentZoom, 4) == targetZoom || targetSmoothing == 0;
        currentZoom = arrived ? targetZoom : currentZoom + (targetZoom - currentZoom) * Math.Min(Time.RealDelta / targetSmoothing, 1);
        content.Object.LocalScale = originalScale with { X = originalScale.X * currentZoom, Y = originalScale.Y * currentZoom };
    }

    void Touch()
    {
        var touches = Touches.All;
        if (touches.Count < 2)
        {
            Release();
            return;
        }
        var (a, b) = (touches[^2].Position, touches[^1].Position);
        float distance = Math.Max(Vector2.Distance(a, b), 1);
        if (isInitialTouch)
        {
            isInitialTouch = false;
            // Ignores fingers that are outside the view or on a popup above it.
            isPinch = Canvases.Of(World).Hit((a + b) / 2) is { } over && over.IsBelow(Object);
            if (!isPinch) return;
            SetPivot(PivotAt((a + b) / 2) ?? default);
            initialDistance = distance;
        }
        if (!isPinch) return;
        // Otherwise each finger would drag the content its own way. Only UIMoveRect handles two fingers.
        if (scrollRect is not UIMoveRect) scrollRect!.LetGo();
        float zoom = initialZoom * distance / initialDistance;
        SetZoom(zoomType == ZoomType.Clamped ? Math.Clamp(zoom, minZoom, maxZoom) : ElasticClamp(zoom, minZoom, maxZoom, elasticLimit, elasticDamping), 0);
    }

    void Release()
    {
        initialZoom = currentZoom;
        if (zoomType == ZoomType.Elastic && (currentZoom > maxZoom || currentZoom < minZoom)) SetZoom(Math.Clamp(currentZoom, minZoom, maxZoom), BackSeconds);
        if (!isInitialTouch) (scrollRect!.Horizontal, scrollRect.Vertical) = (true, true);
        isInitialTouch = true;
    }
}
