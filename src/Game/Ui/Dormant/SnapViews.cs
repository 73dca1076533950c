using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>
/// Makes the items of a scroll view an endless ring. An item that is more than half the ring away from the middle is
/// moved to the other side. The content itself can be scrolled without limit.
/// </summary>
sealed class EndlessRow
{
    readonly ScrollView view;
    readonly float spacing;

    public Rect[] Things { get; }

    public EndlessRow(ScrollView view)
    {
        this.view = view;
        var content = view.Content!;
        Things = [.. content.Object.Children.Select(static c => c.Rect!)];
        spacing = Things.Length > 1 ? Math.Abs(Things[1].Position.X - Things[0].Position.X) : 0;
        view.Movement = Movement.Free;
        if (content.Arranger is not LayoutGroup row) return;
        // The layout has placed the items. It is switched off because from now on each item is moved individually.
        var size = content.Size;
        var places = Array.ConvertAll(Things, static t => (t.Position, t.Size));
        row.Enabled = false;
        content.Size = size;
        for (int i = 0; i < Things.Length; i++)
        {
            (Things[i].AnchorLow, Things[i].AnchorHigh) = (Vector2.UnitY, Vector2.UnitY);
            (Things[i].Position, Things[i].Size) = places[i];
        }
    }

    public void Wrap(float middle)
    {
        float ring = spacing * Things.Length;
        if (ring <= 0) return;
        foreach (var thing in Things)
        {
            float turns = MathF.Round((view.DistanceOf(thing, 0) + thing.Width / 2 - middle) / ring);
            if (turns != 0) thing.Position -= new Vector2(turns * ring, 0);
        }
    }
}

/// <summary>Changes the page with a short quick swipe, in an endless row of pages that are as wide as the visible area.</summary>
[Authored("an endless row of pages that quick swipes turn")]
public sealed class InfiniteScrollSnap : Component, IBeginDrag, IDrag, IEndDrag, ILate
{
    const float LongestSwipe = 0.4f, SwipeTime = 0.15f;

    ScrollView scroll = null!;
    EndlessRow? row;
    int currentPage, LastPage, totalPages;
    float step, accumulatedSwipe, accumulatedSwipeTime;

    [Authored("part of the way that it goes in a frame")] public float scrollSpeed { get; set; } = 0.2f;
    [Authored("a shorter swipe turns no page; as a part of the screen")] public float minQuickSwipeAmount { get; set; } = 0.05f;
    [Authored("it has arrived; as a part of the whole row")] public float movementThreshold { get; set; } = 0.002f;
    [Authored("rests at this page")] public readonly Signal<int> OnCompleteEvent = new();

    public bool isScrolling { get; private set; }

    /// <summary>The number of the page shown, however far the endless row was scrolled.</summary>
    public int Page => Relative(currentPage, totalPages);
    public static int Relative(int page, int pages) => pages < 1 ? 0 : (page % pages + pages) % pages;

    public static bool IsQuick(float swipe, float seconds, float least, float screen) =>
        Math.Abs(swipe) > least * screen && Math.Abs(swipe) < LongestSwipe * screen && seconds < SwipeTime;

    protected override void OnEnabled()
    {
        isScrolling = false;
        InitScroll(0);
    }

    public void InitScroll(int page)
    {
        scroll = Object.Get<ScrollView>()!;
        if (scroll?.Content is not { } content) return;
        totalPages = content.Object.Children.Count;
        // A single page can't be scrolled.
        step = totalPages > 1 ? 1f / (totalPages - 1) : 0;
        if (step == 0) return;
        row ??= new EndlessRow(scroll);
        if (page > 0)
        {
            currentPage = page;
            scroll.SetNormalizedPosition(step * page, 0);
        }
        OnCompleteEvent.Invoke(Page);
    }

    void IBeginDrag.BeginDrag(Pointer pointer)
    {
        this.StopAll();
        isScrolling = false;
    }

    void IDrag.Drag(Pointer pointer)
    {
        if (isScrolling || step == 0) return;
        accumulatedSwipe += pointer.Delta.X;
        accumulatedSwipeTime += Time.RealDelta;
        int page = (int)MathF.Round(scroll.NormalizedAt(0) / step);
        if (page != LastPage) currentPage = page;
        LastPage = page;
    }

    void IEndDrag.EndDrag(Pointer pointer)
    {
        scroll.StopMovement();
        if (!isScrolling && step != 0)
        {
            if (IsQuick(accumulatedSwipe, accumulatedSwipeTime, minQuickSwipeAmount, Screen.Size.X))
            {
                if (accumulatedSwipe > 0) MoveLeft();
                else MoveRight();
            }
            else this.Run(Ease(currentPage));
        }
        accumulatedSwipe = accumulatedSwipeTime = 0;
    }

    public void MoveRight() => Turn(1);
    public void MoveLeft() => Turn(-1);

    void Turn(int pages)
    {
        if (!isScrolling && step != 0) this.Run(Ease(currentPage += pages));
    }

    IEnumerator<Wait> Ease(int page)
    {
        isScrolling = true;
        float target = step * page;
        for (float at; Math.Abs((at = scroll.NormalizedAt(0)) - target) > movementThreshold;)
        {
            scroll.SetNormalizedPosition(at + (target - at) * scrollSpeed, 0);
            yield return Wait.Frame;
        }
        scroll.SetNormalizedPosition(target, 0);
        isScrolling = false;
        OnCompleteEvent.Invoke(Page);
    }

    void ILate.Late() => row?.Wrap(scroll.View.Width / 2);
}
