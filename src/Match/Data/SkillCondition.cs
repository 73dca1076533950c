/*
 * Answers whether a situation fits a skill, its rows, a single row or a single value; each of the
 * four checks returns false.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillCondition
{
    public bool IsSatisfySituation(Player? owner, SkillInfo? skill) => default!;
    public bool IsSatisfySituation(Player owner, List<SkillConditionData> rows) => default!;
    public bool IsSatisfySituation(Player owner, SkillConditionData row) => default!;
    public bool IsSatisfy_SituationSymbol(SkillConditionData row, int value) => default!;
}
