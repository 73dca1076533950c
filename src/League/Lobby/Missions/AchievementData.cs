/*
 * Holds the three tables behind long-term goals. A goal's groupTID is the groupID of its steps,
 * and its category is the key of the tile under which it belongs. Each Read fills its row in
 * column order, while the attributes state the rules that tie the tables together.
 */
namespace Ballclub;

/// <summary>A long-term goal with its steps.</summary>
public sealed class AchievementListData : IRow
{
    [Unique, Valid("1.."), EachOf<AchievementStepData>] public int groupTID;
    /// <summary>
    /// Takes the same counted types as missions do, so 44 (CardLevelUp), for example, isn't
    /// permitted here.
    /// </summary>
    [NumberOf<MissionType>, Valid(MissionData.Counted)] public int type = -1;
    [NumberOf<Achievement.Category>, RefersTo<AchievementDefineCategoryData>] public int category = -1;
    [TextId] public int titleStringID;
    [TextId(1)] public int descStringID;

    public void Read(ref Cells cells)
    {
        groupTID = cells.Int();
        type = cells.Int();
        category = cells.Int();
        titleStringID = cells.Int();
        descStringID = cells.Int();
    }
}

/// <summary>A step of a goal: the count it needs and what it gives.</summary>
public sealed class AchievementStepData : IRow
{
    [Unique(nameof(step)), RefersTo<AchievementListData>] public int groupID;
    [CountsUp(1, To = 5, Per = [nameof(groupID)])] public int step;
    /// <summary>
    /// The count must grow from step to step within a goal: 10, 20, 50 is valid, 10, 10, 50 is not.
    /// </summary>
    [Valid("1.."), Rises(Per = [nameof(groupID)])] public int needCount;
    [RefersTo<ItemData>] public int rewardItemID;
    [Valid("1..")] public int rewardItemCount;

    public void Read(ref Cells cells)
    {
        groupID = cells.Int();
        step = cells.Int();
        needCount = cells.Int();
        rewardItemID = cells.Int();
        rewardItemCount = cells.Int();
    }
}

/// <summary>A tile of the achievement screen.</summary>
[Rows(4)]
public sealed class AchievementDefineCategoryData : IRow
{
    /// <summary>
    /// The four rows, numbered 1 to 4, match Achievement.Category from SeasonMode to Etc.
    /// </summary>
    [CountsUp(1, To = 4)] public int category = -1;
    [TextId] public int nameStringID;
    [TextId] public int descStringID;
    [Asset("SpriteAtlas/Mission")] public string iconName = "";

    public void Read(ref Cells cells)
    {
        category = cells.Int();
        nameStringID = cells.Int();
        descStringID = cells.Int();
        iconName = cells.Text();
    }
}
