namespace Ballclub.Unit;

public sealed partial class InfinityScrollTrigger
{
    public int viewItemCount => uiSnap?.ItemsVisibleAtOnce ?? 0;
    public void CenterTo(int index) => uiSnap?.Center(index);

    /// <summary>Goes to the first page. If immediate, the pages are also put back into their order.</summary>
    public void ResetPage(bool immediate)
    {
        if (immediate)
        {
            foreach (var page in pages)
                if (page.IsAlive) page.Index = int.MaxValue;
            if (Ring is { } ring) ring.Position = default;
            Begin(dragLock);
        }
        else uiSnap?.ResetPage();
    }

    public void ChangeIndex(int index)
    {
        uiSnap?.Stop();
        uiLoopScroll?.ChangeIndex(index);
    }

    /// <summary>Called after pages were added to or removed from the ring directly.</summary>
    public void RefreshChild()
    {
        if (Ring is not { } ring) return;
        isInit = false;
        ring.Position = default;
        Init();
    }

    public List<T> GetChildren<T>() where T : class => Ring?.Object.GetAllBelow<T>() ?? [];

    /// <summary>If the ring is at its last or first page, moves another page there, so that it can be scrolled on.</summary>
    public void ForceUpdateCanvas()
    {
        if (uiLoopScroll?.IsLastItem() == true) ForceMoveNextScreen();
        else if (uiLoopScroll?.IsFirstItem() == true) ForceMovePrevScreen();
    }

    public void ForceMoveNextScreen() => uiLoopScroll?.ForceUpdateNextItem();
    public void ForceMovePrevScreen() => uiLoopScroll?.ForceUpdatePrevItem();
}
