namespace Ballclub.Vell.Mechanism;

/// <summary>
/// A play that the other client of a match for two decided, for a fielder who doesn't hold the ball yet.
/// </summary>
public sealed class DPlayReserveInfo
{
    public E_PLAYER_POSITION role { get; }
    /// <summary>1 a throw, 2 a run to a base.</summary>
    public int type { get; }
    public EventDefenderThrow throwPacket { get; }
    public EventDefenderRunToBase runtobasePacket { get; }
    public bool playDone;

    public DPlayReserveInfo(E_PLAYER_POSITION role, EventDefenderThrow packet) => (this.role, type, throwPacket) = (role, 1, packet);
    public DPlayReserveInfo(E_PLAYER_POSITION role, EventDefenderRunToBase packet) => (this.role, type, runtobasePacket) = (role, 2, packet);
}
