using Ballclub.Vell.Mechanism;

namespace Ballclub;

public enum RunnerCountType
{
    /// <summary>Those on base, not the batter.</summary>
    normal,
    /// <summary>Neither out nor home yet.</summary>
    alive, alive_include_batter,
    dead, score, running,
}

/// <summary>Questions about the play that several minds ask.</summary>
public static partial class AIFunc
{
    public static int GetRunnerCount(RunnerCountType type)
    {
        int count = 0;
        for (int i = 1; i < 4; i++)
            if (Instance.OFFENSE_MANAGER.GetRunner(i) != null) count++;
        return count;
    }
}
