using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A bonus on one stat, or on a whole group of them.</summary>
public sealed partial class AddStatData(int statType, int statValue)
{
    /// <summary>A PlayerDetailStat.</summary>
    public int statType = statType;
    public int statValue = statValue;

    public bool isValid => statType >= 0 && statValue > 0;

    public AddStatData Clone() => new(statType, statValue);

    /// <summary>Adds another bonus on the same stat. Any other bonus is reported and refused.</summary>
    public bool Add(AddStatData? other)
    {
        if (!isValid) return Refuse($"{Kind}.{statValue} isn't valid");
        if (other == null) return Refuse("Add is failed");
        if (other.statType != statType) return Refuse($"{Kind},{statValue} is error");
        statValue += other.statValue;
        return true;
    }

    /// <summary>
    /// The first and last detailed stat to which the bonus applies. Null for speed and stamina, which belong to no group.
    /// </summary>
    public (int First, int Last)? Stats => (PlayerDetailStat)statType switch
    {
        >= PlayerDetailStat.B_ContactHit and <= PlayerDetailStat.P_Mental => (statType, statType),
        PlayerDetailStat.A_AllStat => ((int)PlayerDetailStat.B_ContactHit, (int)PlayerDetailStat.P_Mental),
        PlayerDetailStat.P_AllStat => ((int)PlayerDetailStat.D_Stability, (int)PlayerDetailStat.P_Mental),
        PlayerDetailStat.B_AllStat => ((int)PlayerDetailStat.B_ContactHit, (int)PlayerDetailStat.D_ThrowBalance),
        _ => null,
    };

    public override string ToString() => isValid ? $"[{Kind}] +{statValue}" : "-";

    PlayerDetailStat Kind => (PlayerDetailStat)statType;

    static bool Refuse(string why)
    {
        Log.Error($"[AddStat] {why}");
        return false;
    }
}
