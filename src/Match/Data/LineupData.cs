namespace Ballclub.Match;

/// <summary>
/// A player's place in his team: index and position among the batters, index and role among the pitchers. Substitutions
/// exchange these values. Two objects are equal if these values are, even if they belong to different cards.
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

    /// <summary>True for a player on the bench or in the bullpen.</summary>
    public bool IsSubPosition() => IsPitcherPosition() ? pitcher_idx > LastStarter : batter_idx > LastInOrder;

    public static void SwapPlayer(LineupData? a, LineupData? b)
    {
        if (a == null || b == null) return;
        SwapPitcher(a, b);
        (a.pitcher_pos, b.pitcher_pos) = (b.pitcher_pos, a.pitcher_pos);
    }

    /// <summary>Exchanges everything but the two players' roles as pitchers.</summary>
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
