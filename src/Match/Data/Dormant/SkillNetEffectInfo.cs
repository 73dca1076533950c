/*
 * Describes a skill effect of a player through ISkillEffect. The constructor, Apply and Clear have
 * empty bodies, so calling them changes nothing.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillNetEffectInfo : ISkillEffect
{
    public SkillNetEffectInfo(Player player, SkillEffectData row, SkillInfo skill, int index) { }
    public Player player { get; private set; } = default!;
    public int effectIndex { get; private set; }
    public int skillTID { get; private set; }
    public SkillEffectInfo effectInfo { get; private set; } = default!;
    public void Apply(List<Player>? targets) { }
    public void Clear() { }
}
