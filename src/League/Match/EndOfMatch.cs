namespace Ballclub.Match;

/// <summary>When a match is over, whether it is played or reckoned.</summary>
public static class EndOfMatch
{
    /// <param name="outs">Of the current half.</param>
    /// <param name="last">The last regular inning.</param>
    /// <param name="limit">The last inning that may be played. A tie after it stands.</param>
    public static bool IsReached(int inning, InningType half, int outs, int away, int home, int last, int limit)
    {
        if (inning < last) return false;
        bool isHalfOver = outs >= 3, homeLeads = home > away;
        if (half == InningType.Top) return isHalfOver && homeLeads;
        return homeLeads || isHalfOver && (home != away || inning >= limit);
    }
}
