namespace Ballclub;

public sealed partial class AddStatData
{
    /// <summary>Adds the bonus to one of a player's five summary stats. Refuses bonuses on any other stat.</summary>
    public bool ApplyToPlayer(int[]? stats)
    {
        const int SummaryStats = 5;
        if (!isValid) return Refuse($"{Kind}.{statValue} isn't valid");
        if (stats is not { Length: SummaryStats }) return Refuse("apply is failed");
        if (statType >= SummaryStats) return Refuse($"{Kind},{statValue} is error");
        stats[statType] += statValue;
        return true;
    }
}
