namespace Ballclub;

public static class SkillTexts
{
    extension(SkillEffectData effect)
    {
        /// <summary>The name of the stat that the effect changes. Kinds of effects have the same numbers as the stats.</summary>
        public string GetStringSkillEffectType() => effect.kindType == Skill.EffectKindType.P_Hp ? "HP"
            : Manage.Utility.GetPlayerStatString((PlayerDetailStat)effect.kindType) is var text and not 0 ? Manage.Utility.GetString(text) : "";
    }
}
