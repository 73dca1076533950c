namespace Ballclub.Platform.World;

// A component is called through the interfaces that it implements, while its object is shown. The order is always that of
// creation, even if objects were hidden and shown in between, so that replays stay the same.

/// <summary>Called once in each game tick of 1/60 s. Everything that decides a result belongs here.</summary>
public interface ITick { void Tick(); }

/// <summary>Called once a drawn frame.</summary>
public interface IFrame { void Frame(); }

/// <summary>Called once a frame after all movement and animation.</summary>
public interface ILate { void Late(); }

/// <summary>Called 60 times a second of real time, also while the game stands still. For the network.</summary>
public interface ISteadyTick { void SteadyTick(); }

/// <summary>Something that may be destroyed while others still refer to it.</summary>
public interface IAlive { bool IsAlive { get; } }

/// <summary>A reference that may outlive its object: <see cref="Value"/> is null once that is destroyed.</summary>
public struct Kept<T>(T? value) where T : class, IAlive
{
    T? value = value;

    public T? Value
    {
        get
        {
            if (value is { IsAlive: false }) value = null;
            return value;
        }
    }

    public static implicit operator Kept<T>(T? value) => new(value);
}

/// <summary>Something that belongs to an object and must end with it: routines, delayed calls, tweens.</summary>
interface IAttached
{
    /// <summary>The object was hidden, or destroyed.</summary>
    void Released(bool destroyed);
}

/// <summary>Called once a game tick after all tick calls and routines: state machines of people.</summary>
public interface IAnimated { void Animate(); }
