namespace Ballclub;

public static class SkillTexts
{
    extension(SkillEffectData effect)
    {
        /// <summary>The ability that the effect changes, by name. Its kinds have the numbers of the abilities.</summary>
        public string GetStringSkillEffectType() => effect.kindType == Skill.EffectKindType.P_Hp ? "HP"
            : Manage.Utility.GetPlayerStatString((PlayerDetailStat)effect.kindType) is var text and not 0 ? Manage.Utility.GetString(text) : "";
    }
}
