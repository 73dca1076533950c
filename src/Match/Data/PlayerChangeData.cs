/*
 * Lets a lineup be planned in slots: each slot holds a player and its own LineupData, filled by
 * Set from that player. PositionChange and PlayerChange first swap the complete contents of two
 * slots, then exchange back the values that belong to the place and not to the player. IsChanged
 * compares a slot with given lineup data.
 */
namespace Ballclub.Match;

/// <summary>A place in a planned lineup, with its player.</summary>
public sealed partial class PlayerChangeData
{
    public PlayerChangeData(Player? player = null) => Set(player);

    public Player? player { get; private set; }
    public LineupData lineupData { get; private set; } = new();

    public bool isValid => player != null;
    public int cardTID => player?.cardTID ?? 0;
    public PlayerPosition position => lineupData.IsPitcherPosition() ? lineupData.pitcher_pos : lineupData.batter_pos;

    public void Set(Player? player)
    {
        // A null player leaves the slot as it was; Clear empties it.
        if (player == null) return;
        this.player = player;
        player.lineupData.CopyTo(lineupData);
    }

    public void Reset() => Clear();

    public void Clear()
    {
        player = null;
        lineupData.Clear();
    }

    /// <summary>
    /// An empty slot has cardTID 0, so it counts as changed against data with a nonzero cardTID.
    /// </summary>
    public static bool IsChanged(PlayerChangeData slot, LineupData lineupData) =>
        slot.cardTID != lineupData.cardTID || slot.lineupData.cardTID != lineupData.cardTID || slot.lineupData != lineupData;

    /// <summary>The players exchange their positions and keep their places in the batting order.</summary>
    public static void PositionChange(PlayerChangeData? a, PlayerChangeData? b)
    {
        if (a == null || b == null) return;
        Swap(a, b);
        LineupData.SwapDefensePosition(a.lineupData, b.lineupData);
    }

    /// <summary>The new player takes the other one's place, who gets the new player's seat on the bench.</summary>
    public static void PlayerChange(PlayerChangeData? inSlot, PlayerChangeData? outSlot)
    {
        if (inSlot == null || outSlot == null) return;
        Swap(inSlot, outSlot);
        LineupData a = inSlot.lineupData, b = outSlot.lineupData;
        // After the swap, outSlot holds the player who came from inSlot, so this asks about the
        // new player. If a non-pitcher with batter_idx 12 replaces one with 3, the exchange below
        // gives him 3 and the other 12.
        if (outSlot.player?.isLineupPitcher == true)
        {
            (a.pitcher_pos, b.pitcher_pos) = (b.pitcher_pos, a.pitcher_pos);
            return;
        }
        (a.batter_pos, b.batter_pos) = (b.batter_pos, a.batter_pos);
        (a.batter_idx, b.batter_idx) = (b.batter_idx, a.batter_idx);
    }

    static void Swap(PlayerChangeData a, PlayerChangeData b)
    {
        (a.player, b.player) = (b.player, a.player);
        (a.lineupData, b.lineupData) = (b.lineupData, a.lineupData);
    }
}
