namespace Ballclub.Match;

/// <summary>The running match.</summary>
public static class Instance
{
    /// <summary>What it was set up with; none outside of a match.</summary>
    public static DataManager? dataMgr { get; set; }
}
