using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// Keeps copies of a template for reuse, such as rows of lists and layers. The copy that was returned first is used
/// first.
/// </summary>
[Authored("spare copies of a template")]
public sealed class GameObjectPool : Component
{
    [Authored("what is copied")] SceneObject? goPrefab = null;
    [Authored("copies made at the start")] int initSize = 16;
    [Authored("copies made when none is left")] int stepSize = 8;

    readonly Queue<SceneObject> goList = [];
    SceneObject? goRoot;

    /// <summary>Number of copies that aren't in use.</summary>
    public int Free => goList.Count;

    protected override void OnCreated() => Init();

    public static GameObjectPool MakeComponent(SceneObject root, SceneObject? template, int initSize = 16, int stepSize = 8)
    {
        var pool = root.Add<GameObjectPool>();
        pool.Setting(template, initSize, stepSize);
        return pool;
    }

    public void Setting(SceneObject? template, int initSize, int stepSize)
    {
        (goPrefab, this.initSize, this.stepSize) = (template, initSize, stepSize);
        Init();
    }

    public void Init()
    {
        goRoot ??= new SceneObject("_GoPool_", Object) { Active = false };
        if (goList.Count == 0) Make(initSize);
    }

    void Make(int count)
    {
        for (; goPrefab != null && count > 0; count--) goList.Enqueue(Clone()!);
    }

    public SceneObject? New()
    {
        if (goList.Count == 0) Make(stepSize);
        return Pop();
    }

    public SceneObject? Pop()
    {
        while (goList.TryDequeue(out var free))
            if (free.IsAlive) return free;
        return null;
    }

    public void Push(SceneObject? o)
    {
        if (goRoot == null || o is not { IsAlive: true } || o.Parent == goRoot) return;
        // Hidden first, so that the object isn't active for a moment in its new place.
        o.Active = false;
        o.SetParent(goRoot);
        GameObjectUtil.SetLayer(o, Object.Layer, true);
        goList.Enqueue(o);
    }

    public void Delete(SceneObject? o) => Push(o);

    /// <summary>Creates a copy, hidden among the unused ones.</summary>
    public SceneObject? Clone()
    {
        var copy = goPrefab?.Copy(goRoot);
        if (copy != null) copy.Active = false;
        return copy;
    }

    /// <summary>For parts of a screen: the copy takes the position of the parent.</summary>
    public SceneObject? AddChild(Rect parent, bool isActive = true)
    {
        if (New() is not { } o) return null;
        GameObjectUtil.AttachObject_CNV(parent.Object, o);
        o.Active = isActive;
        return o;
    }

    public SceneObject? AddChild(SceneObject parent, bool isActive = true)
    {
        if (New() is not { } o) return null;
        GameObjectUtil.AttachUIObject(parent, o);
        o.Active = isActive;
        return o;
    }

    public T? AddChild<T>(Rect parent) where T : class => AddChild(parent)?.Get<T>();
    public T? AddChild<T>(SceneObject parent) where T : class => AddChild(parent)?.Get<T>();

    /// <summary>Returns everything below the parent to the pool. False if there was nothing.</summary>
    public bool Remove(SceneObject parent)
    {
        var children = parent.Children.ToArray();
        foreach (var child in children) Push(child);
        return children.Length > 0;
    }
}
