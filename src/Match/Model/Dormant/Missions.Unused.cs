namespace Ballclub;

public sealed partial class AchievementStepTBL
{
    /// <summary>The item and its count for a step. Both are 0 if there is none.</summary>
    public static (int ItemID, int Count) GetItemTuple(int groupID, int step) =>
        GetData(groupID, step) is { } found ? (found.rewardItemID, found.rewardItemCount) : (0, 0);
}

public sealed partial class AchievementDefineCategoryTBL
{
    public static string GetCategoryName(int category) => GetData(category) is { } row ? Manage.Utility.GetString(row.nameStringID) : "";
    public static string GetCategoryDesc(int category) => GetData(category) is { } row ? Manage.Utility.GetString(row.descStringID) : "";
    public static string GetIconName(int category) => GetData(category)?.iconName ?? "";
}

public sealed partial class MissionManager
{
    /// <summary>
    /// Seconds until a tab's missions are replaced by new ones. The countdown also runs between messages, because answers
    /// about rewards don't contain the time.
    /// </summary>
    public int dailyRemainSeconds => daily.secondsLeft;
    public int weeklyRemainSeconds => weekly.secondsLeft;
}
