namespace Ballclub;

public interface IObserver
{
    void Update();
}

/// <summary>Tells a list of observers, in their order, that something has changed.</summary>
public class Observer
{
    readonly List<IObserver> observers = [];

    public int observerCount => observers.Count;

    public void AddObserver(IObserver observer) => observers.Add(observer);
    public void RemoveObserver(IObserver observer) => observers.Remove(observer);
    public void ClearObservers() => observers.Clear();

    /// <summary>Who joins or leaves meanwhile counts from the next time on.</summary>
    public void NotifyToObserver()
    {
        foreach (var observer in observers.ToArray()) observer.Update();
    }
}
