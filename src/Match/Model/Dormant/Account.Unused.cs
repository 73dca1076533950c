/*
 * Small public calls on a user's records, hot and cold counts and money, which mostly pass
 * straight on to state held by the same class.
 */
namespace Ballclub;

public sealed partial class RecordManager
{
    public void ResetRecords() => Initialize();
    public void SetUserRecordByType(GameType gameType, UserRecord.Type type, float value) => GetRecordByGameType(gameType)?.SetValue(type, value);
    /// <summary>
    /// Casting to uint makes a negative game type huge (-1 becomes 4294967295), so one comparison
    /// covers both ends of the range. Out of range gives null, and SetUserRecordByType then does
    /// nothing.
    /// </summary>
    public UserRecord? GetRecordByGameType(GameType gameType) => (uint)gameType < (uint)userRecord.Length ? userRecord[(int)gameType] : null;
    public int GetTotalWin(UserRecord.Type type) => (int)userRecord.Sum(record => record.GetValue(type));
    public int rankingPoint { get; set; }
}

public sealed partial class UserPlayPattern
{
    public void AddHotColdCount(bool isPitcher, bool isLeft, int[] counts)
    {
        var data = GetHotColdData(isPitcher, isLeft);
        // Adds to the stored counts. An array shorter than Zones leaves the remaining zones as
        // they were, and extra entries are ignored.
        for (int i = 0; i < Math.Min(counts.Length, LocationHotCold.Zones); i++) data.count[i] += counts[i];
    }
}

public sealed partial class UserInfo
{
    public void SavePreviousMoney(MoneyType type) => accountMoney.InitPrevExchange(type);
    public void SetMoneyWithoutSave(MoneyType type, int value) => accountMoney.SetValue(type, value);
    public void SetCombineSlot(int count) => combineSlotCount = count;
}
