namespace Ballclub.Pvp
{
    public enum RewardType { Day = 1, Week, Season, Max }

    /// <summary>Whose ranking pays: the user's own, or that of all who play for his club.</summary>
    public enum RewardGroupType { User, Team, Max }

    /// <summary>Mondays pay for the whole week.</summary>
    public enum WeekDay { Monday = 1, TuesDay, Wednesday, Thursday, Friday, Saturday, Sunday, Max }

    /// <summary>How it went against an opponent on offer; Play: not yet played. Players' files have these numbers.</summary>
    public enum OpponentState : byte { Win = 0, Lose = 1, Draw = 2, Play = 100, Max }

    /// <summary>A lost round may be played once more. Players' files have these numbers.</summary>
    public enum RevengeType : byte { IsRevenge = 0, Success = 1, Fail = 2, NotRevenge = 100 }
}

namespace Ballclub
{
    /// <summary>Rules of ranked matches. Scores are points, times seconds.</summary>
    public enum PvpConfigType
    {
        PVP_DEFAULT_SCORE, PVP_DEFAULT_TEAM_SCORE, PVP_DEFAULT_TICKET_COUNT, PVP_MATCH_REROLL_COUNT,
        PVP_TICKET_RESET_TIME, PVP_REROLL_RESET_TIME, PVP_DAILY_RANK_REWARD_TIME, PVP_MATCH_REROLL_COST_TYPE,
        PVP_MATCH_REROLL_COST, PVP_AUTOPLAY_TURN_PLAYTIME, Max
    }
}
