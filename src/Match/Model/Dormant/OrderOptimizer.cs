namespace Ballclub;

/// <summary>A card with its place in the order.</summary>
public sealed class OptimizerData(PlayerBase? playerBase, PlayerPosition position, int lineupIndex = 0)
{
    public PlayerBase? playerBase { get; } = playerBase;
    public PlayerPosition position { get; } = position;
    public int lineupIndex { get; set; } = lineupIndex;
    public int uniqueId => playerBase?.uniqueID ?? 0;
}

/// <summary>Proposes an order for the batters and for the pitchers.</summary>
public static class OrderOptimizer
{
    const int Batters = 9, Pitchers = 11, Relievers = 5;

    /// <summary>
    /// The places in the order in which they are filled: first the middle of the order, then the two before it who have to
    /// get on base, then the rest.
    /// </summary>
    static readonly (int Index, Func<PlayerBase, int> Value)[] batting =
    [
        (3, Slugger), (2, Slugger), (4, Slugger), (0, Runner), (1, Runner),
        (5, static card => card.GetStat(PlayerStat.B_Power)), (6, Hitter), (7, Hitter), (8, Hitter),
    ];

    static int Slugger(PlayerBase card) => 2 * card.GetStat(PlayerStat.B_Power) + card.GetStat(PlayerStat.B_Contact);
    static int Runner(PlayerBase card) => 2 * card.GetStat(PlayerStat.R_Sense) + card.GetStat(PlayerStat.B_Contact);
    static int Hitter(PlayerBase card) => 2 * card.GetStat(PlayerStat.B_Contact) + card.GetStat(PlayerStat.B_Power);

    /// <summary>Returns the nine batters in their order. Null for any other number of players.</summary>
    public static List<OptimizerData>? BatterOrderOptimize(List<OptimizerData> batters)
    {
        if (batters.Count != Batters) return null;
        var left = new List<OptimizerData>(batters);
        var order = new OptimizerData[Batters];
        foreach (var (index, valueOf) in batting)
        {
            // A place without a card comes last.
            var best = left.MaxBy(data => data.playerBase == null ? int.MinValue : valueOf(data.playerBase))!;
            left.Remove(best);
            best.lineupIndex = index;
            order[index] = best;
        }
        return [.. order];
    }

    /// <summary>The places of the relievers, from the best one to the fifth.</summary>
    static readonly int[] relieving = [9, 5, 8, 6, 7];

    /// <summary>
    /// The starters stay as they are, the relievers are sorted by how good they are, and the closer is last. Returns null if
    /// there aren't eleven pitchers then.
    /// </summary>
    public static List<OptimizerData>? PitcherOrderOptimize(List<OptimizerData> pitchers)
    {
        var relievers = pitchers.FindAll(static data => data is { position: PlayerPosition.RP, playerBase: not null });
        if (pitchers.Count < Pitchers || relievers.Count < Relievers) return null;
        relievers.Sort(static (left, right) => LineupOptimizer.CompareForPitcher(left.playerBase!, right.playerBase!));
        List<OptimizerData> order =
        [
            .. pitchers.Where(static data => data.position == PlayerPosition.SP),
            .. relieving.Select((index, rank) => new OptimizerData(relievers[rank].playerBase, PlayerPosition.RP, index)),
            .. pitchers.Where(static data => data.position == PlayerPosition.CP),
        ];
        order.Sort(static (left, right) => left.lineupIndex.CompareTo(right.lineupIndex));
        return order.Count == Pitchers ? order : null;
    }
}
