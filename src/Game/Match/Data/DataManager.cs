namespace Ballclub.Match;

/// <summary>Everything that a match is set up with.</summary>
public sealed class DataManager
{
    public SetInfo setInfo { get; } = new();
    public TeamManager teamMgr { get; } = new();
}
