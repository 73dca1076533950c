namespace Ballclub;

public interface IObserver
{
    void Update();
}

/// <summary>Notifies a list of observers of a change, in the order in which they were added.</summary>
public class Observer
{
    readonly List<IObserver> observers = [];

    public int observerCount => observers.Count;

    public void AddObserver(IObserver observer) => observers.Add(observer);
    public void RemoveObserver(IObserver observer) => observers.Remove(observer);
    public void ClearObservers() => observers.Clear();

    /// <summary>Observers that are added or removed by another observer's update don't count until the next call.</summary>
    public void NotifyToObserver()
    {
        foreach (var observer in observers.ToArray()) observer.Update();
    }
}
