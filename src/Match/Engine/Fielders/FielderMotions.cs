namespace Ballclub.Vell.Mechanism;

// Motions are chosen by number. Each class here belongs to a state machine of the animator Animator_DEF, and each number selects one of
// its states. Catches, throws and tags that are chosen by a table have their numbers in that table.

/// <summary>
/// The state machine RUN. A number is the sum of a pace (<see cref="DEFENSE_RUN_TYPE"/>) and the side on which his target is when
/// he starts (<see cref="DEFENSE_RUN_TYPE_DIR_VALUE"/>).
/// </summary>
public static class RunMotion
{
    public const int Straight = 30, FromReady = 33;
    /// <summary>He turns over his shoulder, since his target is behind him.</summary>
    public const int AwayForehand = 31, AwayBackhand = 32;
    public const int PitcherForehand = 131, PitcherBackhand = 132, PitcherAway = 134;
    /// <summary>Low, short runs to a base or a loose ball.</summary>
    public const int ToBaseForehand = 201, ToBaseBackhand = 202, ToBase = 203, ToBaseAway = 204;

    /// <summary>He turns over his shoulder before he looks where he runs.</summary>
    public static bool IsOverShoulder(int run) => run is AwayForehand or AwayBackhand;
    public static bool IsOfPitcher(int run) => run is >= PitcherForehand and <= PitcherAway;
}

/// <summary>The state machines RUN_STOP and FLY: how a run ends.</summary>
public static class StopMotion
{
    public const int Usual = 0, GivingUp = 1, Soft = 2;
    /// <summary>The ball will come off the fence on this side of him.</summary>
    public const int FenceForehand = 11, FenceBackhand = 12;
    public const int BaseFront = 101, BaseBack = 102, BaseForehand = 103, BaseBackhand = 104;
    /// <summary>Under a fly, after a run or after a few steps. The number of one of eight sides is added.</summary>
    public const int UnderFly = 1000, StepUnderFly = 1100, Sides = 8;
    public const int ForGrounder = 3001, CatcherUnderFly = 4001;
}

/// <summary>The state machines READY and C_DEFENSE: how a fielder waits for the ball.</summary>
public static class ReadyMotion
{
    public const int Catcher = 11, Infielder = 21, ThirdBaseman = 22, Outfielder = 23;
    /// <summary>The first baseman holds a runner at his base, and leaves the base when the pitch comes.</summary>
    public const int HoldingRunner = 100, LeavingRunner = 101;
    /// <summary>The catcher gets up and turns to where the ball will come down, or has got away.</summary>
    public const int FoulLeft = 9001, FoulRight = 9002, FoulBack = 9003, WildLeft = 9011, WildRight = 9012, WildBack = 9013;
}

/// <summary>
/// The state machine HIT_CATCH: fielders who dive for a ball that they won't reach. To the sides, the next numbers after the low
/// motion are those at waist height, at head height and with a dive.
/// </summary>
public static class ChaseMotion
{
    public const int FrontLow = 112, FrontWaist = 102, FrontHigh = 90101;
    public const int ForehandLow = 90001, BackhandLow = 90005, ToDive = 3;
    public const int Fly = 90009, FlyBack = 90010;
}

/// <summary>Catches of the same state machine in which he slides and a sound is played.</summary>
public static class SlideMotion
{
    public const int Forehand = 2002, Backhand = 2003;
}

/// <summary>The state machine THROW_CATCH: fielders who come to the base together with the ball.</summary>
public static class StrideMotion
{
    public const int OverShoulder = 101, ToThrower = 102, Forehand = 103, Backhand = 104, StepPast = 105;
}

/// <summary>The state machine P_DEFENCE: how a pitcher reacts to a batted ball.</summary>
public static class PitcherMotion
{
    /// <summary>There are two of these motions. In the second one he ducks.</summary>
    public const int LinerHigh = 1001, LinersHigh = 2;
    public const int LinerWaistForehand = 1011, LinerWaistBackhand = 1012, LinerWaist = 1013;
    public const int LinerLowForehand = 1021, LinerLow = 1022, LinerLowBackhand = 1023;

    /// <summary>He turns after a ball on the ground. There are two motions for each side.</summary>
    public const int TurnBackhand = 2001, TurnBackhandToo = 2002, TurnForehand = 2011, TurnForehandToo = 2012;
    public const int LookHome = 2020;
    public const int FlyBackhand = 2005, FlyForehand = 2015;
    public const int FoulForehand = 2030, FoulBackhand = 2031, Foul = 2032;
    public const int FoulBuntForehand = 2040, FoulBuntBackhand = 2041, FoulBunt = 2042;
    /// <summary>The first of five reactions to a home run.</summary>
    public const int HomeRun = 2050, HomeRuns = 5;
    public const int NotOut = 2060;
    /// <summary>He ducks under a throw to second base.</summary>
    public const int DuckThrow = 3000;
}

/// <summary>
/// An infielder dives for a line drive. These are catches of the state machine HIT_CATCH. The numbers for
/// the forehand are lower by ten.
/// </summary>
public static class LinerDive
{
    public const int LowBackhand = 3053, WaistBackhand = 3056, HighBackhand = 3059, ToForehand = -10;
}
