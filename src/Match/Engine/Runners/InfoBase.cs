namespace Ballclub;

/// <summary>A record of what a runner does. Times are those of the offense clock.</summary>
public abstract partial class InfoBase;

public sealed partial class RStateInfo : InfoBase
{
    public RunnerState state { get; private set; }
    /// <summary>Until the state has been planned, its end is the same as its start.</summary>
    public float enterTime, exitTime;
    /// <summary>Its way and motions have been planned. If the state begins again, the play has been rewound.</summary>
    public bool isPlanned;

    public RStateInfo Setup(RunnerState state, float enterTime, float? exitTime = null)
    {
        (this.state, this.enterTime, this.exitTime, isPlanned) = (state, enterTime, exitTime ?? enterTime, false);
        return this;
    }

    public override string ToString() => $"State : {state}, Enter Time : {enterTime}, Exit Time : {exitTime}";
}
