/*
 * Base class of a skill effect, with its data row, kind, operator and target players. Subclasses
 * may replace the targets and selfStatValue but not the rest. Apply and Clear do nothing here, and
 * SkillEffectStatInfo overrides both.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial class SkillEffectInfo
{
    public SkillEffectInfo(SkillEffectData row, int playerTID) { }
    public int playerTID { get; private set; }
    public int selfStatValue { get; protected set; }
    public SkillEffectData? data { get; private set; }
    public List<Player> lstTargetPlayer { get; protected set; } = [];
    public Skill.EffectKindType kindType { get; private set; } = default!;
    public int kindValue { get; private set; }
    public Skill.OperatorType operType { get; private set; } = default!;
    public virtual void Apply(List<Player>? targets) { }
    public virtual void Clear() { }
}
