namespace Ballclub.Match;

/// <summary>The length of a match, whether it is played or reckoned (simulated).</summary>
public static class MatchLength
{
    /// <summary>If it is still a tie after the last extra inning, the match ends in a draw.</summary>
    public const int Innings = 9, WithExtraInnings = 12;

    /// <summary>Returns true if a match is over. The home team no longer bats if it leads in the last inning or later.</summary>
    /// <param name="outs">In the current half of the inning. During a play, 0 asks whether the runs alone end the match (a walk-off).</param>
    public static bool IsOver(int inning, InningType half, int outs, int awayRuns, int homeRuns, int innings = Innings, int withExtraInnings = WithExtraInnings)
    {
        if (inning < innings) return false;
        bool isHalfOver = outs >= 3, homeLeads = homeRuns > awayRuns;
        if (half == InningType.Top) return isHalfOver && homeLeads;
        return homeLeads || isHalfOver && (homeRuns != awayRuns || inning >= withExtraInnings);
    }
}
