/*
 * Lets screens refill a carousel and control its turning and its pages. Page changes go through
 * uiSnap and do nothing without it.
 */
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

public abstract partial class CarouselUI
{
    public void SetAnimation(bool on)
    {
        Turns = on;
        // Time counted so far isn't carried over into the new setting.
        deltaTime = 0;
    }

    /// <summary>Replaces everything in the carousel with copies of these items.</summary>
    public void SetupItem(IEnumerable<SceneObject> items)
    {
        if (Ring is not { } ring) return;
        // Old items must go before the copies come in, or this search would find the copies as
        // well.
        foreach (var old in ring.Object.GetAllBelow<UnitLoopScrollItem>()) old.Object.Destroy();
        foreach (var item in items) item.Copy(ring.Object);
        ring.Position = default;
    }

    public void ChangePage(int page, bool immediate = false) => uiSnap?.ChangePage(page, immediate);
}

public sealed partial class UnitLoopScrollUI
{
    public void ResetPage() => uiSnap?.ResetPage();
    public T? FindItem<T>(int index) where T : class => unitScroll?.FindItem<T>(index);
}
