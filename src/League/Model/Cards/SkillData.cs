/*
 * Describes skills in three linked tables. A SkillData row is one level of a skill and points by
 * conditionID to the conditions under which it works and by effectID to what it then changes. Each
 * Read takes its cells one after another, so the order of its lines must stay that of the table's
 * columns.
 */
namespace Ballclub;

/// <summary>A skill at one of its levels.</summary>
public sealed partial class SkillData : IRow, IRating
{
    /// <summary>
    /// Not unique alone: a skill has a row for each level, so only the pair with skillLevel
    /// identifies a row, such as 7 with 1 and 7 with 2.
    /// </summary>
    [Unique(nameof(skillLevel)), EachOf<PlayerSkillData>(nameof(PlayerSkillData.skill), Except = "0")] public int skillID;
    [CountsUp(1, To = 5, Per = [nameof(skillID)])] public int skillLevel;
    [TextId] public int skillNameStringID;
    [TextId] public int skillDescStringID;
    /// <summary>All conditions with this number must hold.</summary>
    [RefersTo<SkillConditionData>] public int conditionID;
    [RefersTo<SkillEffectData>] public int effectID;
    /// <summary>The unit of the duration.</summary>
    [Valid("1..6")] public Skill.ActionType actionType;
    [Valid("1..")] public int actionValue;
    [Asset("SpriteAtlas/PlayerSkill")] public string skillIcon = "";
    [Asset("SpriteAtlas/PlayerSkill")] public string skillBG = "";
    [Asset("SpriteAtlas/PlayerSkill")] public string skillEdge = "";
    /// <summary>
    /// Within a skill it may stay equal from one level to the next but not fall: 10, 10, 15 is
    /// allowed, 10, 8 is not.
    /// </summary>
    [Rises(OrStays = true, Per = [nameof(skillID)])] public int rating;

    public void Read(ref Cells cells)
    {
        skillID = cells.Int();
        skillLevel = cells.Int();
        skillNameStringID = cells.Int();
        skillDescStringID = cells.Int();
        conditionID = cells.Int();
        effectID = cells.Int();
        // The cast accepts any number, even one without a name in the enum; the range is stated
        // only by the Valid attribute on the field.
        actionType = (Skill.ActionType)cells.Int();
        actionValue = cells.Int();
        skillIcon = cells.Text();
        skillBG = cells.Text();
        skillEdge = cells.Text();
        rating = cells.Int();
    }

    public int GetRating() => rating;
}

/// <summary>A condition for a skill to take effect.</summary>
public sealed class SkillConditionData : IRow
{
    /// <summary>
    /// Several rows may share this number; together they form the set of conditions to which a
    /// skill refers.
    /// </summary>
    [RefersTo<SkillData>(nameof(SkillData.conditionID)), EachOf<SkillData>(nameof(SkillData.conditionID))] public int conditionID;
    [Valid("1..71")] public Skill.SituationType situationType;
    public int situationValue;
    [Valid("1..4")] public Skill.SituationSymbolType situationSymbolType;

    public void Read(ref Cells cells)
    {
        conditionID = cells.Int();
        situationType = (Skill.SituationType)cells.Int();
        situationValue = cells.Int();
        situationSymbolType = (Skill.SituationSymbolType)cells.Int();
    }
}

/// <summary>What a skill changes while it is active, and for whom.</summary>
public sealed class SkillEffectData : IRow
{
    [RefersTo<SkillData>(nameof(SkillData.effectID)), EachOf<SkillData>(nameof(SkillData.effectID))] public int effectID;
    [Valid("1..7")] public Skill.TargetType targetType;
    /// <summary>
    /// The same numbers as in PlayerDetailStat without None and Max: 0 to 17 are single stats, 31,
    /// 41 and 51 the "all" values.
    /// </summary>
    [Valid("0..17 23 31 41 51")] public Skill.EffectKindType kindType;
    [Valid("0..3")] public Skill.OperatorType operatorType;
    [Valid("1..50")] public int kindValue;

    public void Read(ref Cells cells)
    {
        effectID = cells.Int();
        targetType = (Skill.TargetType)cells.Int();
        kindType = (Skill.EffectKindType)cells.Int();
        operatorType = (Skill.OperatorType)cells.Int();
        kindValue = cells.Int();
    }
}
