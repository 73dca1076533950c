namespace Ballclub;

/// <summary>
/// How the user plays: the directions of batted balls, and the success of pitches by zone. Both are kept separately for
/// batting and pitching, the zones also for left-handed and right-handed opponents.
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
        /// <summary>For each zone, how many balls were put in play, and how many of them weren't outs.</summary>
        public int[] total { get; private init; } = new int[Zones];
        public int[] count { get; private init; } = new int[Zones];

        public float this[int zone] => count[zone] == 0 || total[zone] == 0 ? 0 : (float)count[zone] / total[zone];

        public LocationHotCold Clone() => new(isPitcher, isLeft) { total = [.. total], count = [.. count] };
    }

    /// <summary>Balls hit by the user's batters, and balls hit against his pitchers.</summary>
    public DirectionHitBall[] directionHitBall { get; private set; } = [new(), new()];
    public List<LocationHotCold> locationHotCold { get; private set; } = [];

    public UserPlayPattern Clone() => new()
    {
        directionHitBall = [.. directionHitBall.Select(static d => d.Clone())],
        locationHotCold = [.. locationHotCold.Select(static l => l.Clone())],
    };

    /// <summary>From now on, both objects share the same counters.</summary>
    public void CopyTo(ref UserPlayPattern other) => (other.directionHitBall, other.locationHotCold) = (directionHitBall, locationHotCold);

    public void Reset()
    {
        foreach (var side in directionHitBall) Array.Clear(side.direction);
        locationHotCold.Clear();
    }

    public List<LocationHotCold> GetHotColdData() => locationHotCold;

    /// <summary>Creates the data if they don't exist yet.</summary>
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

    /// <summary>For each zone, the share of balls that weren't outs. -1 if there were no balls.</summary>
    public bool GetHotColdRatio(bool isPitcher, bool isLeft, ref float[]? ratios) => Ratios([GetHotColdData(isPitcher, isLeft)], ref ratios);

    /// <summary>The same for both hands together.</summary>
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
