using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>
/// A list on a screen: a scroll view and a template for its rows. <see cref="Show"/> fills it with any number of entries;
/// if the scroll view is an <see cref="InfiniteScrollRect"/>, a few rows are reused for all of them. Lists whose rows
/// differ use <see cref="AddItem"/>.
/// </summary>
[Authored("a list: a scroll view and a pattern for its rows")]
public sealed partial class UnitScrollRectUI : UIBase
{
    const int FirstItems = 10, MoreItems = 5;

    [Authored("what moves the rows")] ScrollView? scrollRectObject = null;
    [Authored("the pattern of a row; stands beside the scroll view")] SceneObject? itemPrefab = null;
    [Authored("seen while there are no entries")] SceneObject? whenEmpty = null;

    /// <summary>Where to load the template of the rows from, if the screen's own template doesn't contain one.</summary>
    public UIResc itemResc { get; set; } = new();

    public GameObjectPool? goPool { get; private set; }
    public List<SceneObject> list { get; } = new(FirstItems);

    public ScrollView? scrollRect => scrollRectObject;
    public SceneObject? itemObject { get => itemPrefab; set => itemPrefab = value; }
    public Rect? content => scrollRectObject?.Content;
    public int count => list.Count;
    public bool isValid => goPool != null && content != null && itemPrefab != null;

    protected override void OnStart() => Init();
    public override void Init() => MakeGameObjectPool(FirstItems, MoreItems);

    public void MakeGameObjectPool(int initCnt, int stepCnt)
    {
        if (itemPrefab == null && itemResc.isValid) itemPrefab = itemResc.GetObject();
        if (itemPrefab == null)
        {
            Log.Error("[SCROLLRECT] Not Found ItemUI !!!!!!");
            return;
        }
        // Inside the content the template would be shown as one of the rows.
        if (itemPrefab.Parent != null && itemPrefab.Parent == content?.Object) itemPrefab.SetParent(Object, keepWorldPlace: false);
        goPool ??= GameObjectPool.MakeComponent(Object, itemPrefab, initCnt, stepCnt);
    }

    // --- All entries at once

    /// <summary>
    /// Shows this many entries. <paramref name="fill"/> gets the row, as a component or its object, and the index of the
    /// entry that it has to show; it is called now and whenever a row is reused. The list is scrolled to its start unless
    /// <paramref name="stay"/> is set.
    /// </summary>
    public void Show<T>(int total, Action<T, int> fill, bool stay = false) where T : class
    {
        var turning = scrollRectObject as InfiniteScrollRect;
        if (!isValid) MakeGameObjectPool(FirstItems, MoreItems);
        if (!isValid) return;
        if (whenEmpty != null) whenEmpty.Active = total == 0;
        int rows = turning == null ? total : Math.Min(total, turning.RowsFor(itemPrefab!.MakeRect())), before = count;
        while (count > rows) DestroyItem(list[^1]);
        while (count < rows && AddItem() != null) { }
        if (turning == null)
        {
            for (int i = 0; i < count; i++) Fill(list[i].Rect!, i);
            if (!stay) ResetPosition();
            return;
        }
        turning.onItemUpdated.RemoveAll();
        turning.onItemUpdated += Fill;
        if (stay && before == rows && turning.mLastIndex <= total)
        {
            turning.Resize(total);
            turning.Refresh();
            return;
        }
        int first = stay ? turning.mFirstIndex : 0;
        turning.OnStart(rows, total);
        turning.ResetPosition(first);

        void Fill(Rect row, int index)
        {
            if ((row.Object as T ?? row.Object.Get<T>()) is { } item) fill(item, index);
        }
    }

    // --- Single rows

    /// <summary>Adds a row at the end. Returns null if there is no template for it.</summary>
    public SceneObject? AddItem()
    {
        if (!isValid) MakeGameObjectPool(FirstItems, MoreItems);
        if (!isValid || goPool!.AddChild(content!) is not { } item) return null;
        GameObjectUtil.SetLayer(item, Object.Layer, true);
        list.Add(item);
        return item;
    }

    public T? AddItem<T>() where T : class => AddItem()?.Get<T>();

    public SceneObject? FindItem(int index) => isValid && (uint)index < (uint)content!.Object.Children.Count ? content.Object.Children[index] : null;
    public T? FindItem<T>(int index) where T : class => FindItem(index)?.Get<T>();

    public void DestroyItem(SceneObject? child)
    {
        if (!isValid || child == null) return;
        list.Remove(child);
        goPool!.Delete(child);
    }

    public void RemoveAll()
    {
        while (isValid && content!.Object.Children is { Count: > 0 } rows) DestroyItem(rows[^1]);
    }

    // --- Position

    public void ResetPosition()
    {
        if (!isValid) return;
        var at = content!.Position;
        scrollRectObject!.StopMovement();
        content.Position = scrollRectObject.Horizontal ? at with { X = 0 } : at with { Y = 0 };
    }

    /// <summary>Switched off, the list stands still and can't be dragged.</summary>
    public void SetEnable(bool value)
    {
        if (scrollRectObject != null) scrollRectObject.Enabled = value;
    }
}
