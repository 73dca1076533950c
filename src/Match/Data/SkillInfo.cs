/*
 * A skill as a player has it in a match, with its level and active flag. Its conditionID is the
 * key to its rows in SkillConditionTBL.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillInfo : IRating
{
    public SkillInfo(SkillData data) { }
    public SkillData? data { get; private set; }
    public bool isActive { get; private set; }
    public int skillTID { get; private set; }
    public int level { get; private set; }
    public int conditionID { get; private set; }
    public int effectID { get; private set; }
    public void SetAcitve(bool active) { }
    public int GetRating() => default!;
}
