/*
 * Identifies a cast skill by team, player and skill, the three values DataManager.FindSkill
 * compares.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class CastSkill
{
    public CastSkill(Player player, SkillInfo skill) { }
    public CastSkill(byte teamType, int playerTID, int skillTID) { }
    public byte teamType;
    public int playerTID, skillTID;
}
