/*
 * Exposes the remaining upgrade time and completion cost for reading only.
 */
namespace Ballclub;

public sealed partial class TeamUpgradeRuneBase
{
    public int GetUpgradeRemainTime() => upgradeRemainTime;
    public int GetCompleteCostValue() => completeCostValue;
}
