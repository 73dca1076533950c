namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Watches the runners for a fielder who has the ball and nothing to do with it. While anybody runs he looks again every
/// tenth of a second.
/// </summary>
public sealed class DCatchIdleManager(DefenseManager owner)
{
    /// <summary>Who was heading for each base when he last looked, and how.</summary>
    readonly (RunnerAI? Runner, RunDirection State)[] aheadOf = new (RunnerAI?, RunDirection)[(int)MBaseType.BaseH + 1];

    public bool SetupDone { get; private set; }
    public DPlayer? Player { get; private set; }
    public float LastCheckTime { get; private set; }

    public void Reset()
    {
        (SetupDone, Player, LastCheckTime) = (false, null, 0);
        Array.Clear(aheadOf);
    }

    /// <summary>The first look comes after a delay.</summary>
    public void Setup(DPlayer? player, float checkDelay)
    {
        if (player == null) return;
        Reset();
        (SetupDone, Player, LastCheckTime) = (true, player, owner.CurTime + checkDelay);
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (Heading(b) is { } runner) aheadOf[(int)b] = (runner, runner.runState);
    }

    static RunnerAI? Heading(MBaseType b) => AIFunc.GetBaseAheadRunner(b, false) is { isOut: false, isScore: false, isBaseReach: false } runner ? runner : null;

    /// <summary>Whether somebody runs, or has just stopped: both may open a play.</summary>
    public bool Check()
    {
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (aheadOf[(int)b].Runner != null || Heading(b) != null) return true;
        return false;
    }

    /// <summary>True when there is reason to decide anew.</summary>
    public bool Update()
    {
        if (!SetupDone || owner.CurTime <= LastCheckTime + DDefine.Idle_Check_Time) return false;
        bool changed = Check();
        if (changed) Setup(Player, 0);
        LastCheckTime = owner.CurTime;
        return changed;
    }
}
