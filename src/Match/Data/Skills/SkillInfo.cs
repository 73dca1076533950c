namespace Ballclub.Match;

/// <summary>A skill at its level. Once it has worked it waits for its end before it can work again.</summary>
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
