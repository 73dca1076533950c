namespace Ballclub.Match;

/// <summary>Gives static helpers access to the running match.</summary>
public static class IUtility
{
    public static GameManager? gameMgr { get; set; }
}
