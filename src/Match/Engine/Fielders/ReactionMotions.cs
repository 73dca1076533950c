namespace Ballclub.Vell.Mechanism;

/// <summary>How a pitcher reacts to a batted ball: the keys of the states in the animator's machine "P_DEFENCE".</summary>
static class PitcherMotion
{
    /// <summary>The second of these two ducks.</summary>
    public const int LinerHigh = 1001, LinersHigh = 2;
    public const int LinerWaistBackhand = 1011, LinerWaistForehand = 1012, LinerWaist = 1013;
    public const int LinerLowBackhand = 1021, LinerLow = 1022, LinerLowForehand = 1023;

    /// <summary>After a ball on the ground. There are two of each turn.</summary>
    public const int LookPast = 2000, TurnBackhand = 2001, TurnBackhandToo = 2002;
    public const int LookPastForehand = 2010, TurnForehand = 2011, TurnForehandToo = 2012;
    public const int LookHome = 2020;
    public const int FlyBackhand = 2005, FlyForehand = 2015;
    public const int FoulForehand = 2030, FoulBackhand = 2031, Foul = 2032;
    public const int FoulBuntForehand = 2040, FoulBuntBackhand = 2041, FoulBunt = 2042;
    /// <summary>The first of five ways to bear it.</summary>
    public const int HomeRun = 2050, HomeRuns = 5;
    public const int NotOut = 2060;
    /// <summary>Out of the way of a throw to second.</summary>
    public const int DuckThrow = 3000;
}

/// <summary>An infielder throws himself at a line drive: keys of catch motions, those of the forehand ten lower.</summary>
static class LinerDive
{
    public const int LowBackhand = 3053, WaistBackhand = 3056, HighBackhand = 3059, ToForehand = -10;
}
