namespace Ballclub.Vell.Mechanism;

/// <summary>
/// A pool of objects that are needed for one play. All of them are free again when the next play begins. They aren't cleared, so
/// whoever takes one has to set all of its values.
/// </summary>
public sealed class Reused<T> where T : class, new()
{
    readonly List<T> made = [];
    int taken;

    /// <param name="usual">The number that most plays need. That many are created at the start, and more during a longer play.</param>
    public Reused(int usual)
    {
        for (int i = 0; i < usual; i++) made.Add(new T());
    }

    public T Take()
    {
        if (taken == made.Count) made.Add(new T());
        return made[taken++];
    }

    /// <summary>Frees all objects. From now on, nobody may use one that was taken before.</summary>
    public void FreeAll() => taken = 0;
}
