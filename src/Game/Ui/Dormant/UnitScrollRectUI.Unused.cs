/*
 * Removes rows from a scrolled list and tells whether it stands at its start or end, judged by the
 * position of the content against the sizes of the view and of an item.
 */
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

public sealed partial class UnitScrollRectUI
{
    public ScrollView? ScrollRectObject { set => scrollRectObject = value; }
    public void RemoveItem(int index) => DestroyItem(FindItem(index));
    public void RemoveItem<T>(T component) where T : Component => DestroyItem(component.Object);

    /// <summary>Lays out the list again after a row has changed its size.</summary>
    public void Reposition() => content?.WishChanged();
    public bool IsStartPosition() => isValid && scrollRectObject!.Horizontal && content!.Position.X >= -itemPrefab!.MakeRect().Width / 2;

    public bool IsEndPosition()
    {
        if (!isValid) return false;
        var view = scrollRectObject!.Rect;
        // Half an item of tolerance applies sideways only. With a view of 600, content of 2000 and
        // items of 200, the end counts from -1300 on, though the content can go to -1400.
        return scrollRectObject.Horizontal
            ? content!.Position.X <= view.Width - content.Width + itemPrefab!.MakeRect().Width / 2
            : content!.Position.Y >= content.Height - view.Height;
    }
}
