using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class PlayerChangeData
{
    public PlayerChangeData(Player? player = null) { }
    public Player? player { get; private set; }
    public LineupData lineupData { get; private set; } = default!;
    public bool isValid { get; private set; }
    public int cardTID { get; private set; }
    public PlayerPosition position { get; private set; } = default!;
    public int slotIndex { get; private set; }
    public void Set(Player? player) { }
    public void Reset() { }
    public void Clear() { }
    public static bool IsChanged(PlayerChangeData slot, LineupData lineupData) => default!;
    public static void PositionChange(PlayerChangeData? a, PlayerChangeData? b) { }
    public static void PlayerChange(PlayerChangeData? inSlot, PlayerChangeData? outSlot) { }
}
