namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Objects that live for one play: all are free again when the next play begins. Whoever takes one sets all of its values.
/// </summary>
public sealed class Reused<T> where T : class, new()
{
    readonly List<T> made = [];
    int taken;

    /// <param name="usual">As many as most plays need are made at once; a longer play makes more.</param>
    public Reused(int usual)
    {
        for (int i = 0; i < usual; i++) made.Add(new T());
    }

    public T Take()
    {
        if (taken == made.Count) made.Add(new T());
        return made[taken++];
    }

    /// <summary>Nobody holds any of them from now on.</summary>
    public void FreeAll() => taken = 0;
}
