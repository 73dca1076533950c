namespace Ballclub.Vell.Mechanism;

/// <summary>One thing that a fielder does with the ball, such as a catch or a throw: it is planned, then under way, then done.</summary>
public abstract class FieldingStep
{
    /// <summary>Whether it has been planned, and whether it has been done.</summary>
    public bool SetupDone, PlayDone;

    public abstract DPlayer? Player { get; }

    public bool IsUnderWay => SetupDone && !PlayDone;

    /// <summary>This fielder still has to do it.</summary>
    public bool IsDueFrom(DPlayer player) => IsUnderWay && Player == player;
}
