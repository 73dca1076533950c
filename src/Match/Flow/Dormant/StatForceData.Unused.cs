namespace Ballclub.Match;

public sealed partial class StatForceData
{
    public void SetStat(int cardTID, PlayerDetailStat stat, int value, bool isAway)
    {
        if (cardTID < 1) return;
        if (!stats.TryGetValue((isAway, cardTID), out var unit)) stats.Add((isAway, cardTID), unit = StatUnit.Build());
        unit.Set(stat, value);
    }

    public int GetStat(int cardTID, PlayerDetailStat stat, bool isAway) => stats.GetValueOrDefault((isAway, cardTID))?.Get(stat) ?? 0;

    /// <summary>If positions are set for a card more than once, the first ones count.</summary>
    public void SetPosition(int cardTID, bool isAway, int[] values) => positions.TryAdd((isAway, cardTID), values);

    /// <summary>Returns -1 if there is none.</summary>
    public int GetPosition(int cardTID, int index, bool isAway) =>
        positions.GetValueOrDefault((isAway, cardTID)) is { } values && (uint)index < (uint)values.Length ? values[index] : -1;
}
