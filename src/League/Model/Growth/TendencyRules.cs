using Ballclub.Match;

namespace Ballclub;

/// <summary>The effects of the nodes of a tendency tree in a match.</summary>
public static class TendencyRules
{
    /// <summary>The clubs' numbers, in the order in which <see cref="TendencyType"/> lists the clubs.</summary>
    static readonly int[] againstClub = [4, 1, 2, 3, 5];

    public static bool CountsAgainst(TendencyType kind, int opponentGroup) => opponentGroup != 0 && kind switch
    {
        >= TendencyType.P_AllStatAgainstMarvek and <= TendencyType.P_AllStatAgainstTelMorro => againstClub[kind - TendencyType.P_AllStatAgainstMarvek] == opponentGroup,
        >= TendencyType.B_AllStatAgainstMarvek and <= TendencyType.B_AllStatAgainstTelMorro => againstClub[kind - TendencyType.B_AllStatAgainstMarvek] == opponentGroup,
        _ => false,
    };

    public static bool CountsIn(TendencyType kind, GameMode mode) => kind switch
    {
        TendencyType.P_AllStatInSeason or TendencyType.B_AllStatInSeason => mode == GameMode.Season,
        TendencyType.P_AllStatInPvp or TendencyType.B_AllStatInPvp => mode == GameMode.Pvp,
        TendencyType.P_AllStatInCampaign or TendencyType.B_AllStatInCampaign => mode == GameMode.Campaign,
        _ => false,
    };

    /// <summary>Returns true if the node unlocks a slot for equipment. The node's value is the number of the slot.</summary>
    public static bool OpensPlace(TendencyType kind) => kind is >= TendencyType.S_UnlockPGlove and <= TendencyType.S_UnlockBSpike;

    /// <summary>Returns the first and the last stat that a complete node raises in such a match; null if it raises none.</summary>
    public static (PlayerDetailStat First, PlayerDetailStat Last)? Lifts(TendencyType kind, GameMode mode, int opponentGroup)
    {
        var all = (PlayerDetailStat.B_ContactHit, PlayerDetailStat.P_Mental);
        var pitching = (PlayerDetailStat.D_Stability, PlayerDetailStat.P_Mental);
        var batting = (PlayerDetailStat.B_ContactHit, PlayerDetailStat.D_ThrowBalance);
        return kind switch
        {
            >= TendencyType.B_ContactHit and <= TendencyType.P_Mental => ((PlayerDetailStat)kind, (PlayerDetailStat)kind),
            TendencyType.A_AllStat => all,
            TendencyType.P_AllStat => pitching,
            TendencyType.B_AllStat => batting,
            _ when !CountsAgainst(kind, opponentGroup) && !CountsIn(kind, mode) => null,
            TendencyType.P_AllStatInSeason or TendencyType.P_AllStatInPvp or TendencyType.P_AllStatInCampaign
                or >= TendencyType.P_AllStatAgainstMarvek and <= TendencyType.P_AllStatAgainstTelMorro => pitching,
            _ => batting,
        };
    }
}
