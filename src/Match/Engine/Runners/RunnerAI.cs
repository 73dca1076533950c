namespace Ballclub;

public enum RunnerState
{
    none, Wait, Lead, OverLead, Steal, DelayedSteal, Returnbase, OverLeadReturn, Hold, stealcancel_return, Run, HalfWay, HalfWayReturn, Reach,
    Turn, MoveStop, TagUp, MoveDugOut, total,
}

/// <summary>The mind of a batter or runner.</summary>
public sealed partial class RunnerAI
{
    public Actor? actor { get; private set; }
    public BatterMotion? batterMotion { get; private set; }
    public RunnerState currState { get; private set; } = RunnerState.Wait;
    public int playerRole => actor?.playerRole ?? 0;

    public void Initialize(Actor actor)
    {
        this.actor = actor;
        batterMotion ??= new BatterMotion(this);
    }

    public void SetRunnerState(RunnerState state) => currState = state;

    /// <summary>Metres a second along his path; -1 while he has none.</summary>
    public float GetRunSpeed() => -1;
}
