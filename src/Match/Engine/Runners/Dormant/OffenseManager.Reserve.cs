namespace Ballclub.Vell.Mechanism;

public partial class OffenseManager
{
    /// <summary>Sets the base to which he will go on later, without a new order for now.</summary>
    public void SetReserveNextBaseRun(RunnerAI? runner, MBaseType Base)
    {
        if (runner != null) runner.reserveBase = Base;
    }

    public void SetRunnerState(RunnerAI? runner, RunnerState state, float remainTime = 0, bool isForce = false) => runner?.SetRunnerState(state, remainTime, isForce);
}

public sealed partial class OffenseManager
{
    public bool IsPlayerControl() => Info.OffenseControlType == MControlType.Player;
}
