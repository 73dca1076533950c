namespace Ballclub;

public partial class RecyclingListView
{
    public float HorizontalNormalizedPosition { get => scrollRect.NormalizedAt(0); set => scrollRect.SetNormalizedPosition(value, 0); }

    /// <summary>Goes back to the start and fills every row again.</summary>
    public virtual void Refresh() => ReorganiseContent(true);

    /// <summary>Fills the rows of these entries again, as far as they have rows.</summary>
    public virtual void Refresh(int rowStart, int count)
    {
        int last = Math.Min(rowStart + count, sourceDataIndexStart + childItems.Length);
        for (int row = Math.Max(rowStart, sourceDataIndexStart); row < last; row++) UpdateChild(childItems[WrapChildIndex(row + childBufferStart - sourceDataIndexStart)], row);
    }

    public virtual void Refresh(RecyclingListViewItem item)
    {
        for (int i = 0; i < childItems.Length; i++)
            if (childItems[WrapChildIndex(childBufferStart + i)] == item) UpdateChild(item, sourceDataIndexStart + i);
    }
}
