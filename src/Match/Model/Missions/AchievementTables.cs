/*
 * Looks up achievements, their steps and their categories. AchievementManager creates its goals
 * from the rows of step 1, and each goal then finds its description and its highest step by group
 * ID. Later progress only exchanges the step row.
 */
namespace Ballclub;

public sealed class AchievementListTBL : ListTable<AchievementListTBL, AchievementListData>
{
    AchievementListTBL() { }

    public static AchievementListData? GetData(int groupID) => Inst.lstData.Find(row => row.groupTID == groupID);
}

public sealed partial class AchievementStepTBL : GroupedTable<AchievementStepTBL, AchievementStepData>
{
    AchievementStepTBL() { }

    protected override string KeyWord => "achievementID";
    /// <summary>
    /// Puts all steps of an achievement into one list, which the lookups below find by group ID.
    /// </summary>
    protected override int KeyOf(AchievementStepData row) => row.groupID;

    /// <summary>
    /// Null for an unknown group or step. UpdateAchievementBase relies on this: with 3 steps and 3
    /// rewards taken it asks for step 4, gets null and marks the goal as received.
    /// </summary>
    public static AchievementStepData? GetData(int groupID, int step) =>
        Inst.dicData.GetValueOrDefault(groupID)?.FindLast(row => row.step == step);

    public static List<AchievementStepData>? GetDataList(int groupID) => Find(groupID);

    /// <summary>The first step of every achievement.</summary>
    public static List<AchievementStepData> GetDefaultDataList() => [.. Inst.dicData.Values.SelectMany(steps => steps).Where(row => row.step == 1)];
}

public sealed partial class AchievementDefineCategoryTBL : ListTable<AchievementDefineCategoryTBL, AchievementDefineCategoryData>
{
    AchievementDefineCategoryTBL() { }

    protected override string FileName => "DefineAchievementCategory";

    public static AchievementDefineCategoryData? GetData(int category) => Inst.lstData.FindLast(row => row.category == category);
}
