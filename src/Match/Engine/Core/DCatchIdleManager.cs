namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Watches the runners while somebody holds the ball and has nothing to do with it. As long as anybody is on his way the
/// defense looks again, ten times a second.
/// </summary>
public sealed class DCatchIdleManager(DefenseManager owner)
{
    public bool SetupDone { get; set; }
    public DPlayer? Player { get; private set; }
    public float LastCheckTime { get; private set; }
    /// <summary>Somebody was running when the watch began, or at the last change.</summary>
    bool isAnyRunning;

    public void Reset()
    {
        (SetupDone, Player, LastCheckTime, isAnyRunning) = (false, null, 0, false);
    }

    public void Setup(DPlayer? player, float checkDelay)
    {
        if (player == null) return;
        (SetupDone, Player, LastCheckTime, isAnyRunning) = (true, player, owner.CurTime + checkDelay, IsAnyRunning());
    }

    static bool IsAnyRunning()
    {
        for (var place = MBaseType.Base1; place <= MBaseType.BaseH; place++)
            if (AIFunc.GetBaseAheadRunner(place, false) is { isOut: false, isScore: false, isBaseReach: false }) return true;
        return false;
    }

    /// <summary>Whether the runners' situation has changed. Who has just arrived is a change too, the last one.</summary>
    public bool Check() => isAnyRunning || IsAnyRunning();

    /// <summary>True when the defense should decide anew.</summary>
    public bool Update()
    {
        if (owner.CurTime <= LastCheckTime + DDefine.Idle_Check_Time) return false;
        bool changed = Check();
        if (changed) Setup(Player, 0);
        LastCheckTime = owner.CurTime;
        return changed;
    }
}
