namespace Ballclub;

/// <summary>Tells the kinds of records apart for another client.</summary>
public enum RunnerInfoType { None = 0, State = 1, Move = 50, Motion = 75 }

/// <summary>A record of what a runner does. Times are those of the offense clock.</summary>
public abstract class InfoBase
{
    public abstract RunnerInfoType InfoType { get; }
}

public sealed class RStateInfo : InfoBase
{
    public override RunnerInfoType InfoType => RunnerInfoType.State;
    public RunnerState state { get; private set; }
    /// <summary>The end is the begin until the state has been planned.</summary>
    public float enterTime, exitTime;
    /// <summary>Its way and motions are listed. If it begins again, the play has been wound back.</summary>
    public bool isPlanned;

    public RStateInfo Setup(RunnerState state, float enterTime, float? exitTime = null)
    {
        (this.state, this.enterTime, this.exitTime, isPlanned) = (state, enterTime, exitTime ?? enterTime, false);
        return this;
    }

    public override string ToString() => $"State : {state}, Enter Time : {enterTime}, Exit Time : {exitTime}";
}
