namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Watches the runners for a fielder who has the ball and nothing to do with it. While anybody runs, he checks every tenth of a
/// second whether there is a play.
/// </summary>
public sealed class DCatchIdleManager(DefenseManager owner)
{
    /// <summary>The runner who was heading for each base at the last check, and what he was doing.</summary>
    readonly (RunnerAI? Runner, RunDirection State)[] aheadOf = new (RunnerAI?, RunDirection)[(int)MBaseType.BaseH + 1];

    public bool SetupDone { get; private set; }
    public DPlayer? Player { get; private set; }
    public float LastCheckTime { get; private set; }

    public void Reset()
    {
        (SetupDone, Player, LastCheckTime) = (false, null, 0);
        Array.Clear(aheadOf);
    }

    /// <summary>The first check comes after a delay.</summary>
    public void Setup(DPlayer? player, float checkDelay)
    {
        if (player == null) return;
        Reset();
        (SetupDone, Player, LastCheckTime) = (true, player, owner.CurTime + checkDelay);
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (Heading(b) is { } runner) aheadOf[(int)b] = (runner, runner.runState);
    }

    static RunnerAI? Heading(MBaseType b) => AIFunc.GetBaseAheadRunner(b, false) is { isOut: false, isScore: false, isBaseReach: false } runner ? runner : null;

    /// <summary>Whether somebody runs, or has just stopped. Both may make a play possible.</summary>
    public bool Check()
    {
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (aheadOf[(int)b].Runner != null || Heading(b) != null) return true;
        return false;
    }

    /// <summary>True when the fielder should decide again what to do with the ball.</summary>
    public bool Update()
    {
        if (!SetupDone || owner.CurTime <= LastCheckTime + DDefine.Idle_Check_Time) return false;
        bool changed = Check();
        if (changed) Setup(Player, 0);
        LastCheckTime = owner.CurTime;
        return changed;
    }
}
