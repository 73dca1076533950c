/*
 * Describes a skill's action by type, value, maximum and validity; other classes can read these
 * but not assign them, and the numbers start at 0.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillActionInfo
{
    public SkillActionInfo(Skill.ActionType actionType, int maxValue) { }
    public Skill.ActionType actionType { get; private set; } = default!;
    public int value { get; private set; }
    public int maxValue { get; private set; }
    public bool isValid { get; private set; }
    public void SetValue(int n) { }
    public void AddValue(int n) { }
}
