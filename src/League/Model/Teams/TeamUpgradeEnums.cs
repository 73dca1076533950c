namespace Ballclub
{
    /// <summary>What an upgrade of the team improves.</summary>
    public enum TeamUpgradeType
    {
        SeasonAutoPlayCount = 1, SeasonResultGoldTakeCount, SeasonResultExpTakeCount,
        VersusPlayCount, VersusResultGoldTakeCount, VersusResultExpTakeCount,
        SubBatterSlotCount, SubPitcherSlotCount, RosterCount, PlayerInvenSlotCount,
        DayMissionGoldExp, WeekMissionGoldExpCount, FAChangeCount,
        TeamBuffTimeReduction, TeamBuffSlotCount, TeamEffectTimeReduction,
        StuffInvenCount, SeasonPlayerTime, SeasonPlayerAddExp,
        CombineCostReduce, CombineBonusPointRatio, CombineBonusSlot,
        PvpPlayTime, PvpPlayerAddExp,
        Max,
    }
}

namespace Ballclub.TeamUpgrade
{
    /// <summary>DevelopComplete: the time is over, but the player hasn't completed the upgrade yet.</summary>
    public enum State { NoneDevelop, Developing, DevelopComplete, Complete, Max }

    /// <summary>How a value is shown. The numbers are those of the texts.</summary>
    public enum OperatorType { Add = 220001, Increase, Deduction }
}
