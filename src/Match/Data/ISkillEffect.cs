/*
 * Ties a skill's effect to one player; the list of targets may be null.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial interface ISkillEffect
{
    Player player { get; }
    int effectIndex { get; }
    int skillTID { get; }
    SkillEffectInfo effectInfo { get; }
    void Apply(List<Player>? targets);
    void Clear();
}
