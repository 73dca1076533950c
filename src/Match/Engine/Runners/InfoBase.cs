namespace Ballclub;

/// <summary>A record of what a runner does. Times are those of the offense clock.</summary>
public abstract partial class InfoBase;

public sealed partial class RStateInfo : InfoBase
{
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
