namespace Ballclub.Match;

/// <summary>Everything that a match is set up with.</summary>
public sealed class DataManager
{
    public TeamManager teamMgr { get; } = new();
}
