/*
 * Derives values from growth tables that are already loaded.
 */
namespace Ballclub;

public sealed partial class PlayerLevelupExpData
{
    /// <summary>
    /// Equals the needExp of the next level's row. Needs a row that has a next level, because
    /// nextExp is 0 on the last.
    /// </summary>
    public int realNeedExp => nextExp - prevExp;
}

public sealed partial class CombineRewardLevelData
{
    public bool IsMax => needNextExp == 0;
    public int GetNeedRewardExp() => needRewardExp;
    public ItemUnit GetRewardItemUnit() => new(rewardItemID, rewardItemCount);
}

public sealed partial class StuffMakingData
{
    public StuffMaterialData? GetMaterialData(int itemID) => lstMaterials.Find(material => material.tID == itemID);
}
