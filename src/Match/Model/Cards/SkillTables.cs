/*
 * Groups the rows for skills, conditions and effects, so that one number leads to all the rows
 * kept for it. In each table KeyOf names the group of a row, NewGroup creates an empty group and
 * AddTo puts the row into it. Skills accept one row per level, while conditions and effects take
 * several rows with the same number.
 */
namespace Ballclub;

public sealed partial class SkillListTBL : GroupedTable<SkillListTBL, SkillData, SkillDataList>
{
    SkillListTBL() { }

    protected override string Name => "SkillList";
    protected override string KeyWord => "skillID";
    protected override int KeyOf(SkillData row) => row.skillID;
    protected override SkillDataList NewGroup(int key) => new(key);

    protected override void AddTo(SkillDataList group, SkillData row)
    {
        // The first row for a level stays; a later one is left out and reported.
        if (!group.Add(row)) TableManager.Overlap(this, $"skillID({row.skillID}), skillLevel({row.skillLevel})");
    }

    /// <summary>
    /// Gives null if either the skill or the exact level is missing. It doesn't fall back to a
    /// lower level.
    /// </summary>
    public static SkillData? GetData(int skillID, int skillLevel) => Find(skillID)?.GetData(skillLevel);
}

/// <summary>A skill with all its levels.</summary>
public sealed class SkillDataList(int skillID)
{
    public readonly int skillID = skillID;
    /// <summary>
    /// The highest level, not the number of rows: levels 1, 2 and 5 give 5, yet GetData(3) is null.
    /// </summary>
    public int maxLevel;
    public readonly List<SkillData> lstData = [];

    // PERF: this is part of every card's rating. A predicate would allocate memory.
    public SkillData? GetData(int skillLevel)
    {
        foreach (var row in lstData)
            if (row.skillLevel == skillLevel) return row;
        return null;
    }

    public bool Add(SkillData row)
    {
        // This check comes before any change, so a refused row alters neither maxLevel nor the
        // list.
        if (GetData(row.skillLevel) != null) return false;
        maxLevel = Math.Max(maxLevel, row.skillLevel);
        lstData.Add(row);
        return true;
    }
}

public sealed class SkillConditionTBL : GroupedTable<SkillConditionTBL, SkillConditionData, SkillConditionListData>
{
    SkillConditionTBL() { }

    protected override string KeyWord => "conditionID";
    protected override int KeyOf(SkillConditionData row) => row.conditionID;
    protected override SkillConditionListData NewGroup(int key) => new(key);
    /// <summary>
    /// Rows with the same conditionID are parts of one group, not duplicates, so nothing is refused
    /// here.
    /// </summary>
    protected override void AddTo(SkillConditionListData group, SkillConditionData row) => group.lstData.Add(row);

    public static SkillConditionListData? GetDataList(int conditionID) => Find(conditionID);
}

/// <summary>Conditions that must all be true.</summary>
public sealed class SkillConditionListData(int conditionID)
{
    public readonly int conditionID = conditionID;
    public readonly List<SkillConditionData> lstData = [];
}

public sealed class SkillEffectTBL : GroupedTable<SkillEffectTBL, SkillEffectData, SkillEffectListData>
{
    SkillEffectTBL() { }

    protected override string KeyWord => "effectID";
    protected override int KeyOf(SkillEffectData row) => row.effectID;
    protected override SkillEffectListData NewGroup(int key) => new(key);
    /// <summary>
    /// Rows stay in the order in which they are added, and repeated effects are kept.
    /// </summary>
    protected override void AddTo(SkillEffectListData group, SkillEffectData row) => group.lstData.Add(row);

    public static SkillEffectListData? GetDataList(int effectID) => Find(effectID);
}

/// <summary>Changes that a skill makes at the same time.</summary>
public sealed class SkillEffectListData(int effectID)
{
    public readonly int effectID = effectID;
    public readonly List<SkillEffectData> lstData = [];
}
