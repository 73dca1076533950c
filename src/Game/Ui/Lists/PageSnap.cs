using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// Makes the scroll view on its object stop only where one of its items is at the edge or in the middle of the visible
/// area. These items are the pages, and a page's number is its index among its siblings. That index changes in a ring, so
/// a move in progress follows the item and not the number.
/// </summary>
[Authored("a scroll view that rests at whole pages")]
public sealed class PageSnap : Component, IBeginDrag, IEndDrag, ILate
{
    /// <summary>Units per second. A faster swipe changes the page, however short it is.</summary>
    const float QuickSwipe = 300;
    const float Speed = 14, Arrived = 0.5f;

    [Authored("page at the start")] public int StartPage { get; set; }
    [Authored("a page rests in the middle of the window")] public bool Centred { get; set; }
    [Authored("a move begins, to this page")] public readonly Signal<int> Changing = new();
    [Authored("it has come to rest at this page")] public readonly Signal<int> Changed = new();

    ScrollView view = null!;
    SceneObject? goal;
    Kept<SceneObject> shown;

    int Axis => view.Horizontal ? 0 : 1;
    IReadOnlyList<SceneObject> Pages => view.Content?.Object.Children ?? [];

    /// <summary>The page that is shown or being scrolled to.</summary>
    public int Page => Math.Max((goal ?? shown.Value ?? Nearest())?.Index ?? 0, 0);

    /// <summary>Number of whole items that fit into the visible area.</summary>
    public int ItemsVisibleAtOnce => Pages.Count == 0 ? 0 : Math.Max((int)(view.View.Size[Axis] / Math.Max(Pages[0].Rect!.Size[Axis], 1)), 1);

    protected override void OnCreated() => view = Object.Get<ScrollView>() ?? throw new InvalidOperationException($"{this} needs a scroll view on its object");

    protected override void OnStart()
    {
        if (shown.Value == null) ResetPage();
    }

    // --- By code

    /// <summary>Shows the start page at once, without raising events.</summary>
    public void ResetPage()
    {
        Stop();
        (view as LoopScrollRect)?.Sort();
        if ((uint)StartPage < (uint)Pages.Count) Rest(Pages[StartPage]);
    }

    public void ChangePage(int page, bool immediate = false)
    {
        if ((uint)page >= (uint)Pages.Count) return;
        var to = Pages[page];
        Go(to);
        if (immediate) Arrive(to);
    }

    public void Center(int index) => ChangePage(index);

    /// <summary>Goes to the next page. A ring that shows its last item first moves another one behind it.</summary>
    public void NextScreen()
    {
        if (view is LoopScrollRect ring && ring.IsLastItem()) ring.ForceUpdateNextItem();
        ChangePage(Page + 1);
    }

    /// <summary>Stops where it is now.</summary>
    public void Stop()
    {
        goal = null;
        shown = null;
        view.StopMovement();
    }

    // --- By finger

    void IBeginDrag.BeginDrag(Pointer pointer) => goal = null;

    void IEndDrag.EndDrag(Pointer pointer)
    {
        if (Nearest() is not { } page) return;
        float speed = view.Velocity[Axis] * (Axis == 0 ? -1 : 1);
        // The nearest page may lie against the direction of the swipe. A quick swipe means the next page in its direction.
        float way = Away(page);
        if (Math.Abs(speed) > QuickSwipe && way * speed <= 0 && (uint)(page.Index + Math.Sign(speed)) < (uint)Pages.Count) page = Pages[page.Index + Math.Sign(speed)];
        Go(page);
    }

    void Go(SceneObject page)
    {
        view.StopMovement();
        goal = page;
        Changing.Invoke(page.Index);
    }

    void ILate.Late()
    {
        if (goal is not { } page || view.IsDragging) return;
        if (!page.IsAlive)
        {
            goal = null;
            return;
        }
        float way = Away(page);
        if (Math.Abs(way) < Arrived) Arrive(page);
        else Move(way * (1 - MathF.Exp(-Speed * Time.RealDelta)));
    }

    void Arrive(SceneObject page)
    {
        Rest(page);
        goal = null;
        Changed.Invoke(page.Index);
    }

    void Rest(SceneObject page)
    {
        Move(Away(page));
        shown = page;
    }

    // --- Distances

    SceneObject? Nearest()
    {
        SceneObject? found = null;
        float least = float.MaxValue;
        foreach (var page in Pages)
            if (page.Shown && Math.Abs(Distance(page)) < least) (found, least) = (page, Math.Abs(Distance(page)));
        return found;
    }

    float Distance(SceneObject page)
    {
        float distance = view.DistanceOf(page.Rect!, Axis);
        return Centred ? distance - (view.View.Size[Axis] - page.Rect!.Size[Axis]) / 2 : distance;
    }

    /// <summary>The distance to scroll to this page, or less if the content ends before.</summary>
    float Away(SceneObject page)
    {
        if (view.Content is not { } content) return 0;
        var from = content.Position;
        return (view.Within(from + Vector(Distance(page))) - from)[Axis] * (Axis == 0 ? -1 : 1);
    }

    void Move(float way)
    {
        if (view.Content is { } content) view.SetContentPosition(content.Position + Vector(way));
    }

    Vector2 Vector(float way) => Axis == 0 ? new(-way, 0) : new(0, way);
}
