namespace Ballclub.Match;

/// <summary>A skill with its level. It can't begin again before it has ended.</summary>
public sealed class SkillInfo(SkillData data) : IRating
{
    public SkillData data { get; } = data;
    public bool isActive { get; private set; }
    public int skillTID => data.skillID;
    public int level => data.skillLevel;
    public int conditionID => data.conditionID;
    public int effectID => data.effectID;

    public void SetActive(bool active) => isActive = active;
    public int GetRating() => SkillListTBL.GetData(skillTID, level)?.GetRating() ?? 0;
}
