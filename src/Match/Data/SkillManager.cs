/*
 * Brings together what a match needs for skills: one SkillCondition, one SkillEffectListInfo and
 * the list of cast skills. ApplySkill and Clear have overloads that range from whole lists to a
 * single skill or effect, and several accept null. The condition and the effect list are created
 * before the constructor's body runs and can't be replaced from outside.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillManager
{
    public SkillManager(GameManager gameMgr) { }
    public SkillCondition condition { get; private set; } = new();
    public SkillEffectListInfo effectListInfo { get; private set; } = new();
    public bool isPitcherNewSKillEffect { get; set; }
    public bool isBatterNewSKillEffect { get; set; }
    public List<CastSkill> lstCastSkill { get; private set; } = [];
    public void Initialize(List<CastSkill> castSkills) { }
    public void ApplySkill() { }
    public void ApplySkill(List<CastSkill> castSkills) { }
    public void ApplySkill(CastSkill? castSkill) { }
    public void ApplySkill(Player? player) { }
    public void ApplySkill(Player? player, SkillInfo? skill) { }
    public void AddCastSkill(Player player, SkillInfo skill) { }
    public void Refresh(GameStateType state) { }
    public int GetSelfAddedStatValue(int casterCardTID, int skillTID, int effectIndex) => default!;
    public void Clear(int cardTID, bool isHome, int skillTID) { }
    public void Clear(ISkillEffect? effect) { }
    public void Clear(List<ISkillEffect> effects) { }
}
