using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>The paint of everybody who is shown or comes before long. When there is too much of it, what was worn longest ago goes.</summary>
sealed class PaintStore
{
    /// <summary>Enough for both teams and the officials.</summary>
    const int Room = 80;
    /// <summary>Those for near cameras are four times as large.</summary>
    const int NearRoom = 8;

    readonly Dictionary<(Look Look, bool IsNear), Paintwork> all = [];
    /// <summary>Made since there was room again.</summary>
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

    // Not all that nobody wears: that would be the paint of the next batters, too.
    void DropOldest()
    {
        var worn = Looks.All.Select(static looks => looks.Look).ToHashSet();
        if (all.Values.Where(work => !worn.Contains(work.Look)).MinBy(static work => work.Worn) is { } oldest) Drop(oldest);
    }

    /// <summary>Keeps of the large ones only what this picture needs, once there are many.</summary>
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
