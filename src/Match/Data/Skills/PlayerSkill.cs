namespace Ballclub.Match;

/// <summary>The skills of a player in a match, in the same order as on his card.</summary>
public sealed class PlayerSkill
{
    public List<SkillInfo> lstInfo { get; } = [];

    public PlayerSkill(Player? player) => Add(player);

    public void Add(Player? player)
    {
        if (player?.playerBase.playerSkill is not { } card) return;
        foreach (var skill in card.lstPlayerSkill)
            if (skill.isValid && SkillListTBL.GetData(skill.skillID, skill.skillLevel) is { } row) Add(row);
    }

    public void Add(SkillData data) => lstInfo.Add(new SkillInfo(data));

    public SkillInfo? GetInfo(int skillTID)
    {
        foreach (var skill in lstInfo)
            if (skill.skillTID == skillTID) return skill;
        return null;
    }

    public void Reset()
    {
        foreach (var skill in lstInfo) skill.SetActive(false);
    }
}
