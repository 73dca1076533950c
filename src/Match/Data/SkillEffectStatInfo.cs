/*
 * A skill effect that also has a stat type and a list of AssignSkill entries. The constructor
 * hands the row and the player's number to SkillEffectInfo. Apply and Clear replace the base
 * versions without calling them.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillEffectStatInfo : SkillEffectInfo
{
    public SkillEffectStatInfo(SkillEffectData row, int playerTID) : base(row, playerTID) { }
    public int statType { get; private set; }
    public List<AssignSkill> lstAssignSkill { get; private set; } = [];
    public int ConvertStatType(Skill.EffectKindType kind) => default!;
    public int ConvertStatValue(int statType, Player target) => default!;
    public override void Apply(List<Player>? targets) { }
    public override void Clear() { }
    public sealed partial class AssignSkill
    {
        public AssignSkill(StatUnit statUnit, int statType, int statValue) { }
        public void Active() { }
        public void DeActive() { }
    }
}
