using Ballclub.Platform.Base;

namespace Ballclub;

public delegate void dgEventFinish(IEvent finished);

/// <summary>Something that is shown for a while and reports its end.</summary>
public interface IEvent
{
    void Active(dgEventFinish onFinish);
    /// <summary>Stops it at once.</summary>
    void Break();
}

/// <summary>Shows such things one after another. The owner calls <see cref="Update"/> to start the next one.</summary>
public sealed class EventCache(int capacity)
{
    readonly List<IEvent> cache = new(capacity);

    public IEvent? current { get; private set; }
    public int count => cache.Count;

    public void Add(IEvent? next)
    {
        if (next != null) cache.Add(next);
    }

    public void Update()
    {
        if (current != null || cache.Count == 0) return;
        var next = current = cache[0];
        cache.RemoveAt(0);
        next.Active(OnFinish);
    }

    void OnFinish(IEvent finished)
    {
        if (finished != current) Log.Error("[EVENT.CACHE] event finish error!");
        current = null;
    }

    /// <param name="isAll">Also cancels everything that is waiting.</param>
    public void Break(bool isAll)
    {
        current?.Break();
        current = null;
        if (isAll) Clear();
    }

    public void Clear() => cache.Clear();
}
