namespace Ballclub
{
    /// <summary>What an upgrade of the team raises.</summary>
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
    /// <summary>DevelopComplete: the time is up, the player hasn't finished it yet.</summary>
    public enum State { NoneDevelop, Developing, DevelopComplete, Complete, Max }

    /// <summary>How a value is written; the numbers are those of the words.</summary>
    public enum OperatorType { Add = 220001, Increase, Deduction }
}
