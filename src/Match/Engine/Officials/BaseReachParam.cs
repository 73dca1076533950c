namespace Ballclub.Vell.Mechanism;

/// <summary>What has happened to a runner, and at which base, in one number: the tens say what, the ones where.</summary>
public enum BaseReachParam
{
    None = 0, BatterOut = 1, BaseSafe = 10, Base1Safe = 11, Base2Safe = 12, Base3Safe = 13, BaseHSafe = 14, BaseOut = 20,
    Base1Out = 21, Base2Out = 22, Base3Out = 23, BaseHOut = 24,
}

/// <summary>Combines these two values and separates them again.</summary>
public static class BaseReach
{
    /// <param name="what">BaseSafe or BaseOut</param>
    public static BaseReachParam At(this BaseReachParam what, MBaseType place) => what + (int)place;

    /// <summary>Also works for the plain number of a base.</summary>
    public static MBaseType BaseOf(int param) => (MBaseType)(param % CoachDefine.EventValue);
}
