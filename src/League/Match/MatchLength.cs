namespace Ballclub.Match;

/// <summary>How long a game lasts, whether it is played or reckoned.</summary>
public static class MatchLength
{
    /// <summary>A tie after the last extra inning stands.</summary>
    public const int Innings = 9, WithExtraInnings = 12;

    /// <summary>The home club doesn't bat any more once it is ahead in the last inning, or in any after it.</summary>
    public static bool IsOver(int inning, InningType half, int outs, int awayRuns, int homeRuns, int innings = Innings, int withExtraInnings = WithExtraInnings)
    {
        if (inning < innings) return false;
        bool isHalfOver = outs >= 3, homeLeads = homeRuns > awayRuns;
        if (half == InningType.Top) return isHalfOver && homeLeads;
        return homeLeads || isHalfOver && (homeRuns != awayRuns || inning >= withExtraInnings);
    }
}
