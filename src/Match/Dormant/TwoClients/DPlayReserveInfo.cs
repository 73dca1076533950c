namespace Ballclub.Vell.Mechanism;

/// <summary>A play that the other client has decided for a fielder who doesn't have the ball on this client yet.</summary>
public sealed class DPlayReserveInfo
{
    public E_PLAYER_POSITION role { get; }
    /// <summary>1 for a throw, 2 for a run to a base.</summary>
    public int type { get; }
    public EventDefenderThrow throwPacket { get; }
    public EventDefenderRunToBase runtobasePacket { get; }
    public bool playDone;

    public DPlayReserveInfo(E_PLAYER_POSITION role, EventDefenderThrow packet) => (this.role, type, throwPacket) = (role, 1, packet);
    public DPlayReserveInfo(E_PLAYER_POSITION role, EventDefenderRunToBase packet) => (this.role, type, runtobasePacket) = (role, 2, packet);
}
