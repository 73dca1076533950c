namespace Ballclub.Pvp
{
    public enum RewardType { Day = 1, Week, Season, Max }

    /// <summary>Which ranking gives the reward: the user's own, or that of all who play for his club.</summary>
    public enum RewardGroupType { User, Team, Max }

    /// <summary>The reward on a Monday is for the whole week.</summary>
    public enum WeekDay { Monday = 1, TuesDay, Wednesday, Thursday, Friday, Saturday, Sunday, Max }

    /// <summary>
    /// The result against one of the suggested opponents; Play if there is none yet. Players' files contain these
    /// numbers, so they must not change.
    /// </summary>
    public enum OpponentState : byte { Win = 0, Lose = 1, Draw = 2, Play = 100, Max }

    /// <summary>
    /// Whether a lost round can be played again, and the result. Players' files contain these numbers, so they must not change.
    /// </summary>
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
