namespace Ballclub;

/// <summary>Tells the kinds of records apart for another client.</summary>
public enum RunnerInfoType { None = 0, State = 1, Move = 50, Motion = 75 }

/// <summary>A record of what a runner does. Times are those of the offense clock.</summary>
public abstract class InfoBase
{
    public abstract RunnerInfoType InfoType { get; }
}

public sealed class RStateInfo(RunnerState state, float enterTime, float? exitTime = null) : InfoBase
{
    public override RunnerInfoType InfoType => RunnerInfoType.State;
    public RunnerState state { get; } = state;
    /// <summary>The end is the begin until the state has been planned.</summary>
    public float enterTime = enterTime, exitTime = exitTime ?? enterTime;
    /// <summary>Its way and motions are listed. If it begins again, the play has been wound back.</summary>
    public bool isPlanned;

    public override string ToString() => $"State : {state}, Enter Time : {enterTime}, Exit Time : {exitTime}";
}
