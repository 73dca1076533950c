using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>
/// The textures of everybody who is visible or will be soon. If there are too many, those that haven't been used
/// for the longest time are deleted.
/// </summary>
sealed class PaintStore
{
    /// <summary>Enough for both teams, the umpires and the coaches.</summary>
    const int Room = 80;
    /// <summary>Textures for near cameras are four times as large, so only this many are kept.</summary>
    const int NearRoom = 8;

    readonly Dictionary<(Look Look, bool IsNear), Paintwork> all = [];
    /// <summary>How many textures for near cameras have been created since the last tidying.</summary>
    int near;

    public bool IsDry => all.Values.All(static work => work.IsDry);

    public Paintwork Of(Look look, bool isNear)
    {
        if (!all.TryGetValue((look, isNear), out var work))
        {
            if (isNear) near++;
            if (all.Count >= Room) DropOldest();
            all[(look, isNear)] = work = new Paintwork(look, isNear);
        }
        work.Worn = Time.Frames;
        return work;
    }

    // Only the oldest one is deleted. Deleting all that nobody wears would include those of the next batters.
    void DropOldest()
    {
        var worn = Looks.All.Select(static looks => looks.Look).ToHashSet();
        if (all.Values.Where(work => !worn.Contains(work.Look)).MinBy(static work => work.Worn) is { } oldest) Drop(oldest);
    }

    /// <summary>If there are too many large textures, keeps only those that this frame needs.</summary>
    public void TidyNear()
    {
        if (near <= NearRoom) return;
        foreach (var work in all.Values.Where(static work => work.IsNear && work.Worn < Time.Frames).ToArray()) Drop(work);
        near = 0;
    }

    void Drop(Paintwork work)
    {
        work.Drop();
        all.Remove((work.Look, work.IsNear));
    }
}
