namespace Ballclub;

public sealed partial class PlayerBase
{
    public SkillBase? playerSkill { get; private set; }

    /// <summary>A skill in one of the card's slots. At level 0, it hasn't been learned yet.</summary>
    public sealed partial class SkillInfo(int _skillID = 0, int _skillLevel = 0) : IRating
    {
        public int skillID { get; } = _skillID;
        public int skillLevel { get; private set; } = _skillLevel;
        public bool isValid => skillLevel > 0;
        public void SetLevel(int level) => skillLevel = level;
        public SkillInfo Clone() => new(skillID, skillLevel);
        public int GetRating() => isValid ? SkillListTBL.GetData(skillID, skillLevel)?.GetRating() ?? 0 : 0;
    }

    /// <summary>The card's slots for skills. Their number depends on the kind of card, the skills in them on the card itself.</summary>
    public sealed partial class SkillBase : IRating
    {
        public List<SkillInfo> lstPlayerSkill { get; set; } = [];

        public SkillBase() { }

        public SkillBase(int cardKind, int cardTID)
        {
            if (PlayerDefineKindTBL.GetData(cardKind) is not { } kind || PlayerSkillTBL.GetData(cardTID) is not { } skills) return;
            for (int i = 0; i < Math.Min(kind.skillMaxCount, skills.skill.Length); i++) lstPlayerSkill.Add(new SkillInfo(skills.skill[i]));
        }

        public int skillCount => lstPlayerSkill.Count;

        /// <summary>Sets the level of a slot. The server always sends five levels, even for a card with fewer slots.</summary>
        public void AddSkill(int index, int level)
        {
            if (index >= 0 && index < skillCount) lstPlayerSkill[index].SetLevel(level);
        }

        public void AddSkill(SkillInfo skill) => lstPlayerSkill.Add(skill);
        public SkillInfo GetSkillInfoByIndex(int index) => lstPlayerSkill[index];

        public int GetRating()
        {
            int sum = 0;
            foreach (var skill in lstPlayerSkill) sum += skill.GetRating();
            return sum;
        }

        /// <summary>The copy contains only the skills that have been learned, without gaps.</summary>
        public SkillBase Clone() => new() { lstPlayerSkill = [.. lstPlayerSkill.Where(static s => s.isValid).Select(static s => s.Clone())] };
    }
}
