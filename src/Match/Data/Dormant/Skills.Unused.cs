/*
 * Exposes an effect's kind and lets a single effect overwrite its action's value.
 */
namespace Ballclub.Match;

public partial class SkillEffectInfo
{
    public Skill.EffectKindType kindType => data.kindType;
}

public sealed partial class SkillSingleEffectInfo
{
    public void SetActionValue(int n) => actionInfo.SetValue(n);
}

public sealed partial class SkillActionInfo
{
    public void SetValue(int n) => value = n;
}
