namespace Ballclub.Vell.Mechanism;

/// <summary>The buttons of bases that the user presses while his team is in the field.</summary>
public sealed class DUserControlManager
{
    readonly DefenseManager dManager;

    /// <summary>A base that was pressed too early. It is played as soon as the fielder with the ball can throw.</summary>
    public MBaseType ReservedBase;

    public DUserControlManager(DefenseManager cm) => dManager = cm;

    /// <summary>Whether the play can be made at once. If not, it is kept for later.</summary>
    public bool OnBaseButton(MBaseType Base)
    {
        if (IsFree() || dManager.Holder is { IsBallHaveState: true }) return true;
        // If the ball is already on its way to that base, the button has no further effect.
        if (dManager.THROW_CATCH_MANAGER is not { IsUnderWay: true, Base: var goal } || goal != Base) ReservedBase = Base;
        return false;
    }

    bool IsFree()
    {
        var (thrown, receive, run) = (dManager.THROW_MANAGER, dManager.THROW_CATCH_MANAGER, dManager.RUN_TO_BASE_MANAGER);
        bool caught = !dManager.HIT_CATCH_MANAGER.IsUnderWay && !dManager.LOSE_BALL_CATCH_MANAGER.IsBallLoose;
        bool quiet = thrown.SetupDone ? thrown.PlayDone && receive is { SetupDone: true, PlayDone: true } : !receive.SetupDone;
        return caught && quiet && (!run.SetupDone || run.PlayDone) &&
            (!Engine.OFFENSE_MANAGER.isStealScene || Engine.INFO_CONTAINER.StealOrHoldOrWildPitch);
    }
}
