/*
 * Describes one reserved play of a fielder position, which is either a throw or a run to a base,
 * with one constructor for each kind of event.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DPlayReserveInfo
{
    public DPlayReserveInfo(E_PLAYER_POSITION role, EventDefenderThrow packet) { }
    public DPlayReserveInfo(E_PLAYER_POSITION role, EventDefenderRunToBase packet) { }
    public E_PLAYER_POSITION role { get; private set; } = default!;
    public int type { get; private set; }
    public EventDefenderThrow throwPacket { get; private set; } = default!;
    public EventDefenderRunToBase runtobasePacket { get; private set; } = default!;
    /// <summary>
    /// Writable from outside, unlike the properties, so other code can mark the play as done.
    /// </summary>
    public bool playDone;
}
