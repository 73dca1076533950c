using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The user's rosters, in the order in which the server has sent them.</summary>
public sealed partial class RosterList(int capacity)
{
    public List<Roster> rosters { get; } = new(Math.Max(1, capacity));
    public int rosterCount => rosters.Count;
    public Roster? this[int index] => (uint)index < (uint)rosterCount ? rosters[index] : null;

    public Roster BuildRoster(int rosterNo)
    {
        if (FindRoster(rosterNo) is { } held)
        {
            Log.Error($"[ROSTER] roster({rosterNo}) is exists!");
            return held;
        }
        var roster = new Roster(rosterNo);
        rosters.Add(roster);
        Log.Info($"[ROSTER] roster({rosterNo}) build is success!");
        return roster;
    }

    public Roster? FindRoster(int rosterNo) => rosters.Find(roster => roster.rosterNo == rosterNo);

    /// <summary>
    /// Returns the next roster. With <paramref name="isRotation"/>, the first one follows the last, and also a number that
    /// doesn't exist.
    /// </summary>
    public Roster? NextRoster(int rosterNo, bool isRotation)
    {
        int at = rosters.FindIndex(roster => roster.rosterNo == rosterNo);
        if (at >= 0 && at + 1 < rosterCount) return rosters[at + 1];
        return isRotation ? this[0] : null;
    }

    public void SetBadgeID(int badgeID)
    {
        foreach (var roster in rosters) roster.SetBadge(badgeID);
    }

    public void Cleanup() => rosters.Clear();
}
