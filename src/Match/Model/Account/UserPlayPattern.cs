namespace Ballclub;

/// <summary>
/// How the user plays: where his batted balls went, and what came of pitches by their place in the zone. Kept apart by
/// whether he was pitching, zones also by the opponent's hand.
/// </summary>
public sealed partial class UserPlayPattern
{
    public sealed class DirectionHitBall
    {
        /// <summary>Left, centre, right.</summary>
        public int[] direction { get; private init; } = new int[3];

        float Share(int side) => direction[side] == 0 ? 0 : (float)direction[side] / (direction[0] + direction[1] + direction[2]);
        public float Left => Share(0);
        public float Center => Share(1);
        public float Right => Share(2);

        public DirectionHitBall Clone() => new() { direction = [.. direction] };
    }

    public sealed class LocationHotCold(bool isPitcher, bool isLeft)
    {
        public const int Zones = 9;

        public bool isPitcher { get; } = isPitcher;
        public bool isLeft { get; } = isLeft;
        /// <summary>Balls put in play by zone, and those of them that were no outs.</summary>
        public int[] total { get; private init; } = new int[Zones];
        public int[] count { get; private init; } = new int[Zones];

        public float this[int zone] => count[zone] == 0 || total[zone] == 0 ? 0 : (float)count[zone] / total[zone];

        public LocationHotCold Clone() => new(isPitcher, isLeft) { total = [.. total], count = [.. count] };
    }

    /// <summary>Balls of the user's batters, then those hit against his pitchers.</summary>
    public DirectionHitBall[] directionHitBall { get; private set; } = [new(), new()];
    public List<LocationHotCold> locationHotCold { get; private set; } = [];

    public UserPlayPattern Clone() => new()
    {
        directionHitBall = [.. directionHitBall.Select(static d => d.Clone())],
        locationHotCold = [.. locationHotCold.Select(static l => l.Clone())],
    };

    /// <summary>Both patterns count together from now on.</summary>
    public void CopyTo(ref UserPlayPattern other) => (other.directionHitBall, other.locationHotCold) = (directionHitBall, locationHotCold);

    public void Reset()
    {
        foreach (var side in directionHitBall) Array.Clear(side.direction);
        locationHotCold.Clear();
    }

    public List<LocationHotCold> GetHotColdData() => locationHotCold;

    /// <summary>Made when it is missing.</summary>
    public LocationHotCold GetHotColdData(bool isPitcher, bool isLeft)
    {
        var data = locationHotCold.FindLast(l => l.isPitcher == isPitcher && l.isLeft == isLeft);
        if (data == null) locationHotCold.Add(data = new LocationHotCold(isPitcher, isLeft));
        return data;
    }

    public void SetHotColdCount(bool isPitcher, bool isLeft, int[] totals, int[] counts)
    {
        var data = GetHotColdData(isPitcher, isLeft);
        for (int i = 0; i < Math.Min(counts.Length, LocationHotCold.Zones); i++) (data.total[i], data.count[i]) = (totals[i], counts[i]);
    }

    public void AddHotColdCount(bool isPitcher, bool isLeft, int zone, int add, bool isOut)
    {
        var data = GetHotColdData(isPitcher, isLeft);
        if ((uint)zone >= LocationHotCold.Zones) return;
        data.total[zone] += add;
        if (!isOut) data.count[zone] += add;
    }

    /// <summary>Share of balls that were no outs by zone; -1 where there were none.</summary>
    public bool GetHotColdRatio(bool isPitcher, bool isLeft, ref float[]? ratios) => Ratios([GetHotColdData(isPitcher, isLeft)], ref ratios);

    /// <summary>Over both hands.</summary>
    public bool GetHotColdRatio(bool isPitcher, ref float[]? ratios) => Ratios([GetHotColdData(isPitcher, true), GetHotColdData(isPitcher, false)], ref ratios);

    static bool Ratios(LocationHotCold[] hands, ref float[]? ratios)
    {
        ratios ??= new float[LocationHotCold.Zones];
        for (int i = 0; i < LocationHotCold.Zones; i++)
        {
            int total = hands.Sum(hand => hand.total[i]), count = hands.Sum(hand => hand.count[i]);
            ratios[i] = total == 0 ? -1 : (float)count / total;
        }
        return true;
    }
}
