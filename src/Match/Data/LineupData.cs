namespace Ballclub.Match;

/// <summary>
/// Where a player stands in his team: place and position among those who bat, place and part on the staff. Substitutions
/// exchange these. Two are equal when the places are, whoever holds them.
/// </summary>
public sealed class LineupData : IEquatable<LineupData>
{
    const int LastInOrder = 8, LastStarter = 4;

    public int cardTID;
    public int batter_idx = -1;
    public PlayerPosition batter_pos = PlayerPosition.Max;
    public int pitcher_idx = -1;
    public PlayerPosition pitcher_pos = PlayerPosition.Max;

    public LineupData(PlayerBase? card = null)
    {
        if (card == null) return;
        cardTID = card.playerTID;
        (batter_idx, pitcher_idx) = (card.batterIndex, card.pitcherIndex);
        batter_pos = pitcher_pos = card.lineupPosition;
    }

    public void Clear()
    {
        (cardTID, batter_idx, pitcher_idx) = (0, -1, -1);
        batter_pos = pitcher_pos = PlayerPosition.Max;
    }

    public void CopyTo(LineupData destination)
    {
        destination.cardTID = cardTID;
        (destination.batter_idx, destination.batter_pos) = (batter_idx, batter_pos);
        (destination.pitcher_idx, destination.pitcher_pos) = (pitcher_idx, pitcher_pos);
    }

    public bool IsPitcherPosition() => PlayerDefineMainPositionTBL.IsPitcher(pitcher_pos);

    /// <summary>On the bench, or in the bullpen.</summary>
    public bool IsSubPosition() => IsPitcherPosition() ? pitcher_idx > LastStarter : batter_idx > LastInOrder;

    public static void SwapPlayer(LineupData? a, LineupData? b)
    {
        if (a == null || b == null) return;
        SwapPitcher(a, b);
        (a.pitcher_pos, b.pitcher_pos) = (b.pitcher_pos, a.pitcher_pos);
    }

    /// <summary>Each stays what he is on the staff.</summary>
    public static void SwapPitcher(LineupData a, LineupData b)
    {
        (a.batter_idx, b.batter_idx) = (b.batter_idx, a.batter_idx);
        (a.batter_pos, b.batter_pos) = (b.batter_pos, a.batter_pos);
        (a.pitcher_idx, b.pitcher_idx) = (b.pitcher_idx, a.pitcher_idx);
    }

    public static void SwapDefensePosition(LineupData? a, LineupData? b)
    {
        if (a != null && b != null) (a.batter_pos, b.batter_pos) = (b.batter_pos, a.batter_pos);
    }

    public bool Equals(LineupData? other) =>
        other is not null && (batter_idx, batter_pos, pitcher_idx, pitcher_pos) == (other.batter_idx, other.batter_pos, other.pitcher_idx, other.pitcher_pos);

    public override bool Equals(object? other) => Equals(other as LineupData);
    public override int GetHashCode() => HashCode.Combine(batter_idx, batter_pos, pitcher_idx, pitcher_pos);
    public static bool operator ==(LineupData? a, LineupData? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(LineupData? a, LineupData? b) => !(a == b);
}
