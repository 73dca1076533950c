/*
 * Holds a match player's list of SkillInfo entries, with a lookup by skillTID whose result may be
 * null.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class PlayerSkill
{
    public PlayerSkill(Player? player) { }
    public List<SkillInfo> lstInfo { get; private set; } = [];
    public void Add(Player? player) { }
    public void Add(SkillData data) { }
    public SkillInfo? GetInfo(int skillTID) => default!;
    public void Reset() { }
}
