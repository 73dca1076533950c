namespace Ballclub.Match;

/// <summary>The running match, for the helpers that are static.</summary>
public static class IUtility
{
    public static GameManager? gameMgr { get; set; }
}
