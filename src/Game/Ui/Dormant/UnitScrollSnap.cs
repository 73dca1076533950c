/*
 * Lets a sideways scrolled row come to rest with one item in the middle, and signals which one.
 * Init must run first, because it fills children; while that is empty, Move and the frame step do
 * nothing. A drag or Move sets mUpdate, and from then on each frame finds the nearest item and
 * eases the content towards the target in nearestIndex, where -1 means that none is chosen yet.
 * Snap ends the run by clearing mUpdate.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

/// <summary>Makes a scrolled row stop with one of its items in the middle. The row can also be an endless ring.</summary>
[Authored("a row that rests with a thing in its middle")]
public sealed class UnitScrollSnap : Component, IBeginDrag, IDrag, IEndDrag, IFrame
{
    const float Coasting = 10, Arrived = 1;

    [Authored("the one on its object unless it is named")] ScrollView? scrollRect = null;
    [Authored("the middle; that of the window unless it is named")] SceneObject? centerObject = null;
    [Authored("how fast it goes to its place")] public float speed { get; set; } = 5;
    [Authored("sets itself up")] bool initOnAwake = true;
    [Authored("the row has no end")] bool loop = false;

    [Authored("rests at this one")] public readonly Signal<int> onCenter = new();
    [Authored("this one passes the middle")] public readonly Signal<int> onCentering = new();
    [Authored] public readonly Signal onBeginDrag = new();
    [Authored] public readonly Signal onDrag = new();
    [Authored] public readonly Signal onEndDrag = new();

    Rect[] children = [];
    EndlessRow? ring;
    bool mDrag, mSendMsg, mUpdate, mMove;
    int nearestIndex = -1;

    /// <summary>Index of the item that is nearest to the middle now.</summary>
    public int centerIndex { get; private set; }

    protected override void OnStart()
    {
        if (initOnAwake) Init();
    }

    public void Init()
    {
        scrollRect ??= Object.Get<ScrollView>();
        if (scrollRect?.Content is not { Object.Children.Count: > 0 } content) return;
        // The first and last items must be able to reach the middle too. A scroll view that pulls its ends back would prevent that.
        scrollRect.Movement = Movement.Free;
        ring = loop ? new EndlessRow(scrollRect) : null;
        children = ring?.Things ?? [.. content.Object.Children.Select(static c => c.Rect!)];
        // Puts the first item in the middle at once, without easing.
        Step(Away(0));
        ring?.Wrap(Middle);
        onCentering.Invoke(0);
        onCenter.Invoke(0);
    }

    /// <summary>
    /// The remainder lets Next go from the last item to the first: with 5 items, 5 becomes 0. An
    /// empty row returns before it would divide by zero.
    /// </summary>
    public void Move(int index)
    {
        if (children.Length == 0) return;
        (mSendMsg, mUpdate, nearestIndex) = (false, true, index % children.Length);
    }

    public void Next() => Move(centerIndex + 1);
    /// <summary>
    /// A remainder of -1 would stay negative in C#, so the step back from 0 adds the length here:
    /// with 5 items it gives 4.
    /// </summary>
    public void Prev() => Move(centerIndex > 0 ? centerIndex - 1 : centerIndex - 1 + children.Length);

    /// <summary>
    /// Dropping the target to -1 lets a drag take over from a Move that is still under way.
    /// </summary>
    void IBeginDrag.BeginDrag(Pointer pointer)
    {
        (mDrag, mUpdate, mSendMsg, nearestIndex) = (true, true, false, -1);
        onBeginDrag.Invoke();
    }

    void IDrag.Drag(Pointer pointer) => onDrag.Invoke();

    void IEndDrag.EndDrag(Pointer pointer)
    {
        (mMove, mDrag) = (true, false);
        onEndDrag.Invoke();
    }

    /// <summary>
    /// Measured from the left edge of the view. Half the width is used if there is no mark or its
    /// position can't be converted.
    /// </summary>
    float Middle => centerObject?.Rect is { } mark && scrollRect!.View.TryFromPixels(new(mark.Object.Position.X, mark.Object.Position.Y), out var point)
        ? point.X - scrollRect.View.Low.X
        : scrollRect!.View.Width / 2;

    /// <summary>Distance from the middle to an item; positive if the item is further right.</summary>
    float Away(int index) => scrollRect!.DistanceOf(children[index], 0) + children[index].Width / 2 - Middle;

    /// <summary>
    /// Moves the content against the distance: an item 30 to the right of the middle gets there
    /// when the content goes 30 to the left.
    /// </summary>
    void Step(float way) => scrollRect!.SetContentPosition(scrollRect.Content!.Position - new Vector2(way, 0));

    void IFrame.Frame()
    {
        if (!mUpdate || children.Length == 0) return;
        int previous = centerIndex;
        centerIndex = 0;
        for (int i = 1; i < children.Length; i++)
            if (Math.Abs(Away(i)) < Math.Abs(Away(centerIndex))) centerIndex = i;
        // Once the speed has dropped to Coasting, the nearest item becomes the target. If Move has
        // already chosen one, that stays.
        if (mMove && Math.Abs(scrollRect!.Velocity.X) <= Coasting && nearestIndex < 0)
        {
            // Without this the rest of the scroll's own speed would work against the easing in
            // Snap.
            scrollRect.StopMovement();
            nearestIndex = centerIndex;
        }
        if (!mDrag && nearestIndex >= 0) Snap(nearestIndex);
        if (!mSendMsg && centerIndex != previous) onCentering.Invoke(centerIndex);
        ring?.Wrap(Middle);
    }

    void Snap(int index)
    {
        float way = Away(index);
        if (Math.Abs(way) > Arrived)
        {
            // Covers a share of the remaining way: at speed 5 a frame of 0.1 seconds covers half.
            // The cap of 1 keeps a long frame from overshooting. As the steps keep shrinking,
            // Arrived decides when to stop.
            Step(way * Math.Min(Time.RealDelta * speed, 1));
            return;
        }
        Step(way);
        (mMove, mUpdate, mSendMsg, centerIndex, nearestIndex) = (false, false, true, index, -1);
        // Comes after the state is reset, so a handler can call Move and its new target isn't
        // overwritten.
        onCenter.Invoke(index);
    }
}
