/*
 * One effect of a skill as an ISkillEffect, which joins a player, a skill number and an effect
 * index to the SkillEffectInfo. The properties can only be assigned inside this class.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillSingleEffectInfo : ISkillEffect
{
    public SkillSingleEffectInfo(Player player, SkillEffectData row, SkillInfo skill, int index) { }
    public Player player { get; private set; } = default!;
    public int effectIndex { get; private set; }
    public int skillTID { get; private set; }
    public SkillEffectInfo effectInfo { get; private set; } = default!;
    /// <summary>
    /// May be null, so test it before use; actionType can be read without it.
    /// </summary>
    public SkillActionInfo? actionInfo { get; private set; }
    public Skill.ActionType actionType { get; private set; } = default!;
    public bool isValid { get; private set; }
    public void SetActionValue(int n) { }
    public void AddActionValue(int n) { }
    public void Apply(List<Player>? targets) { }
    public void Clear() { }
}
