namespace Ballclub.Match;

/// <summary>How long a game lasts, whether it is played or reckoned.</summary>
public static class MatchLength
{
    /// <summary>A tie after the last extra inning stands.</summary>
    public const int Innings = 9, WithExtraInnings = 12;

    /// <summary>Whether a match is over. The home club no longer bats once it leads in the last inning or later.</summary>
    /// <param name="outs">In the current half of the inning.</param>
    public static bool IsOver(int inning, InningType half, int outs, int awayRuns, int homeRuns, int innings = Innings, int withExtraInnings = WithExtraInnings)
    {
        if (inning < innings) return false;
        bool isHalfOver = outs >= 3, homeLeads = homeRuns > awayRuns;
        if (half == InningType.Top) return isHalfOver && homeLeads;
        return homeLeads || isHalfOver && (homeRuns != awayRuns || inning >= withExtraInnings);
    }
}
