namespace Ballclub.Vell.Mechanism;

/// <summary>The batter and the runners who started on first, second and third base, in this order.</summary>
public sealed partial class OffenseManager
{
    readonly RunnerAI?[] runners = new RunnerAI?[4];

    /// <summary>Files a runner under his role, 10 to 13; others are not for the offense.</summary>
    public void SetRunner(RunnerAI runner)
    {
        if (runner.playerRole is >= 10 and <= 13) runners[runner.playerRole - 10] = runner;
    }

    public RunnerAI? GetRunner(int index) => index is >= 0 and < 4 ? runners[index] : null;
}
