/*
 * Collects the enchant steps of one card kind, looked up by step number or by position in the
 * order of adding.
 */
namespace Ballclub;

public sealed class PlayerEnchantDataList(int cardKind)
{
    public readonly int cardKind = cardKind;
    public int maxEnchant, maxCount;
    public readonly List<PlayerEnchantData> lstData = [];

    public int Count => lstData.Count;
    /// <summary>
    /// A position past the end gives null, but a negative one throws.
    /// </summary>
    public PlayerEnchantData? this[int index] => index < lstData.Count ? lstData[index] : null;

    public PlayerEnchantData? GetData(int enchant) => lstData.Find(data => data.enchant == enchant);

    /// <summary>Adds a step. Returns false if it is there already; then the first row stays.</summary>
    public bool Add(PlayerEnchantData data)
    {
        if (GetData(data.enchant) != null) return false;
        maxEnchant = Math.Max(maxEnchant, data.enchant);
        // Takes the count of the row added last, so the order of adding matters.
        maxCount = data.totalCount = data.needCount;
        lstData.Add(data);
        return true;
    }
}
