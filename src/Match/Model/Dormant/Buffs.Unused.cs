/*
 * Read access to the figures of team buffs and decks, taken from their data rows or fields.
 */
namespace Ballclub.TeamBuff;

public sealed partial class TeamBuffInfo
{
    public int conditionType => buffData.conditionType;
    public int GetUpgradeRemainTime() => upgradeRemainTime;
    public int GetCompleteCostValue() => completeCostValue;
}

public sealed partial class TeamBuffBase
{
    public int totalRemainSeconds => buffData.upgradeRemainTime;
    /// <summary>
    /// Read from the timer, unlike totalRemainSeconds, which repeats the stored value; 0 once the
    /// timer has expired.
    /// </summary>
    public double remainSeconds => timer.isExpire ? 0 : timer.totalSeconds;
}

public sealed partial class TeamDeckInfo
{
    public DeckOpenType openType => (DeckOpenType)deckData.openType;
}
